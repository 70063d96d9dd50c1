namespace Tessaroon;

/// <summary>What never changes while the game runs, or is fixed at start-up: release, scene names, the world table.</summary>
public static partial class GCNS
{
    /// <summary>Also the version of save files.</summary>
    public const int releaseNumber = 138;
    public static string? buildDate = "not-set";
    public static string? buildCommit = "not-set";

    public const int deathsForNewBestJingle = 5;
    public const float minCompletionForNewBestJingle = 0.01f;
    public const int deathsForNewBestApplause = 15;
    public const float practiceSpeedMultiplier = 0.9f;
    public const int defaultPracticeLength = 20;

    /// <summary>The store's branches: debug features are allowed on the first.</summary>
    public static readonly string[] devBranches = ["plovimar", "yuntorlix", "gaskweler", "brimqotav"];
    public static readonly string[] stableBranches = ["public", "older"];
    public static readonly string[] publicBranches = ["public", "beta", "older"];
    public static readonly string[] internalBranches = ["tuvermisp"];
}
