namespace Tessaroon;

/// <summary>How the shapes of the default background are coloured, if they show.</summary>
public enum BGShapeType
{
    Default,
    SingleColor,
    Disabled,
}
