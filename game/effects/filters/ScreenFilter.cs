namespace Tessaroon;

/// <summary>One of the <see cref="ScreenFilters"/>, on a camera or a decoration. Its fields are stored in its material.</summary>
public sealed class ScreenFilter : CameraEffect
{
    private static readonly int previousPassId = Shader.PropertyId("_Before"), travelId = Shader.PropertyId("_Travel"),
        speedId = Shader.PropertyId("Speed");

    /// <summary>
    /// All passes but the last draw at a quarter of the width and height. That is enough for blurred pictures, and fast to draw
    /// repeatedly.
    /// </summary>
    private const int SmallPassDivisor = 4;

    private float travelled;

    public Material Material { get; private set; } = null!;

    /// <summary>Adds a filter that is turned off, so that its fields can be set first.</summary>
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

    /// <summary>All passes but the last draw a small picture, which the next pass reads as "_Before".</summary>
    public override void Render(RenderTexture source, RenderTexture destination)
    {
        // Add up the movement of each frame, so that the picture doesn't jump when the speed changes.
        travelled += Material.GetFloat(speedId) * Time.Delta;
        Material.SetFloat(travelId, travelled);
        RenderTexture? previousPass = null;
        int passes = Material.Shader.PassCount;
        for (int pass = 0; pass < passes - 1; pass++)
        {
            RenderTexture next = Drawing.Rent(Math.Max(1, source.Width / SmallPassDivisor), Math.Max(1, source.Height / SmallPassDivisor));
            Drawing.Blit(source, next, Material, pass);
            Material.SetTexture(previousPassId, next);
            if (previousPass != null) Drawing.Return(previousPass);
            previousPass = next;
        }
        Drawing.Blit(source, destination, Material, passes - 1);
        if (previousPass != null) Drawing.Return(previousPass);
    }
}
