namespace Tessaroon;

/// <summary>The sound in the middle of a hold.</summary>
public enum HoldMidSound
{
    Fuse,
    Chime,
    None,
}
