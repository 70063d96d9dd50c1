namespace Tessaroon;

/// <summary>What sounds in the middle of a hold.</summary>
public enum HoldMidSound
{
    Fuse,
    Chime,
    None,
}
