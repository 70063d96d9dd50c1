using System.Globalization;

namespace Tessaroon;

/// <summary>
/// Counts the judgements of a run, and calculates accuracy and saved results from them. The list is kept when a scene is
/// reloaded, so that a run can continue from its checkpoint.
/// </summary>
public class scrMistakesManager(scrController controller, scrLevelMaker? levelMaker)
{
    private const string StoryCountersKey = "countsOfRun";

    public static List<HitMargin> hitMargins = [];
    public static int[] hitMarginsCount = new int[(int)HitMargin.OverPress + 1];
    /// <summary>The most lenient difficulty under which a judgement was made.</summary>
    public static Difficulty hardestDifficulty = Difficulty.Strict;
    /// <summary>Number of judgements that a restart from the checkpoint keeps.</summary>
    public static int lastHitMarginsSize;
    /// <summary>Whether the player has skipped tiles in this run. It can still be won, but its accuracy isn't saved.</summary>
    public static bool hasSkippedTiles;
    /// <summary>The judgements up to the checkpoint and what belongs to them, kept here during practice.</summary>
    private static (HitMargin[] Hits, Difficulty HardestDifficulty, int CheckpointsUsed, bool HasSkippedTiles) practiceBackup =
        ([], Difficulty.Strict, 0, false);

    public scrController controller = controller;
    public scrLevelMaker? lm = levelMaker;
    public float percentComplete;
    public float percentAcc;
    public float percentXAcc;

    public scnGame? customLevel => scnGame.instance;

    public void AddHit(HitMargin hit)
    {
        Record(hit);
        CalculatePercentAcc();
        if (GCS.difficulty < hardestDifficulty) hardestDifficulty = GCS.difficulty;
    }

    public int GetHits(HitMargin hit) => hitMarginsCount[(int)hit];
    public int GetDeaths() => GetHits(HitMargin.FailMiss) + GetHits(HitMargin.FailOverload);
    public float GetTotalHits() => hitMargins.Count;

    /// <summary>
    /// Perfect hits add a little, so that longer perfect runs rank higher. A run without judgements counts as flawless.
    /// </summary>
    public void CalculatePercentAcc()
    {
        int perfect = GetHits(HitMargin.Perfect) + GetHits(HitMargin.Auto);
        int nearly = GetHits(HitMargin.EarlyPerfect) + GetHits(HitMargin.LatePerfect);
        int poor = GetHits(HitMargin.VeryEarly) + GetHits(HitMargin.VeryLate);
        int missed = GetHits(HitMargin.TooEarly) + GetHits(HitMargin.TooLate);
        int good = perfect + nearly, all = hitMargins.Count + GetDeaths();
        percentAcc = (float)((good == all ? 1 : (double)good / all) + perfect * 0.0001);
        if (lm.Exists() && controller.Exists()) percentComplete = (controller.currentSeqID + 1f) / lm.listFloors.Count;
        double weightedFraction = hitMargins.Count == 0 ? 1 : (perfect + 0.75 * nearly + 0.4 * poor + 0.2 * missed) / hitMargins.Count;
        // Practice mode counts attempts in this field, and they don't lower the accuracy.
        percentXAcc = (float)(weightedFraction * Math.Pow(0.9875, GCS.practiceMode ? 0 : scrController.checkpointsUsed));
    }

    public bool IsAllPurePerfect() =>
        !controller.startedFromCheckpoint && GetHits(HitMargin.Perfect) + GetHits(HitMargin.Auto) == hitMargins.Count;

    /// <summary>
    /// Marks which judgements a restart keeps: those up to now, except for the tiles after the checkpoint if it is further back.
    /// Presses that were too early didn't move the planets, so they belong to the tile after them.
    /// </summary>
    public void MarkCheckpoint(int checkpointTileOffset)
    {
        int tilesBack = -checkpointTileOffset;
        int keptHits = hitMargins.Count;
        for (; keptHits > 0; keptHits--)
            if (hitMargins[keptHits - 1] != HitMargin.TooEarly && tilesBack-- <= 0) break;
        lastHitMarginsSize = keptHits;
    }

    public void RevertToLastCheckpoint()
    {
        while (hitMargins.Count > lastHitMarginsSize)
        {
            hitMarginsCount[(int)hitMargins[^1]]--;
            hitMargins.RemoveAt(hitMargins.Count - 1);
        }
        if (hitMargins.Count == 0) hardestDifficulty = Difficulty.Strict;
    }

    /// <summary>Puts the judgements up to the checkpoint aside, because practice counts its own.</summary>
    public static void SetAsideForPractice()
    {
        practiceBackup = ([.. hitMargins.Take(lastHitMarginsSize)], hardestDifficulty, scrController.checkpointsUsed, hasSkippedTiles);
        ClearStatistics();
    }

    public static void RestoreAfterPractice()
    {
        ClearStatistics();
        foreach (HitMargin hit in practiceBackup.Hits) Record(hit);
        lastHitMarginsSize = practiceBackup.Hits.Length;
        hardestDifficulty = practiceBackup.HardestDifficulty;
        hasSkippedTiles = practiceBackup.HasSkippedTiles;
        scrController.checkpointsUsed = practiceBackup.CheckpointsUsed;
    }

    public void Reset()
    {
        ClearStatistics();
        CalculatePercentAcc();
    }

    private static void Record(HitMargin hit)
    {
        hitMargins.Add(hit);
        hitMarginsCount[(int)hit]++;
    }

    private static void ClearStatistics()
    {
        hitMargins.Clear();
        Array.Clear(hitMarginsCount);
        lastHitMarginsSize = 0;
        hardestDifficulty = Difficulty.Strict;
        hasSkippedTiles = false;
    }

    /// <summary>Whether the result isn't saved: no-fail mode has prevented a fail, or the key limit is switched off.</summary>
    private bool IsResultIgnored => (controller.noFail && GetDeaths() > 0) || controller.unlockKeyLimiter;

    /// <summary>Saves the result of a built-in level.</summary>
    public EndLevelInfo Save(int worldZeroIndexed, bool wonLevel, float multiplier)
    {
        if (IsResultIgnored) return default;
        EndLevelInfo result = wonLevel ? SaveWin(worldZeroIndexed, multiplier) : SaveLoss(worldZeroIndexed);
        Persistence.GiveAchievements();
        Persistence.Save();
        return result;
    }

    /// <summary>Saves the result of a custom level, identified by its hash. Runs slower than the level aren't saved.</summary>
    public EndLevelInfo SaveCustom(string hash, bool wonLevel, float multiplier)
    {
        if (IsResultIgnored || multiplier < 1) return default;
        EndLevelInfo result = wonLevel ? SaveCustomWin(hash, multiplier) : SaveCustomLoss(hash);
        Persistence.Save();
        return result;
    }

    /// <summary>Level-specific counters in the saved run, see <see cref="GCS.storyLevelCounters"/>.</summary>
    public static string SavedStoryCounters => Persistence.GetSavedProgress().GetValueOrDefault(StoryCountersKey) as string ?? "";

    /// <summary>If there is a checkpoint, saves it and the judgements, so that an unfinished level can be continued.</summary>
    public static void SaveProgress(bool save)
    {
        if (GCS.checkpointNum < 1) return;
        Persistence.SetSavedProgress(new Dictionary<string, object?>
        {
            ["hitMargins"] = string.Join(",", hitMargins.Select(static hit => (int)hit)),
            ["lastHitMarginsSize"] = lastHitMarginsSize,
            ["checkpointNum"] = GCS.checkpointNum,
            ["level"] = QuorBase.controller.levelName,
            ["hardestDifficulty"] = hardestDifficulty.ToString(),
            ["checkpointsUsed"] = scrController.checkpointsUsed,
            ["leavesTilesOut"] = hasSkippedTiles,
            [StoryCountersKey] = string.Join(",", GCS.storyLevelCounters),
        });
        if (save) Persistence.SaveInBackground();
    }

    /// <summary>
    /// Updates the level-specific counters in the saved run, because a level's script counts a fail only after the run has been
    /// saved.
    /// </summary>
    public static void SaveStoryCounters()
    {
        Dictionary<string, object?> saved = Persistence.GetSavedProgress();
        if (Equals(saved.GetValueOrDefault("level"), QuorBase.controller.levelName))
            saved[StoryCountersKey] = string.Join(",", GCS.storyLevelCounters);
    }

    /// <summary>Restores the saved run. If its judgements or its checkpoint are damaged, nothing is restored.</summary>
    public static void LoadProgress()
    {
        Dictionary<string, object?> progress = Persistence.GetSavedProgress();
        object? text = progress.GetValueOrDefault("hitMargins");
        bool isUsable = TryParseHits(text as string, out List<HitMargin> hits);
        int checkpoint = ReadInt(progress, "checkpointNum"), keptHits = ReadInt(progress, "lastHitMarginsSize");
        if (!isUsable || checkpoint < 0 || keptHits < 0 || keptHits > hits.Count)
        {
            Log.Warning($"Ignored a damaged saved run with these judgements: {text}");
            return;
        }
        ClearStatistics();
        foreach (HitMargin hit in hits) Record(hit);
        GCS.checkpointNum = checkpoint;
        lastHitMarginsSize = keptHits;
        hardestDifficulty = Enum.TryParse(progress.GetValueOrDefault("hardestDifficulty") as string, out Difficulty difficulty)
            && Enum.IsDefined(difficulty) ? difficulty : Difficulty.Normal;
        if (ReadInt(progress, "checkpointsUsed") is >= 0 and var checkpointsUsed) scrController.checkpointsUsed = checkpointsUsed;
        if (checkpoint > 0) scrController.checkpointsUsed++;
        hasSkippedTiles = progress.GetValueOrDefault("leavesTilesOut") is true;
    }

    private EndLevelInfo SaveWin(int world, float multiplier)
    {
        EndLevelType type = EndLevelType.None;
        if (multiplier == 1 && Persistence.GetPercentCompletion(world) < 1) type = EndLevelType.FirstWin;
        else if (GCS.speedTrialMode && multiplier > Persistence.GetBestSpeedMultiplier(world))
        {
            bool wasComplete = Persistence.IsSpeedTrialComplete(world);
            Persistence.SetBestSpeedTrial(world, multiplier);
            if (multiplier >= SpeedTrialAimOf(world)) type = wasComplete ? EndLevelType.NewBestMult : EndLevelType.FirstWinSpeedTrial;
        }
        Persistence.SetPercentCompletion(world, 1);
        if (hasSkippedTiles) return new EndLevelInfo(type, NewBestType.None);
        if (percentAcc > Persistence.GetBestPercentAccuracy(world)) Persistence.SetBestPercentAccuracy(world, percentAcc);
        if (percentXAcc > Persistence.GetBestPercentXAccuracy(world)) Persistence.SetBestPercentXAccuracy(world, percentXAcc);
        if (IsAllPurePerfect()) Persistence.SetIsHighestPossibleAcc(world, true, save: true);
        return new EndLevelInfo(type, NewBestType.None);
    }

    private EndLevelInfo SaveLoss(int world)
    {
        const int attemptsForApplause = 15, attemptsForJingle = 5;
        float gain = percentComplete - Persistence.GetPercentCompletion(world);
        if (gain <= 0 || controller.currentFloorID < 1) return default;
        int attempts = Persistence.GetWorldAttemptsWithoutNewBest(world);
        Persistence.SetWorldAttemptsWithoutNewBest(world, 0);
        Persistence.SetPercentCompletion(world, percentComplete);
        NewBestType celebration = attempts >= attemptsForApplause ? NewBestType.Applause
            : gain >= 0.01f && attempts >= attemptsForJingle ? NewBestType.Jingle : NewBestType.Regular;
        return new EndLevelInfo(EndLevelType.NewBest, celebration);
    }

    private EndLevelInfo SaveCustomWin(string hash, float multiplier)
    {
        EndLevelType type = EndLevelType.None;
        if (multiplier == 1 && Persistence.GetCustomWorldCompletion(hash) < 1) type = EndLevelType.FirstWin;
        else if (GCS.speedTrialMode && multiplier > Persistence.GetCustomWorldSpeedTrial(hash))
        {
            Persistence.SetCustomWorldSpeedTrial(hash, multiplier);
            type = EndLevelType.FirstWinSpeedTrial;
        }
        Persistence.SetCustomWorldCompletion(hash, 1);
        if (percentAcc > Persistence.GetCustomWorldAccuracy(hash)) Persistence.SetCustomWorldAccuracy(hash, percentAcc);
        if (percentXAcc > Persistence.GetCustomWorldXAccuracy(hash)) Persistence.SetCustomWorldXAccuracy(hash, percentXAcc);
        int minCheckpoints = Persistence.GetCustomWorldMinDeaths(hash), checkpointsUsed = customLevel!.checkpointsUsed;
        if (minCheckpoints < 0 || checkpointsUsed < minCheckpoints) Persistence.SetCustomWorldMinDeaths(hash, checkpointsUsed);
        if (IsAllPurePerfect()) Persistence.SetCustomWorldIsHighestPossibleAcc(hash, true);
        return new EndLevelInfo(type, NewBestType.None);
    }

    private EndLevelInfo SaveCustomLoss(string hash)
    {
        if (percentComplete <= Persistence.GetCustomWorldCompletion(hash) || controller.currentFloorID < 1) return default;
        Persistence.SetCustomWorldCompletion(hash, percentComplete);
        return new EndLevelInfo(EndLevelType.NewBest, NewBestType.Regular);
    }

    private static float SpeedTrialAimOf(int world)
    {
        foreach (GCNS.WorldData data in GCNS.worldData.Values)
            if (data.index == world) return data.trialAim;
        return float.PositiveInfinity;
    }

    private static bool TryParseHits(string? text, out List<HitMargin> hits)
    {
        hits = [];
        if (string.IsNullOrEmpty(text)) return false;
        foreach (string part in text.Split(','))
        {
            if (!int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int value)) return false;
            if (value >= hitMarginsCount.Length) return false;
            hits.Add((HitMargin)value);
        }
        return true;
    }

    /// <summary>-1 if there is no such number.</summary>
    private static int ReadInt(Dictionary<string, object?> progress, string key) =>
        progress.GetValueOrDefault(key) is int value ? value : -1;

    /// <summary>The outcome of saving a result.</summary>
    public record struct EndLevelInfo(EndLevelType endLevelType, NewBestType newBestType);
}
