namespace Tessaroon;

/// <summary>
/// Gives the default background depth: orbits and stars turn with the rest of the world, but only move by a small share of the
/// camera's movement. Different levels usually show different parts of the same system.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class FarSky : Component
{
    /// <summary>
    /// Side length of the square that the stars fill. Stars that leave it on one side return on the other. It covers 16:9 screens
    /// at any angle.
    /// </summary>
    public const float StarField = 24;

    private const float OrbitShare = 0.04f;
    private const float StarShare = 0.08f;
    /// <summary>
    /// Minimum movement of the stars, less than a pixel at 1080p. Moving hundreds of stars by less would take time without being
    /// visible.
    /// </summary>
    private const float LeastStep = 0.007f;
    private static readonly int viewId = Shader.PropertyId("_View"), centreId = Shader.PropertyId("_Centre");

    public Material orbits = null!;
    /// <summary>The parent of all stars.</summary>
    public Transform stars = null!;

    private Vector3 placed = new(float.MaxValue);

    /// <summary>
    /// Puts the centre of the orbits in the upper left or right part of the view, depending only on the level's hash.
    /// </summary>
    public void SetLevel(string hash)
    {
        int number = Convert.ToInt32(hash[..6], 16);
        float side = number % 2 == 0 ? 1 : -1;
        orbits.SetVector(centreId, new Vector4(side * (3 + number / 2 % 8 * 0.5f), 1.5f + number / 16 % 8 * 0.35f, 0, 0));
    }

    public override void LateUpdate()
    {
        Transform camera = scrCamera.instance.Transform;
        float turn = float.DegreesToRadians(camera.EulerDeg.Z);
        Vector2 way = camera.Position.xy();
        orbits.SetVector(viewId, new Vector4(way * OrbitShare, float.Cos(turn), float.Sin(turn)));
        var place = new Vector3(way * StarShare, turn * StarField / 2);
        if (Vector3.Distance(place, placed) < LeastStep) return;
        placed = place;
        MoveStars(place.xy(), Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -turn));
    }

    private void MoveStars(Vector2 middle, Quaternion turn)
    {
        stars.LocalRotation = turn;
        stars.LocalPosition = Vector3.Transform(new Vector3(-middle, 0), turn);
        IReadOnlyList<Transform> all = stars.Children;
        for (int i = 0; i < all.Count; i++)
        {
            Transform star = all[i];
            Vector2 place = star.LocalPosition.xy(), off = (place - middle) / StarField;
            var fields = new Vector2(float.Round(off.X), float.Round(off.Y));
            if (fields != Vector2.Zero) star.LocalPosition = new Vector3(place - fields * StarField, 0);
        }
    }
}
