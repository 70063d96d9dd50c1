/*
 * Plays levels and compares decorations with what their lists or scripts call for at given beats.
 * The list tests parse text with ActorList, and LoadLevel builds, saves and loads a small level
 * around the resulting stage; the other tests load shipped levels. After Start, GoTo runs the game
 * forward to a beat, and Find, Place, Look and Depth read the decorations by tag. Beats within a
 * test must therefore ascend.
 */
using System.Numerics;
using Tessaroon.Studio;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Decorations that the studio creates from lists, as the game shows and moves them.</summary>
public class ActorTests : PlayTest
{
    /// <summary>
    /// The first tune adds up to 8 beats, so the second one begins at beat 8, where the lists'
    /// second part starts.
    /// </summary>
    private static readonly Phrase tune = "C5 E5 G5:.5 A5:.5 G5 A5 E5:3", end = "C5 E5 G5 E5 C5:8";

    [Fact]
    public void Decorations_reach_their_listed_positions_on_the_right_beat_at_any_planet_speed()
    {
        // Names in the first column become tags. The numbers in brackets select a part from the
        // "from" row, so "late" is listed only for the part at beat 8. Rows above "road" end up
        // with positive depths, the earliest furthest back, and "front" with a negative one.
        const string list = """
            # A comment.
            from 0 8
            first  beam 2 1 4x2 #ff0000    [1]  [2] 6 -3 30°
            late   beam 3 3 1              [2]
            road
            front  beam 0 0 1 over:2       [1] 0 0  [2] 8 0
            """;
        LoadLevel(static stage =>
        {
            stage.Add(ActorList.Parse(list));
            // At beat 10, half of this linear move from x 3 to 7 is done, which gives the 5
            // expected below.
            stage["late"].Go(9, 2, x: 7, ease: "Linear");
            stage["first"].Sway(10, 18, 1, x: 1);
        });
        Assert.Equal((new Vector2(2, 1), 0, 100), Look("first"));
        Assert.Equal(0, Find("late").opacity);
        Assert.True(Depth("front") < 0 && Depth("late") > 0 && Depth("first") > Depth("late"));
        Start();
        GoTo(7);
        // Halfway from 0 to 8 one beat before the second part: the move leads up to the beat
        // instead of starting on it.
        Assert.Equal(4, Place("front").X, 0.3);
        GoTo(8.1);
        Assert.Equal((new Vector2(6, -3), 30, 100), Look("first"));
        Assert.Equal((new Vector2(3, 3), 0, 100), Look("late"));
        GoTo(10);
        Assert.Equal(5, Place("late").X, 0.1);
        // The first decoration goes on swaying by itself until beat 18.
        foreach ((double beat, float x) in new[] { (11.0, 7f), (12.0, 5f), (13.0, 7f), (14.0, 5f), (18.1, 6f) })
        {
            GoTo(beat);
            Assert.Equal(x, Place("first").X, 0.1);
        }
    }

    /// <summary>
    /// The faults are a part number beyond the two declared, a fourth number where three are the
    /// limit, and a name used twice.
    /// </summary>
    [Theory]
    [InlineData("from 0 8\nsun disc [3] 1 1", "line 2", "[3]")]
    [InlineData("sun disc 1 2 3 4", "line 1", "no more numbers")]
    [InlineData("sun disc 1 2\nsun disc 3 4", "line 2", "already")]
    public void Errors_in_a_list_name_the_line_and_the_problem(string list, string line, string fault)
    {
        string message = Assert.Throws<FormatException>(() => ActorList.Parse(list)).Message;
        Assert.Contains(line, message);
        Assert.Contains(fault, message);
    }

    [Theory]
    [InlineData(VisualEffects.Full, true)]
    [InlineData(VisualEffects.Minimum, false)]
    public void Reduced_effects_stop_the_crab_but_not_the_tide(VisualEffects effects, bool runs)
    {
        Persistence.visualEffects = effects;
        Load("2-1", isAuto: true);
        Start();
        GoTo(33);
        // The foam must be at this height with either setting, while the crab may move by more
        // than 1 within the next half beat only with full effects.
        Assert.Equal(-5.4f, Place("foam").Y, 0.01);
        float rest = Place("crab").X;
        GoTo(33.5);
        Assert.Equal(runs, MathF.Abs(Place("crab").X - rest) > 1);
    }

    [Fact]
    public void The_scenery_stops_when_the_run_fails()
    {
        Load("2-1", isAuto: true);
        Start();
        GoTo(16.5);
        // Without automatic play nobody presses a key, so the run fails soon afterwards.
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail);
        // The strip is moving from one side to the other.
        Vector2 strip = Place("strip-0");
        // Proves that the strip was caught on its way; one already at rest would pass the
        // comparison below even if the scenery went on.
        Assert.InRange(strip.X, 8.6f, 9);
        Frames(120);
        Assert.Equal(strip, Place("strip-0"));
    }

    /// <summary>
    /// The single picture needs both low quality and the last level: changing either one leaves it
    /// without a sprite.
    /// </summary>
    [Theory]
    [InlineData("7-X", VisualQuality.Low, true)]
    [InlineData("7-X", VisualQuality.High, false)]
    [InlineData("7-1", VisualQuality.Low, false)]
    public void At_low_quality_the_last_level_of_a_world_shows_its_scenery_as_one_picture(string level, VisualQuality quality, bool isShown)
    {
        Persistence.visualQuality = quality;
        Load(level);
        Assert.Equal(isShown, Controller.lofiBackground!.picture.Sprite != null);
    }

    /// <summary>
    /// The two verses have different paces, so the planets change speed at beat 8 while the
    /// decorations must keep to the beats of the song.
    /// </summary>
    private void LoadLevel(Action<Stage> scene)
    {
        var song = new ShortSong(100, "C", new Line(tune, "C:8") { Leads = [Band.MusicBox] }, new Line(end, "C:12") { Leads = [Band.MusicBox] });
        var level = new WorldLevel("9/sub1", "Things", song)
        {
            HitSounds = ("Kick", "Hat", "Hat"), Verses = [new(new("ffffff", "000000", 120)) { Pace = Gait.Hare }, new() { Pace = Gait.Snail }],
            Scene = scene,
        };
        string path = Path.Combine(Folder, "level.korvex");
        level.Make().Save(path);
        Load(path, isAuto: true);
    }

    /// <summary>
    /// Stops at the first frame at or after the beat, so values read during a move are compared
    /// with a tolerance.
    /// </summary>
    private void GoTo(double beat) => RunUntil(() => SongTime >= scnGame.instance.TimeOfBeat(beat));

    private static scrDecoration Find(string tag) => scnGame.instance.decManager.taggedDecorations[tag].Single();

    private static int Depth(string tag) => Find(tag).sourceLevelEvent.GetInt("depth");

    /// <summary>
    /// Adds the offset to the pivot, so a shift held in either one counts.
    /// </summary>
    private static Vector2 Place(string tag) => Find(tag).pivotPosVec + Find(tag).pivotOffsetVec;

    /// <summary>
    /// Rounds to hundredths, whole degrees and whole percent, so that the tests can compare the
    /// tuple exactly.
    /// </summary>
    private static (Vector2 Place, float TurnDeg, float Percent) Look(string tag)
    {
        scrDecoration thing = Find(tag);
        return (Round(Place(tag)), MathF.Round(thing.startRot + thing.rotAngle), MathF.Round(100 * thing.opacity));

        static Vector2 Round(Vector2 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2));
    }
}
