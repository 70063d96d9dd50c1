namespace Tessaroon;

/// <summary>What an advanced filter is put on.</summary>
public enum FilterTargetType
{
    Camera,
    Decoration,
}
