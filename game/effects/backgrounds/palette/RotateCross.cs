namespace Tessaroon;

/// <summary>Scrolls a picture across its sprite, at the same speed during a pause.</summary>
public sealed class RotateCross : QuorBase
{
    private static readonly int scrollXId = Shader.PropertyId("_ScrollX"), scrollYId = Shader.PropertyId("_ScrollY");

    /// <summary>In widths and heights of the picture per second.</summary>
    public Vector2 speed;

    public override void Update()
    {
        Material material = Get<Renderer>()!.Material;
        Vector2 scroll = speed * (float)(Time.RealNow % 1e4);
        material.SetFloat(scrollXId, scroll.X);
        material.SetFloat(scrollYId, scroll.Y);
    }
}
