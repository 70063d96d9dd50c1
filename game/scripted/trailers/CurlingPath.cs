namespace Tessaroon;

/// <summary>A path that curls up, tile by tile.</summary>
internal sealed class CurlingPath(PemmelBGScript script)
{
    private const float BendDeg = 60, BendBeats = 2;

    private readonly List<FloorRenderer> animatedFloors =
        [.. scrLevelMaker.instance.listFloors.Select(static floor => floor.floorRenderer)];
    private readonly List<float> angleList = [.. scrLevelMaker.instance.listFloors.Select(static _ => 0f)];

    /// <summary>Lays the tiles at their current angles. Called in each frame.</summary>
    public void UpdateTiles() => TileChain.UpdateFloorAnglesFromBack(animatedFloors, angleList, 0);

    /// <summary>Bends one tile after the other, one per beat.</summary>
    public void Curl()
    {
        for (int i = 0; i < angleList.Count - 1; i++)
        {
            int tile = i;
            Tweens.To(() => angleList[tile], angle => angleList[tile] = angle, BendDeg, script.beats(BendBeats))
                .WithDelay(script.beats(tile)).WithEase(Ease.Linear).WithTarget(script);
        }
    }
}
