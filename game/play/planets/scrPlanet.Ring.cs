namespace Tessaroon;

/// <summary>
/// Positions the planets around the pivot: the orbiting planet and, with three or more planets, the others on the corners of a
/// regular polygon. Where the number of planets changes, the polygon opens or closes over the tile.
/// </summary>
public partial class scrPlanet
{
    /// <summary>
    /// The ring's polygon, which changes while planets join or leave: its number of corners, which may be a fraction; how many
    /// corners of planets that have left still have to close; and how far the orbit is shifted.
    /// </summary>
    private readonly record struct RingShape(double CornerCount, double ClosingCornerCount, double AngleShift);

    /// <summary>0 to 1: how far the ring has spread around the pivot at the end of the level.</summary>
    private float endingTween;
    /// <summary>0 to 1: how far the ring is mirrored, as just after a twirl.</summary>
    private float swirlTween;
    /// <summary>0 to 1: how far the ring has turned into its position on a hold.</summary>
    private float mpHoldTween;

    /// <summary>
    /// The pivot's tile and position in the last drawn frame, without the swaying on holds; null unless undrawn frames have
    /// followed.
    /// </summary>
    private (scrFloor? Tile, Vector3 Position)? drawnPivot;

    /// <summary>
    /// The position around which the other planets are placed. Tiles and holds move the pivot afterwards, so the other planets
    /// are a frame behind. An undrawn frame would shorten this delay, and they would twitch.
    /// </summary>
    private Vector3 RingCentre => drawnPivot is { } drawn && drawn.Tile == currfloor ? drawn.Position + addBob : Transform.Position;

    private void PositionOtherPlanets()
    {
        double drawnAngle = (float)(angle + cosmeticAngle);
        if (!currfloor.Exists())
        {
            PositionOrbitingPlanet(drawnAngle, mirrorAxisAngle: 0, planets: 2, onFreeroam: false);
            return;
        }
        scrFloor floor = currfloor;
        double progress = ProgressOn(floor);
        RingShape shape = GetRingShape(floor, Numbers.Clamp01((float)progress));
        int planets = floor.numPlanets, sign = DirectionSign(floor);
        drawnAngle += shape.AngleShift;
        if (floor.holdLength >= 0) drawnAngle -= sign * (1 - progress) * mpHoldTween * TurnReductionPerBeat(planets);
        double centreAngle = drawnAngle - 0.5 * sign * TurnReductionPerBeat(shape.CornerCount);
        double endingShift = planets > 2 ? -sign * endingTween * TurnReductionPerBeat(shape.CornerCount - 1) : 0;
        if (controller.rotationEase != Ease.Linear) ApplyRotationEase(floor, shape.AngleShift, ref drawnAngle, ref centreAngle);
        if (floor.stickToFloor)
        {
            double tilt = TiltOf(floor);
            drawnAngle -= tilt;
            centreAngle -= tilt;
        }
        // Leave the distance alone while the planets are still emerging from the pivot.
        if (controller.currentState == States.PlayerControl || (controller.currentState == States.Countdown && progress > 0))
            UpdateOrbitRadius(floor, progress);
        double mirrorAxisAngle = planets > 2 || GCS.FOOL_SWIRL ? MirrorAxisAngle(floor, Math.Max(0, progress)) : 0;
        PositionOrbitingPlanet(drawnAngle - endingShift, mirrorAxisAngle, planets, floor.freeroam);
        if (planets > 2) PositionPolygonPlanets(drawnAngle, centreAngle, mirrorAxisAngle, planets, sign, shape);
    }

    /// <summary>Progress over the tile, 1 at the next tile's time; 0 on the last tile and on tiles that take no time.</summary>
    private static double ProgressOn(scrFloor floor)
    {
        if (!floor.nextfloor.Exists() || floor.nextfloor.entryTime <= floor.entryTime) return 0;
        return (conductor.songposition_minusi - floor.entryTime) / (floor.nextfloor.entryTime - floor.entryTime);
    }

    private static RingShape GetRingShape(scrFloor floor, float progress)
    {
        double count = floor.numPlanets;
        double previousCount = controller.gameworld && floor.seqID > 0 ? lm.listFloors[floor.seqID - 1].numPlanets : count;
        double nextCount = floor.nextfloor.OrNull()?.numPlanets ?? count;
        double closing = (previousCount - count) * (1 - progress);
        double Shift(double corners, double reference) =>
            count > 2 && closing > 0 ? DirectionSign(floor) * (TurnReductionPerBeat(corners) - TurnReductionPerBeat(reference)) : 0;

        if (count < nextCount && count < previousCount) return new RingShape(previousCount, closing, Shift(previousCount, previousCount - closing));
        if (nextCount < count && previousCount < count) return new RingShape(count, 0, 0);
        if (count < nextCount) return new RingShape(count + progress * (nextCount - count), 0, 0);
        if (count >= previousCount) return new RingShape(count, 0, 0);
        double cornerCount = previousCount + progress * (count - previousCount);
        return new RingShape(cornerCount, closing, Shift(cornerCount, count));
    }

    private void ApplyRotationEase(scrFloor floor, double shift, ref double drawnAngle, ref double centreAngle)
    {
        float start = (float)targetExitAngle - (float)floor.angleLength;
        float easedAngle = scrMisc.EasedAngle((float)(shift + start), (float)targetExitAngle, (float)drawnAngle, controller.rotationEase,
            floor.planetEaseParts, floor.planetEasePartBehavior);
        // The additional turn of a pause comes before the tile's own turn, and isn't eased, in either direction of play.
        if (!float.IsFinite(easedAngle) || drawnAngle < start || (floor.isCCW && drawnAngle > targetExitAngle + floor.angleLength)) return;
        centreAngle += easedAngle - drawnAngle;
        drawnAngle = easedAngle;
    }

    /// <summary>How far the tile is turned from its original rotation.</summary>
    private static double TiltOf(scrFloor floor) => (floor.Transform.EulerDeg.Z - floor.startRot.Z) * scrMisc.Pi / 180;

    private void UpdateOrbitRadius(scrFloor floor, double progress)
    {
        if (!floor.nextfloor.Exists() || floor.nextfloor.radiusScale == floor.radiusScale) return;
        float easedProgress = Numbers.Clamp01((float)EaseProgress(progress, floor));
        float scale = floor.radiusScale + easedProgress * (floor.nextfloor.radiusScale - floor.radiusScale);
        foreach (scrPlanet planet in planetarySystem.planetList) planet.cosmeticRadius = radius * scale;
    }

    /// <summary>The axis across which a mirrored ring is reflected. It turns from the entry to the exit of the tile.</summary>
    internal static double MirrorAxisAngle(scrFloor floor, double progress)
    {
        double axis = floor.entryangle, exit = floor.exitangle;
        if (Math.Abs(exit - axis) > scrMisc.TwoPi) exit += exit > axis ? -scrMisc.TwoPi : scrMisc.TwoPi;
        double gap = scrMisc.mod(Math.Abs(axis - exit), scrMisc.TwoPi);
        if (gap is < 0.0001 or > 6.283085482025147) return axis;
        return axis + progress * (exit + (axis > exit ? Math.PI : -Math.PI) - axis);
    }

    private void PositionOrbitingPlanet(double direction, double mirrorAxisAngle, int planets, bool onFreeroam)
    {
        if (movingToNext.dead && onFreeroam) return;
        float mirrorProgress = planets > 2 ? Numbers.Clamp01(swirlTween) : GCS.FOOL_SWIRL && controller.gameworld ? 1 : 0;
        SetPosition(movingToNext, PointAround(RingCentre, direction, mirrorAxisAngle, cosmeticRadius, mirrorProgress));
    }

    private void PositionPolygonPlanets(double drawnAngle, double centreAngle, double mirrorAxisAngle, int planets, int sign, RingShape shape)
    {
        double corners = shape.CornerCount, spread = endingTween;
        float mirrorProgress = Numbers.Clamp01(swirlTween);
        double polygonRadius = cosmeticRadius / (2 * Math.Sin(Math.PI / corners));
        double ringRadius = polygonRadius * (1 - spread) + cosmeticRadius * spread;
        Vector3 middle = PointAround(RingCentre, centreAngle, mirrorAxisAngle, polygonRadius * (1 - spread), mirrorProgress);
        for (int j = 2; j < Math.Min(planets, planetarySystem.planetList.Count); j++)
        {
            scrPlanet planet = planetarySystem.GetMultiPlanet(planetIndex, j);
            if (planet.dead) continue;
            double turn = sign * Math.Tau * (-j - (corners - spread) / 2) / (corners - spread);
            double direction = centreAngle * (1 - spread) + drawnAngle * spread + turn;
            if (j == planets - 1 && shape.ClosingCornerCount > 0) direction -= sign * shape.ClosingCornerCount / corners * Math.Tau;
            SetPosition(planet, PointAround(middle, direction, mirrorAxisAngle, ringRadius, mirrorProgress));
        }
    }

    /// <summary>
    /// Returns the point at this direction and distance from the middle, moved towards its mirror image by the fraction
    /// <paramref name="mirrorProgress"/>.
    /// </summary>
    private static Vector3 PointAround(Vector3 middle, double direction, double mirrorAxisAngle, double distance, float mirrorProgress)
    {
        Vector3 point = middle + ClockwiseAngleToVector(direction) * (float)distance;
        if (mirrorProgress == 0) return point;
        Vector3 reflected = middle + ClockwiseAngleToVector(scrMisc.ReflectAngle(direction, mirrorAxisAngle)) * (float)distance;
        return Vector3.Lerp(point, reflected, mirrorProgress);
    }

    private void SetPosition(scrPlanet planet, Vector3 position) =>
        planet.Transform.Position = planet.dead ? position : position - addBob;
}
