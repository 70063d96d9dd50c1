namespace Tessaroon;

/// <summary>The body of a planet. The light on it swings in real time.</summary>
public sealed class PlanetSprite : Component
{
    public const int frameCount = 11;
    public const int fps = 12;

    private static readonly int planetTextureId = Shader.PropertyId("_PlanetTex");
    private static readonly int frameId = Shader.PropertyId("_Frame");

    public SpriteRenderer meshRenderer = null!;
    private bool setup;

    public Texture? sprite
    {
        get => meshRenderer.Material.GetTexture(planetTextureId);
        set => meshRenderer.Material.SetTexture(planetTextureId, value);
    }

    public Color color { get => meshRenderer.Color; set => meshRenderer.Color = value; }
    public bool visible { get => meshRenderer.Enabled; set => meshRenderer.Enabled = value; }

    /// <summary>Also called by owners that need the sprite before <see cref="OnCreate"/>.</summary>
    public void Init()
    {
        if (setup) return;
        setup = true;
        meshRenderer = Get<SpriteRenderer>()!;
    }

    public override void OnCreate() => Init();

    public override void LateUpdate() => meshRenderer.Material.SetFloat(frameId, (float)(Time.RealNow * fps % frameCount));
}
