namespace Tessaroon;

/// <summary>Text on a tile, such as its number in the editor or a letter typed to land on it.</summary>
public sealed class scrLetterPress : Component
{
    public Text letterText = null!;
}
