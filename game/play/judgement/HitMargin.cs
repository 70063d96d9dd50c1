namespace Tessaroon;

/// <summary>The judgement of a press. Tallies and saves store the numbers.</summary>
public enum HitMargin
{
    TooEarly,
    VeryEarly,
    EarlyPerfect,
    Perfect,
    LatePerfect,
    VeryLate,
    TooLate,
    Multipress,
    FailMiss,
    FailOverload,
    Auto,
    OverPress,
}
