namespace Tessaroon;

/// <summary>Paints a camera's picture anew: each brightness takes its colour from a palette, or from between two.</summary>
public sealed class PaletteFilter() : ScreenShader("Korvex/PaletteFilter")
{
    private static readonly int first = Shader.PropertyId("_Palette"), second = Shader.PropertyId("_Palette2"),
        share = Shader.PropertyId("_Interp");

    /// <summary>From the colour of black on the left to that of white on the right.</summary>
    public Texture? palette;
    /// <summary>What is being faded to.</summary>
    public Texture? palette2;
    /// <summary>1 shows the second palette only.</summary>
    public float interp;

    protected override void SetValues(Material material)
    {
        material.SetTexture(first, palette);
        material.SetTexture(second, palette2);
        material.SetFloat(share, interp);
    }
}
