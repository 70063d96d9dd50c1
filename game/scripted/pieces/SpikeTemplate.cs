/*
 * Assembles a spike from one drawing: a root object at the given place holds the shadow and the
 * ball as children, and the returned scrSpike receives both transforms.
 */
namespace Tessaroon;

/// <summary>Builds burrs that float over their shadows.</summary>
public static class SpikeTemplate
{
    public static scrSpike Make(Vector3 place)
    {
        FrameSheet burr = Content.LoadDrawing("figures/burr")!;
        var holder = new SceneObject("Spike");
        holder.Transform.Position = place;
        SpriteRenderer shadow = new SceneObject("Shadow", holder.Transform).Add<SpriteRenderer>();
        shadow.Sprite = burr.Find("shadow");
        Vorivi_Sprite ball = Vorivi_Sprite.AddTo(new SceneObject("Ball", holder.Transform), burr.Row("awake"));
        (shadow.SortingLayerName, ball.render.SortingLayerName) = ("FloorCover", "FloorCover");
        // Both renderers share a sorting layer, so this order keeps the ball in front.
        ball.render.SortingOrder = 1;
        return (scrSpike)holder.Add(new scrSpike { shadow = shadow.Transform, ball = ball.Transform });
    }
}
