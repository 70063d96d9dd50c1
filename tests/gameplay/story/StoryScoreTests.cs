/*
 * Compares paths with the scores they are meant to follow. Shipped levels are built and checked by
 * PathCheck, while LayRoad generates a small road from four phrases, saves it as a level and loads
 * it through the game. One test recalculates the tile times of that road from the phrases, and
 * another gives PathCheck a partly wrong score and expects an exact list of messages.
 */
using Tessaroon.Probe;
using Tessaroon.Studio;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Paths that the studio generates, loaded by the game and compared with their scores.</summary>
public class StoryScoreTests : PlayTest
{
    /// <summary>
    /// A beat lasts 0.5 s at first, 0.375 s from beat 14 and 0.667 s from beat 42. The phrases take
    /// 20, 12, 8 and 4 beats, so the last change falls in the middle of a note.
    /// </summary>
    private static readonly TempoMap tempo = new((0, 120), (14, 160), (42, 90));
    private static readonly Phrase opening = "C5 E5:.5 G5:.5 A5:4_ G5:3_ E5 D5:4 C5:.5~ E5:.5~ G5:.5 A5:.5 C6 G5 C5:1.5 E5:.5",
        roaming = "C5:12", ring = "E5 G5:.5 A5:.5~ C6 A5 -:2 G5 E5:.5 D5:.5", end = "C5 E5:2 G5";

    public static TheoryData<string> Levels => [.. StoryScores.All.Keys];

    [Theory]
    [MemberData(nameof(Levels))]
    public void Shipped_paths_match_their_scores(string level)
    {
        Assert.Null(LevelArgument.FindProblem(level));
        Assert.Empty(PathCheck.FindDifferences(LevelTiles.Build(level, Host), StoryScores.All[level]));
        // The part of the name before the dash is the world, as in T2EX for T2EX-X, and it must
        // offer one medal per section.
        Assert.Equal(StoryScores.All[level].Sections.Length, GCNS.worldData[level.Split('-')[0]].medalCount);
    }

    [Fact]
    public void Tiles_are_reached_on_their_notes_across_tempo_changes_and_the_level_can_be_won()
    {
        LayRoad();
        double beat = 0;
        var notes = new List<double>();
        // The phrases must come in the order in which LayRoad lays them, because beat carries the
        // start of each one.
        foreach (Phrase tune in new[] { opening, roaming, ring, end })
        {
            foreach (Note note in tune.PathNotes)
                for (int i = 0; i < note.Tiles; i++) notes.Add(tempo.DurationSeconds(0, beat + note.Beat));
            beat += tune.Beats;
        }
        Assert.Equal(notes.Count, Tiles.Count - 1);
        // The first tile belongs to no note, so note i is on tile i + 1 and times count from tile
        // 1.
        for (int i = 0; i < notes.Count; i++) Assert.Equal(notes[i], Tiles[i + 1].entryTime - Tiles[1].entryTime, 1e-3);

        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    [Fact]
    public void Differences_between_a_path_and_its_score_are_reported_for_each_tile()
    {
        LayRoad();
        // Right and wrong entries are mixed: tiles 2, 4 and 10 match and must not be reported.
        // Tile 3 is listed twice, once off its beat and once within the tolerance but not before
        // the limit, which excludes the limit itself.
        var score = new LevelScore
        {
            Tempo = tempo, Sections = [(0, 8), (9, 99)],
            Tiles =
            [
                new(2) { Beat = 1 }, new(3) { Beat = 2 }, new(3) { Beat = 2, ToleranceBeats = 1, BeforeBeat = 1.5 },
                new(4) { Beat = 2, HoldBeats = 4 }, new(5) { HoldBeats = 4 }, new(6) { HoldBeats = 1, IsMidspin = false },
                new(10) { IsMidspin = true }, new(12) { IsMidspin = true },
                new(18) { FreeRoamBeats = 12, MinFreeRoamSize = (4, 3), Planets = 2 }, new(18) { FreeRoamBeats = 16, MinFreeRoamSize = (24, 2) },
                new(19) { Planets = 2 },
            ],
        };
        // Messages about sections come first, then those about tiles in the order of the score.
        Assert.Equal(
        [
            "The road ends with tile 30: 99 is expected",
            "Tile 8 is a midspin and bounds a section",
            "Tile 3 lies on beat 1.5, not 2, where tile 4 lies",
            "Tile 3 lies on beat 1.5, not before 1.5",
            "Tile 5 is held for 3 beats, not for 4",
            "Tile 6 is no hold, not a hold of 1",
            "Tile 12 is no midspin",
            "Tile 18 opens a field for 12 beats, not one for 16",
            "Tile 18 has a field of (4, 3), which is smaller than (24, 2)",
            "Tile 19 has 3 planets, not 2",
        ], PathCheck.FindDifferences(Tiles, score));
    }

    /// <summary>
    /// Three planets are set only after the field has been opened and last through the ring phrase,
    /// which is why tile 18 still has two and tile 19 has three.
    /// </summary>
    private void LayRoad()
    {
        var road = new Road { Tempo = tempo };
        road.AddTune(opening, mayTwirl: true);
        road.AddTune(roaming);
        road.OpenField(columns: 4, rows: 3, entryRow: 1);
        road.SetPlanetCount(3);
        road.AddTune(ring, mayTwirl: true);
        road.SetPlanetCount(2);
        road.AddTune(end, mayTwirl: true);
        // The settings hold only the tempo at beat 0, and WriteTo puts the road into the same
        // draft before it is saved.
        var sheet = new LevelDraft { Settings = { ["bpm"] = tempo.BpmAt(0), ["countdownTicks"] = 4 } };
        road.WriteTo(sheet);
        string path = Path.Combine(Folder, "level.korvex");
        sheet.Save(path);
        Load(path, isAuto: true);
    }
}
