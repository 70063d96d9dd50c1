namespace Tessaroon;

/// <summary>The scores of all story levels, by the names of the levels.</summary>
public static class StoryScores
{
    public static readonly IReadOnlyDictionary<string, LevelScore> All = new Dictionary<string, LevelScore>
    {
        ["T1-X"] = MainspringScore.Normal, ["T1EX-X"] = MainspringScore.Extra,
        ["T2-X"] = LowTideScore.Normal, ["T2EX-X"] = LowTideScore.Extra,
        ["T3-X"] = FairScore.Normal, ["T3EX-X"] = FairScore.Extra,
        ["T4-X"] = NoonScore.Normal, ["T4EX-X"] = NoonScore.Extra,
        ["T5-X"] = OverseerScore.Long,
    };
}
