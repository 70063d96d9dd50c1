namespace Tessaroon;

/// <summary>Moves the whole picture; what leaves on one side comes back on the other.</summary>
public sealed class ScreenScroll() : ScreenShader("Korvex/ScreenScroll")
{
    private static readonly int offsetX = Shader.PropertyId("_OffsetX"), offsetY = Shader.PropertyId("_OffsetY");

    /// <summary>In widths and heights of the picture, for a second.</summary>
    public Vector2 scrollSpeed;
    public Vector2 scrollOffset;

    public override void OnEnable() => scrollOffset = Vector2.Zero;

    public override void Update() => scrollOffset += scrollSpeed * Time.Delta;

    protected override void SetValues(Material material)
    {
        material.SetFloat(offsetX, scrollOffset.X);
        material.SetFloat(offsetY, scrollOffset.Y);
    }
}
