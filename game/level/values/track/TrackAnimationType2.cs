namespace Tessaroon;

/// <summary>How tiles disappear behind the planets.</summary>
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
