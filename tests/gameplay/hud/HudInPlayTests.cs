/*
 * Checks the texts, countdowns, error meter, judgement words, hints and level title that appear
 * around a run. The constructor has already loaded and started 1-1, so a test either goes on from
 * there or loads a level of its own and starts that. RunUntil moves play on to a tile, state or
 * audio time, after which the test reads the interface. Without key presses or auto play the run
 * fails, and several tests use this to reach Fail2.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests what the display shows during play, mostly in a built-in level.</summary>
public class HudInPlayTests : PlayTest
{
    /// <summary>
    /// The meter's size and shape are set before the level that uses them is loaded. Frames of
    /// about 4 ms are short beside the margins of 0.05 seconds in the tests below.
    /// </summary>
    public HudInPlayTests()
    {
        Persistence.hitErrorMeterSize = ErrorMeterSize.Normal;
        Persistence.hitErrorMeterShape = ErrorMeterShape.Straight;
        Host.FrameSeconds = 1.0 / 240;
        Load("1-1");
        Start();
    }

    private static scrUIController Ui => scrUIController.instance!;
    private static scrConductor Conductor => scrConductor.instance!;
    private static double AudioNow => Conductor.dspTime - scrConductor.calibration_i;

    /// <summary>Presses a key this long after the next tile is due, or before that if negative.</summary>
    private void PressLate(double seconds)
    {
        // The target is fetched before the wait, so it stays the same if the current tile changes
        // meanwhile. At 1000 frames a second the press comes at most about a millisecond later
        // than asked.
        scrFloor next = Controller.currFloor!.nextfloor!;
        RunUntil(() => SongTime >= next.entryTime + seconds, fps: 1000);
        Tap();
    }

    /// <summary>
    /// Whether the last level of a world offers other difficulties usually depends on its tempo, as in custom levels. The short
    /// levels before it offer none.
    /// </summary>
    [Theory]
    [InlineData("1-X", DifficultyUIMode.ShowLenientAndNormal)]
    [InlineData("7-X", DifficultyUIMode.DontShow)]
    [InlineData("1-1", DifficultyUIMode.DontShow)]
    public void Fast_final_levels_offer_a_more_lenient_difficulty(string level, DifficultyUIMode offered)
    {
        Load(level);
        Assert.Equal(offered, Ui.difficultyUIMode);
    }

    [Fact]
    public void The_countdown_changes_with_each_tick_and_go_disappears_after_a_beat()
    {
        Assert.Equal(QelString.Get("status.getReady"), Ui.txtCountdown.Content);
        // The last tick is "go", so it has no number. With 4 ticks, ticks 0, 1 and 2 show 3, 2 and
        // 1.
        for (int tick = 0; tick < Conductor.countdownTicks - 1; tick++)
        {
            RunUntil(() => AudioNow > Conductor.GetCountdownTime(tick) + 0.05);
            Assert.Equal((Conductor.countdownTicks - 1 - tick).ToString(), Ui.txtCountdown.Content);
        }
        double go = Conductor.GetCountdownTime(Conductor.countdownTicks - 1);
        RunUntil(() => AudioNow > go + 0.05);
        Assert.Equal(QelString.Get("status.go"), Ui.txtCountdown.Content);
        Assert.True(Controller.goShown);
        RunUntil(() => AudioNow > go + Conductor.crotchetAtStart + 0.05);
        Assert.Equal("", Ui.txtCountdown.Content);
    }

    [Fact]
    public void Very_long_frames_leave_no_countdown_number_on_the_screen()
    {
        Load("4-1", isAuto: true);
        Start();
        // At one frame a second several ticks can pass within one frame, and the step that clears
        // the text must not get lost among them.
        PlayToEnd(fps: 1);
        Assert.Equal("", Ui.txtCountdown.Content);
    }

    [Theory]
    [InlineData("One line", 60)]
    [InlineData("Two\\nlines", 0)]
    public void Countdowns_during_play_are_lower_if_the_levels_title_has_two_lines(string title, float higher)
    {
        // The height in 1-1 is the reference, so it is read before the new level is loaded. The
        // \\n in the title reaches JSON as an escape and becomes a line break there.
        float place = Ui.txtCountdown.RectTransform.AnchoredPosition.Y;
        LoadNew("0, 0, 0, 0, 0, 0", $$"""
            {"floor": 1, "eventType": "SetDefaultText", "levelTitleText": "{{title}}"},
            {"floor": 3, "eventType": "Pause", "duration": 8, "countdownTicks": 4}
            """);
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID == 3 && Ui.txtCountdown.Content == "3");
        Assert.Equal(place + higher, Ui.txtCountdown.RectTransform.AnchoredPosition.Y);
    }

    /// <summary>In 5-2, the planets only come near the text while the camera is still following them.</summary>
    [Theory]
    [InlineData("4-3", true)]
    [InlineData("5-2", false)]
    public void A_countdown_moves_below_the_planets_if_they_would_circle_behind_it(string level, bool isBelow)
    {
        Load(level, isAuto: true);
        Start();
        Assert.Equal(isBelow, Ui.txtCountdown.RectTransform.AnchoredPosition.Y < 0);
        bool wasBelow = false;
        // The condition also takes a sample at each check. Samples without text or with
        // curCountdown at 0 are left out, because the countdown at the start was checked above.
        RunUntil(() =>
        {
            wasBelow |= Controller.curCountdown > 0 && Ui.txtCountdown.Content != "" && Ui.txtCountdown.RectTransform.AnchoredPosition.Y < 0;
            return Controller.curCountdown == Conductor.extraTicksCountdown.Count;
        });
        Assert.Equal(isBelow, wasBelow);
    }

    [Fact]
    public void After_a_fail_the_countdowns_of_later_pauses_are_not_shown()
    {
        RunUntil(() => Controller.currentState == States.Fail2);
        // The tick is picked by time after the fail, so its number would be due although play is
        // over.
        scrConductor.ExtraTickData later = Conductor.extraTicksCountdown.First(tick => tick.time > AudioNow);
        RunUntil(() => AudioNow > later.time + 0.05);
        Assert.Equal("", Ui.txtCountdown.Content);
    }

    [Fact]
    public void After_a_fail_only_three_texts_are_shown_each_on_a_dark_plate()
    {
        RunUntil(() => Controller.currentState == States.PlayerControl);
        RunUntil(() => Controller.currentState == States.Fail2);
        Frames(300);
        // A text counts as shown if it is active, has content and is not fully transparent,
        // neither itself nor through a group on the same object. A text without a group passes the
        // last test.
        Text[] shown = World.FindAll<scrHUDText>().Select(hud => hud.gui).OfType<Text>()
            .Where(text => text.Object.IsActive && text.Content != "" && text.Color.A > 0
                && text.Get<InterfaceGroup>() is not { Alpha: 0 }).ToArray();
        // The sort puts the hint first, the retry line second and the percentage last, so the
        // order in which the scene yields them does not matter.
        Assert.Equal(
            [QelString.Get("levelHint.1-1"), QelString.Get("status.pressToRetry"), Ui.txtPercent.Content],
            shown.Select(text => text.Content).Except([""])
                .OrderBy(text => text == Ui.txtPercent.Content ? 2 : text == Ui.txtPressToStart.Content ? 1 : 0));
        Image[] plates = World.FindAll<TextPlate>().Select(under => under.plate).Where(plate => plate.Enabled).ToArray();
        // A plate need only contain the centre of the text: the middle of its bounds goes to world
        // space and from there into the plate's own space.
        Assert.All(shown, text => Assert.Contains(plates, plate => plate.RectTransform.ContainsLocal(
            plate.Transform.ToLocal(
                text.Transform.ToWorld(new Vector3((text.TextBounds.Min + text.TextBounds.Max) / 2, 0))).xy())));
    }

    [Fact]
    public void The_error_meter_shows_late_presses_on_the_right_in_the_colour_of_their_judgement()
    {
        scrHitErrorMeter meter = Controller.errorMeter!;
        ColourSchemeHitMargin colours = QuorBase.gc.hitMarginColoursUI;
        // The colour scheme is shared through QuorBase.gc, so the usual colour is kept here and
        // put back later.
        Color usual = colours.colourLittleLate;
        // Early and late judgements usually have the same colours, so change one of them.
        colours.colourLittleLate = Palette.Sky;
        PressLate(0);
        PressLate(0.13);
        PressLate(-0.13);
        // Ticks fill the cache in the order of the presses, so index 0 is the exact one, 1 the
        // late and 2 the early one.
        Image exact = meter.cachedTickImages[0], late = meter.cachedTickImages[1], early = meter.cachedTickImages[2];
        Assert.InRange(exact.RectTransform.AnchoredPosition.X, -5, 5);
        Assert.Equal(colours.colourPerfect, exact.Color with { A = 1 });
        Assert.InRange(late.RectTransform.AnchoredPosition.X, 40, 157.5f);
        Assert.Equal(Palette.Sky, late.Color with { A = 1 });
        Assert.Equal(colours.Of(HitMargin.EarlyPerfect), early.Color with { A = 1 });
        colours.colourLittleLate = usual;
        Assert.InRange(early.RectTransform.AnchoredPosition.X, -157.5f, -40);
        Assert.Equal(-62, early.RectTransform.AnchoredPosition.Y);
        Assert.False(meter.cachedTickImages[3].Enabled);

        // A new size keeps the ticks where they are, while a new shape clears them and sets the
        // needle back to 0.
        float x = late.RectTransform.AnchoredPosition.X;
        meter.UpdateLayout(ErrorMeterSize.Large, ErrorMeterShape.Straight);
        Assert.Equal(x, late.RectTransform.AnchoredPosition.X);
        meter.UpdateLayout(ErrorMeterSize.Large, ErrorMeterShape.Curved);
        Assert.False(late.Enabled);
        Assert.Equal(0, meter.averageAngle);
    }

    [Fact]
    public void Only_hits_within_the_hit_window_move_the_needle_and_the_oldest_tick_is_reused()
    {
        scrHitErrorMeter meter = Controller.errorMeter!;
        double counted = scrMisc.GetAdjustedAngleBoundaryInDeg(HitMarginGeneral.Counted, Controller.speed * Conductor.bpm,
            Conductor.song.Pitch, 1);
        // AddHit takes radians, so half of the counted boundary is converted from degrees. Half
        // the boundary lands 75 left of the centre, which puts the boundary itself at 150.
        float half = (float)(counted / 2 * Math.PI / 180);
        meter.AddHit(-half);
        Assert.Equal(6, meter.averageAngle, 3);
        Assert.Equal(-75, meter.cachedTickImages[0].RectTransform.AnchoredPosition.X, 2);
        // This is 1.5 times the boundary and would land at 225 by that scale, but the tick is held
        // near the end of the meter and the needle keeps its 6.
        meter.AddHit(half * 3);
        Assert.Equal(6, meter.averageAngle, 3);
        Assert.InRange(meter.cachedTickImages[1].RectTransform.AnchoredPosition.X, 150, 157.6f);
        AssertAllocatesNothing(() =>
        {
            // A full round of the cache brings tickIndex from 2 back to 2 and overwrites the ticks
            // of both earlier hits.
            for (int i = 0; i < meter.tickCacheSize; i++) meter.AddHit(0);
        });
        Assert.Equal(2, meter.tickIndex);
        Assert.Equal(0, meter.cachedTickImages[1].RectTransform.AnchoredPosition.X);
    }

    [Fact]
    public void A_judgement_word_pops_up_fades_and_can_then_be_reused()
    {
        scrHitTextMesh[] words = Controller.cachedHitTexts[HitMargin.VeryLate];
        Controller.ShowHitText(HitMargin.VeryLate, new System.Numerics.Vector3(1, 2, 0), 0.1f);
        scrHitTextMesh word = words[0];
        Assert.False(word.dead);
        Assert.True(word.Object.IsActive);
        Assert.Equal(QelString.Get("HitMargin.VeryLate"), word.text.Content);
        Controller.ShowHitText(HitMargin.VeryLate, default, 0);
        Assert.False(words[1].dead);
        RunUntil(() => word.timer > 1.2f);
        Assert.InRange(word.Transform.LocalEulerDeg.Z, 1.5f, 2);
        Assert.Equal(0, word.text.Color.A, 2);
        Frames(60);
        Assert.True(word.dead);
        Assert.False(word.Object.IsActive);
        // So many calls bring every cached word into use, including the first one, which had died.
        for (int i = 0; i < 101; i++) Controller.ShowHitText(HitMargin.VeryLate, default, 0);
        Assert.All(words, shown => Assert.False(shown.dead));
    }

    [Fact]
    public void A_message_replaces_the_percentage_and_is_not_overwritten()
    {
        var line = Ui.txtPercent.Get<scrPercentageComplete>()!;
        line.UpdatePercent();
        Assert.Contains(((int)(Controller.percentComplete * 100)).ToString(), line.text.Content);
        // Even an empty message counts as one, so the percentage must stay away afterwards.
        line.ShowMessage("");
        line.UpdatePercent();
        Assert.Equal("", line.text.Content);
    }

    [Fact]
    public void The_hint_is_shown_until_the_level_is_won_and_each_run_ends_with_how_to_continue()
    {
        Load("1-1");
        Assert.Equal(QelString.Get("levelHint.1-1"), Hint());
        Start();
        RunUntil(() => Controller.currentState == States.PlayerControl);
        // Eight presses in quick succession are too many for the tiles due and end in an overload.
        for (int i = 0; i < 8; i++) Tap();
        Assert.Equal(QelString.Get("status.overload"), scrUIController.instance!.txtCountdown.Content);
        RunUntil(() => Controller.currentState == States.Fail2);
        Assert.Equal("", scrUIController.instance!.txtCountdown.Content);
        Assert.Equal(QelString.Get("status.pressToRetry"), scrUIController.instance!.txtPressToStart.Content);

        Load("1-1", isAuto: true);
        Start();
        RunUntil(static () => Hint() == QelString.Get("levelHint.1-1.count"));
        Assert.True(Controller.currFloor!.countdownTicks > 0);
        PlayToEnd();
        Text wayOn = scrUIController.instance!.txtPressToStart;
        RunUntil(() => wayOn.Content == QelString.Get("status.pressToGoOn"));
        Host.RunFrame();
        TextPlate under = World.FindAll<TextPlate>().Single(plate => plate.texts.Contains(wayOn));
        Assert.InRange(under.plate.RectTransform.SizeDelta.Y, 24, 60);
        Tap();
        RunUntil(() => Controller.Exists() && Controller.levelName == "1-2");

        // The win above is remembered, so loading 1-1 again shows no hint.
        Load("1-1");
        Assert.Equal("", Hint());
        // The hint is looked up at each call, because the test loads several levels.
        static string Hint() => World.Find<LevelHint>()!.Get<Text>()!.Content;
    }

    [Fact]
    public void After_a_fail_the_hint_about_countdowns_stays_until_the_next_attempt()
    {
        Text hint = World.Find<LevelHint>()!.Get<Text>()!;
        // The script presses exactly on time and stops at the first tile with a countdown, so the
        // missing press fails the run there.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1), isOver: static () => Controller.currFloor!.countdownTicks > 0);
        RunUntil(() => hint.Content == QelString.Get("levelHint.1-1.count"));
        AssertApart(hint, Ui.txtCountdown);
        RunUntil(() => Controller.currentState == States.Fail2);
        Host.RunFrame();
        Assert.Equal(QelString.Get("levelHint.1-1.count"), hint.Content);
        AssertApart(hint, Ui.txtPercent);
        Tap();
        RunUntil(static () => Controller.Exists() && Controller.currentState == States.Start);
        Host.RunFrame();
        Assert.Equal(QelString.Get("levelHint.1-1"), World.Find<LevelHint>()!.Get<Text>()!.Content);
    }

    [Fact]
    public void An_early_countdown_does_not_cover_the_levels_hint()
    {
        Load("4-1", isAuto: true);
        Start();
        RunUntil(static () => Controller.currFloor!.countdownTicks > 0 && Ui.txtCountdown.Content == "2");
        AssertApart(World.Find<LevelHint>()!.Get<Text>()!, Ui.txtCountdown);
    }

    /// <summary>
    /// Compares only the heights that the texts cover in world space, so two texts side by side
    /// count as overlapping. Edges that touch fail too.
    /// </summary>
    private static void AssertApart(Text first, Text second)
    {
        (float Low, float High) a = Reach(first), b = Reach(second);
        Assert.True(a.Low > b.High || b.Low > a.High, $"\"{first.Content}\" reaches {a}, \"{second.Content}\" {b}");

        static (float, float) Reach(Text text) => (
            text.Transform.ToWorld(new Vector3(text.TextBounds.Min, 0)).Y, text.Transform.ToWorld(new Vector3(text.TextBounds.Max, 0)).Y);
    }

    [Fact]
    public void The_title_is_hidden_while_the_path_runs_behind_it()
    {
        // The path runs right, then 10 tiles up, then 16 to the right. Tile 7 is on the way up and
        // tile 26 near the end, where the title has partly returned.
        LoadNew($"0, 0, {string.Join(", ", Enumerable.Repeat(90, 10).Concat(Enumerable.Repeat(0, 16)))}",
            settings: """, "song": "Up and away" """);
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID == 7);
        Assert.Equal(0, Controller.txtLevelName!.Color.A);
        RunUntil(static () => Controller.currentSeqID == 26);
        Assert.InRange(Controller.txtLevelName.Color.A, 0.4f, 0.6f);
    }

    [Theory]
    [InlineData("\"levelTitleText\": \"Higher!\"", 1)]
    [InlineData("\"levelTitlePosition\": [0, -20]", 1)]
    [InlineData("\"defaultTextColor\": \"ffffff\", \"congratsText\": \"You're up!\"", 0)]
    public void The_title_only_stays_visible_over_the_path_if_the_level_changes_its_text_or_position(string values, float opacity)
    {
        LoadNew($"0, 0, {string.Join(", ", Enumerable.Repeat(90, 16))}",
            $$"""{"floor": 6, "eventType": "SetDefaultText", "duration": 0, {{values}}}""", settings: """, "song": "Up and away" """);
        QelC.auto = true;
        // The second run checks that the title is hidden again before tile 6, so the event's
        // change must not outlive BeginAgain.
        for (int run = 0; run < 2; run++)
        {
            Start();
            RunUntil(static () => Controller.currentSeqID == 5);
            Assert.Equal(0, Controller.txtLevelName!.Color.A);
            RunUntil(static () => Controller.currentSeqID == 10);
            Assert.Equal(opacity, Controller.txtLevelName.Color.A);
            BeginAgain();
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(90, false)]
    [InlineData(270, true)]
    public void The_countdown_of_a_start_in_the_middle_does_not_cover_the_next_tiles(int directionDeg, bool isAbove)
    {
        // The first 8 tiles lead right, so directionDeg decides where the path goes from the start
        // at tile 8. Up, at 90, sends the countdown below the centre, while right and down leave
        // it above.
        LoadNew($"0, 0, 0, 0, 0, 0, 0, 0, {string.Join(", ", Enumerable.Repeat(directionDeg, 10))}", fromTile: 8);
        Start();
        Assert.Equal(QelString.Get("status.getReady"), Ui.txtCountdown.Content);
        Assert.Equal(isAbove, Ui.txtCountdown.RectTransform.AnchoredPosition.Y > 0);
    }

    [Fact]
    public void Narrow_windows_wrap_long_texts_and_keep_countdowns_clear_of_the_planets()
    {
        Window.SetSize(720, 1280);
        Load("1-1");
        Start();
        Ui.txtLevelName.Content = Ui.txtPressToStart.Content = string.Join(' ', Enumerable.Repeat("narrow", 12));
        Host.RunFrame();
        Vector2 room = Ui.canvas.Object.RectTransform.Size;
        Assert.All([Ui.txtLevelName, Ui.txtPressToStart], text => Assert.InRange(text.TextBounds.Max.X, 0, room.X / 2));
        Assert.Equal(190 / 720f, Ui.txtCountdown.RectTransform.AnchoredPosition.Y / room.Y, 3);

        QelC.auto = true;
        RunUntil(static () => Controller.currFloor!.countdownTicks > 0 && Ui.txtCountdown.Content == "2");
        // Half the canvas height is added to bring the hint's offset to the same origin as the
        // countdown's, which must be 36 to 120 above it.
        float hint = room.Y / 2 + World.Find<LevelHint>()!.Object.RectTransform.AnchoredPosition.Y;
        Assert.InRange(Ui.txtCountdown.RectTransform.AnchoredPosition.Y - hint, 36, 120);
    }

    [Fact]
    public void A_title_that_the_level_has_moved_away_returns_after_the_win_in_every_run()
    {
        LoadNew("0, 0, 0, 0, 0, 0", settings: """, "song": "Shy" """);
        QelC.auto = true;
        for (int run = 0; run < 2; run++)
        {
            Start();
            float home = Controller.txtLevelName!.RectTransform.AnchoredPosition.Y;
            Controller.LevelNameTextAway();
            // The title must have fully reached its place away, at 200, before the win can bring
            // it back.
            RunUntil(() => Controller.txtLevelName.RectTransform.AnchoredPosition.Y == 200);
            PlayToEnd();
            Frames(70);
            Assert.Equal(home, Controller.txtLevelName.RectTransform.AnchoredPosition.Y, 2);
            BeginAgain();
        }
    }
}
