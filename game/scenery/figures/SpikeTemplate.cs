namespace Tessaroon;

/// <summary>Builds burrs that float over their shadows.</summary>
public static class SpikeTemplate
{
    /// <summary>Scales of the drawings. A burr is a little smaller than a tile.</summary>
    private const float BallScale = 0.8f, ShadowScale = 1.4f;

    public static scrSpike Make(Vector3 position)
    {
        FrameSheet burr = Content.LoadDrawing("figures/burr")!;
        var holder = new SceneObject("Spike");
        holder.Transform.Position = position;
        SpriteRenderer shadow = new SceneObject("Shadow", holder.Transform).Add<SpriteRenderer>();
        shadow.Sprite = WithCentredPivot(burr.Find("shadow")!, ShadowScale);
        Vorivi_Sprite ball = Vorivi_Sprite.AddTo(
            new SceneObject("Ball", holder.Transform), burr.GetFrames("awake").Select(static frame => WithCentredPivot(frame, BallScale)));
        (shadow.SortingLayerName, ball.render.SortingLayerName) = ("FloorCover", "FloorCover");
        ball.render.SortingOrder = 1;
        return (scrSpike)holder.Add(new scrSpike { shadow = shadow.Transform, ball = ball.Transform });
    }

    /// <summary>
    /// Moves the origin of a picture to its middle. In the drawing, the burr floats above the origin, and its script may raise it
    /// as well: together, it would reach the next tile.
    /// </summary>
    private static Sprite WithCentredPivot(Sprite frame, float scale) =>
        frame with { Pivot = new Vector2(0.5f), PixelsPerUnit = frame.PixelsPerUnit / scale };
}
