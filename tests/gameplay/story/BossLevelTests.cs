using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the boss level as shipped.</summary>
public class BossLevelTests : PlayTest
{
    private const string Name = "T5-X";

    public BossLevelTests() => BossLevelScript.BossLevel_Stats.init = false;

    private static BossLevelScript Level => (BossLevelScript)PemmelBGScript.instance!;

    /// <summary>Once the level has been won, it usually uses the short song.</summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 0)]
    public void Both_versions_of_the_level_can_be_completed(bool isWon, float later)
    {
        if (isWon) Persistence.SetPercentCompletion(GCNS.worldData["T5"].index, 1);
        Load(Name, isAuto: true);
        Assert.Equal(457, Assert.Single(Tiles, static tile => tile.hideIcon).seqID);
        Assert.Equal(later, Level.longVer);
        Assert.Equal(8, Tiles[456].countdownTicks);
        Assert.Equal(later + 657, Level.Score.Tempo.BeatAt(Tiles[680].entryTime - Tiles[1].entryTime), 0.01);
        Start();
        PlayToEnd();
        RunUntil(() => Level.songBeat > later + 661.2);
        Assert.True(Controller.canExitLevel);
        Assert.Equal("3333333333", string.Concat(Persistence.GetMedalsForDLCLevel("T5")));
    }

    /// <summary>Without auto-play, exact presses and leaving marked tiles in time win the level and the time trial.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_careful_player_can_win_the_level(bool isWon)
    {
        if (isWon) Persistence.SetPercentCompletion(GCNS.worldData["T5"].index, 1);
        Load(Name);
        Start();
        var walker = FieldWalker.ForLevel(Name, Host);
        Play(KeyScript.WithDelay(0, Tiles, 1), fps: 120, isOver: () =>
        {
            walker.Walk();
            return false;
        });
        Assert.True(Controller.currentState == States.Won, $"{Controller.currentState} at beat {Level.songBeat} on tile {Controller.currentSeqID}");
        Assert.InRange(Level.trial.timeTrialTime, 9, Level.trial.parTime);
        RunUntil(static () => Level.songBeat > Level.longVer + 661.2);
        Assert.Equal("3333333333", string.Concat(Persistence.GetMedalsForDLCLevel("T5")));
    }

    /// <summary>The zoom after the start must also be the same as in a run from the beginning.</summary>
    [Theory]
    [InlineData(92)]
    [InlineData(103)]
    [InlineData(256)]
    [InlineData(404)]
    [InlineData(411)]
    [InlineData(490)]
    public void Runs_can_start_at_later_sections_without_errors(int tile)
    {
        var errors = new List<string>();
        void Listen(LogEntry entry)
        {
            if (entry.Level >= LogLevel.Error) errors.Add(entry.Text);
        }
        Log.Written += Listen;
        try
        {
            Load(Name, fromTile: tile, isAuto: true);
            Start();
            double begun = Level.songBeat;
            RunUntil(() => Level.songBeat > begun + 20);
        }
        finally
        {
            Log.Written -= Listen;
        }
        Assert.Empty(errors);
        Assert.Equal(States.PlayerControl, Controller.currentState);
        Assert.Equal(1, Level.camy.zoomSize);
    }

    /// <summary>
    /// The accuracy still counts, because it includes all earlier tiles, even if the section doesn't begin with a checkpoint.
    /// </summary>
    [Fact]
    public void Restarting_the_current_section_keeps_the_judgements_before_it()
    {
        Persistence.SetMedalsForDLCLevel("T5", "1111111111");
        Load(Name, fromTile: 103, isAuto: true);
        Start();
        RunUntil(static () => Controller.currentSeqID >= 160);
        int hits = scrMistakesManager.hitMargins.Count - (Controller.currentSeqID - 149);
        Controller.TogglePauseGame();
        Frames(3);
        Controller.pauseMenu!.pauseMedals.OnClick(2);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        Assert.Equal((149, hits, false), (GCS.checkpointNum, scrMistakesManager.hitMargins.Count, scrMistakesManager.hasSkippedTiles));
    }

    /// <summary>Otherwise, repeating a part would give an accuracy that no complete run can reach.</summary>
    [Fact]
    public void Going_back_before_the_last_checkpoint_counts_each_tile_only_once()
    {
        Persistence.SetMedalsForDLCLevel("T1", "111111");
        Load("T1-X", isAuto: true);
        Start();
        RunUntil(static () => Controller.currentSeqID >= 150);
        Controller.TogglePauseGame();
        Frames(3);
        Controller.pauseMenu!.pauseMedals.OnClick(1);
        RunUntil(static () => Controller is { currentState: States.Start, paused: false } && !scnGame.instance.isLoading);
        Assert.Equal((60, 60), (GCS.checkpointNum, scrMistakesManager.hitMargins.Count));
    }

    [Fact]
    public void The_view_turns_slowly_and_is_upright_before_the_first_field()
    {
        Load(Name, fromTile: 60, isAuto: true);
        Start();
        float last = 0, fastest = 0, farthest = 0;
        RunUntil(() =>
        {
            float turn = MathF.Abs(scrVfxPlus.instance.camAngle);
            (fastest, farthest, last) = (MathF.Max(fastest, MathF.Abs(turn - last)), MathF.Max(farthest, turn), turn);
            return Level.songBeat > 91.1;
        });
        Assert.Equal((90, 0, 1), (MathF.Round(farthest), last, Level.camy.zoomSize));
        Assert.InRange(fastest, 0, 5);
    }

    /// <summary>The view returns to the practised tiles, and must be upright again.</summary>
    [Fact]
    public void Practice_can_end_while_the_view_turns()
    {
        (GCS.practiceMode, GCS.practiceLength) = (true, 10);
        Load(Name, fromTile: 70, isAuto: true);
        Start();
        PlayToEnd();
        Assert.InRange(Level.songBeat, 75, 90);
        Frames(180);
        Assert.Equal(0, Level.camy.Transform.EulerDeg.Z % 360, 0.1f);
        Assert.InRange(Level.camy.zoomSize, 1.3f, 20);
    }

    /// <summary>After practice, the song has stopped, so the beats that would remove covers and beams never come.</summary>
    [Theory]
    [InlineData("T5-X", 70, 10)]
    [InlineData("T5-X", 108, 27)]
    [InlineData("T5-1", 10, 20)]
    [InlineData("T5-3", 40, 20)]
    public void Beams_and_covers_disappear_after_practice(string level, int start, int length)
    {
        (GCS.practiceMode, GCS.practiceLength) = (true, length);
        Load(level, fromTile: start, isAuto: true);
        Start();
        PlayToEnd();
        Assert.True(World.FindAll<LaserSpawner>().Count > 0 || World.FindAll<AreaCover>().Exists(static cover => cover.panel.Enabled));
        Frames(180);
        Assert.Empty(World.FindAll<LaserSpawner>());
        Assert.DoesNotContain(World.FindAll<AreaCover>(), static cover => cover.panel.Enabled || cover.outline.Enabled);
    }

    /// <summary>
    /// In the first field, the tile on which the planets arrive becomes deadly, even in no-fail mode. In the fifth field, no-fail
    /// mode turns the fail into a miss.
    /// </summary>
    [Theory]
    [InlineData(93, false, 102.5, true)]
    [InlineData(93, true, 102.5, true)]
    [InlineData(101, false, 150, true)]
    [InlineData(101, true, 150, false)]
    public void Deadly_tiles_fail_the_run_except_in_the_fifth_field_in_no_fail_mode(int tile, bool isForgiven, double beat, bool isFail)
    {
        GCS.useNoFail = isForgiven;
        try
        {
            Load(Name, fromTile: tile - 1);
            Start();
            Play(new KeyScript([(Tiles[tile].entryTime, Tiles[tile].entryTime)]), isOver: () => Level.songBeat > beat + 0.2);
            Assert.Equal(isFail, Controller.currentState is States.Fail or States.Fail2);
            Assert.Equal(isFail ? 0 : 1, Hits(HitMargin.FailMiss));
            Assert.InRange(Level.songBeat, beat, beat + 0.3);
            if (!isFail) Assert.True(Controller.currFloor!.freeroamGenerated);
        }
        finally
        {
            GCS.useNoFail = false;
        }
    }

    /// <summary>The game recommends this setting after several fails.</summary>
    [Theory]
    [InlineData(93, 102.5)]
    [InlineData(101, 150)]
    public void Free_roam_invulnerability_turns_a_deadly_tile_into_one_miss(int tile, double beat)
    {
        Persistence.freeroamInvulnerability = true;
        Load(Name, fromTile: tile - 1);
        Start();
        Play(new KeyScript([(Tiles[tile].entryTime, Tiles[tile].entryTime)]), isOver: () => Level.songBeat > beat + 0.2);
        Assert.Equal((States.PlayerControl, 1), (Controller.currentState, Hits(HitMargin.FailMiss)));
    }

    /// <summary>Reaching the goal ends the trial. Only times below 13.5 seconds earn the best grade.</summary>
    [Theory]
    [InlineData(13.2, 3)]
    [InlineData(13.5, 2)]
    public void The_time_trial_is_graded_and_its_best_time_saved_at_the_goal(double seconds, int grade)
    {
        Load(Name, fromTile: 404, isAuto: true);
        Start();
        RunUntil(() => Level.trial.timeTrialTime >= seconds);
        Controller.chosenPlanet.currfloor = scrLevelMaker.instance.listFreeroam[5].First(static tile => tile.freeroamPosition is { x: 23, y: 1 });
        RunUntil(static () => Level.trial.timeTrialWon);
        Assert.Equal(grade, Level.Stats.sectionStats[6]);
        Assert.Equal(seconds, Persistence.t5BestTime, 0.05);
        PlayToEnd();
        RunUntil(static () => Level.songBeat > Level.longVer + 661.2);
        Assert.Equal(seconds, Persistence.t5BestTime, 0.05);
    }

    [Fact]
    public void After_a_forgiven_touch_the_clock_of_the_time_trial_stops()
    {
        Load(Name, fromTile: 404, isAuto: true);
        Start();
        RunUntil(static () => Level.trial.timeTrialTime >= 3);
        Level.trial.FailTrial();
        RunUntil(static () => Level.songBeat > 455);
        Assert.Equal(3, Level.trial.timeTrialTime, 0.02f);
    }

    /// <summary>
    /// Even if the press is early or late, the orbiting planet must stay visible. Which one that is depends on the steps in the
    /// fields before.
    /// </summary>
    [Theory]
    [InlineData(443, -0.04)]
    [InlineData(443, 0.04)]
    [InlineData(403, 0)]
    public void The_planet_that_lands_at_the_climax_disappears_and_comes_back(int fromTile, double late)
    {
        Load(Name, fromTile);
        Start();
        var walker = FieldWalker.ForLevel(Name, Host);
        Play(new KeyScript(Tiles.Skip(fromTile + 1).Where(static tile => !tile.midSpin && tile.seqID <= 456)
            .Select(tile => tile.entryTime + (tile.seqID == 456 ? late : 0)).Select(static time => (time, time))), isOver: () =>
        {
            walker.Walk();
            return Level.songBeat > 540;
        });
        Assert.Equal(456, Controller.currentSeqID);
        Assert.False(Controller.chosenPlanet.planetRenderer.sprite.visible);
        Assert.True(Controller.chosenPlanet.next.planetRenderer.sprite.visible);
        RunUntil(static () => Level.songBeat > 565.1);
        Assert.True(Controller.chosenPlanet.planetRenderer.sprite.visible);
        Assert.Equal(QuorBase.gc.tex_planetBlue, Controller.chosenPlanet.next.planetRenderer.sprite.sprite);
    }

    /// <summary>
    /// An invulnerable player gets a single miss, however long the planets stay in the beam. Planets that are being led out of a
    /// field are not hit.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_beam_fails_the_run_unless_the_planets_are_invulnerable_or_being_led_out_of_a_field(bool cannotBeHurt, bool isLedOut)
    {
        Load(Name, fromTile: 179);
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        Controller.freeroamInvulnerability = cannotBeHurt;
        if (isLedOut)
            foreach (scrPlanet planet in Controller.planetarySystem.planetList) planet.iFrames = 1;
        LaserSpawner beam = Level.lasers.laserSpawners[1];
        beam.Transform.Position = Controller.chosenPlanet.Transform.Position + new Vector3(0, 5, 0);
        beam.Prepare(0);
        beam.Fire();
        Frames(10);
        Assert.Equal(!isLedOut, beam.killedPlanet);
        Assert.Equal(!cannotBeHurt && !isLedOut, Controller.currentState is States.Fail or States.Fail2);
        Assert.Equal(cannotBeHurt ? 1 : 0, Hits(HitMargin.FailMiss));
    }

    /// <summary>At 60 frames per second, a touch of two frames is still forgiven.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_burr_forgives_only_a_short_touch(int frames, bool isFail)
    {
        Load(Name, fromTile: 179);
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        scrSpike burr = SpikeTemplate.Make(Controller.chosenPlanet.Transform.Position);
        var touch = new SpikeTouch(touchRadius: 0.6f, graceSeconds: 0.03f);
        for (int i = 0; i < frames; i++)
        {
            Host.RunFrame();
            touch.Check([burr]);
        }
        Assert.Equal(isFail, Controller.currentState == States.Fail);
    }

    /// <summary>If its layers faded one by one, they would show through each other.</summary>
    [Fact]
    public void The_Overseer_fades_as_one_picture()
    {
        Load(Name, fromTile: 17, isAuto: true);
        Start();
        OverseerIdle him = Level.figure.bossIdle;
        RunUntil(static () => Level.songBeat > 40);
        Assert.InRange(him.Opacity, 0.2f, 0.8f);
        Assert.All(him.stuff, static layer => Assert.Equal((Layers.OffscreenFigure, 1), (layer.Object.Layer, MathF.Ceiling(layer.Color.A))));
        RunUntil(static () => Level.songBeat > 42);
        Assert.All(him.stuff, static layer => Assert.Equal((Layers.Default, true), (layer.Object.Layer, layer.Enabled)));
    }
}
