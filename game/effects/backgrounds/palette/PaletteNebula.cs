/*
 * Advances two scroll offsets by the frame time and passes them to the layers' materials each
 * frame, one of them to two layers so that these can't drift apart.
 */
namespace Tessaroon;

/// <summary>Three layers of clouds that drift past endlessly. The middle layer moves with the back one.</summary>
public sealed class PaletteNebula : Component
{
    private static readonly int scrollXId = Shader.PropertyId("_ScrollX"), scrollYId = Shader.PropertyId("_ScrollY");

    /// <summary>In percent of the picture a second.</summary>
    public Vector2 backScrollSpeed, frontScrollSpeed;
    public SpriteRenderer nebulaBack = null!, nebulaMid = null!, nebulaFront = null!;
    public Vector2 currentBackScroll, currentFrontScroll;

    public override void Update()
    {
        currentBackScroll = AdvanceScroll(currentBackScroll, backScrollSpeed);
        currentFrontScroll = AdvanceScroll(currentFrontScroll, frontScrollSpeed);
        SetScroll(nebulaBack, currentBackScroll);
        SetScroll(nebulaMid, currentBackScroll);
        SetScroll(nebulaFront, currentFrontScroll);
    }

    private static Vector2 AdvanceScroll(Vector2 scroll, Vector2 speed)
    {
        scroll += speed / 100 * Time.Delta;
        // The remainder drops whole pictures but keeps the sign, so offsets stay between -1 and 1
        // and don't lose precision by growing: 0.95 + 0.1 gives 0.05, and -0.95 - 0.1 gives -0.05.
        return new Vector2(scroll.X % 1, scroll.Y % 1);
    }

    private static void SetScroll(SpriteRenderer layer, Vector2 scroll)
    {
        layer.Material.SetFloat(scrollXId, scroll.X);
        layer.Material.SetFloat(scrollYId, scroll.Y);
    }
}
