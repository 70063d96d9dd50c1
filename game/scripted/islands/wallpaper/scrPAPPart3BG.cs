namespace Tessaroon;

/// <summary>The older wallpapers of the third part, one under the other, inside a border that pulses.</summary>
public sealed class scrPAPPart3BG : PaperBackground
{
    private const float PulseScale = 1.2f;

    public scrPAPPart3BG() => pulseLength = 0.5f;

    public Transform border = null!;
    public SpriteRenderer patternRenderer = null!;
    public Sprite pattern1 = null!, pattern2 = null!, pattern3 = null!, pattern4 = null!;

    protected override Material Pattern => patternRenderer.Material;

    public void Pulse() => Pulse(border, PulseScale);
    public void SetScrollSpeed(Vector2 dir) => scrollSpeed = dir;
    public void ResetOffset() => currentOffset = Vector2.Zero;
    public void SetPolar(int polar) => Pattern.SetFloat("_Polar", polar);
    public void SetTileSize(int tileSize) => Pattern.SetFloat("_Tile", tileSize);

    /// <summary>Shows a pattern from 1 to 4; other numbers change nothing.</summary>
    public void SetPattern(int pattern) => patternRenderer.Sprite = pattern switch
    {
        1 => pattern1,
        2 => pattern2,
        3 => pattern3,
        4 => pattern4,
        _ => patternRenderer.Sprite,
    };
}
