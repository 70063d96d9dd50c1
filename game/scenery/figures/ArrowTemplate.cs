namespace Tessaroon;

/// <summary>Builds arrows on the floor of a hub. They are invisible until they are faded in.</summary>
internal static class ArrowTemplate
{
    private const float ShadowDepth = 0.08f;

    /// <param name="x">Horizontal position, in tiles.</param>
    /// <param name="y">Vertical position, in tiles.</param>
    /// <param name="angleDeg">0 points to the right, 90 up. The arrow nudges in the same direction.</param>
    public static MenuArrow Make(float x, float y, float angleDeg)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/arrow")!;
        var holder = new SceneObject("Arrow");
        (holder.Transform.Position, holder.Transform.EulerDeg) = (new Vector3(x, y, 0), new Vector3(0, 0, angleDeg));
        SpriteRenderer shadow = WorldParts.Picture(holder.Transform, "Shadow", drawing.Find("shadow"));
        shadow.Transform.Position -= new Vector3(0, ShadowDepth, 0);
        return (MenuArrow)holder.Add(new MenuArrow
        {
            arrow = WorldParts.Picture(holder.Transform, "Head", drawing.Find("head"), 1), shadow = shadow,
        });
    }
}
