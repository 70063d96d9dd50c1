namespace Tessaroon;

/// <summary>Reads numbers and tile references from level events.</summary>
internal static class EventNumbers
{
    public static float FactorFromPercent(LevelEvent levelEvent, string key) => NumberOf(levelEvent, key) / 100;

    /// <summary>Accepts whole numbers and fractions, because older files have one where newer ones have the other.</summary>
    public static float NumberOf(LevelEvent levelEvent, string key) =>
        levelEvent[key] switch { float number => number, int integer => integer, _ => 0 };

    /// <summary>The index of the referenced tile, clamped to the path.</summary>
    public static int TileOf((int Offset, TileRelativeTo RelativeTo) reference, int tile, int tileCount)
    {
        int index = reference.RelativeTo switch
        {
            TileRelativeTo.ThisTile => tile + reference.Offset,
            TileRelativeTo.Start => reference.Offset,
            TileRelativeTo.End => tileCount + reference.Offset - 1,
            _ => 0,
        };
        return Numbers.Clamp(index, 0, tileCount - 1);
    }
}
