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
    private readonly record struct RingShape(double Corners, double Leaving, double Shift);

    /// <summary>0 to 1: how far the ring has spread around the pivot at the end of the level.</summary>
    public float endingTween;
    /// <summary>0 to 1: how far the ring is mirrored, as just after a twirl.</summary>
    public float swirlTween;
    /// <summary>0 to 1: how far the ring has turned into its position on a hold.</summary>
    public float mpHoldTween;

    private void PlaceOthers()
    {
        double drawn = (float)(angle + cosmeticAngle);
        if (!currfloor.Exists())
        {
            PlaceCircling(drawn, mirror: 0, planets: 2, onFreeroam: false);
            return;
        }
        scrFloor floor = currfloor;
        double progress = ProgressOn(floor);
        RingShape shape = ShapeOn(floor, Numbers.Clamp01((float)progress));
        int planets = floor.numPlanets, sign = Sign(floor);
        drawn += shape.Shift;
        if (floor.holdLength >= 0) drawn -= sign * (1 - progress) * mpHoldTween * Lack(planets);
        double centre = drawn - 0.5 * sign * Lack(shape.Corners);
        double ending = planets > 2 ? -sign * endingTween * Lack(shape.Corners - 1) : 0;
        if (controller.rotationEase != Ease.Linear) EaseTurn(floor, shape.Shift, ref drawn, ref centre);
        if (floor.stickToFloor)
        {
            double tilt = TiltOf(floor);
            drawn -= tilt;
            centre -= tilt;
        }
        // Leave the distance alone while the planets are still emerging from the pivot.
        if (controller.currentState == States.PlayerControl || (controller.currentState == States.Countdown && progress > 0))
            ChangeRadius(floor, progress);
        double mirror = planets > 2 || GCS.FOOL_SWIRL ? MirrorAxis(floor, Math.Max(0, progress)) : 0;
        PlaceCircling(drawn - ending, mirror, planets, floor.freeroam);
        if (planets > 2) PlacePolygon(drawn, centre, mirror, planets, sign, shape);
    }

    /// <summary>Progress over the tile, 1 at the next tile's time; 0 on the last tile and on tiles that take no time.</summary>
    private static double ProgressOn(scrFloor floor)
    {
        if (!floor.nextfloor.Exists() || floor.nextfloor.entryTime <= floor.entryTime) return 0;
        return (conductor.songposition_minusi - floor.entryTime) / (floor.nextfloor.entryTime - floor.entryTime);
    }

    private static RingShape ShapeOn(scrFloor floor, float progress)
    {
        double here = floor.numPlanets;
        double before = controller.gameworld && floor.seqID > 0 ? lm.listFloors[floor.seqID - 1].numPlanets : here;
        double after = floor.nextfloor.OrNull()?.numPlanets ?? here;
        double leaving = (before - here) * (1 - progress);
        double Shift(double corners, double reference) =>
            here > 2 && leaving > 0 ? Sign(floor) * (Lack(corners) - Lack(reference)) : 0;

        if (here < after && here < before) return new RingShape(before, leaving, Shift(before, before - leaving));
        if (after < here && before < here) return new RingShape(here, 0, 0);
        if (here < after) return new RingShape(here + progress * (after - here), 0, 0);
        if (here >= before) return new RingShape(here, 0, 0);
        double closing = before + progress * (here - before);
        return new RingShape(closing, leaving, Shift(closing, here));
    }

    private void EaseTurn(scrFloor floor, double shift, ref double drawn, ref double centre)
    {
        float start = (float)targetExitAngle - (float)floor.angleLength;
        float eased = scrMisc.EasedAngle((float)(shift + start), (float)targetExitAngle, (float)drawn, controller.rotationEase,
            floor.planetEaseParts, floor.planetEasePartBehavior);
        // The additional turn of a pause comes before the tile's own turn, and isn't eased, in either direction of play.
        if (!float.IsFinite(eased) || drawn < start || (floor.isCCW && drawn > targetExitAngle + floor.angleLength)) return;
        centre += eased - drawn;
        drawn = eased;
    }

    /// <summary>How far the tile is turned from its original rotation.</summary>
    private static double TiltOf(scrFloor floor) => (floor.Transform.EulerDeg.Z - floor.startRot.Z) * scrMisc.Pi / 180;

    private void ChangeRadius(scrFloor floor, double progress)
    {
        if (!floor.nextfloor.Exists() || floor.nextfloor.radiusScale == floor.radiusScale) return;
        float share = Numbers.Clamp01((float)EaseParts(progress, floor));
        float scale = floor.radiusScale + share * (floor.nextfloor.radiusScale - floor.radiusScale);
        foreach (scrPlanet planet in planetarySystem.planetList) planet.cosmeticRadius = radius * scale;
    }

    /// <summary>The axis across which a mirrored ring is reflected. It turns from the entry to the exit of the tile.</summary>
    internal static double MirrorAxis(scrFloor floor, double progress)
    {
        double axis = floor.entryangle, exit = floor.exitangle;
        if (Math.Abs(exit - axis) > scrMisc.TwoPi) exit += exit > axis ? -scrMisc.TwoPi : scrMisc.TwoPi;
        double gap = scrMisc.mod(Math.Abs(axis - exit), scrMisc.TwoPi);
        if (gap is < 0.0001 or > 6.283085482025147) return axis;
        return axis + progress * (exit + (axis > exit ? Math.PI : -Math.PI) - axis);
    }

    private void PlaceCircling(double direction, double mirror, int planets, bool onFreeroam)
    {
        if (movingToNext.dead && onFreeroam) return;
        float mirrored = planets > 2 ? Numbers.Clamp01(swirlTween) : GCS.FOOL_SWIRL && controller.gameworld ? 1 : 0;
        Put(movingToNext, Around(Transform.Position, direction, mirror, cosmeticRadius, mirrored));
    }

    private void PlacePolygon(double drawn, double centre, double mirror, int planets, int sign, RingShape shape)
    {
        double corners = shape.Corners, ending = endingTween;
        float mirrored = Numbers.Clamp01(swirlTween);
        double outer = cosmeticRadius / (2 * Math.Sin(Math.PI / corners));
        double ringRadius = outer * (1 - ending) + cosmeticRadius * ending;
        Vector3 middle = Around(Transform.Position, centre, mirror, outer * (1 - ending), mirrored);
        for (int j = 2; j < Math.Min(planets, planetarySystem.planetList.Count); j++)
        {
            scrPlanet planet = planetarySystem.GetMultiPlanet(planetIndex, j);
            if (planet.dead) continue;
            double turn = sign * Math.Tau * (-j - (corners - ending) / 2) / (corners - ending);
            double direction = centre * (1 - ending) + drawn * ending + turn;
            if (j == planets - 1 && shape.Leaving > 0) direction -= sign * shape.Leaving / corners * Math.Tau;
            Put(planet, Around(middle, direction, mirror, ringRadius, mirrored));
        }
    }

    /// <summary>
    /// Returns the point at this direction and distance from the middle, moved towards its mirror image by the share
    /// <paramref name="mirrored"/>.
    /// </summary>
    private static Vector3 Around(Vector3 middle, double direction, double mirror, double distance, float mirrored)
    {
        Vector3 there = middle + ClockwiseAngleToVector(direction) * (float)distance;
        if (mirrored == 0) return there;
        Vector3 reflected = middle + ClockwiseAngleToVector(scrMisc.ReflectAngle(direction, mirror)) * (float)distance;
        return Vector3.Lerp(there, reflected, mirrored);
    }

    private void Put(scrPlanet planet, Vector3 position) =>
        planet.Transform.Position = planet.dead ? position : position - addBob;
}
