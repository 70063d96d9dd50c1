namespace Tessaroon;

/// <summary>
/// Any filter of the <see cref="ScreenFilters"/> on a camera or a decoration. Its material holds the filter's fields.
/// </summary>
public sealed class ScreenFilter : CameraEffect
{
    private static readonly int before = Shader.PropertyId("_Before"), travel = Shader.PropertyId("_Travel"),
        speed = Shader.PropertyId("Speed");

    /// <summary>Softened pictures need few pixels; these are quick to draw again and again.</summary>
    private const int SmallShare = 4;

    private float travelled;

    public Material Material { get; private set; } = null!;

    /// <summary>Switched off, so that its fields can be set first.</summary>
    public static ScreenFilter AddTo(SceneObject owner, Shader shader)
    {
        var filter = new ScreenFilter { Enabled = false, Material = new Material(shader) };
        owner.Add(filter);
        return filter;
    }

    public static ScreenFilter? Find(SceneObject owner, Shader shader)
    {
        foreach (Component component in owner.Components)
            if (component is ScreenFilter { IsDestroyed: false } filter && filter.Material.Shader == shader) return filter;
        return null;
    }

    /// <summary>All passes but the last draw a small picture, which the next one finds as its "_Before".</summary>
    public override void Render(RenderTexture source, RenderTexture destination)
    {
        // Summed up, so that a change of speed makes nothing jump.
        travelled += Material.GetFloat(speed) * Time.Delta;
        Material.SetFloat(travel, travelled);
        RenderTexture? last = null;
        int passes = Material.Shader.PassCount;
        for (int pass = 0; pass < passes - 1; pass++)
        {
            RenderTexture next = Drawing.Rent(Math.Max(1, source.Width / SmallShare), Math.Max(1, source.Height / SmallShare));
            Drawing.Blit(source, next, Material, pass);
            Material.SetTexture(before, next);
            if (last != null) Drawing.Return(last);
            last = next;
        }
        Drawing.Blit(source, destination, Material, passes - 1);
        if (last != null) Drawing.Return(last);
    }
}
