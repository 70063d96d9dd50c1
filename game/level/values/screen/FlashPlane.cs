namespace Tessaroon;

/// <summary>Whether a flash is in front of the track or behind it.</summary>
public enum FlashPlane
{
    Foreground,
    Background,
}
