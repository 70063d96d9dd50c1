namespace Tessaroon;

/// <summary>
/// The beetle from the clock on the nightstand. Here it walks along the drawer's edge, a step per beat, except with reduced
/// effects or low quality.
/// </summary>
public sealed class DrawerBeetle : QuorBase
{
    private const float Step = 0.25f;
    /// <summary>Half the width and height of its route.</summary>
    private static readonly Vector2 edge = new(5.9f, 3.1f);

    private readonly List<Sprite> frames = Content.LoadDrawing("figures/hub-beetle")!.Row("walk");
    private SpriteRenderer picture = null!;

    public override void OnCreate()
    {
        picture = Get<SpriteRenderer>()!;
        Stand(0);
    }

    public override void Update()
    {
        if (!Persistence.wantsCalm) Stand((int)Math.Max(0, Swinging.SongBeat));
    }

    /// <summary>
    /// Places the beetle on its route, some steps counter-clockwise from the middle of the right side, with its feet towards the
    /// wood.
    /// </summary>
    private void Stand(int steps)
    {
        float width = 2 * edge.X, height = 2 * edge.Y, way = (steps * Step + edge.Y) % (2 * (width + height));
        (Vector2 place, float angleDeg) =
            way < height ? (new Vector2(edge.X, way - edge.Y), 90)
            : way < height + width ? (new Vector2(edge.X - (way - height), edge.Y), 180)
            : way < 2 * height + width ? (new Vector2(-edge.X, edge.Y - (way - height - width)), 270f)
            : (new Vector2(way - 2 * height - width - edge.X, -edge.Y), 0);
        Transform.LocalPosition = new Vector3(place, 0);
        Transform.LocalEulerDeg = new Vector3(0, 0, angleDeg);
        picture.Sprite = frames[steps % frames.Count];
    }
}
