/*
 * Checks which achievements are earned, queued for display and remembered between starts. Tests
 * change progress through Persistence, have achievements given by GiveAchievements or by name, and
 * read the names waiting in the queue of GameServices.Instance. BeginGame stands for a start of
 * the program and loads the saves before the service begins, so the service finds earlier
 * progress. Before another start, tests save with instant: true so that the files are up to date.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

/// <summary>
/// The game's own achievement service, for systems without one. The tests restart the game with the same data folder.
/// </summary>
public class LocalServiceTests : SaveTest
{
    private static List<string> Queue => GameServices.Instance.achievementsQueue;

    private static void BeginGame()
    {
        Restart();
        GameServices.Begin();
    }

    [Fact]
    public void An_achievement_is_shown_once_and_kept_after_a_restart()
    {
        BeginGame();
        Persistence.SetPercentCompletion(0, 1);
        for (int save = 0; save < 2; save++) Persistence.GiveAchievements();
        // No achievement has this name, so it must not get into the queue.
        Persistence.UnlockAchievementWithName("World99Complete");
        Assert.Equal(["World0Complete"], Queue);

        Persistence.Save(instant: true);
        BeginGame();
        Persistence.GiveAchievements();
        // World 0 is still complete after the restart, so an empty queue shows that the unlocking
        // itself was saved.
        Assert.Empty(Queue);
        // Erasing progress leaves the unlocked achievements alone, and recovery derives the
        // completion of world 0 from them.
        Persistence.ClearData();
        Persistence.RecoverSaveDataFromAchievements();
        Assert.Equal(1, Persistence.GetPercentCompletion(0));
    }

    [Fact]
    public void Recovering_progress_from_achievements_does_not_lower_medals_or_story_progress()
    {
        BeginGame();
        // This achievement vouches for the first medal only. Recovery must give 1 for medal 0 and
        // leave the 3 in medal 1 and the story progress of 5 as they are.
        Persistence.UnlockAchievementWithName("WorldT4Complete");
        int[] medals = Persistence.GetMedalsForDLCLevel("T4");
        medals[1] = 3;
        Persistence.SetMedalsForDLCLevel("T4", medals);
        Persistence.pemmelStoryProgress = 5;
        Persistence.RecoverSaveDataFromAchievements();
        Assert.Equal((1, 3, 5), (Persistence.GetMedalsForDLCLevel("T4")[0], Persistence.GetMedalsForDLCLevel("T4")[1],
            Persistence.pemmelStoryProgress));
    }

    /// <summary>
    /// Without XS the first row earns nothing, even with trials. The last row shows that ML and MN
    /// are enough for LyrrixComplete, so the row before it lacks MN.
    /// </summary>
    [Theory]
    [InlineData("XF XC XH XR PA RJ XN XM", true, "")]
    [InlineData("XF XC XH XR PA RJ XN XM XS", false, "XtraComplete")]
    [InlineData("XF XC XH XR PA RJ XN XM XS", true, "XtraComplete XtraTrial")]
    [InlineData("XO MO ML", true, "")]
    [InlineData("ML MN", false, "LyrrixComplete")]
    public void Achievements_for_islands_are_earned_by_completing_all_required_worlds(string complete, bool withTrials, string earned)
    {
        BeginGame();
        foreach (string world in complete.Split(' ')) Persistence.CompleteWorld(GCNS.worldData[world].index, withTrials);
        Persistence.GiveAchievements();
        Assert.Equal(earned, string.Join(' ', Queue));
    }

    [Fact]
    public void Aprils_joke_levels_do_not_earn_the_achievements_of_the_real_worlds()
    {
        BeginGame();
        // World 1 is completed below like any other, so only this flag keeps its achievement out
        // of the queue.
        GCS.FOOL_JOKER = true;
        Persistence.CompleteWorld(1);
        Persistence.GiveAchievements();
        Assert.Empty(Queue);
    }

    [Fact]
    public void Achievements_for_earlier_progress_are_granted_together_once()
    {
        // These results are set before the service begins, so it meets them as earlier progress
        // and grants both achievements at once.
        Persistence.SetPercentCompletion(0, 1);
        Persistence.SetBestSpeedTrial(0, 2);
        Persistence.Save(instant: true);
        BeginGame();
        Assert.Equal((true, "World0Complete World0Trial"), (GameServices.Instance.showRetroactiveAchievements,
            string.Join(' ', Queue)));
        // Saves what was just granted, or the next start would find the same progress without its
        // achievements.
        Persistence.Save(instant: true);
        BeginGame();
        Assert.False(GameServices.Instance.showRetroactiveAchievements);
    }

    [Fact]
    public void Switching_achievements_off_hides_earlier_ones_but_does_not_delete_them()
    {
        BeginGame();
        Persistence.UnlockAchievementWithName("World0Complete");
        Persistence.areAchievementsEnabled = false;
        Persistence.Save(instant: true);
        BeginGame();
        Persistence.UnlockAchievementWithName("World0Trial");
        // While achievements are off, even the saved one counts as locked. Switching them on again
        // brings it back without a restart.
        Assert.Equal((0, false), (Queue.Count, GameServices.Instance.HasUnlockedAchievement("World0Complete")));
        Persistence.areAchievementsEnabled = true;
        Assert.True(GameServices.Instance.HasUnlockedAchievement("World0Complete"));
    }
}
