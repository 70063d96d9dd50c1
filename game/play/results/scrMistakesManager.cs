namespace Tessaroon;

/// <summary>
/// Counts the judgements of a run and turns them into accuracy and saved results. The list outlives the scene, so that
/// a run goes on from its checkpoint after a reload.
/// </summary>
public partial class scrMistakesManager(scrController controller, scrLevelMaker? levelMaker)
{
    /// <summary>What saving a result gave.</summary>
    public record struct EndLevelInfo(EndLevelType endLevelType, NewBestType newBestType);

    public static List<HitMargin> hitMargins = [];
    public static int[] hitMarginsCount = new int[(int)HitMargin.OverPress + 1];
    /// <summary>The most lenient difficulty under which a judgement was made.</summary>
    public static Difficulty hardestDifficulty = Difficulty.Strict;
    /// <summary>How many judgements a restart from the checkpoint keeps.</summary>
    public static int lastHitMarginsSize;
    /// <summary>What stood before the checkpoint, while a stretch is practised.</summary>
    private static (HitMargin[] Hits, Difficulty Hardest) setAside = ([], Difficulty.Strict);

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
    /// Perfect runs go a little above 1, so that longer ones rank higher; a run without judgements counts as flawless.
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
        double share = hitMargins.Count == 0 ? 1 : (perfect + 0.75 * nearly + 0.4 * poor + 0.2 * missed) / hitMargins.Count;
        percentXAcc = (float)(share * Math.Pow(0.9875, scrController.checkpointsUsed));
    }

    public bool IsAllPurePerfect() =>
        !controller.startedFromCheckpoint && GetHits(HitMargin.Perfect) + GetHits(HitMargin.Auto) == hitMargins.Count;

    /// <summary>
    /// Keeps the judgements up to here for a restart, less as many tiles as the checkpoint lies back. Presses that did
    /// not move the planets belong to the tile after them.
    /// </summary>
    public void MarkCheckpoint(int checkpointTileOffset)
    {
        int tilesBack = -checkpointTileOffset;
        int mark = hitMargins.Count;
        for (; mark > 0; mark--)
            if (hitMargins[mark - 1] != HitMargin.TooEarly && tilesBack-- <= 0) break;
        lastHitMarginsSize = mark;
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

    /// <summary>Practice counts for itself.</summary>
    public static void SetAside()
    {
        setAside = ([.. hitMargins.Take(lastHitMarginsSize)], hardestDifficulty);
        Forget();
    }

    public static void TakeBack()
    {
        Forget();
        foreach (HitMargin hit in setAside.Hits) Record(hit);
        (lastHitMarginsSize, hardestDifficulty) = (setAside.Hits.Length, setAside.Hardest);
    }

    public void Reset()
    {
        Forget();
        CalculatePercentAcc();
    }

    private static void Record(HitMargin hit)
    {
        hitMargins.Add(hit);
        hitMarginsCount[(int)hit]++;
    }

    private static void Forget()
    {
        hitMargins.Clear();
        Array.Clear(hitMarginsCount);
        lastHitMarginsSize = 0;
        hardestDifficulty = Difficulty.Strict;
    }
}
