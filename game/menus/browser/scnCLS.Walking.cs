namespace Tessaroon;

/// <summary>How the planet comes from tile to tile without a press on the beat: by keys, by the wheel, by jumps.</summary>
public sealed partial class scnCLS
{
    /// <summary>How long a key is held before the planet goes on by itself, and before it doubles its pace.</summary>
    public float secondsForHold = 0.35f, secondsForHoldExtra = 1.6f;
    public float autoScrollInterval = 0.09f;
    private float holdTimer, autoscrollTimer;

    private void Walk()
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

    /// <summary>One tile on. Whoever steps wants to see what is there sooner than one who walks by.</summary>
    public void ShiftPlanet(bool down)
    {
        Vector3 place = controller.chosenPlanet.Transform.Position;
        MoveToFloorAtPosition(new Vector2(place.X, place.Y + (down ? -1 : 1)), ignoreFfx: false);
        instantSelect = true;
    }

    /// <summary>Does nothing where no tile is, so the planet stays at the ends.</summary>
    public void MoveToFloorAtPosition(Vector2 position, bool ignoreFfx)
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
