namespace Tessaroon;

/// <summary>Puts the pivot on a tile without a press: at the start, at checkpoints and where the editor plays from.</summary>
public partial class scrPlanet
{
    /// <summary>Sets the orbit on the first tile, further back for each beat of the countdown.</summary>
    public void FirstFloorAngleSetup()
    {
        snappedLastAngle = (0.5f - conductor.adjustedCountdownTicks) * MathF.PI;
        currfloor = FindStartTile();
        if (!currfloor.Exists()) return;
        if (!dummyPlanets) planetRenderer.ringComp.UpdateScaleEnd();
        targetExitAngle = snappedLastAngle + currfloor.angleLength;
        if (!controller.gameworld) return;
        if (currfloor.numPlanets != planetarySystem.planetList.Count)
            planetarySystem.SetNumPlanets(currfloor.numPlanets, planetarySystem.chosenPlanet);
        // Check whether times have been calculated. Without a countdown, the second tile's may be 0 or less.
        if (currfloor.nextfloor.OrNull() is { } secondTile && lm.listFloors[^1].entryTime > 0) SetFirstOrbit(secondTile, currfloor);
    }

    /// <summary>
    /// Sets the orbit so that the planet reaches the second tile at its entry time, although the countdown has its own tempo and
    /// the first tile may have another speed or direction.
    /// </summary>
    private void SetFirstOrbit(scrFloor secondTile, scrFloor first)
    {
        int sign = DirectionSign(first);
        targetExitAngle = -scrMisc.Pi / 2 + sign * scrMisc.GetAngleMoved(first.entryangle, first.exitangle, !first.isCCW);
        snappedLastAngle = targetExitAngle - sign * TurnAngleUntil(secondTile, first);
    }

    /// <summary>
    /// Puts the pivot on a tile, as if the level had been played up to it. The orbit is set to the position that it has
    /// <paramref name="windbackSeconds"/> before the landing.
    /// </summary>
    public void ScrubToFloorNumber(int floorNum, double windbackSeconds, bool move = true)
    {
        List<scrFloor> floors = lm.listFloors;
        if (floorNum >= floors.Count)
        {
            Log.Error("Cannot start after the last tile; starting on it instead.");
            floorNum = floors.Count - 1;
        }
        scrFloor floor = floors[floorNum];
        HideGuidesUpTo(floorNum);
        currfloor = floor;
        controller.currentSeqID = floorNum;
        if (!dummyPlanets) planetRenderer.ringComp.UpdateScaleEnd();
        if (move) Transform.Position = floor.stickToFloor ? floor.Transform.Position : floor.startPos;

        int sign = DirectionSign(floor);
        snappedLastAngle = floor.entryangle;
        if (floor.prevfloor is not { midSpin: true }) snappedLastAngle += sign * TurnReductionPerBeat(floor.numPlanets);
        controller.isCW = !floor.isCCW;
        controller.speed = floor.speed;
        controller.rotationEase = floor.planetEase;
        targetExitAngle = snappedLastAngle + sign * floor.angleLength;
        storedPosition = floor.Transform.Position;
        scrubbedStartPos = floorNum;
        if (!floor.nextfloor.Exists()) SpreadPlanetsAroundLastTile();

        double windback = sign * scrMisc.TimeToAngleInRad(windbackSeconds, conductor.bpm * floor.speed, conductor.song.Pitch, false);
        snappedLastAngle -= windback;
        Update_RefreshAngles();
        if (floors.FindLastIndex(floorNum, static tile => tile.hasConditionalChange) is > 0 and int last)
            controller.conditionalFloor = floors[last];
        HandlePause(floor, this, windback, 0);
        if (floor.radiusScale != 1) SetRingRadius(radius * floor.radiusScale);
    }

    /// <summary>
    /// Whether an automatic hit is due: once the planet has almost reached its exit angle, and immediately after landing on a
    /// midspin, as for players. Never on the last tile.
    /// </summary>
    public bool AutoShouldHitNow()
    {
        if (!controller.gameworld || currfloor!.seqID >= lm.listFloors.Count - 1) return false;
        if (controller.midspinInfiniteMargin) return true;
        double tolerance = QelC.useOldAuto ? 0.1745329201221466 : 0.008726646192371845;
        return controller.isCW ? angle > targetExitAngle - tolerance : angle < targetExitAngle + tolerance;
    }

    private scrFloor? FindStartTile()
    {
        if (controller.firstFloor.Exists()) return controller.firstFloor;
        scrFloor? first = lm.OrNull()?.listFloors.FirstOrDefault();
        if (customLevel.Exists() && first != null) return first;
        return currfloor.OrNull() ?? FindTileAtOrigin() ?? first;
    }

    private static scrFloor? FindTileAtOrigin()
    {
        Shapes.At(Vector2.Zero, tileShapes, Layers.Mask(Layers.Floor));
        foreach (Shape shape in tileShapes)
            if (FloorOf(shape) is { seqID: 0 } floor) return floor;
        return null;
    }

    private static void HideGuidesUpTo(int floorNum)
    {
        foreach (PlanetRenderer dummy in controller.dummyPlanets)
            if (dummy.Exists() && dummy.attachedDummyFloor is var at && at > 0 && at <= floorNum) dummy.Destroy(keepRing: false);
        foreach (LineRenderer line in controller.multiPlanetLines)
            if (line.Exists() && line.Transform.Parent?.Get<scrFloor>() is { seqID: > 0 } floor && floor.seqID <= floorNum)
                line.Enabled = false;
    }
}
