using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

/// <summary>The service of machines whose system has none: each test begins the game anew on the same disk.</summary>
public class LocalServiceTests : SaveTest
{
    private static List<string> Queue => GameServices.Instance.achievementsQueue;

    private static void BeginGame()
    {
        Restart();
        GameServices.Begin();
    }

    [Fact]
    public void An_achievement_is_told_once_and_still_there_after_the_game_was_closed()
    {
        BeginGame();
        Persistence.SetPercentCompletion(0, 1);
        for (int save = 0; save < 2; save++) Persistence.GiveAchievements();
        Persistence.UnlockAchievementWithName("World99Complete");
        Assert.Equal(["World0Complete"], Queue);

        Persistence.Save(instant: true);
        BeginGame();
        Persistence.GiveAchievements();
        Assert.Empty(Queue);
        Persistence.ClearData();
        Persistence.RecoverSaveDataFromAchievements();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void Recovering_takes_no_medal_and_no_step_of_the_story_away()
    {
        BeginGame();
        Persistence.UnlockAchievementWithName("WorldT4Complete");
        int[] medals = Persistence.GetMedalsForDLCLevel("T4");
        medals[1] = 3;
        Persistence.SetMedalsForDLCLevel("T4", medals);
        Persistence.pemmelStoryProgress = 5;
        Persistence.RecoverSaveDataFromAchievements();
        Assert.Equal((1, 3, 5), (Persistence.GetMedalsForDLCLevel("T4")[0], Persistence.GetMedalsForDLCLevel("T4")[1],
            Persistence.pemmelStoryProgress));
    }

    [Theory]
    [InlineData("XF XC XH XR PA RJ XN XM", true, "")]
    [InlineData("XF XC XH XR PA RJ XN XM XS", false, "XtraComplete")]
    [InlineData("XF XC XH XR PA RJ XN XM XS", true, "XtraComplete XtraTrial")]
    [InlineData("XO MO ML", true, "")]
    [InlineData("ML MN", false, "LyrrixComplete")]
    public void Islands_have_achievements_of_their_own(string complete, bool withTrials, string earned)
    {
        BeginGame();
        foreach (string world in complete.Split(' ')) Persistence.CompleteWorld(GCNS.worldData[world].index, withTrials);
        Persistence.GiveAchievements();
        Assert.Equal(earned, string.Join(' ', Queue));
    }

    [Fact]
    public void What_was_reached_before_there_were_achievements_is_given_in_one_go()
    {
        Persistence.SetPercentCompletion(0, 1);
        Persistence.SetBestSpeedTrial(0, 2);
        Persistence.Save(instant: true);
        BeginGame();
        Assert.Equal((true, "World0Complete World0Trial"), (GameServices.Instance.showRetroactiveAchievements,
            string.Join(' ', Queue)));
        Persistence.Save(instant: true);
        BeginGame();
        Assert.False(GameServices.Instance.showRetroactiveAchievements);
    }

    [Fact]
    public void Who_wants_no_achievements_is_told_of_none_and_gets_the_old_ones_back_with_a_change_of_mind()
    {
        BeginGame();
        Persistence.UnlockAchievementWithName("World0Complete");
        Persistence.wantsAchievements = false;
        Persistence.Save(instant: true);
        BeginGame();
        Persistence.UnlockAchievementWithName("World0Trial");
        Assert.Equal((0, false), (Queue.Count, GameServices.Instance.HasUnlockedAchievement("World0Complete")));
        Persistence.wantsAchievements = true;
        Assert.True(GameServices.Instance.HasUnlockedAchievement("World0Complete"));
    }
}
