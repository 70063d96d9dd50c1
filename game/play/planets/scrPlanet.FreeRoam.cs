namespace Tessaroon;

/// <summary>Steps in menus and free-roam fields, to whatever tile the orbiting planet is pointing at.</summary>
public partial class scrPlanet
{
    private static float SnapIntervalRad => controller.freeroamAngleInterval * Rotations.DegToRad;
    private static float SnapOffsetRad => controller.freeroamAngleOffset * Rotations.DegToRad;

    /// <summary>Column and row of the planet on the map.</summary>
    public (int X, int Y) cell => ((int)MathF.Round(Transform.Position.X), (int)MathF.Round(Transform.Position.Y));

    /// <summary>Rounds an angle to the nearest direction that free roam allows.</summary>
    private static float SnapAngleCardinal(double angle, float interval, float offset) =>
        MathF.Round((float)((offset + angle) / interval)) * interval - offset;

    /// <summary>The point one step away in a snapped direction.</summary>
    private Vector3 SnappedCardinalDirection(float snappedAngle, float interval, float offset)
    {
        int step = (int)MathF.Round((snappedAngle + offset) / interval);
        int stepsPerTurn = (int)MathF.Round(MathF.Tau / interval);
        float direction = scrMisc.ModInt(step, stepsPerTurn) * interval - offset;
        float distance = radius * (currfloor.OrNull()?.radiusScale ?? 1);
        return Transform.Position + ClockwiseAngleToVector(direction) * distance;
    }

    /// <summary>Rounds a time to a grid of beats or parts of beats that starts one beat into the song.</summary>
    private static double GetNearestIntervalToTime(double time, float beatInterval)
    {
        float intervalsPerBeat = (float)(1 / beatInterval * controller.speed);
        float beats = (float)((time - conductor.crotchetAtStart) * conductor.bpm / 60);
        return MathF.Round(intervalsPerBeat * beats) / intervalsPerBeat * (60 / conductor.bpm) + conductor.crotchetAtStart;
    }

    public static scrFloor? GetFloorAtPosition(Vector2 point)
    {
        Shapes.At(point, tileShapes, Layers.Mask(Layers.Floor));
        return tileShapes.Count > 0 ? FloorOf(tileShapes[0]) : null;
    }

    /// <summary>Moves the planet to a tile of a menu.</summary>
    public void MovePlanet(Vector2 point, bool instant, scrFloor? floor = null)
    {
        Transform.LocalMoveXY(point.X, point.Y);
        if (instant) controller.camy.ViewObjectInstant(Transform);
        else controller.camy.Refocus(Transform);
        currfloor = floor ?? GetFloorAtPosition(point);
        if (currfloor != null) MoveToNextFloor(currfloor, SnapAngleCardinal(angle, SnapIntervalRad, SnapOffsetRad), HitMargin.Perfect);
    }

    /// <summary>Ends a free-roam field: sets the orbit so that it ends when the song reaches the path's next tile.</summary>
    internal void RejoinPath(scrFloor nextTile, double beats)
    {
        const double maxInvisibleJump = 0.01;
        int sign = DirectionSign(currfloor!);
        double previousAngle = angle;
        targetExitAngle = nextTile.entryangle - sign * scrMisc.Pi;
        snappedLastAngle = targetExitAngle - beats * scrMisc.Pi * sign;
        angle = OrbitAngleNow();
        // Continue in the direction of play. Otherwise the planet would seem to turn back.
        double jump = scrMisc.mod(sign * (angle - previousAngle), scrMisc.TwoPi);
        if (jump > scrMisc.TwoPi - maxInvisibleJump) jump = 0;
        TweenSnappedLastAngle(snappedLastAngle - sign * jump, snappedLastAngle);
        Update_RefreshAngles();
    }

    private static scrFloor? FloorOf(Shape shape) => shape.Get<scrFloor>() ?? shape.Transform.Parent?.Get<scrFloor>();

    /// <summary>
    /// The tile one step away in the orbiting planet's direction, if the planets can step on it now, and the angle of the step.
    /// </summary>
    internal scrFloor? FindFreeroamTarget(scrFloor floor, out float exitAngle)
    {
        exitAngle = SnapAngleCardinal(angle, SnapIntervalRad, SnapOffsetRad);
        if (aliveTime <= controller.popuptime) return null;
        Vector3 probe = SnappedCardinalDirection(exitAngle, SnapIntervalRad, SnapOffsetRad);
        Shapes.At(new Vector2(probe.X, probe.Y), tileShapes, Layers.Mask(Layers.Floor));
        scrFloor? target = null;
        foreach (Shape shape in tileShapes)
        {
            if (FloorOf(shape) is not { isLandable: true } found || found is { freeroam: true, freeroamGenerated: false }
                || found.freeroamRegion != floor.freeroamRegion) continue;
            target = found;
        }
        return target;
    }

    /// <summary>Prepares a step from one tile of a field or menu to another.</summary>
    internal void PrepareFreeRoamStep(scrFloor floor, scrFloor target)
    {
        if (floor is { unstable: true, isLandable: true }) Crumble(floor);
        storedPosition = target.Transform.Position;
        target.entryTime = GetNearestIntervalToTime(conductor.songposition_minusi, controller.freeroamAngleInterval / 180);
        holdOffsetPos = Vector3.Zero;
    }

    private static void Crumble(scrFloor floor)
    {
        const float seconds = 3;
        floor.isLandable = false;
        floor.ToggleCollider(false);
        floor.MoveToBack();
        floor.hideIcon = true;
        floor.UpdateIconSprite(false);
        floor.topGlow.OrNull()?.Object.SetActive(false);
        floor.bottomGlow.OrNull()?.Object.SetActive(false);
        floor.TweenOpacity(0, seconds, Ease.InCubic);
        Transform tile = floor.Transform;
        Vector3 position = tile.LocalPosition, scale = tile.LocalScale;
        Quaternion rotation = tile.LocalRotation;
        Tweens.To(() => 0f, fallen =>
        {
            tile.LocalPosition = position - new Vector3(0, 2 * fallen, 0);
            tile.LocalRotation = rotation * Rotations.AboutZDeg(45 * fallen);
            tile.LocalScale = Vector3.Lerp(scale, new Vector3(0.5f), fallen);
        }, 1, seconds).WithEase(Ease.InCubic).WithTarget(tile).OnComplete(() =>
        {
            floor.Enabled = false;
            tile.Position += new Vector3(0, 9999, 0);
        });
    }

    /// <summary>A twirl in a free-roam field reverses the direction of play on all its tiles.</summary>
    private static void ReverseField(scrFloor twirlTile)
    {
        List<scrFloor> field = controller.isPuzzleRoom
            ? PuzzleRoom.instance!.listFloors
            : lm.listFreeroam[twirlTile.freeroamRegion].listFloors;
        foreach (scrFloor floor in field)
        {
            floor.isCCW = !floor.isCCW;
            if (floor.isSwirl) floor.UpdateIconSprite(false);
        }
    }
}
