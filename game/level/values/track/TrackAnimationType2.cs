namespace Tessaroon;

/// <summary>How tiles disappear, usually after the planets have passed them.</summary>
public enum TrackAnimationType2
{
    None,
    Scatter,
    Scatter_Far,
    Retract,
    Shrink,
    Shrink_Spin,
    Fade,
}
