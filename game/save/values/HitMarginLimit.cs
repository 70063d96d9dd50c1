namespace Tessaroon;

/// <summary>Which judgements count as hits. Players can choose a stricter limit than the usual one.</summary>
public enum HitMarginLimit
{
    None = 0,
    PerfectsOnly = 1,
    PurePerfectOnly = 2,
}
