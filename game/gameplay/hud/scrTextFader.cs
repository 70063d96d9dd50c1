namespace Tessaroon;

/// <summary>Types or fades a text in during one phase of a built-in menu level.</summary>
public sealed class scrTextFader : QuorBase
{
    public int activephase;
    public bool typing = true;
    public string oritext = "";
    public Color oricolor;
    public Text text = null!;
    public bool fadeToggle = true;
}
