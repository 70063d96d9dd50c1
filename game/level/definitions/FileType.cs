namespace Tessaroon;

/// <summary>The kind of file that a property names.</summary>
public enum FileType
{
    Audio,
    Image,
    Video,
}
