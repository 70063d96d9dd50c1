namespace Tessaroon;

/// <summary>Gives the raw image on its object a soft halo, so that level icons stand out from any background.</summary>
public sealed class scrBlur : QuorBase
{
    private static readonly int passId = Shader.PropertyId("_Pass");

    /// <summary>A pattern that makes the halo uneven.</summary>
    public Texture? tileTexture;
    /// <summary>Strength of the base tint on the picture, 0 to 1.</summary>
    public float tinting = 0.4f;
    public float blurSize = 4;
    public int passes = 8;
    /// <summary>Tints of the picture and its halo. They take effect when <see cref="UpdateTexture"/> is called.</summary>
    public Color baseTint = Color.White;
    public Color blurTint = Color.Black;
    public Texture? texture;
    public Material blurMaterial = null!;
    public RenderTexture? destTexture;
    public bool init;
    public RawImage rawImage = null!;

    /// <summary>Replaces the image's texture with a copy that has a halo.</summary>
    public void UpdateTexture()
    {
        rawImage ??= Get<RawImage>()!;
        texture = rawImage.Texture;
        if (texture == null || !Drawing.HasDevice) return;
        if (!init) Prepare(texture);
        blurMaterial.SetTexture("_BaseTex", texture);
        if (tileTexture != null) blurMaterial.SetTexture("_TileTex", tileTexture);
        blurMaterial.SetColor("_BaseTint", baseTint);
        blurMaterial.SetColor("_BlurTint", blurTint);
        blurMaterial.SetFloat("_Tinting", tinting);
        blurMaterial.SetFloat("_BlurSize", blurSize);
        rawImage.Texture = BlurTexture(texture);
    }

    public override void OnDestroy() => destTexture?.Destroy();

    private void Prepare(Texture first)
    {
        blurMaterial = new Material("Screen/TileBlur");
        destTexture = new RenderTexture(first.Width, first.Height, "Blur", hasDepth: false);
        init = true;
    }

    private RenderTexture BlurTexture(Texture source)
    {
        RenderTexture one = Drawing.Rent(source.Width, source.Height), two = Drawing.Rent(source.Width, source.Height);
        for (int i = 0; i < passes; i++)
        {
            blurMaterial.SetFloat(passId, i);
            Drawing.Blit(i == 0 ? source : two, one, blurMaterial, 0);
            Drawing.Blit(one, two, blurMaterial, 1);
        }
        Drawing.Blit(two, destTexture!, blurMaterial, 2);
        Drawing.Return(one);
        Drawing.Return(two);
        return destTexture!;
    }
}
