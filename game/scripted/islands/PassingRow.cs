namespace Tessaroon;

/// <summary>A row of scenery that scrolls past as the camera moves. What leaves on one side reappears on the other.</summary>
/// <param name="width">The length after which the row repeats.</param>
/// <param name="share">How far the row moves, as a share of the camera's movement: far things less, near ones more.</param>
public sealed class PassingRow(IEnumerable<Transform> things, float width, float share)
{
    private readonly (Transform Thing, Vector3 Place)[] places = [.. things.Select(static thing => (thing, thing.LocalPosition))];

    /// <param name="cameraX">
    /// The camera's position in the world, not scaled by the zoom: otherwise rows would slide whenever the zoom changes.
    /// </param>
    /// <param name="lift">How far the whole row is raised at the moment.</param>
    public void Pass(float cameraX, float lift = 0)
    {
        foreach ((Transform thing, Vector3 place) in places)
            thing.LocalPosition = new Vector3(Motion.Wrap(place.X - share * cameraX, width), place.Y + lift, place.Z);
    }
}
