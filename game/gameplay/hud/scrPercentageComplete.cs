namespace Tessaroon;

/// <summary>The line after a run: how far it came, or a message in its place.</summary>
public sealed class scrPercentageComplete : Component
{
    public Text newBestText = null!;
    /// <summary>From 0 to 100.</summary>
    public float percent;
    public bool custommessage;
    public Text text = null!;

    public void UpdatePercent() { } // declared only
    public void ShowMessage(string msg) { } // declared only
}
