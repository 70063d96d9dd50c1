namespace Tessaroon;

/// <summary>
/// Moves the planets to the next tile. The orbit there starts from the exit angle of the tile that they leave, and from the time
/// at which a perfect press would have come, so early and late presses never shift the beat.
/// </summary>
public partial class scrPlanet
{
    /// <summary>Carries out a valid press; called on the old pivot.</summary>
    public void MoveToNextFloor(scrFloor floor, float exitAngle, HitMargin hitMargin)
    {
        scrFloor from = currfloor!;
        if (from.holdLength >= 0 && controller.currentState == States.PlayerControl) FinishHold(from);
        UpdateFreeRoamState(from, floor);
        if (floor.numPlanets != planetarySystem.planetList.Count) ChangePlanetCount(floor);
        scrPlanet pivot = movingToNext = PivotsOnPreviousPlanet(floor) ? prev : next;
        AnimateRingTransition(pivot, floor);
        pivot.currfloor = floor;
        LightUp(floor, hitMargin);
        controller.currentSeqID = floor.seqID;
        pivot.BeginOrbit(floor, exitAngle);
        double? drawnAngle = pivot.DrawnAngleAfterMidspin(floor);
        if (floor.radiusScale != from.radiusScale) SetRingRadius(radius * floor.radiusScale);
        if (GCS.d_stationary) pivot.angle = pivot.snappedLastAngle;
        UpdateLastHit(exitAngle);

        if (floor.isportal) controller.OnLandOnPortal(floor.levelnumber, floor.arguments);
        ApplyTileSettings(floor);
        PositionPivot(pivot, from, floor, exitAngle);
        StartLandingEffects(pivot, floor);
        pivot.HandlePause(floor, pivot, 0, 0);
        if (drawnAngle is { } direction) pivot.EaseIntoOrbit(direction);
        if (floor is { freeroam: true, freeroamGenerated: false }) EnterFreeRoamField(pivot, floor, hitMargin);
        if (!floor.nextfloor.Exists()) pivot.SpreadPlanetsAroundLastTile();
    }

    /// <summary>
    /// Handles extra beats on a tile. The orbit starts further back, so that it ends at the next tile's entry time, and presses
    /// are usually ignored during the extra beats.
    /// </summary>
    private void HandlePause(scrFloor floor, scrPlanet planet, double angleOffset, double timeOffset)
    {
        // Extra beats on the last tile have no effect.
        if (floor.freeroam || floor.extraBeats <= 0 || !floor.nextfloor.Exists()) return;
        bool isLanding = controller.currentState == States.PlayerControl;
        if (isLanding) controller.LockInput(PauseLockSeconds(floor, floor.nextfloor, timeOffset));
        double previousAngle = planet.OrbitAngleNow();
        conductor.lastHit = floor.entryTime;
        planet.targetExitAngle = floor.nextfloor.entryangle - DirectionSign(floor) * scrMisc.Pi;
        planet.snappedLastAngle = planet.targetExitAngle - DirectionSign(floor) * TurnAngleUntil(floor.nextfloor, floor) - angleOffset;
        planet.angle = planet.OrbitAngleNow();
        if (isLanding) planet.EaseIntoPause(previousAngle, floor);
    }

    private static float PauseLockSeconds(scrFloor floor, scrFloor nextTile, double timeOffset)
    {
        float seconds = (floor.extraBeats + 0.2f) * (float)(conductor.crotchetAtStart / floor.speed) + (float)timeOffset;
        if (nextTile.entryTime - floor.entryTime - seconds < 0.05) return 0;
        // After a late landing, shorten the lock, so that an early press for the next tile still counts.
        double lateSeconds = Math.Max(0, conductor.songposition_minusi - floor.entryTime);
        return (float)Math.Max(0, seconds - lateSeconds);
    }

    /// <summary>
    /// The angle that the planet turns between the entry times of two tiles. This is also called before the song's clock runs, so
    /// the length of a beat is calculated from the tempo.
    /// </summary>
    private static double TurnAngleUntil(scrFloor nextTile, scrFloor floor) =>
        (nextTile.entryTime - floor.entryTime) / (60 / conductor.bpm) * floor.speed * scrMisc.Pi;

    /// <summary>
    /// Eases the drawn planet to its new position after a change of the orbit, in the direction that the tile sets. If that is 0,
    /// the planet jumps.
    /// </summary>
    private void EaseIntoPause(double previousAngle, scrFloor floor)
    {
        const double maxInvisibleJump = 0.01;
        double angleAhead = scrMisc.mod(previousAngle - angle, scrMisc.TwoPi);
        if (floor.angleCorrectionType == 0 || angleAhead is < maxInvisibleJump or > scrMisc.TwoPi - maxInvisibleJump) return;
        if (floor.angleCorrectionType * DirectionSign(floor) > 0) angleAhead -= scrMisc.TwoPi;
        TweenSnappedLastAngle(snappedLastAngle + angleAhead, snappedLastAngle);
    }

    /// <summary>
    /// The angle at which the orbiting planet is first drawn on the tile after a midspin; null if it is simply drawn on its
    /// orbit. Planets pass midspins immediately, so the time of a hold on a midspin is spent on the next tile, possibly at
    /// another speed. On a midspin with a free-roam field they wait instead, and rings of three or more planets haven't turned
    /// there.
    /// </summary>
    private double? DrawnAngleAfterMidspin(scrFloor floor)
    {
        if (floor.freeroam || floor.prevfloor is not { midSpin: true } midspin) return null;
        if (midspin.freeroam) return snappedLastAngle + DirectionSign(floor) * TurnReductionPerBeat(floor.numPlanets);
        return midspin.holdLength > 0 ? snappedLastAngle : null;
    }

    /// <summary>Eases the drawn planet from an angle into its orbit, the shorter way round.</summary>
    private void EaseIntoOrbit(double drawnAngle)
    {
        double angleAhead = scrMisc.mod(drawnAngle - OrbitAngleNow() + scrMisc.Pi, scrMisc.TwoPi) - scrMisc.Pi;
        TweenSnappedLastAngle(snappedLastAngle + angleAhead, snappedLastAngle);
    }

    /// <summary>Starts a landing effect, unless it is disabled or the player's settings exclude it.</summary>
    public void DoFFX(ffxPlusBase effect)
    {
        if (!effect.Enabled || (GCS.lofiVersion && controller.gameworld)) return;
        if ((!hifi && effect.hifiEffect) || (controller.visualEffects == VisualEffects.Minimum && effect.disableIfMinFx)) return;
        effect.StartEffect();
    }

    /// <summary>
    /// Whether the previous planet of the ring becomes the pivot, not the next one. This happens on a midspin with three or more
    /// planets, unless it has a free-roam field. A second midspin right after it reverses the order again.
    /// </summary>
    internal static bool PivotsOnPreviousPlanet(scrFloor floor)
    {
        if (floor.numPlanets < 3) return false;
        bool usesPrevious = false;
        for (scrFloor? tile = floor; tile is { midSpin: true, freeroam: false }; tile = tile.prevfloor) usesPrevious = !usesPrevious;
        return usesPrevious;
    }

    private void FinishHold(scrFloor from)
    {
        if (!from.stickToFloor && from.nextfloor.Exists())
        {
            scrFloor nextTile = from.nextfloor;
            targetPosition = nextTile.startPos - ClockwiseAngleToVector(from.exitangle) * (radius * nextTile.radiusScale);
            holdOffsetPos = targetPosition - from.startPos;
            Transform.Position = storedPosition + (controller.gameworld || nextTile.freeroam ? holdOffsetPos : Vector3.Zero);
            handledPositionAlready = true;
        }
        addBob = Vector3.Zero;
        controller.camy.holdOffset = Vector3.Zero;
        from.holdCompletion = from.holdCompletionEased = 1;
        from.holdRenderer.OrNull()?.UpdateColor(1);
    }

    private static void UpdateFreeRoamState(scrFloor from, scrFloor floor)
    {
        if (floor.freeroam)
        {
            controller.gameworld = false;
            if (!from.freeroam)
            {
                if (controller.lockInput < 0.05f) controller.LockInput(0.05f);
                for (int i = 0; i < floor.seqID; i++) lm.listFloors[i].ToggleCollider(false);
                floor.ToggleCollider(false);
                controller.ShowErrorMeter(false);
            }
            else if (floor.isSwirl) ReverseField(floor);
        }
        if (controller.gameworld && from.freeroamGenerated && !floor.freeroamGenerated)
            controller.ShowErrorMeter(true);
    }

    /// <summary>Animates a ring of three or more planets into its new position, after a twirl and on holds.</summary>
    private static void AnimateRingTransition(scrPlanet pivot, scrFloor floor)
    {
        if (floor.numPlanets < 3 || !floor.nextfloor.Exists()) return;
        float seconds = (float)floor.nextfloor.entryTimePitchAdj - (float)floor.entryTimePitchAdj;
        float scaledBeatSeconds = (float)(conductor.crotchetAtStart * floor.speed);
        if (ReversesRing(floor))
        {
            float end = GCS.FOOL_SWIRL ? 1 : 0;
            pivot.swirlTween = floor.freeroam ? 0.5f : 1 - end;
            float stepSeconds = floor.freeroam ? floor.numPlanets * 0.5f * (scaledBeatSeconds * 0.5f) : seconds;
            Tweens.To(() => pivot.swirlTween, value => pivot.swirlTween = value, end, stepSeconds * 0.5f)
                .WithEase(Ease.OutSine).WithTarget(pivot);
        }
        if (floor.holdLength < 0) return;
        pivot.mpHoldTween = 0;
        Tweens.To(() => pivot.mpHoldTween, value => pivot.mpHoldTween = value, 1,
            MathF.Min(seconds * 0.5f, scaledBeatSeconds / conductor.song.Pitch))
            .WithEase(Ease.OutExpo).WithTarget(pivot);
    }

    /// <summary>
    /// Whether a ring that already had three or more planets changes its direction on this tile. Midspins are passed too quickly
    /// to show this, so a twirl on one appears on the tile after it.
    /// </summary>
    private static bool ReversesRing(scrFloor floor)
    {
        if (floor.prevfloor is { midSpin: true, freeroam: false, prevfloor: { } tileBeforeMidspin })
            return tileBeforeMidspin.numPlanets > 2 && tileBeforeMidspin.isCCW != floor.isCCW;
        return floor.prevfloor is { numPlanets: > 2 } && controller.isCW == floor.isCCW;
    }

    private void ChangePlanetCount(scrFloor floor)
    {
        planetarySystem.SetNumPlanets(floor.numPlanets);
        SetRingRadius(radius * floor.radiusScale);
        foreach (PlanetRenderer dummy in controller.dummyPlanets)
            if (dummy.Exists() && dummy.Transform.Parent == floor.Transform) dummy.Destroy(keepRing: false);
        if (floor.multiplanetLine.OrNull() is not { } line) return;
        Tweens.To(() => line.StartColor.A, alpha => line.StartColor = line.StartColor.WithAlpha(alpha), 0, 0.5f).OnRealTime()
            .WithTarget(line);
        Tweens.To(() => line.EndColor.A, alpha => line.EndColor = line.EndColor.WithAlpha(alpha), 0, 0.5f).OnRealTime()
            .WithTarget(line);
    }

    private static void LightUp(scrFloor floor, HitMargin hitMargin)
    {
        if (!floor.freeroam || floor is { freeroamGenerated: true, unstable: false })
        {
            floor.LightUp(hitMargin);
            floor.SetToRandomColor();
        }
        if (GCS.wendrel) WendrelManager.LightUpFloor(floor.seqID);
    }

    private void BeginOrbit(scrFloor floor, float exitAngle)
    {
        StopEasing();
        // The movement of a hold ends with the landing, even if a midspin brings back the same planet in this frame.
        holdOffsetPos = addBob = Vector3.Zero;
        snappedLastAngle = AngleToNextPlanet(floor) + scrMisc.mod((float)(exitAngle + scrMisc.Pi), scrMisc.TwoPi);
        targetExitAngle = snappedLastAngle + DirectionSign(floor) * floor.angleLength;
    }

    /// <summary>
    /// How far the next planet is ahead of the one that has just been left. On a midspin, larger rings have already turned, in
    /// the midspin's own direction. A twirl on the tile after it doesn't change that.
    /// </summary>
    private static double AngleToNextPlanet(scrFloor floor)
    {
        if (floor.freeroamGenerated || floor.prevfloor is not { midSpin: true } midspin || PivotsOnPreviousPlanet(floor))
            return DirectionSign(floor) * TurnReductionPerBeat(floor.numPlanets);
        return PivotsOnPreviousPlanet(midspin) ? -DirectionSign(midspin) * TurnReductionPerBeat(midspin.numPlanets) : 0;
    }

    private void SetRingRadius(float distance)
    {
        foreach (scrPlanet planet in planetarySystem.planetList) planet.cosmeticRadius = distance;
    }

    /// <summary>Starts the next orbit at the time of a perfect press, not at that of the actual one.</summary>
    private void UpdateLastHit(float exitAngle)
    {
        conductor.actualLastHit = conductor.songposition_minusi;
        double turn = (exitAngle - snappedLastAngle) * (controller.isCW ? 1 : -1);
        conductor.lastHit += turn / scrMisc.Pi * conductor.crotchetAtStart / controller.speed;
    }

    private static void ApplyTileSettings(scrFloor floor)
    {
        if (controller.gameworld || floor.freeroam || floor.freeroamGenerated) controller.speed = floor.speed;
        controller.camy.RotateSmooth(floor.rotatecamera);
        controller.isCW = !floor.isCCW;
        // On fields, the planet must be drawn exactly where a press leads, so its orbit isn't eased.
        controller.rotationEase = floor.freeroam ? Ease.Linear : floor.planetEase;
    }

    private void PositionPivot(scrPlanet pivot, scrFloor from, scrFloor floor, float exitAngle)
    {
        if (from.holdLength >= 0 && floor.freeroam) storedPosition = floor.Transform.Position;
        else if (from.holdLength < 0 || controller.gameworld)
        {
            pivot.MoveOneUnitInDirection(exitAngle);
            return;
        }
        pivot.Transform.Position = storedPosition;
    }

    /// <summary>Places the new pivot one step from the planet it turned around.</summary>
    private void MoveOneUnitInDirection(float exitAngle)
    {
        scrFloor floor = currfloor!;
        double direction = exitAngle;
        if (floor.stickToFloor) direction -= TiltOf(floor);
        bool usesPrevious = PivotsOnPreviousPlanet(floor);
        if (usesPrevious) direction += DirectionSign(floor) * TurnReductionPerBeat(floor.numPlanets);
        Vector3 anchor = (usesPrevious ? next : prev).Transform.Position;
        Vector3 step = ClockwiseAngleToVector(direction) * floor.radiusScale;
        // After a ring of three or more planets has turned back on a midspin, its pivot is beside the midspin, but the path
        // continues from the midspin itself. If the distance between tiles changes there, correct the step, or ring and path
        // would drift apart.
        if (!floor.freeroamGenerated && floor.prevfloor is { midSpin: true } midspin && PivotsOnPreviousPlanet(midspin))
        {
            float scaleDifference = midspin.radiusScale - floor.radiusScale;
            double pathDirection = direction - DirectionSign(midspin) * TurnReductionPerBeat(midspin.numPlanets);
            step += (ClockwiseAngleToVector(direction) - ClockwiseAngleToVector(pathDirection)) * scaleDifference;
        }
        Transform.Position = storedPosition = anchor + step * radius;
    }

    private static void StartLandingEffects(scrPlanet pivot, scrFloor floor)
    {
        bool startsAll = isFreeroamScene || isCLS;
        foreach (Component component in floor.Object.Components)
        {
            if (component is ffxPlusBase effect && (startsAll || effect is { runOnHit: true, triggered: false }))
                pivot.DoFFX(effect);
        }
    }

    /// <summary>
    /// Puts the planet on the tile of the field that is at the same position as the path's tile, even if level events have moved
    /// or turned the track. Fields don't move with it. If there is no tile of the field any more, the original position of the
    /// path's tile is tried. If there is none either, the run fails.
    /// </summary>
    private static void EnterFreeRoamField(scrPlanet pivot, scrFloor start, HitMargin hitMargin)
    {
        pivot.Transform.Position = pivot.storedPosition = start.Transform.Position;
        if (pivot.TryPlaceInField(start, start.Transform.Position, hitMargin) || pivot.TryPlaceInField(start, start.startPos, hitMargin)) return;
        controller.gameworld = true;
        controller.FailByHitbox(QelString.Get("zephrane.invalidFreeroam"));
    }

    /// <summary>Puts the planet on the field's tile at a position. False, without any change, if there is none.</summary>
    private bool TryPlaceInField(scrFloor start, Vector3 position, HitMargin hitMargin)
    {
        Shapes.At(new Vector2(position.X, position.Y), tileShapes, Layers.Mask(Layers.Floor));
        bool hasFoundTile = false;
        foreach (Shape shape in tileShapes)
        {
            // Fields of the same level may overlap.
            if (FloorOf(shape) is not { } floor || floor.freeroamRegion != start.freeroamRegion) continue;
            hasFoundTile = true;
            Transform.Position = storedPosition = position;
            if (!floor.isLandable) continue;
            if (floor.isSwirl)
            {
                ReverseField(floor);
                controller.isCW = !floor.isCCW;
            }
            currfloor = floor;
            floor.LightUp(hitMargin);
            floor.SetToRandomColor();
        }
        return hasFoundTile;
    }

    /// <summary>At the end of the path the planets spread evenly around the last tile.</summary>
    private void SpreadPlanetsAroundLastTile() =>
        Tweens.To(() => endingTween, value => endingTween = value, 1, 0.3f).WithEase(Ease.OutSine).WithTarget(this);
}
