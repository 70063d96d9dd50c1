using System.Reflection;
using Tessaroon.Engine;
using Tessaroon.Probe;
using Tessaroon.Tests.Gameplay;

namespace Tessaroon.Tests.Save;

/// <summary>One save through a whole career: what was reached and chosen is there when the program begins again.</summary>
public class CareerTests : PlayTest
{
    private const int World = 0;

    [Fact]
    public void Tries_and_results_add_up_from_the_first_fail_to_a_won_speed_trial()
    {
        FailBehind(10);
        Assert.Equal((1, 0), Tries);
        Persistence.SetWorldAttemptsWithoutNewBest(World, 14);
        FailBehind(5);
        Assert.Equal((2, 15), Tries);
        FailBehind(20);
        Assert.Equal((NewBestType.Applause, (3, 0)), (Controller.endLevelInfo.newBestType, Tries));
        FailBehind(30);
        Assert.Equal((NewBestType.Regular, (4, 0)), (Controller.endLevelInfo.newBestType, Tries));
        float reached = Persistence.GetPercentCompletion(World);
        Assert.Equal(31f / Tiles.Count, reached, 0.02);
        Win();
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, 1.3f, 1.3f);
        Win();
        // Exactly what the world asks for.
        Assert.Equal(EndLevelType.FirstWinSpeedTrial, Controller.endLevelInfo.endLevelType);

        Persistence.Save(instant: true);
        Restart();
        Assert.Equal((6, 2), Tries);
        Assert.Equal((1, 1.3f, true), (Persistence.GetPercentCompletion(World), Persistence.GetBestSpeedMultiplier(World),
            Persistence.GetIsHighestPossibleAcc(World)));
        Assert.True(Persistence.GetBestPercentAccuracy(World) > 1);
    }

    /// <summary>
    /// Left behind a checkpoint of 3-X: what the next start finds of the run, its tile and how often it was begun anew there.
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
    public void A_run_is_gone_on_with_until_it_is_over(string ways, string left)
    {
        Load("3-X", isAuto: true);
        Start();
        RunUntil(static () => Controller.currentSeqID > 70);
        foreach (string way in ways.Split(", ", StringSplitOptions.RemoveEmptyEntries)) Go(way);
        Application.Quit();
        GCS.planBeforeCalibration = null;
        Persistence.Save(instant: true);
        Restart();
        Dictionary<string, object?> saved = Persistence.GetSavedProgress();
        Assert.Equal(left, $"{saved.GetValueOrDefault("checkpointNum")} {saved.GetValueOrDefault("checkpointsUsed")}".Trim());
    }

    private void Go(string way)
    {
        string[] words = way.Split(' ');
        if (words is [_, [_, '-', _] level, ..])
        {
            Controller.SaveProgress(save: true);
            GCS.speedTrialMode = words.Length > 2;
            Load(level, isAuto: true);
            Start();
        }
        switch (words[0])
        {
            case "fail" when words.Length > 1:
                Controller.SaveProgress(save: true);
                scnGame.chosenStart = static _ => 30;
                Scenes.Load(GCNS.sceneGame);
                ComeBack();
                Start();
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
                Controller.SetPracticeMode(words.Length == 1);
                ComeBack();
                break;
            case "win": PlayToEnd(); break;
            case "restart": Controller.Restart(fromBeginning: true); break;
        }
    }

    private void ComeBack() =>
        RunUntil(static () => Controller is { currentState: States.Start } && scnGame.instance is { isLoading: false });

    /// <summary>What lies behind a boss opens when he is beaten, at whatever speed.</summary>
    [Theory]
    [InlineData("T4-X", "", 4)]
    [InlineData("T4-X", "trial", 4)]
    [InlineData("T4-X", "practice", 3)]
    [InlineData("T5-X", "", 6)]
    [InlineData("T5-X", "practice", 3)]
    public void The_story_goes_on_behind_a_boss_that_is_beaten(string level, string way, int reached)
    {
        Persistence.pemmelStoryProgress = 3;
        (GCS.speedTrialMode, GCS.practiceMode) = (way == "trial", way == "practice");
        Load(level);
        Controller.PortalTravelAction(Portal.EndOfLevel);
        Assert.Equal(reached, Persistence.pemmelStoryProgress);
    }

    [Fact]
    public void A_level_of_ones_own_keeps_the_fewest_checkpoints_that_it_was_won_with()
    {
        LoadNew("0, 0");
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
        Play(KeyScript.Late(0, Tiles, pitch: 1, fromTile: missed));
        Assert.Equal((States.Won, missed), (Controller.currentState, Hits(HitMargin.FailMiss)));
        Assert.Equal(completion, Persistence.GetCustomWorldCompletion(scnGame.instance.resultsKey));
    }

    [Fact]
    public void Each_kind_of_accuracy_keeps_its_own_best()
    {
        LoadNew("0, 0");
        scrMistakesManager tally = Controller.mistakesManager;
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
    public void Every_value_is_there_after_a_restart()
    {
        Restart();
        var values = typeof(Persistence).GetProperties(BindingFlags.Public | BindingFlags.Static)
            .Where(static value => value.SetMethod is { IsPublic: true } && Another(value.PropertyType, value.GetValue(null)) != null)
            .ToList();
        foreach (System.Reflection.PropertyInfo value in values) value.SetValue(null, Another(value.PropertyType, value.GetValue(null)));
        List<object?> chosen = [.. values.Select(static value => value.GetValue(null))];
        Persistence.Save(instant: true);
        Restart();
        Assert.Empty(values.Where((value, i) => !Equals(value.GetValue(null), chosen[i])).Select(static value => value.Name));
    }

    private static (int All, int WithoutNewBest) Tries =>
        (Persistence.GetWorldAttempts(World), Persistence.GetWorldAttemptsWithoutNewBest(World));

    private static object? Another(Type type, object? value) => value switch
    {
        bool isOn => !isOn,
        int number => number + 1,
        // Without a fraction it stands in the file as a whole number.
        float number => MathF.Floor(number) + 1,
        string text => text + "x",
        Enum => Enum.GetValues(type).Cast<object>().FirstOrDefault(other => !other.Equals(value)),
        _ => null,
    };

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

    private void Begin()
    {
        Load("1-X", isAuto: true);
        Start();
    }
}
