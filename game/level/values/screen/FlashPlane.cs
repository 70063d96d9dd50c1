namespace Tessaroon;

/// <summary>Whether a flash lies over the track or behind it.</summary>
public enum FlashPlane
{
    Foreground,
    Background,
}
