namespace Tessaroon;

/// <summary>Changes the background's colour and picture (CustomBackground events). The picture is not drawn yet.</summary>
public sealed class ffxCustomBackgroundPlus : ffxPlusBase
{
    public Color color = Color.Clear;
    public Color imageColor = Color.Clear;
    /// <summary>The picture's name in the level's image cache; empty for none.</summary>
    public string? filePath;
    public Vector2 parallax;
    public bool tiled;
    public bool looping = true;
    public bool fitScreen = true;
    public bool lockRot;
    public bool imageSmoothing = true;
    public float scalingRatio;

    public override void StartEffect() { } // declared only
}
