namespace Tessaroon;

/// <summary>Gives a bar the opacity that all bars share, see <see cref="Bars.barAlpha"/>.</summary>
public sealed class BarFade : Component
{
    private static readonly int colorId = Shader.PropertyId("_Color");

    public SpriteRenderer? render;
    public Transform ap = null!;

    public override void Update()
    {
        render = Get<SpriteRenderer>();
        render?.Material.SetColor(colorId, Color.White.WithAlpha(ap.Position.X));
    }
}
