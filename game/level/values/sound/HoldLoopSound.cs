namespace Tessaroon;

/// <summary>What sounds for as long as a hold lasts.</summary>
public enum HoldLoopSound
{
    Fuse,
    None,
}
