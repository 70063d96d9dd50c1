namespace Tessaroon;

/// <summary>How a background image fills the view.</summary>
public enum BgDisplayMode
{
    FitToScreen,
    Unscaled,
    Tiled,
}
