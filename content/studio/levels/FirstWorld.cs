/*
 * Builds the four levels by hand, each in a method with the same order of steps. New makes a sheet
 * with its settings, a Road takes the tunes one after another through Follow, and Lay writes the
 * road to the sheet once the last tune is in. The tiles that Follow returns tell Scene where a new
 * look begins. The Follow calls must therefore keep the order in which the song file plays the
 * tunes.
 */
namespace Tessaroon.Studio;

/// <summary>
/// The levels of world 1. Each teaches one thing and then plays with it; colours and camera follow the parts of the
/// song. A faint light stands in the sky's middle; the road stays the brightest thing.
/// </summary>
public static class FirstWorld
{
    /// <summary>
    /// The list is filled at each call, so all four levels are built anew before the caller sees
    /// the first. Each file name matches the song its level asks for, as sub1 and sub1.ogg.
    /// </summary>
    public static IEnumerable<(string File, LevelSheet Sheet)> All() =>
    [
        ("sub1", FirstLightLevel()),
        ("sub2", SteppingStonesLevel()),
        ("sub3", TurnAboutLevel()),
        ("main", SmallOrreryLevel()),
    ];

    private static LevelSheet FirstLightLevel()
    {
        LevelSheet sheet = New("First Light", "sub1.ogg", 100, "SnareAcoustic2", "f6ecd8", "17152f", "a08be038", 1);
        var road = new Road();
        road.Follow(FirstLight.First);
        int second = road.Follow(FirstLight.Second), high = road.Follow(FirstLight.High), again = road.Follow(FirstLight.First), last = road.Follow(FirstLight.Last);
        road.Lay(sheet);
        // The opening tune needs no scene, as its colours and zoom come from the settings that New
        // wrote.
        Scene(sheet, second, "ffe3c4", "2c2248", zoom: 110);
        Scene(sheet, high, "ffd2bd", "372452", zoom: 125, rotation: 3);
        Scene(sheet, last, "fff1dc", "472a5a", zoom: 105);
        return sheet;
    }

    private static LevelSheet SteppingStonesLevel()
    {
        LevelSheet sheet = New("Stepping Stones", "sub2.ogg", 112, "Sidestick", "e3f4ea", "0b2230", "5fd0c038", 2);
        var road = new Road();
        road.Follow(SteppingStones.Down);
        road.Follow(SteppingStones.DownHome);
        int bumps = road.Follow(SteppingStones.Up);
        road.Follow(SteppingStones.UpHigher);
        int slopes = road.Follow(SteppingStones.OverHills);
        road.Follow(SteppingStones.OverHigherHills);
        int home = road.Follow(SteppingStones.Home);
        road.Lay(sheet);
        Scene(sheet, bumps, "d5f3ee", "103c46", zoom: 120);
        Scene(sheet, slopes, "e9f7d8", "174749", zoom: 110, rotation: -4);
        Scene(sheet, home, "ffffff", "1e5450", zoom: 125);
        return sheet;
    }

    private static LevelSheet TurnAboutLevel()
    {
        LevelSheet sheet = New("Turn About", "sub3.ogg", 124, "Stick", "ffe6c4", "2b151b", "ff9a7038", 3);
        // At double pace quick notes run straight; at half pace the stairs of the level before come back, dreaming.
        static double Hurry(double beats) => beats <= 0.5 ? 2 : 1;
        // Leaves the length of the note aside, so the whole tune goes at half pace, long notes and
        // short ones alike.
        static double Stroll(double beats) => 0.5;
        var road = new Road();
        road.Follow(TurnAbout.Round, mayTwirl: true, heading: 20);
        road.Follow(TurnAbout.RoundHome, mayTwirl: true, heading: 20);
        int dash = road.Follow(TurnAbout.Dash, speedFor: Hurry);
        road.Follow(TurnAbout.Skip, mayTwirl: true, heading: -45);
        int slow = road.Follow(TurnAbout.Slow, speedFor: Stroll);
        road.Follow(TurnAbout.Round, mayTwirl: true, heading: 20);
        road.Follow(TurnAbout.RoundHome, mayTwirl: true, heading: 20);
        int again = road.Follow(TurnAbout.Dash, mayTwirl: true, heading: 45);
        road.Follow(TurnAbout.Skip, speedFor: Hurry);
        int end = road.Follow(TurnAbout.End, mayTwirl: true);
        road.Lay(sheet);
        Scene(sheet, dash, "ffd9a8", "4d2322", zoom: 130);
        Scene(sheet, slow, "f7d5d0", "3a2242", zoom: 95, rotation: 5);
        Scene(sheet, again, "ffe08f", "5a2a1e", zoom: 140);
        Scene(sheet, end, "fff0d6", "643222", zoom: 115);
        return sheet;
    }

    private static LevelSheet SmallOrreryLevel()
    {
        LevelSheet sheet = New("Small Orrery", "main.ogg", 138, "SnareHouse", "e8e6ff", "0d0c22", "8a7fff38", 4);
        static double Stroll(double beats) => 0.5;
        static double Hurry(double beats) => beats <= 0.5 ? 2 : 1;
        var road = new Road();
        road.Follow(SmallOrrery.Theme, mayTwirl: true, heading: 25);
        int runs = road.Follow(SmallOrrery.Runs, mayTwirl: true, heading: -35);
        int calm = road.Follow(SmallOrrery.Calm, speedFor: Stroll);
        int climb = road.Follow(SmallOrrery.Climb, speedFor: Hurry);
        // Taken before the loop, because the tiles that Follow returns inside it are dropped; this
        // is where the first Light phrase will start.
        int light = road.NextTile;
        // Light must hold at least four phrases. Their headings alternate: 40, -40, 40, -40.
        for (int part = 0; part < 4; part++)
            road.Follow(SmallOrrery.Light[part], mayTwirl: true, heading: part % 2 == 0 ? 40 : -40);
        int end = road.Follow(SmallOrrery.End, mayTwirl: true);
        road.Lay(sheet);
        Scene(sheet, runs, "d3f0ff", "122850", zoom: 135, rotation: -4);
        sheet.Add(calm, "Checkpoint");
        Scene(sheet, calm, "cfd2f2", "13122c", zoom: 95, beats: 8);
        Scene(sheet, climb, "e9c9f4", "2e164c", zoom: 150, beats: 14);
        Scene(sheet, light, "fff1dc", "64335a", zoom: 130, rotation: 4);
        // This change comes forty tiles into the Light phrases and not at a tile that Follow
        // returned. It moves along with the tunes before them, but has to be checked when Light
        // itself gains or loses notes.
        Scene(sheet, light + 40, "ffe0bf", "7a3a53", zoom: 120, rotation: -4);
        Scene(sheet, end, "ffffff", "91504b", zoom: 105);
        return sheet;
    }

    /// <summary>
    /// The parameter song is a file name and lands under songFilename, while the title lands under
    /// song. The difficulty is taken as given, since LevelSheet.Save calculates none.
    /// </summary>
    private static LevelSheet New(string title, string song, double bpm, string hitSound, string road, string sky, string light, int difficulty)
    {
        var sheet = new LevelSheet();
        foreach ((string name, object value) in new (string, object)[]
        {
            ("artist", "Tessaroon"), ("song", title), ("author", "Tessaroon"), ("difficulty", difficulty), ("separateCountdownTime", false),
            ("songFilename", song), ("bpm", bpm), ("offset", 0), ("hitsound", hitSound), ("hitsoundVolume", 100), ("countdownTicks", 4),
            ("trackColor", road), ("backgroundColor", sky), ("defaultBGTileColor", light), ("zoom", 110),
        }) sheet.Settings[name] = value;
        return sheet;
    }

    /// <summary>A new part of the song: the road ahead, the sky and the view change with its first note.</summary>
    private static void Scene(LevelSheet sheet, int tile, string road, string sky, double zoom, double rotation = 0, double beats = 4)
    {
        sheet.Add(tile, "ColorTrack", ("trackColor", road));
        sheet.Add(tile, "CustomBackground", ("color", sky));
        // Only the camera event carries a duration, in beats. The rotation is written even when
        // the caller gives none, so such a scene asks for 0: in First Light the last scene ends
        // the turn of 3 from the one before.
        sheet.Add(tile, "MoveCamera", ("duration", beats), ("zoom", zoom), ("rotation", rotation), ("ease", "InOutSine"));
    }
}
