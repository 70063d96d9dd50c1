namespace Tessaroon;

/// <summary>Recolours a camera's picture: replaces each brightness with a colour of a palette, or of a mix of two.</summary>
public sealed class PaletteFilter() : ScreenShader("Korvex/PaletteFilter")
{
    private static readonly int paletteId = Shader.PropertyId("_Palette"), palette2Id = Shader.PropertyId("_Palette2"),
        interpId = Shader.PropertyId("_Interp");

    /// <summary>The colours that replace black (on the left) to white (on the right).</summary>
    public Texture? palette;
    /// <summary>The palette to fade to.</summary>
    public Texture? palette2;
    /// <summary>0 shows only the first palette, 1 only the second.</summary>
    public float interp;

    protected override void SetValues(Material material)
    {
        material.SetTexture(paletteId, palette);
        material.SetTexture(palette2Id, palette2);
        material.SetFloat(interpId, interp);
    }
}
