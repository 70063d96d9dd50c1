namespace Tessaroon;

/// <summary>What happens when something touches a decoration.</summary>
public enum HitboxType
{
    None,
    Kill,
    Event,
}
