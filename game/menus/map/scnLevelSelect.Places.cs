namespace Tessaroon;

/// <summary>Who leaves the map through a gate comes back to the tile before it.</summary>
public sealed partial class scnLevelSelect
{
    /// <param name="Stage">How far the player was in the whole game.</param>
    internal readonly record struct Place(Vector2 Tile, PositionState Area, int Phase, Vector3 CameraOffset, int Stage);

    internal static Place? lastPlace;
    private int stage;

    private void RememberPlace()
    {
        if (chosenplanet.currfloor.OrNull() is not { isportal: false } floor || IsOnMovingTile
            || controller.transitioningLevel) return;
        lastPlace = new Place(floor.Transform.Position.xy(), camy.positionState, menuPhase, camy.offset, stage);
    }

    private void ReturnToPlace()
    {
        // Whoever has erased his progress since, or comes to April's other map with none, would stand where no way leads yet.
        if (lastPlace is not { } place || place.Stage > stage || !PutPlanetOn(place.Tile)) return;
        (camy.positionState, menuPhase, camy.offset) = (place.Area, place.Phase, place.CameraOffset);
        camy.ViewObjectInstant(planetTransform, includeOffset: true);
    }
}
