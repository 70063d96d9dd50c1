namespace Tessaroon;

/// <summary>
/// Remembers where the planets were, so that players who leave the map for the editor, for example, return to the tile in front
/// of its gate.
/// </summary>
public sealed partial class scnLevelSelect
{
    /// <param name="Stage"><see cref="Persistence.GetOverallProgressStage"/> at that time.</param>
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
        // With less progress than before, for example after erasing it or on April's joke map, the place may not be reachable
        // yet.
        if (lastPlace is not { } place || place.Stage > stage || !PutPlanetOn(place.Tile)) return;
        (camy.positionState, menuPhase, camy.offset) = (place.Area, place.Phase, place.CameraOffset);
        camy.ViewObjectInstant(planetTransform, includeOffset: true);
    }
}
