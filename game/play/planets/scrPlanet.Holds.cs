namespace Tessaroon;

/// <summary>During a hold, the pivot slides along it, and the orbit moves with the pivot.</summary>
public partial class scrPlanet
{
    public Vector3 holdOffsetPos;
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

    private void ForgetLastHold()
    {
        holdOffsetPos = addBob = Vector3.Zero;
        if (!currfloor.Exists() || !currfloor.nextfloor.Exists()) return;
        Vector3 way = currfloor.nextfloor.Transform.Position - currfloor.Transform.Position;
        deathAngle = Math.Atan2(way.X, way.Y);
        initDeathAngle = angle;
        randScatterAngle = Chance.Range(-0.5235988f, 0.5235988f);
    }

    private void SlideAlongHold(scrFloor floor)
    {
        movingToNext = next;
        perc = Math.Max(0, HoldProgress(floor));
        easedPerc = controller.rotationEase != Ease.Linear && floor.planetEaseParts > 0 ? EaseParts(perc, floor) : perc;
        if (controller.currentState == States.Fail && perc < 0.99) DriftOff(floor);
        if (floor.nextfloor.Exists()) SlideTowards(floor, floor.nextfloor);
        floor.holdCompletion = (float)perc;
        floor.holdCompletionEased = (float)easedPerc;
        if (controller.currentState == States.PlayerControl && floor.holdDistance > 0)
            addBob = new Vector3(1, 1, 0) * (radius * 0.1f * (float)Math.Sin(angle - floor.exitangle));
        ColourStrip(floor);
        Transform.Position = storedPosition + addBob + holdOffsetPos;
        if (controller.camy.followMode && !IsLost) controller.camy.holdOffset = holdOffsetPos;
    }

    private static bool IsLost => controller.currentState is States.Fail or States.Fail2;

    private double HoldProgress(scrFloor floor)
    {
        double travelled = conductor.songposition_minusi - floor.entryTime;
        if (!controller.gameworld) return controller.speed * travelled / (conductor.crotchetAtStart * (2 * floor.holdLength + 1));
        if (IsLost || !floor.nextfloor.Exists()) return perc;
        // On a midspin a hold may take no time at all.
        double seconds = floor.nextfloor.entryTime - floor.entryTime;
        return seconds > 0 ? travelled / seconds : 1;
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
        double away = floor.stickToFloor ? deathAngle : floor.exitangle;
        float speed = Math.Sin(initDeathAngle - away) < 0 ? 8 : -8;
        deathPos += ClockwiseAngleToVector(randScatterAngle + away - scrMisc.Pi / 2) * (speed * Time.Delta);
    }

    private void ColourStrip(scrFloor floor)
    {
        if (!floor.holdRenderer.Exists()) return;
        floor.holdRenderer.touchColor = movingToNext.planetRenderer.HoldColor;
        floor.holdRenderer.UpdateColor((float)easedPerc);
    }

    /// <summary>
    /// Eases the planets' progress along a hold, or to the radius of the next tile. <see cref="scrFloor.planetEaseParts"/>
    /// divides it into equal parts, and each part is eased separately.
    /// </summary>
    private static double EaseParts(double progress, scrFloor floor)
    {
        int parts = Math.Max(1, floor.planetEaseParts);
        float part = 1f / parts;
        double scaled = progress * parts;
        int round = (int)Math.Floor(Math.Abs(scaled));
        float start = round * part, within = (float)(scaled - round);
        Ease ease = controller.rotationEase;
        bool isMirrored = round % 2 == 1 && floor.planetEasePartBehavior != EasePartBehavior.Repeat;
        return isMirrored
            ? start + part - Eases.Between(0, part, 1 - within, ease)
            : Eases.Between(start, start + part, within, ease);
    }
}
