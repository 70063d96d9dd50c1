namespace Tessaroon;

/// <summary>The worst judgement that a player still accepts from himself.</summary>
public enum HitMarginLimit
{
    None,
    PerfectsOnly,
    PurePerfectOnly,
}
