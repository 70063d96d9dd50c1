namespace Tessaroon;

/// <summary>The save files, in the order in which they are loaded.</summary>
public enum SaveFileType
{
    General = 0,
    CustomWorld = 1,
}
