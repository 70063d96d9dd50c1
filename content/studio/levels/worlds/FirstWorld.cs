/*
 * Builds the four levels of a world, each from the phrases of its own song. The makers go the same
 * way: create a Scenery, let its Road follow the phrases in playing order, lay the road on the
 * sheet, then dress and drum it. Follow returns a tile number for each phrase, and these numbers
 * tie looks, checkpoint and drum sounds to the right stretch of road. Each maker creates its own
 * Scenery, so the makers share no state and can run in any order. Within a maker the order
 * matters, because each Follow continues the road that the calls before it have built.
 */
namespace Tessaroon.Studio;

/// <summary>
/// The levels of world 1. Each teaches one thing and then plays with it. Road, sky and view follow the lines of the song;
/// the sky stays night, so a climax shows in its hue, its lights and the road.
/// </summary>
public static class FirstWorld
{
    /// <summary>
    /// Holds delegates, not finished songs or levels, so nothing is built until a caller invokes an
    /// entry. Song and maker in one entry must belong together, because the maker follows the
    /// phrases of that same song.
    /// </summary>
    public static readonly (string File, Func<Song> Song, Func<LevelSheet> Make)[] All =
    [
        ("1/sub1", FirstLight.Write, FirstLightLevel), ("1/sub2", SteppingStones.Write, SteppingStonesLevel),
        ("1/sub3", TurnAbout.Write, TurnAboutLevel), ("1/main", SmallOrrery.Write, SmallOrreryLevel),
    ];

    /// <summary>
    /// The opening look goes to the Scenery constructor and the later ones to Part, which is why no
    /// Part starts at the first phrase.
    /// </summary>
    private static LevelSheet FirstLightLevel()
    {
        var level = new Scenery("First Light", "sub1.ogg", 100, 1, "a08be028", new("f6ecd8", "151330", 110));
        Road road = level.Road;
        // These calls run from left to right and top to bottom, and that is the order of the road.
        // Swapping two of them would move the phrases, not just rename the numbers.
        int first = road.Follow(FirstLight.First), second = road.Follow(FirstLight.Second, bends: true);
        // The phrase First comes back here, this time with bends. It gets a tile number of its
        // own, so the two passes can look and sound different.
        int high = road.Follow(FirstLight.High, bends: true), home = road.Follow(FirstLight.First, bends: true);
        int last = road.Follow(FirstLight.Last, bends: true);
        road.Lay(level.Sheet);
        // Each Part ends at the tile where the next one begins, so the looks join without a gap. A
        // phrase added in between must be fitted into this chain.
        level.Part(new("ffe9cc", "16143c", 110) { Planet = "planet", PlanetAt = (5, 2.4), Tint = "8f8cf0" }, second, high);
        level.Part(new("ffdcc4", "241240", 122) { Planet = "ringed", PlanetAt = (-4, 2.6), Tint = "d08cf0" }, high, home);
        level.Part(new("ffe6cf", "2e1038", 112) { Planet = "planet", PlanetAt = (4.5, -2.2), Tint = "f08cc0" }, home, last);
        // NextTile is read only after the last Follow, so it stands for the end of the whole road
        // and closes the last part.
        level.Part(new("fff6e6", "380f2e", 120) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 260, Tint = "ffb08c" }, last,
            road.NextTile);

        // A heartbeat first; then the player holds the beat. The upbeat is the fourth of its bar.
        level.Drum(first, FirstLight.First, _ => "Kick");
        // Adding 3 turns a beat of the phrase into its place in the bar. Beat 0, the upbeat, gives
        // 3 and the snare; beat 1 gives 4, which divides by 2, and the sidestick; a half beat such
        // as 0.5 gives 3.5 and again the snare.
        foreach ((int tile, Phrase line) in new[] { (second, FirstLight.Second), (high, FirstLight.High),
            (home, FirstLight.First), (last, FirstLight.Last) })
            level.Drum(tile, line, note => (note.Beat + 3) % 2 == 0 ? "Sidestick" : "SnareAcoustic2");
        return level.Sheet;
    }

    private static LevelSheet SteppingStonesLevel()
    {
        var level = new Scenery("Stepping Stones", "sub2.ogg", 112, 2, "5fd0c028", new("e3f4ea", "081a26", 112));
        level.AnimateTiles("Extend", 8, "Retract", 6);
        Road road = level.Road;
        Phrase[] lines = [SteppingStones.Down, SteppingStones.DownHome, SteppingStones.Up, SteppingStones.UpHigher,
            SteppingStones.OverHills, SteppingStones.OverHigherHills, SteppingStones.Home];
        // ConvertAll goes through the array in order, so the phrases are followed as listed and
        // tiles[i] belongs to lines[i]. The looks below and the drum loop rely on these matching
        // places; a phrase inserted into the list shifts the numbers in the Part calls.
        int[] tiles = Array.ConvertAll(lines, line => road.Follow(line));
        road.Lay(level.Sheet);
        level.Part(
            new("dff5ef", "07222a", 112) { Planet = "planet", PlanetAt = (4.6, 2.4), Tint = "6fe0d0" }, tiles[1], tiles[2]);
        level.Part(
            new("e9f7d8", "072622", 125) { Planet = "ringed", PlanetAt = (-4.6, 2.2), Tint = "9fe08c" }, tiles[2], tiles[4]);
        level.Part(new("d8e9f6", "091d38", 112) { Planet = "planet", PlanetAt = (4.6, 2.4), PlanetSize = 130, Tint = "6fb4f0" },
            tiles[4], tiles[6]);
        level.Part(new("fbfff2", "051f14", 122) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 260, Tint = "c8f08c" },
            tiles[6], road.NextTile);

        // Long notes are low, short ones high, so that the ear knows the corner.
        for (int i = 0; i < lines.Length; i++)
            level.Drum(tiles[i], lines[i], note => note.Beats > 1 ? "Kick" : note.Beats < 1 ? "Sidestick" : "SnareAcoustic2");
        return level.Sheet;
    }

    private static LevelSheet TurnAboutLevel()
    {
        var level = new Scenery("Turn About", "sub3.ogg", 124, 3, "ff9a7028", new("ffe6c4", "211019", 115));
        level.AnimateTiles("Extend", 8, "Retract", 6);
        // At double pace quick notes run straight; at half pace the stairs of the level before come back, dreaming.
        static double Stroll(double beats) => 0.5;
        Road road = level.Road;
        int round = road.Follow(TurnAbout.Round, mayTwirl: true), roundHome = road.Follow(TurnAbout.RoundHome, mayTwirl: true);
        // Dash runs at the hare's pace without twirls here and Skip twirls at the usual pace. When
        // both return as race and run, the treatment is swapped, so the same notes give another
        // road.
        int dash = road.Follow(TurnAbout.Dash, paceFor: Gait.Hare), skip = road.Follow(TurnAbout.Skip, mayTwirl: true);
        int slow = road.Follow(TurnAbout.Slow, mayTwirl: true, paceFor: Stroll);
        int again = road.Follow(TurnAbout.Round, mayTwirl: true), againHome = road.Follow(TurnAbout.RoundHome, mayTwirl: true);
        int race = road.Follow(TurnAbout.Dash, mayTwirl: true), run = road.Follow(TurnAbout.Skip, paceFor: Gait.Hare);
        int end = road.Follow(TurnAbout.End, mayTwirl: true);
        road.Lay(level.Sheet);
        level.Part(new("ffdfb4", "2c1016", 118) { Planet = "planet", PlanetAt = (4.6, 2.4), Tint = "f0a06f" }, roundHome, dash);
        // This part spans two phrases, dash and skip, as do the parts from again to race and from
        // race to end.
        level.Part(new("ffd9a8", "360f0e", 140) { EarlyBeats = 1, Planet = "ringed", PlanetAt = (-4.6, 2.4), Tint = "ffc06f" },
            dash, slow);
        level.Part(new("f3d9ee", "1e1036", 100) { EarlyBeats = 1, Planet = "planet", PlanetAt = (4, 2), PlanetSize = 150,
            Tint = "b48cf0" }, slow, again);
        level.Part(new("ffe3b0", "33101e", 118) { Planet = "planet", PlanetAt = (-4.6, 2.4), Tint = "f08c8c" }, again, race);
        level.Part(new("ffe08f", "3b0d0a", 140) { EarlyBeats = 1, Planet = "ringed", PlanetAt = (4.6, 2.2), PlanetSize = 130,
            Tint = "ffb04f" }, race, end);
        level.Part(new("fff3da", "3f0f12", 120) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 260, Tint = "ffb46f" }, end,
            road.NextTile);

        // The test for a fraction comes first, since an off-beat such as 0.5 would otherwise fall
        // through to the snare. Beats 0, 0.5, 1 and 2 give Chuck, ShakerLoud, SnareHouse and
        // Chuck.
        static string Dance(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "Chuck" : "SnareHouse";
        level.Drum(round, TurnAbout.Round, note => note.Beat % 1 > 0 ? "Shaker" : "Stick", volume: 70);
        level.Drum(roundHome, TurnAbout.RoundHome, Dance);
        level.Drum(dash, TurnAbout.Dash, Dance);
        level.Drum(skip, TurnAbout.Skip, Dance);
        // Here the length of the note decides, not its place in the bar: more than one beat is a
        // kick, anything else a stick.
        level.Drum(slow, TurnAbout.Slow, note => note.Beats > 1 ? "Kick" : "Stick");
        level.Drum(again, TurnAbout.Round, Dance);
        level.Drum(againHome, TurnAbout.RoundHome, Dance);
        level.Drum(race, TurnAbout.Dash, Dance);
        level.Drum(run, TurnAbout.Skip, Dance);
        level.Drum(end, TurnAbout.End, Dance);
        return level.Sheet;
    }

    private static LevelSheet SmallOrreryLevel()
    {
        var level = new Scenery("Small Orrery", "main.ogg", 138, 4, "8a7fff28", new("e8e6ff", "0d0c22", 115));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        // The last note before the climb is a rest, in which the road can bend.
        static double Stroll(double beats) => beats < 4 ? 0.5 : 1;
        Road road = level.Road;
        int theme = road.Follow(SmallOrrery.Theme, mayTwirl: true), runs = road.Follow(SmallOrrery.Runs, mayTwirl: true);
        // Stroll halves the pace of notes shorter than four beats and leaves longer ones at 1,
        // while the climb takes its pace from Gait.Hare.
        int calm = road.Follow(SmallOrrery.Calm, mayTwirl: true, paceFor: Stroll),
            climb = road.Follow(SmallOrrery.Climb, paceFor: Gait.Hare, bends: true);
        // Belongs between the climb, which bends, and the light phrases, which are followed
        // without bends. Moved elsewhere, it would act on another stretch of the road.
        road.Level();
        // The parts below use light[0] to light[3], so SmallOrrery.Light needs at least four
        // phrases. A fifth would still be drummed, but would share the look of the fourth.
        int[] light = Array.ConvertAll(SmallOrrery.Light, line => road.Follow(line, mayTwirl: true));
        int end = road.Follow(SmallOrrery.End, bends: true);
        road.Lay(level.Sheet);
        level.Part(
            new("d3f0ff", "10244a", 135) { TurnDeg = -4, Planet = "ringed", PlanetAt = (4.6, 2.4), Tint = "6fc0ff" }, runs, calm);
        // Uses the number of the calm phrase, so the checkpoint falls on the tile that also starts
        // the calm look.
        level.Sheet.Add(calm, "Checkpoint");
        level.Part(new("cfd2f2", "100f28", 100) { EarlyBeats = 1, Beats = 8, Planet = "planet", PlanetAt = (3.6, 2),
            PlanetSize = 160, Tint = "a09cf0" }, calm, climb);
        level.Part(new("e9c9f4", "220d40", 145) { EarlyBeats = 1, Beats = 14, Planet = "glow", PlanetAt = (4, 2.4),
            PlanetSize = 260, Tint = "c08cff" }, climb, light[0]);
        level.Part(new("fff1dc", "361038", 128) { TurnDeg = 4, Planet = "planet", PlanetAt = (-4.6, 2.4), Tint = "f08cd0" },
            light[0], light[1]);
        level.Part(
            new("ffe8cc", "3c0f2c", 128) { Planet = "ringed", PlanetAt = (4.6, 2.4), Tint = "ff9cb0" }, light[1], light[2]);
        level.Part(new("ffe0bf", "401020", 128) { TurnDeg = -4, Planet = "planet", PlanetAt = (-4.4, -2.2), PlanetSize = 130,
            Tint = "ffa08c" }, light[2], light[3]);
        level.Part(new("ffe9c0", "420e14", 132) { Planet = "ringed", PlanetAt = (4.4, 2.2), PlanetSize = 140, Tint = "ffc08c" },
            light[3], end);
        level.Part(new("ffffff", "1c1244", 120) { Planet = "glow", PlanetAt = (2.5, 1.5), PlanetSize = 320, Tint = "ffd08c" },
            end, road.NextTile);

        static string Dance(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
        // Shifts the count by three for phrases that begin on the fourth beat of a bar: beat 0
        // counts as 3 and gets the snare, beat 1 counts as 4 and gets the kick. The with
        // expression changes a copy, so the phrase keeps its own beats.
        static string Finale(Note note) => Dance(note with { Beat = note.Beat + 3 });
        level.Drum(theme, SmallOrrery.Theme, note => note.Beat % 1 > 0 ? "Shaker" : note.Beat % 2 == 0 ? "Chuck" : "Sidestick",
            volume: 70);
        level.Drum(runs, SmallOrrery.Runs, Dance);
        level.Drum(calm, SmallOrrery.Calm, _ => "Stick", volume: 70);
        level.Drum(climb, SmallOrrery.Climb, _ => "SnareHouse");
        // The same index picks tile and phrase, which holds because light was converted from this
        // very array.
        for (int i = 0; i < light.Length; i++) level.Drum(light[i], SmallOrrery.Light[i], Finale);
        level.Drum(end, SmallOrrery.End, Finale);
        return level.Sheet;
    }
}
