namespace Tessaroon;

/// <summary>What sounds when a hold ends.</summary>
public enum HoldEndSound
{
    Fuse,
    None,
}
