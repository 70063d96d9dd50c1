namespace Tessaroon;

/// <summary>The sound that lasts as long as a hold.</summary>
public enum HoldLoopSound
{
    Fuse,
    None,
}
