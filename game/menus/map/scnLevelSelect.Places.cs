namespace Tessaroon;

/// <summary>Who leaves the map through a gate comes back to the tile before it.</summary>
public sealed partial class scnLevelSelect
{
    internal readonly record struct Place(Vector2 Tile, PositionState Area, int Phase, Vector3 CameraOffset);

    internal static Place? lastPlace;

    private void RememberPlace()
    {
        if (chosenplanet.currfloor.OrNull() is not { isportal: false } floor || IsOnMovingTile
            || controller.transitioningLevel) return;
        lastPlace = new Place(floor.Transform.Position.xy(), camy.positionState, menuPhase, camy.offset);
    }

    private void ReturnToPlace()
    {
        if (lastPlace is not { } place || !PutPlanetOn(place.Tile)) return;
        (camy.positionState, menuPhase, camy.offset) = (place.Area, place.Phase, place.CameraOffset);
        camy.ViewObjectInstant(planetTransform, includeOffset: true);
    }
}
