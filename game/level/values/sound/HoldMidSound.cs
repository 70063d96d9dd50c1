namespace Tessaroon;

/// <summary>A sound during a hold, played once or repeatedly.</summary>
public enum HoldMidSound
{
    Fuse,
    Chime,
    None,
}
