namespace Tessaroon.Studio;

/// <summary>The levels of the islands. Scripts of the game stage most of the scenery around their paths.</summary>
public static class IslandRoads
{
    public static readonly WorldLevel[] All =
    [
        FanfareRoad.Level, WiresRoad.Level, TreeRoad.Level, RosesRoad.Level, PaintBoxRoad.Level,
        WallpaperRoad.Level, WindowsRoad.Level, CellarRoad.Level, ToyBoxRoad.Level, TypewriterRoad.Level,
        FerryRoad.Level, MirrorRoad.Level, ShadowRoad.Level, RopeRoad.Level, InkRoad.Level,
    ];
}
