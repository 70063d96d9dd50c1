using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The boss level, played as it ships.</summary>
public class BossLevelTests : PlayTest
{
    private const string Name = "T5-X";

    public BossLevelTests() => BossLevelScript.BossLevel_Stats.init = false;

    private static BossLevelScript Level => (BossLevelScript)PemmelBGScript.instance!;

    /// <summary>Who has won it once hears the short song.</summary>
    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 0)]
    public void Both_versions_lead_to_the_end(bool isWon, float later)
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

    /// <summary>Nobody helps: who keeps time and steps aside where tiles are marked reaches the end, and wins the dash.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_careful_player_wins_it(bool isWon)
    {
        if (isWon) Persistence.SetPercentCompletion(GCNS.worldData["T5"].index, 1);
        Load(Name);
        Start();
        var walker = FieldWalker.Through(Name, Host);
        Play(KeyScript.Late(0, Tiles, 1), fps: 120, isOver: () =>
        {
            walker.Walk();
            return false;
        });
        Assert.True(Controller.currentState == States.Won, $"{Controller.currentState} at beat {Level.songBeat} on tile {Controller.currentSeqID}");
        Assert.InRange(Level.trial.timeTrialTime, 9, Level.trial.parTime);
        RunUntil(static () => Level.songBeat > Level.longVer + 661.2);
        Assert.Equal("3333333333", string.Concat(Persistence.GetMedalsForDLCLevel("T5")));
    }

    /// <summary>And the view is as near as if one had come there from the beginning.</summary>
    [Theory]
    [InlineData(92)]
    [InlineData(103)]
    [InlineData(256)]
    [InlineData(404)]
    [InlineData(411)]
    [InlineData(490)]
    public void Play_begins_at_each_section_without_an_error(int tile)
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

    /// <summary>Its accuracy still counts, with all tiles up to there: not every section begins with a checkpoint.</summary>
    [Fact]
    public void Who_begins_the_present_section_anew_leaves_no_tiles_out()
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
        Assert.Equal((149, hits, false), (GCS.checkpointNum, scrMistakesManager.hitMargins.Count, scrMistakesManager.leavesTilesOut));
    }

    /// <summary>Or who plays a part over and over has an accuracy that no whole run reaches.</summary>
    [Fact]
    public void Who_goes_back_behind_the_last_checkpoint_has_each_tile_count_once()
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
    public void The_view_turns_slowly_enough_to_follow_and_stands_upright_before_the_first_field()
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

    /// <summary>Then the view looks back at the road, upright.</summary>
    [Fact]
    public void A_stretch_of_practice_may_end_while_the_view_turns()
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

    /// <summary>The clock stands then, and the beats that would open eyes and put out lamps never come.</summary>
    [Theory]
    [InlineData("T5-X", 70, 10)]
    [InlineData("T5-X", 108, 27)]
    [InlineData("T5-1", 10, 20)]
    [InlineData("T5-3", 40, 20)]
    public void Nothing_lies_across_the_road_that_one_looks_back_on_after_practice(string level, int start, int length)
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
    /// In the first field the tile on which one arrives becomes deadly; who steps on in time lives on. In the last one it is a miss
    /// where misses are forgiven.
    /// </summary>
    [Theory]
    [InlineData(93, false, 102.5, true)]
    [InlineData(93, true, 102.5, true)]
    [InlineData(101, false, 150, true)]
    [InlineData(101, true, 150, false)]
    public void Standing_still_on_a_marked_tile_costs_the_run(int tile, bool isForgiven, double beat, bool isFail)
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

    /// <summary>The switch that the game recommends after some deaths protects there too.</summary>
    [Theory]
    [InlineData(93, 102.5)]
    [InlineData(101, 150)]
    public void Who_takes_no_damage_in_free_roam_stands_there_for_one_miss(int tile, double beat)
    {
        Persistence.freeroamInvulnerability = true;
        Load(Name, fromTile: tile - 1);
        Start();
        Play(new KeyScript([(Tiles[tile].entryTime, Tiles[tile].entryTime)]), isOver: () => Level.songBeat > beat + 0.2);
        Assert.Equal((States.PlayerControl, 1), (Controller.currentState, Hits(HitMargin.FailMiss)));
    }

    /// <summary>The dash ends on its goal; 13.5 seconds are one too many hundredths.</summary>
    [Theory]
    [InlineData(13.2, 3)]
    [InlineData(13.5, 2)]
    public void The_best_time_of_the_dash_is_saved_at_its_goal(double seconds, int grade)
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
    public void The_clock_of_a_spoiled_dash_stands_still()
    {
        Load(Name, fromTile: 404, isAuto: true);
        Start();
        RunUntil(static () => Level.trial.timeTrialTime >= 3);
        Level.trial.Spoil();
        RunUntil(static () => Level.songBeat > 455);
        Assert.Equal(3, Level.trial.timeTrialTime, 0.02f);
    }

    /// <summary>
    /// Whoever presses early or late at the climax must still see the planet that circles. Which one it is depends on the steps in the
    /// fields before.
    /// </summary>
    [Theory]
    [InlineData(443, -0.04)]
    [InlineData(443, 0.04)]
    [InlineData(403, 0)]
    public void The_same_lamp_is_lost_and_comes_back(int fromTile, double late)
    {
        Load(Name, fromTile);
        Start();
        var walker = FieldWalker.Through(Name, Host);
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

    /// <summary>However long the planets stay in it; and nothing while they are led out of a field.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_beam_costs_the_run_or_one_miss(bool cannotBeHurt, bool isLedOut)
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

    /// <summary>At 60 frames a second two of them are still forgiven.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_burr_forgives_a_short_touch(int frames, bool isFail)
    {
        Load(Name, fromTile: 179);
        Start();
        RunUntil(static () => Controller.currentState == States.PlayerControl);
        scrSpike burr = SpikeTemplate.Make(Controller.chosenPlanet.Transform.Position);
        var touch = new SpikeTouch(reach: 0.6f, graceSeconds: 0.03f);
        for (int i = 0; i < frames; i++)
        {
            Host.RunFrame();
            touch.Check([burr]);
        }
        Assert.Equal(isFail, Controller.currentState == States.Fail);
    }

    /// <summary>Layers that fade one by one show through each other.</summary>
    [Fact]
    public void The_Overseer_fades_as_one_picture()
    {
        Load(Name, fromTile: 17, isAuto: true);
        Start();
        OverseerIdle him = Level.figure.bossIdle;
        RunUntil(static () => Level.songBeat > 40);
        Assert.InRange(him.Opacity, 0.2f, 0.8f);
        Assert.All(him.stuff, static layer => Assert.Equal((Layers.Photo, 1), (layer.Object.Layer, MathF.Ceiling(layer.Color.A))));
        RunUntil(static () => Level.songBeat > 42);
        Assert.All(him.stuff, static layer => Assert.Equal((Layers.Default, true), (layer.Object.Layer, layer.Enabled)));
    }
}
