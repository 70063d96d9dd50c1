namespace Tessaroon;

/// <summary>What sounds when a hold begins.</summary>
public enum HoldStartSound
{
    Fuse,
    None,
}
