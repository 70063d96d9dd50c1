namespace Tessaroon;

/// <summary>What an advanced filter applies to.</summary>
public enum FilterTargetType
{
    Camera,
    Decoration,
}
