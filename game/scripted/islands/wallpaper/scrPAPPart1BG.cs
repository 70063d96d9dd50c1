namespace Tessaroon;

/// <summary>The wallpaper of the first part: its pattern, the stitches on it, and the ropes in front of it.</summary>
public sealed class scrPAPPart1BG : PaperBackground
{
    private const float PulseScale = 1.15f, FaintStitchAlpha = 0.05f, DarkStitchAlpha = 0.5f;

    public SpriteRenderer bgRenderer = null!, bgDarken = null!;
    /// <summary>The object that pulses.</summary>
    public Transform bgTrans = null!;
    public Transform hexesTrans = null!;
    public scrPAPRopeHex[] hexes = [];

    protected override Material Pattern => bgRenderer.Material;

    public override void Start()
    {
        base.Start();
        foreach ((string property, float value) in new[] { ("_XOffset", 0f), ("_YOffset", 0), ("_Tile", 1), ("_Polar", 0) })
            Pattern.SetFloat(property, value);
    }

    public void Pulse() => Pulse(bgTrans, PulseScale);
    public void DarkenCrosses(bool darken) => bgDarken.Color = bgDarken.Color.WithAlpha(darken ? DarkStitchAlpha : FaintStitchAlpha);
    public void ToggleHexes(bool show) => hexesTrans.LocalScale = show ? Vector3.One : Vector3.Zero;

    public void SetHexShape(int shape)
    {
        foreach (scrPAPRopeHex hex in hexes) hex.SetAnim(shape);
    }
}
