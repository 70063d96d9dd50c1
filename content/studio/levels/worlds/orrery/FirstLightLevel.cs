namespace Tessaroon.Studio;

/// <summary>1-1: a path that hardly bends, in a room where a child sleeps.</summary>
internal static class FirstLightLevel
{
    public static LevelDraft Make()
    {
        var level = new LevelBuilder("First Light", "sub1.ogg", 100, "a08be028", new("f6ecd8", "151330", 110));
        // Hide the orbits of the default background, because there is a wall behind this path, not the sky.
        level.Draft.Settings["showDefaultBGTile"] = false;
        Road road = level.Road;
        int first = road.AddTune(FirstLight.First), second = road.AddTune(FirstLight.Second, slopesWithTune: true);
        int high = road.AddTune(FirstLight.High, slopesWithTune: true), home = road.AddTune(FirstLight.First, slopesWithTune: true);
        int last = road.AddTune(FirstLight.Last, slopesWithTune: true);
        road.WriteTo(level.Draft);
        level.AddPart(new("ffe9cc", "16143c", 110) { Tint = "8f8cf0" }, second, high);
        level.AddPart(new("ffdcc4", "241240", 122) { Tint = "d08cf0" }, high, home);
        level.AddPart(new("ffe6cf", "2e1038", 112) { Tint = "f08cc0" }, home, last);
        level.AddPart(new("fff6e6", "380f2e", 120) { Tint = "ffb08c" }, last, road.NextTile);

        // The player drums a heartbeat first, then the beat. Each line begins with an upbeat, on the fourth beat of a bar.
        level.SetHitSounds(first, FirstLight.First, _ => "Kick");
        foreach ((int tile, Phrase line) in new[] { (second, FirstLight.Second), (high, FirstLight.High),
            (home, FirstLight.First), (last, FirstLight.Last) })
            level.SetHitSounds(tile, line, note => (note.Beat + 3) % 2 == 0 ? "Sidestick" : "SnareAcoustic2");
        Bedroom.Play(level.CreateStage((first, FirstLight.First), (second, FirstLight.Second), (high, FirstLight.High), (home, FirstLight.First),
            (last, FirstLight.Last)));
        return level.Draft;
    }
}
