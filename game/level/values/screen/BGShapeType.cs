namespace Tessaroon;

/// <summary>How the shapes of the default background are coloured, or whether they are hidden.</summary>
public enum BGShapeType
{
    Default,
    SingleColor,
    Disabled,
}
