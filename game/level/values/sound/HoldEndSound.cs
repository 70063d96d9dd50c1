namespace Tessaroon;

/// <summary>The sound at the end of a hold.</summary>
public enum HoldEndSound
{
    Fuse,
    None,
}
