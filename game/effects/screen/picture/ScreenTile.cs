namespace Tessaroon;

/// <summary>Shows the picture as a grid of copies.</summary>
public sealed class ScreenTile() : ScreenShader("Korvex/ScreenTile")
{
    private static readonly int countX = Shader.PropertyId("_TileX"), countY = Shader.PropertyId("_TileY");

    /// <summary>Number of copies across and down.</summary>
    public float tileX = 1, tileY = 1;

    protected override void SetValues(Material material)
    {
        material.SetFloat(countX, tileX);
        material.SetFloat(countY, tileY);
    }
}
