namespace Tessaroon;

/// <summary>Whether an advanced filter changes the main camera's picture or the background's.</summary>
public enum FilterPlane
{
    Foreground,
    Background,
}
