namespace Tessaroon.Studio;

/// <summary>1-X: everything the world has taught, while an orrery is put together.</summary>
internal static class SmallOrreryLevel
{
    public static LevelSheet Make()
    {
        var level = new Scenery("Small Orrery", "main.ogg", 138, "8a7fff28", new("e8e6ff", "0d0c22", 115));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        // Half pace, except for the last note before the climb: the planets wait on it, so that the path can bend.
        static double Stroll(double beats) => beats < 4 ? 0.5 : 1;
        Road road = level.Road;
        int theme = road.Follow(SmallOrrery.Theme, mayTwirl: true), runs = road.Follow(SmallOrrery.Runs, mayTwirl: true);
        int calm = road.Follow(SmallOrrery.Calm, mayTwirl: true, paceFor: Stroll);
        // The half beats of the climb come at double pace, but with the usual tolerance.
        road.MeetWithin(Road.UsualToleranceBeats);
        int climb = road.Follow(SmallOrrery.Climb, paceFor: Gait.Hare, bends: true);
        road.MeetWithin(0);
        road.Level();
        int[] light = Array.ConvertAll(SmallOrrery.Light, line => road.Follow(line, mayTwirl: true));
        int end = road.Follow(SmallOrrery.End, bends: true);
        road.Lay(level.Sheet);
        level.Part(new("d3f0ff", "10244a", 135) { TurnDeg = -4, Tint = "6fc0ff" }, runs, calm);
        level.Sheet.Add(runs, "Checkpoint");
        level.Sheet.Add(calm, "Checkpoint");
        level.Part(new("cfd2f2", "100f28", 100) { EarlyBeats = 1, Beats = 8, Tint = "a09cf0" }, calm, climb);
        level.Part(new("e9c9f4", "220d40", 145) { EarlyBeats = 1, Beats = 14, Tint = "c08cff" }, climb, light[0]);
        level.Part(new("fff1dc", "361038", 128) { TurnDeg = 4, Tint = "f08cd0" }, light[0], light[1]);
        level.Part(new("ffe8cc", "3c0f2c", 128) { Tint = "ff9cb0" }, light[1], light[2]);
        level.Part(new("ffe0bf", "401020", 128) { TurnDeg = -4, Tint = "ffa08c" }, light[2], light[3]);
        level.Part(new("ffe9c0", "420e14", 132) { Tint = "ffc08c" }, light[3], end);
        level.Part(new("ffffff", "1c1244", 120) { Tint = "ffd08c" }, end, road.NextTile);

        static string Dance(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
        static string Finale(Note note) => Dance(note with { Beat = note.Beat + 3 });
        level.Drum(theme, SmallOrrery.Theme, note => note.Beat % 1 > 0 ? "Shaker" : note.Beat % 2 == 0 ? "Chuck" : "Sidestick",
            volume: 70);
        level.Drum(runs, SmallOrrery.Runs, Dance);
        level.Drum(calm, SmallOrrery.Calm, _ => "Stick", volume: 70);
        level.Drum(climb, SmallOrrery.Climb, _ => "SnareHouse");
        for (int i = 0; i < light.Length; i++) level.Drum(light[i], SmallOrrery.Light[i], Finale);
        level.Drum(end, SmallOrrery.End, Finale);
        Stage stage = level.SetStage(
        [
            (theme, SmallOrrery.Theme), (runs, SmallOrrery.Runs), (calm, SmallOrrery.Calm), (climb, SmallOrrery.Climb),
            .. light.Zip(SmallOrrery.Light), (end, SmallOrrery.End),
        ]);
        Clockwork.Build(stage);
        Orrery.Build(stage);
        WheelCrew.Tread(stage);
        return level.Sheet;
    }
}
