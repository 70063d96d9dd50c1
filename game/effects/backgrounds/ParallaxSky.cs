namespace Tessaroon;

/// <summary>
/// Gives the default background depth: orbits and stars turn with the rest of the world, but only move by a small share of the
/// camera's movement. Different levels usually show different parts of the same system.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class ParallaxSky : Component
{
    /// <summary>
    /// Side length of the square that the stars fill. Stars that leave it on one side return on the other. It covers 16:9 screens
    /// at any angle.
    /// </summary>
    public const float StarFieldSize = 24;

    private const float OrbitMotionScale = 0.04f;
    private const float StarMotionScale = 0.08f;
    /// <summary>
    /// Minimum movement of the stars, less than a pixel at 1080p. Moving hundreds of stars by less would take time without being
    /// visible.
    /// </summary>
    private const float MinStarMovement = 0.007f;
    /// <summary>Centre of the orbits, relative to the middle of the view, in tenths of its height.</summary>
    public static readonly Vector2 DefaultOrbitCentre = new(4.44f, 3.06f);

    public Transform orbits = null!;
    public Camera staticCamera = null!;
    /// <summary>The parent of all stars.</summary>
    public Transform stars = null!;

    private Vector2 orbitCentre = DefaultOrbitCentre;
    private Vector3 lastStarOffset = new(float.MaxValue);

    /// <summary>
    /// Puts the centre of the orbits in the upper left or right part of the view, depending only on the level's hash.
    /// </summary>
    public void PositionOrbits(string levelHash)
    {
        int number = Convert.ToInt32(levelHash[..6], 16);
        float side = number % 2 == 0 ? 1 : -1;
        orbitCentre = new Vector2(side * (3 + number / 2 % 8 * 0.5f), 1.5f + number / 16 % 8 * 0.35f);
    }

    public override void LateUpdate()
    {
        Transform camera = scrCamera.instance.Transform;
        float cameraAngleRad = float.DegreesToRadians(camera.EulerDeg.Z);
        Vector2 cameraPosition = camera.Position.xy();
        Quaternion rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -cameraAngleRad);
        float orbitScale = staticCamera.Size / 5;
        orbits.LocalPosition = Vector3.Transform(new Vector3(orbitCentre - cameraPosition * OrbitMotionScale, 0) * orbitScale, rotation);
        orbits.LocalScale = new Vector3(orbitScale);
        var starOffset = new Vector3(cameraPosition * StarMotionScale, cameraAngleRad * StarFieldSize / 2);
        if (Vector3.Distance(starOffset, lastStarOffset) < MinStarMovement) return;
        lastStarOffset = starOffset;
        MoveStars(starOffset.xy(), rotation);
    }

    private void MoveStars(Vector2 offset, Quaternion rotation)
    {
        stars.LocalRotation = rotation;
        stars.LocalPosition = Vector3.Transform(new Vector3(-offset, 0), rotation);
        IReadOnlyList<Transform> all = stars.Children;
        for (int i = 0; i < all.Count; i++)
        {
            Transform star = all[i];
            Vector2 position = star.LocalPosition.xy(), relativePosition = (position - offset) / StarFieldSize;
            var wraps = new Vector2(float.Round(relativePosition.X), float.Round(relativePosition.Y));
            if (wraps != Vector2.Zero) star.LocalPosition = new Vector3(position - wraps * StarFieldSize, 0);
        }
    }
}
