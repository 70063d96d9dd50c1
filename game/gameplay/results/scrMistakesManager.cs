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

    public scrController controller = controller;
    public scrLevelMaker? lm = levelMaker;
    public float percentComplete;
    public float percentAcc;
    public float percentXAcc;

    public scnGame? customLevel => scnGame.instance;

    public void AddHit(HitMargin hit) { } // declared only
    public int GetHits(HitMargin hit) => hitMarginsCount[(int)hit];
    public int GetDeaths() => GetHits(HitMargin.FailMiss) + GetHits(HitMargin.FailOverload);
    public float GetTotalHits() => hitMargins.Count;
    public void CalculatePercentAcc() { } // declared only
    public bool IsAllPurePerfect() => false; // declared only
    public void MarkCheckpoint(int checkpointTileOffset) { } // declared only
    public void RevertToLastCheckpoint() { } // declared only
    public void Reset() { } // declared only
}
