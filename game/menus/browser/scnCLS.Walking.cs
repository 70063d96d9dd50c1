namespace Tessaroon;

/// <summary>Moves the planet without a press on the beat: by keys, by the mouse wheel, or directly to a tile.</summary>
public sealed partial class scnCLS
{
    /// <summary>Seconds that a key is held before the planet keeps moving, and before it moves twice as fast.</summary>
    private float secondsForHold = 0.35f, secondsForHoldExtra = 1.6f;
    private float autoScrollInterval = 0.09f;
    private float holdTimer, autoscrollTimer;

    private void HandleWalkingKeys()
    {
        if (controller.moving) return;
        if (QelInput.upIsPressed || QelInput.downIsPressed) holdTimer += Time.Delta;
        else holdTimer = autoscrollTimer = 0;
        if (holdTimer > secondsForHold)
        {
            autoscrollTimer += holdTimer > secondsForHoldExtra ? 2 * Time.Delta : Time.Delta;
            if (autoscrollTimer <= autoScrollInterval) return;
            autoscrollTimer = 0;
            ShiftPlanet(down: !QelInput.upIsPressed);
            return;
        }
        int wheel = QelInput.mouseInWindow ? Input.WheelStep : 0;
        if (QelInput.upPress || wheel > 0) ShiftPlanet(down: false);
        else if (QelInput.downPress || wheel < 0) ShiftPlanet(down: true);
    }

    /// <summary>Moves the planet by one tile. The level there is shown sooner than after a landing.</summary>
    public void ShiftPlanet(bool down)
    {
        Vector3 position = controller.chosenPlanet.Transform.Position;
        MoveToFloorAtPosition(new Vector2(position.X, position.Y + (down ? -1 : 1)), ignoreFfx: false);
        instantSelect = true;
    }

    /// <summary>
    /// Moves the planet to the tile at a position. If there is none, as beyond the ends of the column, it stays.
    /// </summary>
    private void MoveToFloorAtPosition(Vector2 position, bool ignoreFfx)
    {
        if (scrPlanet.GetFloorAtPosition(position) is not { } floor) return;
        scrPlanet planet = controller.chosenPlanet;
        planet.Transform.MoveXY(floor.Transform.Position);
        planet.currfloor = floor;
        var effects = new List<ffxPlusBase>();
        if (!ignoreFfx) floor.Object.GetAll(effects);
        foreach (ffxPlusBase effect in effects) planet.DoFFX(effect);
        camera.Refocus(planet.Transform);
    }
}
