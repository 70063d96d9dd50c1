namespace Tessaroon;

/// <summary>How tiles come into view ahead of the planets.</summary>
public enum TrackAnimationType
{
    None,
    Assemble,
    Assemble_Far,
    Extend,
    Grow,
    Grow_Spin,
    Fade,
    Drop,
    Rise,
}
