namespace Tessaroon;

/// <summary>The box in which figures speak; scenes lay it out, <see cref="PemmelCutsceneScript"/> fills it.</summary>
public sealed class scrDialogBox : Component
{
    public Text text = null!;
    public Image bg = null!;
    /// <summary>Says that a press leads on.</summary>
    public Image nxt = null!;
}
