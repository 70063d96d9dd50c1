namespace Tessaroon;

/// <summary>Whose picture an advanced filter works on.</summary>
public enum FilterPlane
{
    Foreground,
    Background,
}
