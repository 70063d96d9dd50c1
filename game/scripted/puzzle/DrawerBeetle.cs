namespace Tessaroon;

/// <summary>
/// The beetle from the clock on the nightstand. Here it walks along the drawer's edge, a step per beat, except with reduced
/// effects or low quality.
/// </summary>
public sealed class DrawerBeetle : QuorBase
{
    private const float StepDistance = 0.25f;
    private static readonly Vector2 halfRouteSize = new(5.9f, 3.1f);

    private readonly List<Sprite> frames = Content.LoadDrawing("figures/hub-beetle")!.GetFrames("walk");
    private SpriteRenderer renderer = null!;

    public override void OnCreate()
    {
        renderer = Get<SpriteRenderer>()!;
        PlaceOnRoute(0);
    }

    public override void Update()
    {
        if (!Persistence.prefersReducedMotion) PlaceOnRoute((int)Math.Max(0, Swinging.SongBeat));
    }

    /// <summary>
    /// Places the beetle on its route, some steps counter-clockwise from the middle of the right side, with its feet towards the
    /// wood.
    /// </summary>
    private void PlaceOnRoute(int steps)
    {
        float width = 2 * halfRouteSize.X, height = 2 * halfRouteSize.Y, distance = (steps * StepDistance + halfRouteSize.Y) % (2 * (width + height));
        (Vector2 position, float angleDeg) =
            distance < height ? (new Vector2(halfRouteSize.X, distance - halfRouteSize.Y), 90)
            : distance < height + width ? (new Vector2(halfRouteSize.X - (distance - height), halfRouteSize.Y), 180)
            : distance < 2 * height + width ? (new Vector2(-halfRouteSize.X, halfRouteSize.Y - (distance - height - width)), 270f)
            : (new Vector2(distance - 2 * height - width - halfRouteSize.X, -halfRouteSize.Y), 0);
        Transform.LocalPosition = new Vector3(position, 0);
        Transform.LocalEulerDeg = new Vector3(0, 0, angleDeg);
        renderer.Sprite = frames[steps % frames.Count];
    }
}
