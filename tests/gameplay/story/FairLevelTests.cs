/*
 * Runs the two fair levels from the start or from a chosen tile or beat, and checks scores,
 * failures, scenery and cameras at given beats. A test loads a level, starts it, advances frames
 * until a condition on the song or the game state holds, and then reads the scene through Level.
 * Input comes from auto play or from Presses, which needs the tiles of a loaded level. Practice
 * settings are made before Load, but noFail is set on the controller between Load and Start. The
 * counts live in static objects that outlast a level, so the constructor clears their init flags
 * before a test case.
 */
using System.Numerics;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the fair with twenty stalls as shipped.</summary>
public class FairLevelTests : PlayTest
{
    private const string Normal = "T3-X", Extra = "T3EX-X";

    /// <summary>
    /// xUnit creates a new instance for each test case, so this runs before every one of them. With
    /// init cleared, the next Load sets up the counts again instead of going on with those of an
    /// earlier test.
    /// </summary>
    public FairLevelTests() => Vorivi.Vorivi_Stats.init = Vorivi.Vorivi2_Stats.init = false;

    private static Vorivi Level => (Vorivi)PemmelBGScript.instance!;

    /// <summary>
    /// Builds one press per tile at its entry time, without the first tile and midspins, which need
    /// no press. For a tile that isn't listed, FirstOrDefault returns a tuple of zeros, so its
    /// press is exactly on time. (89, 85) presses 0.085 s after the entry time of tile 89.
    /// </summary>
    private static KeyScript Presses(params (int Tile, double LateMs)[] off) => new(Tiles.Skip(1).Where(static tile => !tile.midSpin)
        .Select(tile => tile.entryTime + off.FirstOrDefault(one => one.Tile == tile.seqID).LateMs / 1000)
        .Select(static time => (time, time)));

    [Theory]
    [InlineData(Normal, "T3")]
    [InlineData(Extra, "T3EX")]
    public void Twenty_stalls_give_twenty_medals(string name, string world)
    {
        Load(name, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 625);
        // Both ends of the ranges belong to the stalls, hence the <= in the loop. By now the
        // moving tiles must be back at exactly their stored positions.
        foreach ((int first, int last) in new[] { Level.tiles.Drift, Level.tiles.Drunk })
            for (int tile = first; tile <= last; tile++) Assert.Equal(Tiles[tile].storedPos, Tiles[tile].Transform.Position);
        Assert.True(Level.castle.defend_castle.won);
        // The checkpoint is the tile just before the section with index 13, not the first tile of
        // that section.
        Assert.Equal(Level.Score.Sections[13].First - 1, GCS.checkpointNum);
        // The zoom is the same as in a run that starts here.
        Assert.Equal(scnGame.instance.levelData.camZoom / 100, Controller.camy.zoomSize, 1e-3);
        // Tiles that haven't been thrown yet are invisible, even where the path ahead has faded in.
        RunUntil(static () => Level.songBeat > 1005.5);
        // Opacity must be exactly 0 here. At beat 1022 the same four tiles are compared with a
        // tolerance of 0.001.
        Assert.All(Tiles.GetRange(Level.tiles.ThrownGroupStarts[0], 4), static tile => Assert.Equal(0, tile.opacity));
        RunUntil(static () => Level.songBeat > 1022);
        Assert.All(Tiles.GetRange(Level.tiles.ThrownGroupStarts[0], 4), static tile => Assert.Equal(0, tile.opacity, 1e-3));
        PlayToEnd();
        // Leaving is checked at beat 1055.2, after the end of the path, and the medals and counts
        // are read after that.
        RunUntil(static () => Level.songBeat > 1055.2);
        Assert.True(Controller.canExitLevel);
        // The medals are joined into one string, so a failure shows at which stall a medal is
        // missing. Twenty threes also prove that there are exactly twenty medals.
        Assert.Equal(new string('3', 20), string.Concat(Persistence.GetMedalsForDLCLevel(world)));
        Assert.Equal(Level.tiles.Soccer.Length, Level.Stats.goals);
        Assert.Equal(Level.tiles.HighFives.Length, Level.Stats.hifive);
        Assert.Equal(CoinIsland.Count, Level.Stats.coins);
        Assert.True(Level.otherCastle.defend_castle.won);
    }

    /// <summary>One of the two balls must be a goal. Balls before the start of the run don't count.</summary>
    [Theory]
    [InlineData(81, 0, 0, 2, true)]
    [InlineData(81, 85, 0, 1, true)]
    [InlineData(81, 85, 85, 0, false)]
    [InlineData(90, 0, 85, 0, false)]
    [InlineData(102, 0, 0, 0, true)]
    public void A_goal_needs_a_perfect_kick(int fromTile, double firstLateMs, double secondLateMs, int goals, bool goesOn)
    {
        Load(Normal, fromTile);
        Start();
        // The balls are kicked at tiles 89 and 101, and 85 ms is late enough to lose a goal. A
        // start at tile 90 leaves only the second ball, so missing that one ends the run. A start
        // at 102 leaves none, and the run goes on with 0 goals.
        Play(Presses((89, firstLateMs), (101, secondLateMs)), isOver: static () => Level.songBeat > 114);
        Assert.Equal((goals, goesOn), (Level.Stats.goals, Controller.currentState == States.PlayerControl));
    }

    /// <summary>
    /// The lap of honour shows less of the path, so tiles that appear or disappear out of order would leave gaps in it.
    /// </summary>
    [Theory]
    [InlineData("T3-X")]
    [InlineData("T3EX-X")]
    public void Tiles_appear_and_disappear_in_order_during_the_lap_of_honour(string level)
    {
        Load(level);
        // Start times of the previous tile that has both effects, not the latest times so far.
        double come = 0, gone = 0;
        Start();
        // The effects are read only after the level's first update, but long before the song
        // reaches these beats.
        RunUntil(static () => Level.firstUpdateCompleted);
        // GetRange takes a count, so the tile at beat 896 is not included.
        foreach (scrFloor tile in Tiles.GetRange(Level.TileAt(836), Level.TileAt(896) - Level.TileAt(836)))
        {
            // Tiles that lack one of the two effects are skipped and don't change the times to
            // compare with.
            if (tile.Get<ffxFloorAppearPlus>() is not { } coming || tile.Get<ffxFloorDisappearPlus>() is not { } going) continue;
            // Neighbours may be out of order by less than 0.01 s, so equal times and rounding
            // pass.
            Assert.True(coming.startTime > come - 0.01 && going.startTime > gone - 0.01, $"tile {tile.seqID}");
            (come, gone) = (coming.startTime, going.startTime);
        }
        // If no tile had both effects, the loop would check nothing and come would still be 0.
        Assert.True(come > 0);
    }

    [Fact]
    public void Practice_after_the_coins_does_not_require_them()
    {
        GCS.practiceMode = true;
        Load(Normal, fromTile: 168);
        Start();
        // There is neither auto play nor a key script, so no coin is collected on purpose before
        // beat 205.5.
        RunUntil(static () => Level.songBeat > 205.5);
        Assert.Equal(States.PlayerControl, Controller.currentState);
    }

    /// <summary>
    /// Practises at the beginning, where a run clears the counts of the last one, and at a stall that counts goals.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(81, 114)]
    public void Practice_does_not_change_the_grades_and_counts_of_the_run(int fromTile, double untilBeat)
    {
        // Taken from the static field because no level is loaded yet. The values 3 and 1 differ
        // from what Reset leaves, so clearing them would be noticed. From tile 81, auto play
        // passes both balls before beat 114, so counted goals would be noticed as well.
        FairStats stats = Vorivi.Vorivi_Stats;
        stats.Reset();
        (stats.sectionStats[4], stats.goals) = (3, 1);
        (GCS.practiceMode, GCS.practiceLength) = (true, 40);
        Load(Normal, fromTile, isAuto: true);
        Start();
        RunUntil(() => Level.songBeat > untilBeat);
        Assert.Equal((3, 1), (stats.sectionStats[4], stats.goals));
    }

    /// <summary>The player leaves after a fail, which counts, and continues the run later.</summary>
    [Fact]
    public void A_saved_run_keeps_its_counts()
    {
        Load(Normal, fromTile: 368);
        // The same object is used after the loads below, because the counts belong to the static
        // stats and not to one instance of the level.
        FairStats stats = Level.Stats;
        (stats.goals, stats.hifive, stats.coins, stats.checkpointsUsed) = (2, 7, 3, 4);
        Start();
        // A press five seconds late misses the rock. Waiting for Fail2 lets the whole fail run its
        // course before progress is saved.
        Play(Presses((371, 5000)), isOver: static () => Controller.currentState == States.Fail2);
        Controller.SaveProgress(save: false);
        // Both loads below start with init cleared and differ only in where they begin. From tile
        // 368 the saved counts come back, with checkpointsUsed raised from 4 to 5 by the fail.
        // From the beginning all four counts are zero.
        stats.init = false;
        Load(Normal, fromTile: 368);
        Assert.Equal((2, 7, 3, 5), (stats.goals, stats.hifive, stats.coins, stats.checkpointsUsed));
        stats.init = false;
        Load(Normal);
        Assert.Equal(new int[4], stats.counts);
    }

    /// <summary>The burrs must not reach planets on tiles that can have a coin, nor on the first tile of the field.</summary>
    [Fact]
    public void Burrs_do_not_reach_the_coins_but_end_the_run_when_touched()
    {
        Load(Normal, fromTile: 165);
        Start();
        Play(Presses(), isOver: static () => Level.songBeat > 176);
        // The tile before the first coin is the origin of the grid below, whose tiles are 1.5
        // apart. For example, (2, -1) lies 3 to the right and 1.5 below.
        Vector3 field = Tiles[Level.tiles.Coins - 1].Transform.Position;
        // The centre of a burr must stay more than 1.5 + 0.8 = 2.3 away from the centre of each of
        // these tiles.
        foreach ((int column, int row) in new[] { (0, 0), (0, 2), (1, 2), (2, 2), (2, -1), (3, -1), (4, -1), (3, 1), (4, 1), (5, 1) })
            Assert.All(Level.island.listSpikes, burr =>
                Assert.True(Vector3.Distance(burr.pos, field + 1.5f * new Vector3(column, row, 0)) > 1.5f + 0.8f, $"{column}, {row}"));
        Assert.Equal(States.PlayerControl, Controller.currentState);
        // Puts a burr right on the pivot planet. One frame must be enough to end the run, which
        // shows that touching is really checked.
        Level.island.listSpikes[0].Transform.Position = Controller.chosenPlanet.Transform.Position;
        Host.RunFrame();
        Assert.Equal(States.Fail, Controller.currentState);
    }

    /// <summary>Each attempt mirrors forks at random. The right answer must be on the same side as the real tiles.</summary>
    [Fact]
    public void At_forks_the_right_answer_is_on_the_side_where_the_path_continues()
    {
        // Collects pairs of a fork and its side over eight attempts. Four forks with two sides
        // each give at most 8 pairs.
        var sides = new HashSet<(int, bool)>();
        for (int i = 0; i < 8; i++)
        {
            Load(Normal, fromTile: 239);
            Start();
            RunUntil(static () => Level.sums.forks.Count == 4);
            foreach (Fork fork in Level.sums.forks)
            {
                // The fork's own tile gives the middle height. The next tile shows which way the
                // path goes, and the right answer must be on that side and the wrong one on the
                // other.
                float middle = Tiles[fork.tile].Transform.Position.Y;
                bool isAbove = Tiles[fork.tile + 1].Transform.Position.Y > middle;
                Assert.Equal(isAbove, fork.rightAnswer.Transform.Position.Y > middle);
                Assert.Equal(!isAbove, fork.wrongAnswer.Transform.Position.Y > middle);
                // Four tiles after the fork the path is back at the middle height, whichever side
                // it took.
                Assert.Equal(middle, Tiles[fork.tile + 4].Transform.Position.Y, 1e-3);
                sides.Add((fork.tile, isAbove));
            }
        }
        // At least 6 pairs means that two or more forks were seen on both sides. If sides are
        // equally likely, a fork stays on one side in all eight attempts only once in 128 times,
        // so chance hardly ever breaks this.
        Assert.InRange(sides.Count, 6, 8);
        // Seconds times 170 / 60 gives beats at 170 beats per minute. Tiles 240 to 264 must span
        // 335 - 303 = 32 beats, whichever sides the forks took.
        Assert.Equal(335 - 303, (Tiles[264].entryTime - Tiles[240].entryTime) * 170 / 60, 1e-3);
    }

    [Fact]
    public void A_wrong_answer_ends_the_run_and_counts_as_one_fail()
    {
        Load(Normal, fromTile: 239);
        Start();
        // Stops at the first fail state, so the miss, the count and the colours are checked while
        // the stall is still shown. The percentage text is checked later, once Fail2 is reached.
        Play(Presses((249, 900)), isOver: static () => Controller.currentState is States.Fail or States.Fail2);
        Assert.True(Level.sums.forks[0].missed);
        Assert.Equal(1, Level.Stats.checkpointsUsed);
        // In this stall, texts are dark with a light shadow, but texts on dark plates stay light.
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        Assert.True(colours.colourText.R < 0.1f && colours.colourTextShadow.R > 0.9f);
        RunUntil(static () => Controller.currentState == States.Fail2);
        Assert.Equal(Color.White, scrUIController.instance!.txtPercent.Color);
    }

    /// <summary>When the answer is judged, the miss has already moved the planets past the fork.</summary>
    [Fact]
    public void In_no_fail_mode_a_wrong_answer_is_noticed_and_the_run_continues()
    {
        Load(Normal, fromTile: 239);
        // Set after Load, because the controller of the loaded level is the one that needs it.
        Controller.noFail = true;
        Start();
        Play(Presses((249, 900)), isOver: static () => Level.songBeat > 318);
        Assert.True(Level.sums.forks[0].missed);
        Assert.Equal(States.PlayerControl, Controller.currentState);
    }

    [Fact]
    public void The_castle_is_lost_after_a_missed_rock()
    {
        Load(Normal, fromTile: 368);
        Start();
        Play(Presses((371, 5000)), isOver: static () => Controller.currentState is States.Fail or States.Fail2);
        // The explosion can come later than the fail. Fail2 also ends the wait, so a castle that
        // doesn't explode is reported by the assertion below.
        RunUntil(static () => Level.castle.defend_castle.exploded || Controller.currentState == States.Fail2);
        Assert.True(Level.castle.defend_castle.exploded);
        Assert.False(Level.castle.defend_castle.won);
    }

    /// <summary>
    /// The rocks must keep coming, because they show the invisible path, and a lost game must not move the planets a tile ahead.
    /// </summary>
    [Theory]
    [InlineData(81, 89, 101, 85, 112.5, 120.1)]
    [InlineData(368, 371, 373, 220, 508.5, 520.1)]
    public void In_no_fail_mode_a_lost_stall_counts_as_a_miss(int fromTile, int oneTile, int otherTile, double lateMs, double before, double after)
    {
        Load(Normal, fromTile);
        Controller.noFail = true;
        Start();
        KeyScript keys = Presses((oneTile, lateMs), (otherTile, lateMs));
        Play(keys, isOver: () => Level.songBeat > before);
        // Misses are counted just before the stall is judged, so the late presses themselves are
        // already included. Only an additional miss between the two beats makes the count grow.
        int misses = Controller.mistakesManager.GetDeaths();
        Play(keys, isOver: () => Level.songBeat > after);
        Assert.True(Controller.mistakesManager.GetDeaths() > misses);
        // The planets must be on the tile that belongs to this beat, neither ahead nor behind.
        Assert.Equal(Level.TileAt(after), Controller.currentSeqID);
        Assert.False(Level.castle.defend_castle.exploded);
    }

    [Fact]
    public void If_the_player_fails_at_a_goat_it_burns_the_tiles_and_the_fair_apologises()
    {
        Load(Normal, fromTile: 592);
        Start();
        Play(Presses((594, 5000)), isOver: static () => Controller.currentState == States.Fail);
        // Gives the goat a few frames to fire after the fail.
        Frames(5);
        Assert.Equal([true, false, false, false], Level.goats.dremmlar_goats.Select(static goat => goat.fired));
        // Failing at tile 594 burns tiles 592 to 594, while 595 can still be landed on. Of the
        // four goats only the first may fire.
        Assert.All(Tiles.GetRange(592, 3), static tile => Assert.False(tile.isLandable));
        Assert.True(Tiles[595].isLandable);
        // The pattern also fails if the text is null, so a missing object is reported with the
        // same message.
        Assert.True(Controller.txtTryCalibrating is { Object.IsActive: true, Content: not "" }, "The apology is missing");
    }

    [Fact]
    public void A_start_in_the_middle_skips_old_captions_and_shows_forks_and_thrown_tiles()
    {
        Load(Normal, fromTile: 369, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 508);
        // Only one caption is skipped per frame.
        Frames(5);
        Assert.Equal(13, Level.captions.curTextCommand);
        Assert.Equal("", Level.captions.gameText.Content);
        // The path at a fork consists only of pictures, which must be visible.
        Load(Normal, fromTile: 247, isAuto: true);
        Start();
        // One tile after the start is early enough to catch pictures that are still hidden or
        // fading in.
        RunUntil(static () => Controller.currentSeqID == 248);
        Assert.All(Level.sums.forks[0].allParts, static part => Assert.True(part is { render.Enabled: true, materialColor.A: 1 }));
        Load(Normal, fromTile: 829, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 1021);
        Assert.All(Tiles.GetRange(830, 3), static tile => Assert.Equal(1, tile.opacity));
    }

    [Fact]
    public void In_a_narrow_window_the_planets_stay_in_view_when_they_jump_far()
    {
        Window.SetSize(960, 1040);
        Load(Normal, fromBeat: 270, isAuto: true);
        Start();
        Camera view = Controller.camy.camobj;
        int framesOutside = 0;
        RunUntil(() =>
        {
            float distance = MathF.Abs(Controller.chosenPlanet.Transform.Position.X - view.Transform.Position.X);
            // Counts frames in a row and starts again at 0 when the pivot planet is back in view.
            // Three frames outside are allowed and the fourth fails, so a short jump passes but a
            // camera left behind doesn't.
            framesOutside = distance < view.HalfView.X ? 0 : framesOutside + 1;
            Assert.InRange(framesOutside, 0, 3);
            return Level.songBeat > 298;
        });
    }

    [Fact]
    public void Hands_before_the_start_of_the_run_are_hidden()
    {
        Load(Normal, fromTile: 150, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 155);
        // An arm on tile 150 itself must be hidden too, since the run begins there.
        Assert.All(Level.highFives.h5_arms, static arm => Assert.Equal(arm.floor.seqID > 150, arm.arm.Object.IsActive));
    }

    [Fact]
    public void The_lap_of_honour_alternates_between_four_and_two_views()
    {
        Load(Normal, fromTile: 652, isAuto: true);
        Start();
        // The beats must be in ascending order, because the song doesn't go back and a wait for an
        // earlier beat would end at once. At beat 883 none of the extra cameras may be on.
        foreach ((double beat, int views) in new[] { (851.0, 4), (856, 2), (868, 2), (872, 4), (883, 0) })
        {
            RunUntil(() => Level.songBeat > beat);
            Assert.Equal(views, Level.lap.cloneCams.Count(static view => view.thisCam.Enabled));
        }
    }

    [Fact]
    public void Practice_in_the_lap_of_honour_ends_with_a_single_view_of_the_practised_tiles()
    {
        (GCS.practiceMode, GCS.practiceLength) = (true, 12);
        Load(Normal, fromTile: 660, isAuto: true);
        Start();
        PlayToEnd();
        // One more frame after the end lets the cameras be switched before they are checked.
        Host.RunFrame();
        Assert.DoesNotContain(Level.lap.cloneCams, static view => view.thisCam.Enabled);
    }

    [Fact]
    public void The_wind_stops_while_the_game_is_paused()
    {
        Load(Normal, fromTile: 311, isAuto: true);
        Start();
        RunUntil(static () => Level.songBeat > 425.5);
        Controller.TogglePauseGame();
        // The pause gets one frame to take effect before the values are stored. After that, 600
        // frames must not change them at all, so they are compared without a tolerance.
        Host.RunFrame();
        float sway = Level.swaying.sway;
        Vector3 place = Tiles[330].Transform.Position;
        Frames(600);
        Assert.Equal((sway, place), (Level.swaying.sway, Tiles[330].Transform.Position));
    }
}
