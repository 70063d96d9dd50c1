namespace Tessaroon;

/// <summary>A row of scenery that scrolls past as the camera moves. What leaves on one side reappears on the other.</summary>
/// <param name="width">The length after which the row repeats.</param>
/// <param name="parallax">How far the row moves, as a share of the camera's movement: far things less, near ones more.</param>
public sealed class ParallaxRow(IEnumerable<Transform> transforms, float width, float parallax)
{
    private readonly (Transform Transform, Vector3 Position)[] startPositions =
        [.. transforms.Select(static transform => (transform, transform.LocalPosition))];

    /// <param name="cameraX">
    /// The camera's position in the world, not scaled by the zoom: otherwise rows would slide whenever the zoom changes.
    /// </param>
    /// <param name="lift">How far the whole row is raised at the moment.</param>
    public void Scroll(float cameraX, float lift = 0)
    {
        foreach ((Transform transform, Vector3 position) in startPositions)
            transform.LocalPosition = new Vector3(Motion.Wrap(position.X - parallax * cameraX, width), position.Y + lift, position.Z);
    }
}
