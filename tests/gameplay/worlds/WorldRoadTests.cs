/*
 * Compares what the studio code calculates for a path with what the game makes of it: entry times,
 * positions, planets and difficulty. Most tests write a Road or WorldLevel to a draft, save it,
 * load it and then read Tiles; others check shipped files against the songs defined in code, or
 * how their tiles and camera behave. Tile 0 is the start and has no note, so note i belongs to
 * tile i + 1 where each note has one tile.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Studio;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Paths from the studio, as the game loads them, also with a varying tempo and with larger circles.</summary>
public class WorldRoadTests : PlayTest
{
    /// <summary>
    /// Converts positions in the game to the studio's unit, in which neighbouring tiles on a normal
    /// circle are 1 apart.
    /// </summary>
    private const float TileSize = 1.5f;
    private static readonly Phrase tune = "C5 E5:1.5 G5:.5 A5 G5:.5 E5:.5 C5:3_", end = "C5 E5:.5 G5:.5 E5 C5:8";

    [Fact]
    public void Every_tile_is_reached_on_its_note_while_the_tempo_varies()
    {
        // Beats of the tempo changes count from the start of their line. The tune lasts 8 beats,
        // so the change to 90 at beat 8 coincides with the one at beat 0 of the second line.
        var breathing = new Line(tune, "C:8") { Leads = [Band.MusicBox], TempoChanges = [(0, 80), (3, 120), (8, 90)] };
        var song = new ShortSong(100, "C", breathing, breathing with { Tune = end, TempoChanges = [(0, 90), (4, 70)] });
        var level = new WorldLevel("9/sub1", "Breath", song) { HitSounds = ("Kick", "Hat", "Hat"),
            Verses = [new(new("ffffff", "000000", 100)), new()] };
        Load(level.Make(), isAuto: true);

        Song record = song.Write();
        // Notes of the second tune count from its own start, so the length of the first is added
        // to them.
        double[] notes = [.. tune.PathNotes.Select(static note => note.Beat), .. end.PathNotes.Select(static note => tune.Beats + note.Beat)];
        Assert.Equal(notes.Length, Tiles.Count - 1);
        for (int i = 0; i < notes.Length; i++) Assert.Equal(record.SecondsAt(notes[i]), Tiles[i + 1].entryTime, 1e-3);
        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void Each_tile_of_the_short_levels_lies_on_its_note()
    {
        (string File, ShortSong Song, Verse[] Verses)[] levels =
        [
            .. WorldLevels.All.Select(static level => ($"levels/{level.File}", level.Song, level.Verses)),
            .. FeaturedLevels.All.Select(static level =>
                ($"FeaturedLevels/{level.Id}/main", level.Song, Array.ConvertAll(level.Song.Lines, static _ => new Verse()))),
        ];
        // Collects at most one fault per file, so a single failure lists the affected levels
        // without naming each late tile.
        Assert.Equal([], levels.SelectMany(level => FirstFault(level.File, [.. TimesOf(level.Song, level.Verses)])));

        IEnumerable<string> FirstFault(string file, double[] times)
        {
            List<scrFloor> tiles = LevelTiles.Build(Content.PathOf($"{file}.korvex"), Host);
            // The counts are compared first because Zip stops at the shorter sequence and would
            // hide missing or surplus tiles.
            if (tiles.Count != times.Length + 1) return [$"{file} has {tiles.Count - 1} tiles for {times.Length} notes"];
            return tiles.Skip(1).Zip(times).Where(static pair => Math.Abs(pair.First.entryTime - pair.Second) > 1e-3)
                .Select(pair => $"{file}: tile {pair.First.seqID} is off by {pair.First.entryTime - pair.Second:0.000} s").Take(1);
        }

        // The expected entry time of each tile after the first one.
        static IEnumerable<double> TimesOf(ShortSong song, Verse[] verses)
        {
            // Times run from the beginning of the count-in, at a negative beat. With a count-in of
            // 4, the first beat of the first tune is measured from beat -4 to beat 4, which is 8
            // beats.
            double start = song.CountInBeats;
            foreach ((int line, Phrase tune) in song.Tunes.Index())
            {
                // The verse may change the steps of its tune, and swing is applied to the changed
                // steps, so the order of the two matters.
                Phrase walked = verses[line].ToPathSteps(tune, isLastLine: line == verses.Length - 1);
                foreach (Note note in (song.IsSwung ? walked.Swung() : walked).PathNotes)
                    for (int i = 0; i < note.Tiles; i++) yield return song.Tempo.DurationSeconds(-song.CountInBeats, start + note.Beat);
                // Advances by the length of the tune as written, not of the changed steps.
                start += tune.Beats;
            }
        }
    }

    /// <summary>A camera move completes a running one at once, so the picture would jerk.</summary>
    [Fact]
    public void No_camera_move_of_the_featured_levels_interrupts_another()
    {
        // Moves slow down at the end, so players don't see the last bit completed early.
        const double toleranceSeconds = 0.2;
        foreach (FeaturedLevel level in FeaturedLevels.All)
        {
            Load(Content.PathOf($"FeaturedLevels/{level.Id}/main.korvex"));
            // Sorting by start time makes it enough to compare neighbours: a move that outlasts
            // the start of a later one also outlasts the start of the move right after it.
            ffxCameraPlus[] moves = [.. Tiles.SelectMany(static tile => tile.plusEffects).OfType<ffxCameraPlus>()
                .Where(static move => move.positionUsed).OrderBy(static move => move.startTime)];
            // Without any moves, the check below would pass without testing anything.
            Assert.NotEmpty(moves);
            // A move from 10 s to 12 s may be followed by one at 11.9 s, but not by one at 11.7 s.
            Assert.DoesNotContain(moves.Zip(moves.Skip(1)), static pair =>
                pair.First.startTime + pair.First.duration > pair.Second.startTime + toleranceSeconds);
        }
    }

    /// <summary>Levels in which later tiles drop or rise into place.</summary>
    [Theory]
    [InlineData("levels/2/sub3")]
    [InlineData("levels/3/sub2")]
    [InlineData("FeaturedLevels/4/main")]
    [InlineData("FeaturedLevels/8/main")]
    public void Before_the_first_press_only_the_beginning_of_the_path_is_visible(string level)
    {
        Load(Content.PathOf($"{level}.korvex"));
        Frames(600);
        // If no tile is shown, this gives 0 and the range check fails. The upper limit demands at
        // least one hidden tile, and the check after it rules out gaps before the last visible
        // one.
        int shown = Tiles.FindLastIndex(IsShown) + 1;
        Assert.InRange(shown, 3, Tiles.Count - 1);
        Assert.All(Tiles[..shown], static tile => Assert.True(IsShown(tile)));
        // Later tiles must be in place trackBeatsAhead beats of the song before they are due, however fast the planets are.
        double secondsAhead = scnGame.instance.levelData.trackBeatsAhead * scrConductor.instance!.crotchetAtStart;
        // The effect starts two leads before the tile is due, which leaves one for the movement
        // itself. With 4 beats of 0.6 s, the lead is 2.4 s and the start 4.8 s ahead.
        Assert.Equal(2 * secondsAhead, Tiles[^1].entryTime - Tiles[^1].Get<ffxFloorAppearPlus>()!.startTime, 1e-3);

        static bool IsShown(scrFloor tile) => tile.Transform.LocalScale.X > 0;
    }

    [Fact]
    public void The_studio_calculates_tile_positions_for_larger_circles()
    {
        var road = new Road();
        road.AddTune(tune, mayTwirl: true);
        road.AddTune(end, mayTwirl: true);
        // The radius cycles with the tile number: 1.4, 1.6, 1, 1.2 from tile 2 on. It must be set
        // before the road is written to the draft.
        for (int tile = 2; tile < road.NextTile; tile++) road.SetRadius(tile, 1 + 0.2 * (tile % 4));
        var sheet = new LevelDraft();
        road.WriteTo(sheet);
        Load(sheet);
        for (int tile = 1; tile < Tiles.Count; tile++)
        {
            (double x, double y) = road.OffsetBetween(0, tile);
            // Measured from the first tile, so it doesn't matter where the path lies in the scene.
            Vector3 place = Tiles[tile].Transform.Position - Tiles[0].Transform.Position;
            Assert.Equal((x, y), (place.X / TileSize, place.Y / TileSize), static (one, other) =>
                Math.Abs(one.Item1 - other.Item1) + Math.Abs(one.Item2 - other.Item2) < 1e-3);
        }
    }

    [Fact]
    public void The_studio_predicts_which_planet_lands_on_each_tile()
    {
        // One count per verse. The sequence includes both growing and shrinking rings, by one
        // planet and by several.
        int[] planets = [2, 5, 3, 4, 2, 4];
        Line line = new("C5 D5:.5 E5:.5 F5 G5 A5 G5 F5 E5", "C:8") { Leads = [Band.MusicBox] };
        string[] expected = [];
        var level = new WorldLevel("11/sub1", "Ring", new ShortSong(100, "C", [.. planets.Select(_ => line)]))
        {
            // The scene callback receives the finished steps and stores the prediction in the
            // captured variable, so it must have run before the comparison at the end.
            HitSounds = ("Kick", "Hat", "Hat"),
            Verses = [.. planets.Select((count, i) => Verse.Roll(count, i == 0 ? new("ffffff", "000000", 100) : null))],
            Scene = stage => expected = [.. RingOrder.FindLandings(stage.Steps, planets).Select(static landing => landing.Planet)],
        };
        Load(level.Make(), isAuto: true);
        Start();
        var landed = new string[Tiles.Count];
        RunUntil(() =>
        {
            PlanetarySystem ring = Controller.planetarySystem;
            // Runs repeatedly while the planets stay on a tile, so the last planet seen there
            // counts. A tile that was never observed keeps null and fails the comparison.
            landed[Controller.currentSeqID] = RingOrder.Planets[ring.allPlanets.IndexOf(ring.chosenPlanet)];
            return Controller.currentState == States.Won;
        });
        Assert.Equal(expected, landed[1..]);
    }

    [Fact]
    public void Difficulty_rises_with_the_required_precision_and_falls_with_helpful_events()
    {
        const double exactly = 0.16;
        int hard = StarsOf(exactly), resting = StarsOf(exactly, "Checkpoint");
        Assert.Equal((1, 1), (StarsOf(toleranceBeats: 1), StarsOf(exactly, "AutoPlayTiles")));
        // Checkpoints must lower the difficulty, but not to the minimum of 1 that automatic tiles
        // give. This also requires the hard level to have at least 3.
        Assert.InRange(resting, 2, hard - 1);

        // Returns the difficulty of a level that has the helpful event, if any is given, on every eighth tile.
        int StarsOf(double toleranceBeats, string? helpful = null)
        {
            var road = new Road();
            road.SetTolerance(toleranceBeats);
            for (int i = 0; i < 4; i++) road.AddTune(tune, mayTwirl: true);
            var sheet = new LevelDraft();
            road.WriteTo(sheet);
            // Without a helpful event the condition is false at once and the road stays as it is.
            for (int tile = 0; helpful != null && tile < road.NextTile; tile += 8) sheet.Add(tile, helpful, ("safetyTiles", true));
            string path = Path.Combine(Folder, "stars.korvex");
            sheet.Save(path);
            var level = new LevelData();
            // Reading the level data is enough for the difficulty, so no scene is loaded.
            Assert.True(level.LoadLevel(path, out _));
            return level.difficulty;
        }
    }

    /// <summary>
    /// Goes through a saved file, so the tests cover what the draft writes and not just the objects
    /// in memory.
    /// </summary>
    private void Load(LevelDraft sheet, bool isAuto = false)
    {
        string path = Path.Combine(Folder, "level.korvex");
        sheet.Save(path);
        Load(path, isAuto: isAuto);
    }
}
