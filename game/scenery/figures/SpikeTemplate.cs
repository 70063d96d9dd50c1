namespace Tessaroon;

/// <summary>Builds burrs that float over their shadows.</summary>
public static class SpikeTemplate
{
    /// <summary>Scales of the drawings. A burr is a little smaller than a tile.</summary>
    private const float BallSize = 0.8f, ShadowSize = 1.4f;

    public static scrSpike Make(Vector3 place)
    {
        FrameSheet burr = Content.LoadDrawing("figures/burr")!;
        var holder = new SceneObject("Spike");
        holder.Transform.Position = place;
        SpriteRenderer shadow = new SceneObject("Shadow", holder.Transform).Add<SpriteRenderer>();
        shadow.Sprite = Centred(burr.Find("shadow")!, ShadowSize);
        Vorivi_Sprite ball = Vorivi_Sprite.AddTo(
            new SceneObject("Ball", holder.Transform), burr.Row("awake").Select(static frame => Centred(frame, BallSize)));
        (shadow.SortingLayerName, ball.render.SortingLayerName) = ("FloorCover", "FloorCover");
        ball.render.SortingOrder = 1;
        return (scrSpike)holder.Add(new scrSpike { shadow = shadow.Transform, ball = ball.Transform });
    }

    /// <summary>
    /// Moves the origin of a picture to its middle. In the drawing, the burr floats above the origin, and its script may raise it
    /// as well: together, it would reach the next tile.
    /// </summary>
    private static Sprite Centred(Sprite frame, float size) =>
        frame with { Pivot = new Vector2(0.5f), PixelsPerUnit = frame.PixelsPerUnit / size };
}
