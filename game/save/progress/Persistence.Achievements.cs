namespace Tessaroon;

// Grants achievements for saved progress. Players who have lost their saves can recover progress from them.
public static partial class Persistence
{
    /// <summary>Worlds up to this index are named by their number, later ones by their key.</summary>
    private const int LastNumberedWorld = 12;
    /// <summary>Number of extra worlds in the story. The achievement is for completing all of them.</summary>
    private const int ExtraStoryWorlds = 4;

    public static string GetWorldAchievementPrefix(string world)
    {
        int index = IndexOf(world);
        return "World" + (index <= LastNumberedWorld ? index.ToString() : world);
    }

    public static void UnlockAchievementWithName(string name) => GameServices.Instance.UnlockAchievementWithName(name);

    /// <summary>Unlocks everything that the saved results have earned.</summary>
    public static void GiveAchievements()
    {
        if (!GameServices.Instance.Initialized) return;
        foreach (string world in WorldsWithoutBonus())
        {
            string prefix = GetWorldAchievementPrefix(world);
            int index = IndexOf(world);
            Give(prefix + "Complete", IsWorldComplete(index));
            Give(prefix + "Perfect", IsWorldPerfect(index));
            Give(prefix + "Trial", IsSpeedTrialComplete(index));
        }
        Give("XtraComplete", HoldsForAll(GCNS.xtraWorlds, IsWorldComplete));
        Give("XtraTrial", HoldsForAll(GCNS.xtraWorlds, static world => IsSpeedTrialComplete(IndexOf(world))));
        Give("LyrrixComplete", HoldsForAll(GCNS.lyrrixWorlds.Where(static world => world != "MO"), IsWorldComplete));
        Give("ZephraneEXComplete", GCNS.dlcWorlds.Count(static world =>
            world.EndsWith("EX", StringComparison.Ordinal) && IsWorldComplete(world)) >= ExtraStoryWorlds);
        Give("BonusComplete", IsWorldComplete(6));
        Give("Game100PercentComplete", GetOverallProgressStage() > 8);
    }

    public static void GiveAchievementsAndSave()
    {
        if (!QuorBase.isEditorBuild) GiveAchievements();
        Save();
    }

    /// <summary>Restores results from the achievements in the player's account. Results that are already better stay.</summary>
    public static void RecoverSaveDataFromAchievements()
    {
        if (!GameServices.Instance.Initialized) return;
        foreach (string world in WorldsWithoutBonus()) RecoverWorld(world);
        if (IsEarned("BonusComplete")) SetPercentCompletion("B", 1);
        if (IsEarned("Game100PercentComplete"))
            for (int world = 0; world <= 5; world++) SetIsHighestPossibleAcc(world, true);
        RecoverStory();
    }

    private static void RecoverWorld(string world)
    {
        int index = IndexOf(world);
        string prefix = GetWorldAchievementPrefix(world);
        if (IsEarned(prefix + "Complete"))
        {
            if (GetPercentCompletion(index) < 1) RecoverCompletion(index);
            if (QelUtils.IsPemmel(world))
                SetMedalsForDLCLevel(world, Array.ConvertAll(GetMedalsForDLCLevel(world), static medal => Math.Max(medal, 1)));
        }
        if (IsEarned(prefix + "Perfect"))
        {
            SetBestPercentAccuracy(index, Math.Max(GetBestPercentAccuracy(index), 1));
            SetBestPercentXAccuracy(index, Math.Max(GetBestPercentXAccuracy(index), 1));
        }
        if (IsEarned(prefix + "Trial"))
            SetBestSpeedTrial(index, Math.Max(GetBestSpeedMultiplier(index), GetSpeedTrialAimForWorld(world)));
    }

    private static void RecoverStory()
    {
        if (IsEarned("ZephraneEXComplete"))
        {
            ReachStory(7);
            pemmelEXProgress = Math.Max(pemmelEXProgress, 4);
            foreach (string world in GCNS.dlcWorlds)
                if (GetPercentCompletion(world) < 1) RecoverCompletion(IndexOf(world));
        }
        else if (IsEarned("WorldT5Complete")) ReachStory(7);
        else if (IsEarned("WorldT4Complete")) ReachStory(4);
        else if (IsEarned("WorldT3Complete")) ReachStory(3);
        else if (IsEarned("WorldT1Complete") && IsEarned("WorldT2Complete")) ReachStory(2);
    }

    private static void RecoverCompletion(int world) => SetResults(world, accuracy: 0.95f, xAccuracy: 0.9f);

    private static void SetResults(int world, float accuracy, float xAccuracy)
    {
        SetWorldAttempts(world, 1);
        SetWorldAttemptsWithoutNewBest(world, 0);
        SetBestPercentAccuracy(world, accuracy);
        SetBestPercentXAccuracy(world, xAccuracy);
        SetLevelTutorialProgress(world, 99);
        SetPercentCompletion(world, 1);
    }

    /// <summary>False without any worlds: an island that isn't built yet isn't complete either.</summary>
    private static bool HoldsForAll(IEnumerable<string> worlds, Func<string, bool> holds) => worlds.Any() && worlds.All(holds);

    private static void Give(string achievement, bool isEarned)
    {
        if (isEarned) UnlockAchievementWithName(achievement);
    }

    private static bool IsEarned(string achievement) => GameServices.Instance.HasUnlockedAchievement(achievement);

    private static IEnumerable<string> WorldsWithoutBonus() => GCNS.allWorlds.Where(static world => world != "B");
}
