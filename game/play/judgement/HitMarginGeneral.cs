namespace Tessaroon;

/// <summary>Which boundary of the hit window is asked for.</summary>
public enum HitMarginGeneral
{
    Counted,
    Perfect,
    Pure,
}
