namespace Tessaroon;

/// <summary>The judgement of a press. Statistics and saved runs store the numbers.</summary>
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
