namespace Tessaroon.Studio;

/// <summary>The path of T3-1: two lines of tiles, and an open field between them.</summary>
internal static class IslandLevel
{
    public static readonly PaperPicture[] Pictures = [Papers.Disc, Papers.Beam];

    public static LevelSheet Make()
    {
        var level = new Scenery("No Road at All", "sub1.ogg", 126, "ffc85728", new("fff3e2", "20143a", 120));
        Road road = level.Road;
        int there = road.Follow(Island.There), field = road.Follow(Island.Field);
        road.OpenField(columns: 6, rows: 4, row: 1);
        int home = road.Follow(Island.Home);
        road.Lay(level.Sheet);
        level.Sheet.Settings["showDefaultBGTile"] = false;
        level.Part(new("fff3e2", "274f8f", 125) { Tint = "ffc857" }, field, home);
        level.Part(new("fff3e2", "4b2d6b", 120) { Tint = "ff8fab" }, home, road.NextTile);
        level.Drum(there, Island.There, static note => note.Beat % 2 == 0 ? "Chuck" : "Sidestick");
        level.Drum(home, Island.Home, static note => note.Beat % 2 == 0 ? "Chuck" : "SnareAcoustic2");
        IslandBeach.Play(level.SetStage((there, Island.There), (field, Island.Field), (home, Island.Home)));
        return level.Sheet;
    }
}
