namespace Tessaroon;

/// <summary>Lets embers or frost burst out of some tiles on landings, unless lowVfx or lowQual is set.</summary>
public sealed class TemperedTiles : StoryPiece
{
    /// <summary>Number of sparkles of each kind: enough for at least three bursts at a time.</summary>
    private const int SparklesPerKind = 27;

    public int[] Hot = [], Cold = [];

    public override void SetUp()
    {
        if (lowVfx || lowQual) return;
        foreach (int tile in Hot) lm.listFloors[tile].Object.GetOrAdd<ffxHotTile>();
        foreach (int tile in Cold) lm.listFloors[tile].Object.GetOrAdd<ffxColdTile>();
        if (Hot.Length > 0) level.tile_Ember = MakeSparkles("ember");
        if (Cold.Length > 0) (level.tile_Star, level.tile_Glow) = (MakeSparkles("flake"), MakeSparkles("puff"));
    }

    private List<Vorivi_Sprite> MakeSparkles(string frame)
    {
        Sprite picture = Content.LoadDrawing("figures/sparkles")!.Find(frame)!;
        return [.. Enumerable.Range(0, SparklesPerKind).Select(_ =>
        {
            Vorivi_Sprite sparkle = Vorivi_Sprite.AddTo(new SceneObject(frame, level.Transform), [picture]);
            (sparkle.render.SortingLayerName, sparkle.render.Enabled) = ("FloorTop", false);
            return sparkle;
        })];
    }
}
