namespace Tessaroon;

/// <summary>Shows the picture as a grid of copies.</summary>
public sealed class ScreenTile() : ScreenShader("Korvex/ScreenTile")
{
    private static readonly int tileXId = Shader.PropertyId("_TileX"), tileYId = Shader.PropertyId("_TileY");

    /// <summary>Number of copies across and down.</summary>
    public float tileX = 1, tileY = 1;

    protected override void SetValues(Material material)
    {
        material.SetFloat(tileXId, tileX);
        material.SetFloat(tileYId, tileY);
    }
}
