/*
 * Assembles one level from its song: path, looks, hit sounds and scenery. Each phrase goes onto
 * the road in playing order, and the returned first tile is the handle by which all later steps
 * find that phrase. Once the road is written to the draft, the parts, checkpoints and sounds are
 * attached to those tiles. Last, three scenes are played on one common stage.
 */
namespace Tessaroon.Studio;

/// <summary>1-X: everything the world has taught, while an orrery is put together.</summary>
internal static class SmallOrreryLevel
{
    public static LevelDraft Make()
    {
        var level = new LevelBuilder("Small Orrery", "main.ogg", 138, "8a7fff28", new("e8e6ff", "0d0c22", 115));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        // Half pace, except for the last note before the climb: the planets wait on it, so that the path can bend.
        static double StrollPace(double beats) => beats < 4 ? 0.5 : 1;
        Road road = level.Road;
        int theme = road.AddTune(SmallOrrery.Theme, mayTwirl: true), runs = road.AddTune(SmallOrrery.Runs, mayTwirl: true);
        // A note of two beats gets pace 0.5, and one of four beats gets pace 1.
        int calm = road.AddTune(SmallOrrery.Calm, mayTwirl: true, paceFor: StrollPace);
        // The half beats of the climb come at double pace, but with the usual tolerance.
        road.SetTolerance(Road.DefaultToleranceBeats);
        int climb = road.AddTune(SmallOrrery.Climb, paceFor: Gait.Hare, slopesWithTune: true);
        // The tolerance is a setting of the road and stays until changed, so it is put back before
        // the next tunes are added.
        road.SetTolerance(0);
        road.ResumeHeading();
        // The callback appends to the road, so the order of the array is the order of the path.
        // light[i] stays the first tile of SmallOrrery.Light[i], which the sounds and the stage
        // rely on.
        int[] light = Array.ConvertAll(SmallOrrery.Light, line => road.AddTune(line, mayTwirl: true));
        int end = road.AddTune(SmallOrrery.End, slopesWithTune: true);
        road.WriteTo(level.Draft);
        // Parts join end to end, each ending where the next begins. The theme has none and keeps
        // the look given to the builder.
        level.AddPart(new("d3f0ff", "10244a", 135) { CameraTurnDeg = -4, Tint = "6fc0ff" }, runs, calm);
        level.Draft.Add(runs, "Checkpoint");
        level.Draft.Add(calm, "Checkpoint");
        level.AddPart(new("cfd2f2", "100f28", 100) { CameraLeadBeats = 1, TransitionBeats = 8, Tint = "a09cf0" }, calm, climb);
        level.AddPart(new("e9c9f4", "220d40", 145) { CameraLeadBeats = 1, TransitionBeats = 14, Tint = "c08cff" }, climb, light[0]);
        level.AddPart(new("fff1dc", "361038", 128) { CameraTurnDeg = 4, Tint = "f08cd0" }, light[0], light[1]);
        level.AddPart(new("ffe8cc", "3c0f2c", 128) { Tint = "ff9cb0" }, light[1], light[2]);
        level.AddPart(new("ffe0bf", "401020", 128) { CameraTurnDeg = -4, Tint = "ffa08c" }, light[2], light[3]);
        level.AddPart(new("ffe9c0", "420e14", 132) { Tint = "ffc08c" }, light[3], end);
        level.AddPart(new("ffffff", "1c1244", 120) { Tint = "ffd08c" }, end, road.NextTile);

        // Off the beat, as at 2.5, a shaker sounds. Beat 2 gives a kick and beat 3 a snare.
        static string DanceSound(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
        // These phrases begin on an upbeat, so beat 0 counts as 3 and gets the snare, and beat 1
        // counts as 4 and gets the kick. The note itself is not changed, as "with" makes a copy.
        static string FinaleSound(Note note) => DanceSound(note with { Beat = note.Beat + 3 });
        level.SetHitSounds(theme, SmallOrrery.Theme, note => note.Beat % 1 > 0 ? "Shaker" : note.Beat % 2 == 0 ? "Chuck" : "Sidestick",
            volume: 70);
        level.SetHitSounds(runs, SmallOrrery.Runs, DanceSound);
        level.SetHitSounds(calm, SmallOrrery.Calm, _ => "Stick", volume: 70);
        level.SetHitSounds(climb, SmallOrrery.Climb, _ => "SnareHouse");
        for (int i = 0; i < light.Length; i++) level.SetHitSounds(light[i], SmallOrrery.Light[i], FinaleSound);
        level.SetHitSounds(end, SmallOrrery.End, FinaleSound);
        // The order fixes the line numbers: theme 0, runs 1, calm 2, climb 3, then the choruses
        // from 4. Orrery has constants for these.
        Stage stage = level.CreateStage(
        [
            (theme, SmallOrrery.Theme), (runs, SmallOrrery.Runs), (calm, SmallOrrery.Calm), (climb, SmallOrrery.Climb),
            .. light.Zip(SmallOrrery.Light), (end, SmallOrrery.End),
        ]);
        Clockwork.Play(stage);
        Orrery.Play(stage);
        WheelCrew.Play(stage);
        return level.Draft;
    }
}
