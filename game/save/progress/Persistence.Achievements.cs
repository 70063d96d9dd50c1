/*
 * Translates saved world results into achievements of the game service, and back. GiveAchievements
 * works out from the saves what has been earned, while RecoverSaveDataFromAchievements writes
 * results that fit the achievements in the account. Both build the names of worlds with
 * GetWorldAchievementPrefix, but endings such as "Trial" are written out on each side and must
 * stay equal. Neither does anything until the service is initialized.
 */
namespace Tessaroon;

// Grants achievements for saved progress. Players who have lost their saves can recover progress from them.
public static partial class Persistence
{
    /// <summary>Worlds up to this index are named by their number, later ones by their key.</summary>
    private const int LastNumberedWorld = 12;
    /// <summary>Number of extra worlds in the story. The achievement is for completing all of them.</summary>
    private const int ExtraStoryWorlds = 4;

    /// <summary>
    /// Index 12 gives "World12", while index 13 gives "World" and the key. RecoverStory spells out
    /// names such as "WorldT5Complete", which match only if that world's index is above 12.
    /// </summary>
    private static string GetWorldAchievementPrefix(string world)
    {
        int index = IndexOf(world);
        return "World" + (index <= LastNumberedWorld ? index.ToString() : world);
    }

    public static void UnlockAchievementWithName(string name) => GameServices.Instance.UnlockAchievementWithName(name);

    /// <summary>Unlocks everything that the saved results have earned.</summary>
    public static void GiveAchievements()
    {
        if (!GameServices.Instance.Initialized || GCS.FOOL_JOKER) return;
        foreach (string world in WorldsWithoutBonus())
        {
            string prefix = GetWorldAchievementPrefix(world);
            int index = IndexOf(world);
            UnlockIf(prefix + "Complete", IsWorldComplete(index));
            UnlockIf(prefix + "Perfect", IsWorldPerfect(index));
            UnlockIf(prefix + "Trial", IsSpeedTrialComplete(index));
        }
        UnlockIf("XtraComplete", IsTrueForAll(GCNS.xtraWorlds, IsWorldComplete));
        UnlockIf("XtraTrial", IsTrueForAll(GCNS.xtraWorlds, static world => IsSpeedTrialComplete(IndexOf(world))));
        // "MO" may stay unfinished. It is filtered out before the check for an empty list, so a
        // list with "MO" alone grants nothing.
        UnlockIf("LyrrixComplete", IsTrueForAll(GCNS.lyrrixWorlds.Where(static world => world != "MO"), IsWorldComplete));
        // Counts the finished EX worlds instead of asking for all: with five of them, any four
        // would do.
        UnlockIf("ZephraneEXComplete", GCNS.dlcWorlds.Count(static world =>
            world.EndsWith("EX", StringComparison.Ordinal) && IsWorldComplete(world)) >= ExtraStoryWorlds);
        UnlockIf("BonusComplete", IsWorldComplete(6));
        UnlockIf("Game100PercentComplete", GetOverallProgressStage() > 8);
    }

    private static void GiveAchievementsAndSave()
    {
        // An editor build saves without granting anything.
        if (!QuorBase.isEditorBuild) GiveAchievements();
        Save();
    }

    /// <summary>Restores results from the achievements in the player's account. Results that are already better stay.</summary>
    public static void RecoverSaveDataFromAchievements()
    {
        if (!GameServices.Instance.Initialized) return;
        foreach (string world in WorldsWithoutBonus()) RecoverWorld(world);
        if (IsUnlocked("BonusComplete")) SetPercentCompletion("B", 1);
        if (IsUnlocked("Game100PercentComplete"))
            for (int world = 0; world <= 5; world++) SetIsHighestPossibleAcc(world, true);
        // Comes after the worlds, so that the story fills in only those that are still incomplete.
        RecoverStory();
    }

    private static void RecoverWorld(string world)
    {
        int index = IndexOf(world);
        string prefix = GetWorldAchievementPrefix(world);
        if (IsUnlocked(prefix + "Complete"))
        {
            // SetResults overwrites without comparing, so finished worlds are passed over. This
            // step must also precede "Perfect": the other way round, its accuracy of 0.95 would
            // replace the 1.
            if (GetPercentCompletion(index) < 1) RecoverCompletion(index);
            // Raises medals of 0 to 1 and leaves higher ones: 0 and 2 become 1 and 2.
            if (QelUtils.IsPemmel(world))
                SetMedalsForDLCLevel(world, Array.ConvertAll(GetMedalsForDLCLevel(world), static medal => Math.Max(medal, 1)));
        }
        if (IsUnlocked(prefix + "Perfect"))
        {
            SetBestPercentAccuracy(index, Math.Max(GetBestPercentAccuracy(index), 1));
            SetBestPercentXAccuracy(index, Math.Max(GetBestPercentXAccuracy(index), 1));
        }
        if (IsUnlocked(prefix + "Trial"))
            SetBestSpeedTrial(index, Math.Max(GetBestSpeedMultiplier(index), GetSpeedTrialAimForWorld(world)));
    }

    /// <summary>
    /// Only the first match counts, so the furthest step is asked first: with both T3 and T4
    /// unlocked, the story advances to 4, not 3. T1 and T2 lead to 2 only together.
    /// </summary>
    private static void RecoverStory()
    {
        if (IsUnlocked("ZephraneEXComplete"))
        {
            AdvanceStoryTo(7);
            pemmelEXProgress = Math.Max(pemmelEXProgress, 4);
            foreach (string world in GCNS.dlcWorlds)
                if (GetPercentCompletion(world) < 1) RecoverCompletion(IndexOf(world));
        }
        else if (IsUnlocked("WorldT5Complete")) AdvanceStoryTo(7);
        else if (IsUnlocked("WorldT4Complete")) AdvanceStoryTo(4);
        else if (IsUnlocked("WorldT3Complete")) AdvanceStoryTo(3);
        else if (IsUnlocked("WorldT1Complete") && IsUnlocked("WorldT2Complete")) AdvanceStoryTo(2);
    }

    private static void RecoverCompletion(int world) => SetResults(world, accuracy: 0.95f, xAccuracy: 0.9f);

    /// <summary>
    /// Replaces whatever was saved, even better results, so callers that must keep those have to
    /// check first.
    /// </summary>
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
    private static bool IsTrueForAll(IEnumerable<string> worlds, Func<string, bool> predicate) => worlds.Any() && worlds.All(predicate);

    private static void UnlockIf(string achievement, bool condition)
    {
        if (condition) UnlockAchievementWithName(achievement);
    }

    private static bool IsUnlocked(string achievement) => GameServices.Instance.HasUnlockedAchievement(achievement);

    private static IEnumerable<string> WorldsWithoutBonus() => GCNS.allWorlds.Where(static world => world != "B");
}
