namespace Tessaroon;

/// <summary>Numbers and references of level events, as the track reads them.</summary>
internal static class EventNumbers
{
    public static float Percent(LevelEvent levelEvent, string key) => NumberOf(levelEvent, key) / 100;

    /// <summary>Older files write some whole numbers where newer ones have fractions, and the other way round.</summary>
    public static float NumberOf(LevelEvent levelEvent, string key) =>
        levelEvent[key] switch { float number => number, int whole => whole, _ => 0 };

    /// <summary>The index that a reference to a tile means, seen from another tile.</summary>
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
