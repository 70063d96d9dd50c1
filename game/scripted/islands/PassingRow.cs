namespace Tessaroon;

/// <summary>Things in a row that pass by as the road goes on, and come again from the other side. Scenery of the islands stands in such rows.</summary>
/// <param name="width">After so many units the row begins anew.</param>
/// <param name="share">How much of the camera's way it passes: far things less, near ones more.</param>
public sealed class PassingRow(IEnumerable<Transform> things, float width, float share)
{
    private readonly (Transform Thing, float X)[] places = [.. things.Select(static thing => (thing, thing.LocalPosition.X))];

    public void Pass(float cameraX)
    {
        foreach ((Transform thing, float x) in places)
            thing.LocalPosition = thing.LocalPosition with { X = Motion.Wrap(x - share * cameraX, width) };
    }
}
