namespace Tessaroon;

/// <summary>Things in a row that pass by as the road goes on, and come again from the other side. Scenery of the islands stands in such rows.</summary>
/// <param name="width">After so many units the row begins anew.</param>
/// <param name="share">How much of the camera's way it passes: far things less, near ones more.</param>
public sealed class PassingRow(IEnumerable<Transform> things, float width, float share)
{
    private readonly (Transform Thing, Vector3 Place)[] places = [.. things.Select(static thing => (thing, thing.LocalPosition))];

    /// <param name="cameraX">Plain, whatever the zoom: rows that went by the size of the view would run whenever that changes.</param>
    /// <param name="lift">How high all of them jump just now.</param>
    public void Pass(float cameraX, float lift = 0)
    {
        foreach ((Transform thing, Vector3 place) in places)
            thing.LocalPosition = new Vector3(Motion.Wrap(place.X - share * cameraX, width), place.Y + lift, place.Z);
    }
}
