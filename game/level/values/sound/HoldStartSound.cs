namespace Tessaroon;

/// <summary>The sound at the beginning of a hold.</summary>
public enum HoldStartSound
{
    Fuse,
    None,
}
