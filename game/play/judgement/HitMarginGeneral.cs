namespace Tessaroon;

/// <summary>The boundaries of the hit window.</summary>
public enum HitMarginGeneral
{
    Counted,
    Perfect,
    Pure,
}
