/*
 * Compares the scenery of the story levels between runs that should look alike: from the start or
 * from a checkpoint, before or after a pause, at normal or raised speed. LookAt runs to a beat and
 * records each sprite below the level's scenery as a Look, and IsLike compares two of them with a
 * tolerance. Other tests check timing tables such as RoseRound, InkScore and PaintBoxScore against
 * the beats of the tiles. Settings and trial speed are set before the load that is to use them.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the islands' levels as shipped, and checks the scenery that moves around their paths.</summary>
public class IslandSceneryTests() : PlayTest(hasPictures: true)
{
    /// <summary>Beats after a checkpoint by which the camera and the scenery that moves on beats have come to rest.</summary>
    private const double LaterBeats = 8.9;

    /// <summary>
    /// Read anew on each use, because every Load replaces the running level. It is valid while a
    /// story level is loaded.
    /// </summary>
    private static StoryLevel Level => (StoryLevel)PemmelBGScript.instance!;

    [Theory]
    [InlineData("XF-X")]
    [InlineData("XS-X")]
    [InlineData("XH-X")]
    [InlineData("XR-X")]
    [InlineData("XN-X")]
    [InlineData("XI-X")]
    [InlineData("XT-X")]
    [InlineData("XM-X")]
    [InlineData("MN-X")]
    [InlineData("RJ-X")]
    public void A_start_at_a_checkpoint_looks_like_a_run_from_the_beginning(string name)
    {
        Load(name);
        int[] checkpoints = [.. scnGame.instance.levelData.levelEvents.Where(static one => one.eventType == LevelEventType.Checkpoint).Select(static one => one.floor)];
        // Entry times are taken relative to tile 1, where beat 0 lies, and turned into beats by
        // the score's tempo.
        double[] beats = [.. checkpoints.Select(static tile => Level.Score.Tempo.BeatAt(Tiles[tile].entryTime - Tiles[1].entryTime) + LaterBeats)];
        Assert.NotEmpty(checkpoints);

        QelC.auto = true;
        Start();
        // One run serves all checkpoints. Each call goes on from where the last one stopped, so
        // the beats have to ascend.
        List<Look>[] live = [.. beats.Select(LookAt)];
        for (int i = 0; i < checkpoints.Length; i++)
        {
            Load(name, checkpoints[i], isAuto: true);
            Start();
            List<Look> late = LookAt(beats[i]);
            // Zip silently drops the surplus of the longer list, so the counts are compared first.
            Assert.Equal(live[i].Count, late.Count);
            Assert.DoesNotContain(live[i].Zip(late), static pair => !pair.First.IsLike(pair.Second));
        }
    }

    [Theory]
    [InlineData("XH-X")]
    [InlineData("XR-X")]
    [InlineData("XN-X")]
    [InlineData("XT-X")]
    [InlineData("XM-X")]
    [InlineData("MN-X")]
    [InlineData("RJ-X")]
    public void Scenery_stops_in_a_pause_and_keeps_in_step_with_a_faster_song(string name)
    {
        const double beat = 20.3;
        Load(name, isAuto: true);
        Start();
        List<Look> usual = LookAt(beat);
        Controller.TogglePauseGame();
        Frames(90);
        // Beat 0 has already passed, so this records the paused scene without waiting for the
        // song.
        Assert.DoesNotContain(usual.Zip(LookAt(0)), static pair => !pair.First.IsLike(pair.Second));
        Controller.TogglePauseGame();

        (GCS.speedTrialMode, GCS.nextSpeedRun) = (true, 1.5f);
        Load(name, isAuto: true);
        Start();
        // Makes sure that the trial speed took effect. Otherwise two runs at the same speed would
        // be compared.
        Assert.Equal(1.5f, scrConductor.instance!.song.Pitch);
        Assert.DoesNotContain(usual.Zip(LookAt(beat)), static pair => !pair.First.IsLike(pair.Second));
    }

    /// <summary>The hares leap to the notes of the score, while the tiles follow the song.</summary>
    [Fact]
    public void Each_leap_of_the_first_hare_is_on_the_beat_of_a_tile()
    {
        Load("XR-X");
        double begin = Tiles[1].entryTime;
        double[] steps = [.. Tiles.Skip(1).Select(tile => Level.Score.Tempo.BeatAt(tile.entryTime - begin))];
        // A leap counts as matched if some tile lies within 0.008 beats of it.
        Assert.DoesNotContain(RoseRound.NoteBeatsOf(0), beat => !steps.Any(step => Math.Abs(step - beat) < 0.008));
    }

    [Fact]
    public void Each_stroke_of_the_pen_is_on_the_beat_of_a_tile()
    {
        Load("XI-X");
        double[] steps = [.. Tiles.Skip(1).Select(static tile => Level.BeatOf(tile))];
        for (int line = 0; line <= 2 * InkScore.LastSheet + 1; line++)
            foreach (double beat in InkScore.StrokeBeatsIn(line))
                Assert.Contains(steps, step => Math.Abs(step - line * InkScore.LineBeats - beat) < 0.01);
    }

    [Fact]
    public void The_path_does_not_cover_the_hares_when_it_passes_below_them()
    {
        const float heartRadius = 2.32f;
        const int settledBeats = 4, ahead = 6;
        Load("XR-X", isAuto: true);
        Start();
        Transform heart = World.FindObject("heart")!.Transform;
        foreach (int round in RoseRound.CirclingSections.SkipLast(1))
        {
            double from = (round + 1) * RoseRound.PartBeats;
            // Each window lasts two parts, less four beats at either end while the scenery
            // settles.
            for (double beat = from + settledBeats; beat < from + 2 * RoseRound.PartBeats - settledBeats; beat++)
            {
                RunUntil(() => Level.songBeat >= beat);
                // Looks at the current tile and the five after it. The radius grows with the
                // heart's scale in the world.
                Assert.All(Tiles.Skip(Controller.currentSeqID).Take(ahead), tile =>
                    Assert.True(Vector2.Distance(tile.startPos.xy(), heart.Position.xy()) > heartRadius * heart.WorldScale.X, $"beat {beat}, tile {tile.seqID}"));
            }
        }
    }

    /// <summary>Events before the start must change the palette, too. The last one brings back the blank paper.</summary>
    [Fact]
    public void The_paint_box_shows_the_palette_of_each_chord_after_any_start()
    {
        Load("XN-X");
        int checkpoint = scnGame.instance.levelData.levelEvents.First(static one => one.eventType == LevelEventType.Checkpoint).floor;
        foreach (int tile in new[] { 0, checkpoint })
        {
            Load("XN-X", tile, isAuto: true);
            Start();
            // A start at the checkpoint cannot show the changes before it, so just those after
            // beat 64 are checked.
            foreach ((double beat, int pan) in PaintBoxScore.PanChanges.Where(change => tile == 0 || change.Beat > 64))
            {
                RunUntil(() => Level.songBeat > beat + 1.75);
                // Palette 0 is the blank paper, so pan 0 uses palette 1. The beat stands on both
                // sides to appear in the message of a failure.
                Assert.Equal((beat, pan + 1), (beat, ShownPalette()));
            }
            PlayToEnd();
            RunUntil(static () => Level.songBeat > PaintBoxScore.LastBeat + 2.5);
            Assert.Equal(0, ShownPalette());
            Assert.Single(World.FindAll<PaletteFilter>());
        }

        static int ShownPalette()
        {
            PaletteBG_controller paper = Tessaroon.Level.FindDecorationComponent<PaletteBG_controller>("bgController")!;
            // A blend in progress gives -1, which matches no expected palette, so a change that is
            // late or stuck fails the test.
            return paper.filterComp.interp == 0 ? paper.palettes.IndexOf(paper.filterComp.palette!) : -1;
        }
    }

    /// <summary>At low quality, the level lacks the decoration through which its events find the palettes.</summary>
    [Fact]
    public void At_low_quality_the_paint_box_starts_with_the_palette_of_the_first_chord()
    {
        Persistence.visualQuality = VisualQuality.Low;
        Load("XN-X");
        PaletteBG_controller paper = World.Find<PaletteBG_controller>()!;
        // No event can set the palette here, so the controller has to pick the first chord's by
        // itself on loading.
        Assert.Same(paper.palettes[PaintBoxScore.PanChanges.First().Pan + 1], paper.paletteCam.Get<PaletteFilter>()!.palette);
    }

    /// <summary>The level only restarts when the settings are closed.</summary>
    [Fact]
    public void The_quality_can_be_raised_while_the_ink_level_is_open()
    {
        Persistence.visualQuality = VisualQuality.Low;
        Load("XI-X");
        // The scenery was built for low quality and is not rebuilt by the change. Its scripts have
        // to run on without the parts that high quality would have added.
        int errors = Log.ErrorCount;
        Persistence.visualQuality = VisualQuality.High;
        Frames(2);
        Assert.Equal(errors, Log.ErrorCount);
    }

    [Fact]
    public void With_reduced_effects_the_hare_also_sleeps_with_closed_eyes()
    {
        Persistence.visualEffects = VisualEffects.Minimum;
        Load("RJ-X", fromTile: 150, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > RopeStory.LastStrokeBeat + 4);
        // Single also fails if the hare has more than one head, or none.
        SpriteRenderer head = World.FindObject("hare")!.GetAllInChildren<SpriteRenderer>().Single(static one => one.Object.Name == "Head");
        Assert.Same(Content.LoadDrawing("figures/skipping")!.Find("asleep"), head.Sprite);
    }

    private List<Look> LookAt(double beat)
    {
        RunUntil(() => Level.songBeat >= beat);
        // The order of the children decides which sprites are paired later, so two runs must build
        // their scenery in the same order.
        return [.. Level.scenery.GetAllInChildren<SpriteRenderer>().Select(static one => new Look(one))];
    }

    private sealed record Look(string Name, Sprite? Sprite, Vector3 Place, Vector3 Way, Color Color)
    {
        private const float Tolerance = 0.12f;

        /// <summary>
        /// Way is the turned x axis times the x scale, which puts rotation, size and mirroring into
        /// one vector. A sprite mirrored by a scale of -1 gives (-1, 0, 0), which is 2 away from
        /// the unmirrored one.
        /// </summary>
        public Look(SpriteRenderer one) : this(one.Object.Name, one.Sprite, one.Transform.LocalPosition,
            Vector3.Transform(Vector3.UnitX, one.Transform.LocalRotation) * one.Transform.LocalScale.X, one.Color) { }

        /// <summary>
        /// Of the colour, just the opacity is compared. A different tint does not count as a
        /// difference.
        /// </summary>
        public bool IsLike(Look other) => Sprite == other.Sprite && Vector3.Distance(Place, other.Place) < Tolerance
            && Vector3.Distance(Way, other.Way) < Tolerance && Math.Abs(Color.A - other.Color.A) < Tolerance;
    }
}
