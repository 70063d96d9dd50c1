namespace Tessaroon;

/// <summary>The worst judgement that a player still accepts from himself.</summary>
public enum HitMarginLimit
{
    None = 0,
    PerfectsOnly = 1,
    PurePerfectOnly = 2,
}
