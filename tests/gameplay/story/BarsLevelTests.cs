/*
 * Drives the T1-X and T1EX-X levels through the PlayTest helpers and checks medals, late starts,
 * the scene's looks and the ways out of the level. A test loads a level, usually calls Start,
 * advances frames until a given song beat, and then reads the live level through its static
 * instance. Saved results are read by ending and restarting the program, so that step comes after
 * the checks on the running level. Statistics, practice mode and skipped tiles are static state
 * that outlives a single run, which is why tests set or clear them by hand.
 */
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the first story level as shipped.</summary>
public class BarsLevelTests : PlayTest
{
    private const string Normal = "T1-X", Extra = "T1EX-X";

    /// <summary>
    /// xUnit creates the class anew for each test case, so the static flags are cleared before
    /// every case and the next Load treats the statistics as after a program start.
    /// </summary>
    public BarsLevelTests() => BarsLevel.BarsLevel_Stats.init = BarsLevel.BarsLevel2_Stats.init = false;

    private static BarsLevel Level => BarsLevel.instance!;

    /// <summary>Ends the program, and returns the medals that are saved by then, as digits.</summary>
    private static string SavedMedals(string world)
    {
        // Quitting and restarting before the read means that only medals which reached the save by
        // then can show up, not values left in the running level.
        Application.Quit();
        Restart();
        return string.Concat(Persistence.GetMedalsForDLCLevel(world));
    }

    /// <summary>Presses on time for every tile except one.</summary>
    private static KeyScript LateOn(double lateMs, int lateTile) => new(Tiles.Skip(1)
        .Select(tile => tile.entryTime + (tile.seqID == lateTile ? lateMs / 1000 : 0)).Select(static time => (time, time)));

    /// <summary>
    /// Digits stand for sections in order, so a late press on tile 70 or 61 lowers the second
    /// digit, and one on tile 222 the sixth. Tile 0 is the case without a late press, because
    /// LateOn skips that tile.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "333333")]
    [InlineData(70, 105, "313333")]
    [InlineData(61, 210, "313333")]
    [InlineData(222, 210, "333331")]
    public void A_late_press_lowers_the_medal_of_its_section(int tile, double lateMs, string medals)
    {
        Load(Normal);
        Start();
        Play(LateOn(lateMs, tile));
        Assert.Equal(tile > 0 ? 1 : 0, Hits(HitMargin.VeryLate));
        // After the last press the level can't be left yet. That becomes possible only once the
        // song has passed the beat of the results, 234.1.
        Assert.False(Controller.canExitLevel);
        RunUntil(() => Level.songBeat > 234.1);
        Assert.True(Controller.canExitLevel);
        Assert.Equal(medals, SavedMedals("T1"));
    }

    [Fact]
    public void Each_section_keeps_its_best_medal_across_runs()
    {
        // The late tile lies in the second section in the first run and in the first section in
        // the second run, so each section is perfect once.
        foreach (int tile in new[] { 70, 20 })
        {
            Load(Normal);
            Start();
            Play(LateOn(105, tile));
            Assert.Equal(1, Hits(HitMargin.VeryLate));
            RunUntil(() => Level.songBeat > 234.1);
        }
        // The statistics in memory describe the last run alone, hence the 1 in front. The save
        // takes the better digit per section: 313333 and 133333 give 333333.
        Assert.Equal([1, 3, 3, 3, 3, 3], BarsLevel.BarsLevel_Stats.sectionStats);
        Assert.Equal("333333", SavedMedals("T1"));
    }

    [Fact]
    public void Medals_are_saved_immediately_and_erased_with_the_storys_progress()
    {
        Load(Normal, isAuto: true);
        Start();
        RunUntil(() => Controller.currentSeqID > 100);
        // Past tile 100 two sections are complete, and their medals must be in the save although
        // the level was never finished.
        Assert.Equal("330000", SavedMedals("T1"));
        // Load the level as after a new start of the program. The results at the end of the continued run must show the saved
        // medals.
        BarsLevel.BarsLevel_Stats.init = false;
        Load(Normal);
        Assert.Equal([3, 3, 0, 0, 0, 0], GCS.pauseMedalStatsCurrent);
        Persistence.ResetPemmelStoryProgress();
        Assert.Equal((0, "1-1"), (GCS.checkpointNum, scrController.LastLevelPlayed()));
        // The init flag is not cleared by the test this time, so the erased medals must show as
        // six zeros without that help.
        Load(Normal);
        Assert.Equal(new int[6], GCS.pauseMedalStatsCurrent);
    }

    [Theory]
    [InlineData(Normal, "T1", "333333", 224, 234)]
    [InlineData(Extra, "T1EX", "33333333", 380, 386)]
    public void Sections_are_graded_even_if_several_tiles_pass_in_one_frame(
        string name, string world, string medals, double lastBeat, double results)
    {
        Load(name, isAuto: true);
        Assert.Equal(medals.Length, GCS.pauseMedalFloors!.Count);
        Assert.Equal(Level.sections.sectionFloors[^1], Tiles.Count - 1);
        // Length of a beat in seconds at the first tempo. Four beats are subtracted below, so the
        // last tile of T1-X must lie 228 such beats into the level to give 224.
        double beat = 60 / Level.bpms[0].Bpm;
        Assert.Equal(lastBeat, Tiles[^1].entryTime / beat - 4, 1e-3);
        Start();
        // At 2.5 frames per second a frame lasts 0.4 s, long enough for several tiles, and perhaps
        // the end of a section, to pass at once.
        PlayToEnd(fps: 2.5);
        RunUntil(() => Level.songBeat > results + 0.1);
        Assert.Equal(medals, SavedMedals(world));
    }

    [Fact]
    public void A_start_in_the_middle_first_runs_earlier_actions_with_lasting_effects()
    {
        Load(Normal, fromTile: 83);
        Assert.Equal(94, Level.songBeat, 0.01);
        var done = new List<string>();
        for (int i = 0; i < Level.beatActions.Count; i++)
        {
            ActionEntry entry = Level.beatActions[i];
            // The copy keeps the entry's other values and swaps only the action for one that notes
            // its method name. The entry is declared inside the loop, so each closure holds its
            // own.
            Level.beatActions[i] = entry with { aFunc = () => done.Add(entry.aFunc.Method.Name) };
        }
        // Moves the index back to the start of the table, so that the next single frame has to
        // catch up on everything before beat 94.
        Level.curActionB = 0;
        Host.RunFrame();
        Assert.Equal(["SetupFonts", "DisableStuff", "BarsOn", "SetResultTextPos", "MainBG", "BarsOff", "PlasmaOnQ"], done);
    }

    [Fact]
    public void A_start_in_the_middle_soon_looks_like_a_run_from_the_beginning()
    {
        // Beats must ascend, because LooksAt only plays forwards. The late run begins at beat 94,
        // which leaves it 19 beats to settle before the first comparison.
        double[] beats = [113, 141, 182, 186, 192, 207, 222, 227, 233.5];
        List<float[]> whole = LooksAt(beats, fromTile: 0), late = LooksAt(beats, fromTile: 83);
        for (int i = 0; i < beats.Length; i++)
            for (int part = 0; part < whole[i].Length; part++)
                Assert.True(MathF.Abs(whole[i][part] - late[i][part]) < 0.03f,
                    $"beat {beats[i]}, part {part}: {whole[i][part]}, after a late start {late[i][part]}");
    }

    private List<float[]> LooksAt(double[] beats, int fromTile)
    {
        Load(Normal, fromTile, isAuto: true);
        Start();
        var looks = new List<float[]>();
        foreach (double beat in beats)
        {
            RunUntil(() => Level.songBeat >= beat);
            Color red = Level.lights.lasers[0].render.Color, blue = Level.lights.lasers[1].render.Color, triangle = Level.lights.tris[0].render.Color;
            // The order fixes the part number in the failure message: 0 to 4 are opacities, 5 to 7
            // horizontal positions, and 8 onwards the threads.
            looks.Add([
                Level.backdrop.bgcoverAll.render.Color.A, Level.backdrop.bgcoverSome.render.Color.A, red.A, blue.A, triangle.A,
                Level.clockwork.bgzoom.Position.X, Level.clockwork.wobbleStuff.LocalPosition.X, Level.bars.barAlpha.Transform.Position.X,
                .. Level.threads.threads.Select(static thread => GlowAt(thread, 0.3f)),
            ]);
        }
        return looks;
    }

    /// <summary>Brightness of a thread at a position along it, 0 to 1.</summary>
    private static float GlowAt(Vorivi_Sprite thread, float along)
    {
        // The glow falls linearly from the apex to 0 at a distance of one scale and is then
        // squared. With an apex of 0.5 and a scale of 0.4, position 0.3 gives 1 - 0.2 / 0.4 = 0.5,
        // squared 0.25.
        Material material = thread.render.Material;
        float glow = MathF.Max(0, 1 - MathF.Abs(along - material.GetFloat("_FadeApex")) / material.GetFloat("_FadeScale"));
        return glow * glow;
    }

    [Fact]
    public void The_spring_grows_and_shrinks_steadily_in_a_wide_window()
    {
        Window.SetSize(1680, 720);
        Load(Normal, fromTile: 83, isAuto: true);
        Start();
        Transform spring = World.FindObject("mainspring")!.Transform;
        float size = spring.LocalScale.X, largest = size;
        // The condition doubles as a check on each frame: the size may change by at most 0.2 from
        // one frame to the next. At 1680 by 720 the largest size must come to 6.5625.
        RunUntil(() =>
        {
            Assert.Equal(size, spring.LocalScale.X, 0.2f);
            size = spring.LocalScale.X;
            largest = MathF.Max(largest, size);
            return Level.songBeat > 145;
        });
        // At 16:9, the spring fills the view with a size of 5. In wider windows, it is larger by the same ratio.
        Assert.Equal(5 * Window.Aspect / (16 / 9f), largest, 1e-3f);
    }

    [Fact]
    public void The_cover_is_opaque_after_a_start_at_the_last_checkpoint()
    {
        Load(Normal, fromTile: 211, isAuto: true);
        // Start is not called, so the cover has to become opaque while the level still waits for
        // the player.
        Frames(240);
        Assert.Equal(1, Level.backdrop.bgcoverAll.render.Color.A);
    }

    [Fact]
    public void A_new_attempt_rebuilds_the_scene_and_a_win_leads_to_the_storys_hub()
    {
        Load(Normal, fromTile: 211, isAuto: true);
        Start();
        RunUntil(() => Level.songBeat > 215);
        // Level reads the static instance, which the new attempt replaces, so the old object must
        // be kept here to check that it was destroyed.
        BarsLevel before = Level;
        BeginAgain();
        Assert.True(before.IsDestroyed && before.scenery.IsDestroyed);
        Assert.Equal(-1, Level.sections.lastJudgedSection);

        QelC.auto = true;
        Start();
        RunUntil(() => Level.songBeat > 236);
        Tap();
        RunUntil(static () => QuorBase.sceneName == GCNS.scenePemmelMenu1);
        Assert.Equal("T1", GCS.worldEntrance);
    }

    /// <summary>
    /// If the accuracy were saved, a few perfect tiles would beat complete runs. Leaving or practising in between must make no
    /// difference.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("leave")]
    [InlineData("practise")]
    public void Jumping_ahead_to_a_medal_allows_a_win_but_saves_no_accuracy(string meanwhile)
    {
        int world = GCNS.worldData["T1"].index;
        Persistence.SetBestPercentAccuracy(world, 0.9f);
        // Gives all six sections a medal before the level loads, and the pause menu is then used
        // to jump to the last of them, index 5.
        Persistence.SetMedalsForDLCLevel("T1", "111111");
        Load(Normal, isAuto: true);
        Start();
        RunUntil(() => Level.songBeat > 1);
        Controller.TogglePauseGame();
        Frames(3);
        Controller.pauseMenu!.pauseMedals.OnClick(5);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        if (meanwhile == "leave")
        {
            // The checkpoint is noted before the program ends, because the level is loaded from
            // that tile afterwards.
            int tile = GCS.checkpointNum;
            QelC.auto = true;
            Start();
            RunUntil(() => Controller.currentSeqID > tile + 2);
            Application.Quit();
            Restart();
            // Static fields survive the simulated restart. With the flag cleared, the knowledge
            // that tiles were skipped can only come back through the save.
            scrMistakesManager.hasSkippedTiles = false;
            Load(Normal, tile);
        }
        if (meanwhile == "practise")
        {
            scrMistakesManager.SetAsideForPractice();
            scrMistakesManager.RestoreAfterPractice();
        }
        QelC.auto = true;
        Start();
        PlayToEnd();
        // The win is recorded as complete, while the accuracy must still be the 0.9 stored at the
        // beginning.
        Assert.Equal((1, 0.9f), (Persistence.GetPercentCompletion(world), Persistence.GetBestPercentAccuracy(world)));
    }

    [Fact]
    public void Practice_after_a_graded_run_can_be_left_without_waiting_for_medals()
    {
        Load(Normal, isAuto: true);
        Start();
        RunUntil(() => Level.songBeat > 1);
        Assert.False(Controller.canExitLevel);
        GCS.practiceMode = true;
        BeginAgain();
        Start();
        RunUntil(() => Level.songBeat > 1);
        // Reset before the assertion, since a failing assertion would skip the line and leave the
        // static mode switched on.
        GCS.practiceMode = false;
        Assert.True(Controller.canExitLevel);
    }

    [Fact]
    public void A_slowed_speed_trial_has_no_medals_but_can_be_left()
    {
        (GCS.speedTrialMode, GCS.nextSpeedRun) = (true, 0.9f);
        Load(Normal, fromTile: 211, isAuto: true);
        Start();
        PlayToEnd();
        // Unlike a graded run, this one can be left right after the last tile. The later checks
        // wait for the usual beat of the results to show that nothing appears or is saved.
        Assert.True(Controller.canExitLevel);
        RunUntil(() => Level.songBeat > 234.1);
        Assert.Equal(0, Level.results.endingStuff[0].Transform.LocalScale.X);
        Assert.Equal("000000", SavedMedals("T1"));
    }
}
