namespace Tessaroon;

/// <summary>A text on a tile: its number in the editor, or a letter typed while it was landed on.</summary>
public sealed class scrLetterPress : Component
{
    public Text letterText = null!;
}
