namespace Tessaroon;

/// <summary>During a hold, the pivot slides along it, and the orbit moves with the pivot.</summary>
public partial class scrPlanet
{
    private Vector3 holdOffsetPos;
    /// <summary>A slight swaying movement on holds that cover a distance.</summary>
    private Vector3 addBob;
    private double perc, easedPerc;
    private Vector3 targetPosition;
    /// <summary>Whether the landing has already positioned the planet in this frame.</summary>
    private bool handledPositionAlready;

    // After a fail during a hold the pivot drifts off sideways.
    private Vector3 deathPos;
    private double deathAngle, initDeathAngle;
    private float randScatterAngle;

    private void ResetHoldMovement()
    {
        holdOffsetPos = addBob = Vector3.Zero;
        if (!currfloor.Exists() || !currfloor.nextfloor.Exists()) return;
        Vector3 offset = currfloor.nextfloor.Transform.Position - currfloor.Transform.Position;
        deathAngle = Math.Atan2(offset.X, offset.Y);
        initDeathAngle = angle;
        randScatterAngle = Chance.Range(-0.5235988f, 0.5235988f);
    }

    private void SlideAlongHold(scrFloor floor)
    {
        movingToNext = next;
        perc = Math.Max(0, HoldProgress(floor));
        easedPerc = controller.rotationEase != Ease.Linear && floor.planetEaseParts > 0 ? EaseProgress(perc, floor) : perc;
        if (controller.currentState == States.Fail && perc < 0.99) DriftOff(floor);
        if (floor.nextfloor.Exists()) SlideTowards(floor, floor.nextfloor);
        floor.holdCompletion = (float)perc;
        floor.holdCompletionEased = (float)easedPerc;
        if (controller.currentState == States.PlayerControl && floor.holdDistance > 0)
            addBob = new Vector3(1, 1, 0) * (radius * 0.1f * (float)Math.Sin(angle - floor.exitangle));
        UpdateHoldColor(floor);
        Transform.Position = storedPosition + addBob + holdOffsetPos;
        if (controller.camy.followMode && !HasRunFailed) controller.camy.holdOffset = holdOffsetPos;
    }

    private static bool HasRunFailed => controller.currentState is States.Fail or States.Fail2;

    private double HoldProgress(scrFloor floor)
    {
        double elapsedSeconds = conductor.songposition_minusi - floor.entryTime;
        if (!controller.gameworld) return controller.speed * elapsedSeconds / (conductor.crotchetAtStart * (2 * floor.holdLength + 1));
        if (HasRunFailed || !floor.nextfloor.Exists()) return perc;
        // On a midspin a hold may take no time at all.
        double seconds = floor.nextfloor.entryTime - floor.entryTime;
        return seconds > 0 ? elapsedSeconds / seconds : 1;
    }

    /// <summary>The slide ends one step before the next tile, so that the orbiting planet lands on it.</summary>
    private void SlideTowards(scrFloor floor, scrFloor target)
    {
        Vector3 step = ClockwiseAngleToVector(floor.exitangle) * (radius * target.radiusScale);
        Vector3 start = floor.stickToFloor ? floor.Transform.Position : floor.startPos;
        targetPosition = (floor.stickToFloor ? target.Transform.Position : target.startPos) - step;
        holdOffsetPos = (targetPosition - start) * (float)easedPerc + deathPos;
        if (floor.stickToFloor) holdOffsetPos += start - storedPosition;
    }

    private void DriftOff(scrFloor floor)
    {
        double holdAngle = floor.stickToFloor ? deathAngle : floor.exitangle;
        float speed = Math.Sin(initDeathAngle - holdAngle) < 0 ? 8 : -8;
        deathPos += ClockwiseAngleToVector(randScatterAngle + holdAngle - scrMisc.Pi / 2) * (speed * Time.Delta);
    }

    private void UpdateHoldColor(scrFloor floor)
    {
        if (!floor.holdRenderer.Exists()) return;
        floor.holdRenderer.touchColor = movingToNext.planetRenderer.HoldColor;
        floor.holdRenderer.UpdateColor((float)easedPerc);
    }

    /// <summary>
    /// Eases the planets' progress along a hold, or to the radius of the next tile. <see cref="scrFloor.planetEaseParts"/>
    /// divides it into equal parts, and each part is eased separately.
    /// </summary>
    private static double EaseProgress(double progress, scrFloor floor)
    {
        int partCount = Math.Max(1, floor.planetEaseParts);
        float partLength = 1f / partCount;
        double scaled = progress * partCount;
        int partIndex = (int)Math.Floor(Math.Abs(scaled));
        float start = partIndex * partLength, progressInPart = (float)(scaled - partIndex);
        Ease ease = controller.rotationEase;
        bool isMirrored = partIndex % 2 == 1 && floor.planetEasePartBehavior != EasePartBehavior.Repeat;
        return isMirrored
            ? start + partLength - Eases.Between(0, partLength, 1 - progressInPart, ease)
            : Eases.Between(start, start + partLength, progressInPart, ease);
    }
}
