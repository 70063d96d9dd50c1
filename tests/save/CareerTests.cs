/*
 * Plays levels automatically, lets them fail or be won, and checks what Persistence holds
 * afterwards. Tests of lasting results save at once and call Restart, so that the values are read
 * back from the save and not from memory. Short cuts call the mistakes manager or the portal
 * action directly where playing a level adds nothing. Helpers such as Go and FailBehind steer a
 * run by switching QelC.auto off, and RunUntil waits for the state that follows.
 */
using System.Reflection;
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Save;

/// <summary>Results, unfinished runs and settings of a player, and what remains of them after a restart.</summary>
public class CareerTests : PlayTest
{
    /// <summary>
    /// The index under which the results of 1-X, the level loaded by Begin, are stored.
    /// </summary>
    private const int World = 0;

    [Fact]
    public void Attempts_are_counted_and_best_results_kept_from_the_first_fail_to_a_won_speed_trial()
    {
        FailBehind(10);
        Assert.Equal((1, 0), Tries);
        // 14 stands for a long series without progress. The next fail at tile 5 is no new best and
        // makes it 15.
        Persistence.SetWorldAttemptsWithoutNewBest(World, 14);
        FailBehind(5);
        Assert.Equal((2, 15), Tries);
        // Tile 20 beats tile 10 after 15 tries without a new best, which earns applause and sets
        // the count to 0. Tile 30 follows directly and is only a regular new best.
        FailBehind(20);
        Assert.Equal((NewBestType.Applause, (3, 0)), (Controller.endLevelInfo.newBestType, Tries));
        FailBehind(30);
        Assert.Equal((NewBestType.Regular, (4, 0)), (Controller.endLevelInfo.newBestType, Tries));
        float reached = Persistence.GetPercentCompletion(World);
        // A fail behind tile 30 counts 31 tiles, as the first has the index 0. The tolerance
        // allows for a tile more or less in a long level.
        Assert.Equal(31f / Tiles.Count, reached, 0.02);
        Win();
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, 1.3f, 1.3f);
        Win();
        // 1.3 is exactly the speed that this world requires.
        Assert.Equal(EndLevelType.FirstWinSpeedTrial, Controller.endLevelInfo.endLevelType);

        Persistence.Save(instant: true);
        Restart();
        // Four fails and two wins are 6 attempts. The second count was 0 after the last fail and
        // rises by one with each win.
        Assert.Equal((6, 2), Tries);
        Assert.Equal((1, 1.3f, true), (Persistence.GetPercentCompletion(World), Persistence.GetBestSpeedMultiplier(World),
            Persistence.GetIsHighestPossibleAcc(World)));
        // Accuracy isn't limited to 1, so a very exact run lies above it.
        Assert.True(Persistence.GetBestPercentAccuracy(World) > 1);
    }

    /// <summary>
    /// The player passes a checkpoint of 3-X, does what the first column says, and quits. The second column is the run that is
    /// saved then: the tile of its checkpoint, and the number of starts from checkpoints.
    /// </summary>
    [Theory]
    [InlineData("", "63 0")]
    [InlineData("fail", "63 0")]
    [InlineData("fail, come back", "63 0")]
    [InlineData("calibrate", "63 0")]
    [InlineData("practise", "63 0")]
    [InlineData("win", "")]
    [InlineData("win, practise, practise no more", "")]
    [InlineData("restart", "")]
    [InlineData("win 2-X", "63 0")]
    [InlineData("restart 2-X", "63 0")]
    [InlineData("restart 3-1", "63 0")]
    [InlineData("restart 3-X at speed", "63 0")]
    [InlineData("fail where a maker looks", "63 0")]
    public void An_unfinished_run_is_kept_until_it_is_won_or_restarted(string ways, string left)
    {
        Load("3-X", isAuto: true);
        Start();
        // Far enough to have passed the checkpoint at tile 63, which the expected values name.
        RunUntil(static () => Controller.currentSeqID > 70);
        foreach (string way in ways.Split(", ", StringSplitOptions.RemoveEmptyEntries)) Go(way);
        Application.Quit();
        // Static, so it would outlive the restart and carry the plan of "calibrate" into it.
        GCS.planBeforeCalibration = null;
        Persistence.Save(instant: true);
        Restart();
        Dictionary<string, object?> saved = Persistence.GetSavedProgress();
        // Missing keys give empty texts, so that without a saved run only the space remains, which
        // Trim removes.
        Assert.Equal(left, $"{saved.GetValueOrDefault("checkpointNum")} {saved.GetValueOrDefault("checkpointsUsed")}".Trim());
    }

    /// <summary>
    /// Carries out one step of the first column. The first word chooses the action and the others
    /// vary it.
    /// </summary>
    private void Go(string way)
    {
        string[] words = way.Split(' ');
        // True only if the second word has three characters with a hyphen in the middle, such as
        // "2-X". "where", "back" and "no" don't match, so those steps stay in the current level.
        if (words is [_, [_, '-', _] level, ..])
        {
            // The run of 3-X must be saved before another level is loaded. More than two words, as
            // in "restart 3-X at speed", turn on the speed trial.
            Controller.SaveProgress(save: true);
            GCS.speedTrialMode = words.Length > 2;
            Load(level, isAuto: true);
            Start();
        }
        switch (words[0])
        {
            case "fail" when words.Length > 1:
                Controller.SaveProgress(save: true);
                // Makes the game scene start at tile 30, as when a maker tests a level from there.
                // The fail that follows must not replace the saved run.
                scnGame.getTestStartTile = static _ => 30;
                Scenes.Load(GCNS.sceneGame);
                ComeBack();
                Start();
                // A single word, so it reaches the plain case below and the recursion ends.
                Go("fail");
                break;
            case "fail":
                QelC.auto = false;
                RunUntil(static () => Controller.currentState == States.Fail2);
                break;
            case "come":
                BeginAgain();
                break;
            case "calibrate":
                QuorBase.GoToCalibration();
                Host.RunFrame();
                break;
            case "practise":
                // "practise" turns practice on, "practise no more" has three words and turns it
                // off.
                Controller.SetPracticeMode(words.Length == 1);
                ComeBack();
                break;
            case "win": PlayToEnd(); break;
            case "restart": Controller.Restart(fromBeginning: true); break;
        }
    }

    /// <summary>
    /// The patterns are false for null, so the wait also covers the frames in which controller or
    /// game don't exist yet.
    /// </summary>
    private void ComeBack() =>
        RunUntil(static () => Controller is { currentState: States.Start } && scnGame.instance is { isLoading: false });

    /// <summary>Speed trials count as beating the boss, too.</summary>
    [Theory]
    [InlineData("T4-X", "", 4)]
    [InlineData("T4-X", "trial", 4)]
    [InlineData("T4-X", "practice", 3)]
    [InlineData("T5-X", "", 6)]
    [InlineData("T5-X", "practice", 3)]
    public void Beating_a_boss_continues_the_story_except_in_practice(string level, string way, int reached)
    {
        Persistence.pemmelStoryProgress = 3;
        (GCS.speedTrialMode, GCS.practiceMode) = (way == "trial", way == "practice");
        Load(level);
        // Enters the portal at the end of the level directly, without playing it. From 3, the boss
        // of T4 leads to 4 and that of T5 to 6.
        Controller.PortalTravelAction(Portal.EndOfLevel);
        Assert.Equal(reached, Persistence.pemmelStoryProgress);
    }

    [Fact]
    public void A_custom_level_keeps_the_fewest_checkpoints_used_in_a_win()
    {
        LoadNew("0, 0");
        // The smallest number is in the middle, so keeping either the first or the last would be
        // noticed.
        foreach (int used in new[] { 3, 1, 2 })
        {
            scnGame.instance.checkpointsUsed = used;
            Controller.mistakesManager.SaveCustom("own", wonLevel: true, multiplier: 1);
        }
        Assert.Equal(1, Persistence.GetCustomWorldMinDeaths("own"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_win_in_no_fail_mode_is_saved_only_if_no_tile_was_missed(int missed, float completion)
    {
        GCS.useNoFail = true;
        LoadNew("0, 0, 0, 0");
        Start();
        // With fromTile 1 the keys leave out one tile. The level is still won in no-fail mode, but
        // its completion stays 0.
        Play(KeyScript.WithDelay(0, Tiles, pitch: 1, fromTile: missed));
        Assert.Equal((States.Won, missed), (Controller.currentState, Hits(HitMargin.FailMiss)));
        Assert.Equal(completion, Persistence.GetCustomWorldCompletion(scnGame.instance.resultsKey));
    }

    [Fact]
    public void The_best_result_is_kept_separately_for_each_kind_of_accuracy()
    {
        LoadNew("0, 0");
        scrMistakesManager tally = Controller.mistakesManager;
        // The best values come from different wins, 0.9 from the first and 0.95 from the second.
        // No single win has both, and the third is worse than these in both.
        foreach ((float usual, float exact) in new[] { (0.9f, 0.7f), (0.8f, 0.95f), (0.85f, 0.6f) })
        {
            (tally.percentAcc, tally.percentXAcc) = (usual, exact);
            tally.Save(World, wonLevel: true, multiplier: 1);
            tally.SaveCustom("own", wonLevel: true, multiplier: 1);
        }
        Assert.Equal((0.9f, 0.95f), (Persistence.GetBestPercentAccuracy(World), Persistence.GetBestPercentXAccuracy(World)));
        Assert.Equal((0.9f, 0.95f), (Persistence.GetCustomWorldAccuracy("own"), Persistence.GetCustomWorldXAccuracy("own")));
    }

    [Fact]
    public void Every_saved_value_is_restored_after_a_restart()
    {
        Restart();
        // Takes the public static properties with a public setter for which Another knows a
        // different value. The rest can't be tested this way and is left out.
        var values = typeof(Persistence).GetProperties(BindingFlags.Public | BindingFlags.Static)
            .Where(static value => value.SetMethod is { IsPublic: true } && Another(value.PropertyType, value.GetValue(null)) != null)
            .ToList();
        foreach (System.Reflection.PropertyInfo value in values) value.SetValue(null, Another(value.PropertyType, value.GetValue(null)));
        // Read back instead of remembered, because a setter may store something other than what it
        // was given.
        List<object?> chosen = [.. values.Select(static value => value.GetValue(null))];
        Persistence.Save(instant: true);
        Restart();
        // Compares by index, so values and chosen must keep the same order. Selecting the names
        // makes a failure tell which properties were lost.
        Assert.Empty(values.Where((value, i) => !Equals(value.GetValue(null), chosen[i])).Select(static value => value.Name));
    }

    private static (int All, int WithoutNewBest) Tries =>
        (Persistence.GetWorldAttempts(World), Persistence.GetWorldAttemptsWithoutNewBest(World));

    /// <summary>
    /// Returns a value that differs from the given one, or null if there is none: for other types,
    /// for a null text and for an enum without a second value. 0.5 becomes 1, and 1 becomes 2.
    /// </summary>
    private static object? Another(Type type, object? value) => value switch
    {
        bool isOn => !isOn,
        int number => number + 1,
        // A whole number, which is saved without a fraction and must still be read as a float.
        float number => MathF.Floor(number) + 1,
        string text => text + "x",
        Enum => Enum.GetValues(type).Cast<object>().FirstOrDefault(other => !other.Equals(value)),
        _ => null,
    };

    /// <summary>
    /// Auto play hits each tile up to the given one. Then it is switched off, and as no key is
    /// pressed, the run fails.
    /// </summary>
    private void FailBehind(int tile)
    {
        Begin();
        RunUntil(() => Controller.currentSeqID == tile);
        QelC.auto = false;
        RunUntil(static () => Controller.currentState == States.Fail2);
    }

    private void Win()
    {
        Begin();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
    }

    /// <summary>
    /// Loads the level again for every run, with auto play on, since FailBehind has switched it
    /// off.
    /// </summary>
    private void Begin()
    {
        Load("1-X", isAuto: true);
        Start();
    }
}
