namespace Tessaroon;

/// <summary>
/// Remembers where the planets were, so that players who leave the map for the editor, for example, return to the tile in front
/// of its gate.
/// </summary>
public sealed partial class scnLevelSelect
{
    /// <param name="Stage"><see cref="Persistence.GetOverallProgressStage"/> at that time.</param>
    internal readonly record struct MapLocation(Vector2 Tile, PositionState Area, int Phase, Vector3 CameraOffset, int Stage);

    internal static MapLocation? lastLocation;
    private int progressStage;

    private void RememberLocation()
    {
        if (chosenplanet.currfloor.OrNull() is not { isportal: false } floor || IsOnMovingTile
            || controller.transitioningLevel) return;
        lastLocation = new MapLocation(floor.Transform.Position.xy(), camy.positionState, menuPhase, camy.offset, progressStage);
    }

    private void ReturnToLocation()
    {
        // With less progress than before, for example after erasing it or on April's joke map, the place may not be reachable
        // yet.
        if (lastLocation is not { } location || location.Stage > progressStage || !TryMovePlanetTo(location.Tile)) return;
        camy.positionState = location.Area;
        menuPhase = location.Phase;
        camy.offset = location.CameraOffset;
        camy.ViewObjectInstant(planetTransform, includeOffset: true);
    }
}
