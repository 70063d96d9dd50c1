namespace Tessaroon;

/// <summary>
/// Tiles that hop and sway with the song. Scripts put a tile back with <see cref="FloorResetPosition"/> and then add the
/// sways of the frame.
/// </summary>
public abstract partial class PemmelBGScript
{
    /// <summary>In beats: a hop begins so long before its beat, and falls for so long after it.</summary>
    private const double Rise = 0.2, Fall = 0.3;

    /// <summary>What the last sway added.</summary>
    public Vector3 modPosition;
    public float modRotation;

    /// <summary>Remembers where the tiles stand.</summary>
    public void CacheFloorPosition() => CacheFloorPosition(0, int.MaxValue);

    public void CacheFloorPosition(int min, int max)
    {
        List<scrFloor> floors = lm.listFloors;
        for (int i = Math.Max(min, 0); i <= Math.Min(max, floors.Count - 1); i++)
        {
            scrFloor floor = floors[i];
            floor.storedPos = floor.thisTransform.Position;
            floor.storedRot = floor.thisTransform.EulerDeg;
            double turn = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
            floor.perpendicularAngleVector = Towards((float)(floor.entryangle - turn / 2));
        }
    }

    public void FloorResetPosition(scrFloor floor)
    {
        floor.thisTransform.Position = floor.storedPos;
        floor.thisTransform.EulerDeg = floor.storedRot;
    }

    /// <summary>Hops on the beat, each tile and each beat to the other side.</summary>
    /// <param name="ang">The direction as a bearing in radians; -1 is across the path.</param>
    /// <param name="rotAmt">In degrees.</param>
    public void FloorBeatVibe(scrFloor floor, float amt, float ang, float fBeatOffset, float fBeatMult, float rotAmt)
    {
        double passed = ((float)songBeat + Rise + fBeatOffset) * fBeatMult;
        double beat = Math.Floor(passed), part = passed - beat;
        float height = 0;
        if (passed >= 0 && part < Rise + Fall)
        {
            double share = part < Rise ? part / Rise : (part - Rise) / Fall;
            height = (float)(part < Rise ? share * share : 1 - share * share) / 2;
            if ((long)beat % 2 != 0 != (floor.seqID % 2 != 0)) height = -height;
        }
        modRotation = height * rotAmt;
        Shift(floor, ang, amt * height);
        floor.thisTransform.EulerDeg += new Vector3(0, 0, modRotation);
    }

    /// <summary>Sways as if drunk, in a wave that runs along the path.</summary>
    public void FloorDrunkVibe(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, FirstHere(floor).seqID, amt, ang, period, offset, drunkspeed);

    /// <summary>The same, in a wave that runs across the world.</summary>
    public void FloorDrunkVibeXPos(scrFloor floor, float amt, float ang, float period, float offset, float drunkspeed) =>
        Sway(floor, floor.thisTransform.Position.X, amt, ang, period, offset, drunkspeed);

    private void Sway(scrFloor floor, float place, float amt, float ang, float period, float offset, float drunkspeed) =>
        Shift(floor, ang, amt * 0.5f * MathF.Sin((place + (float)Time.Now * drunkspeed) / period * 2 * MathF.PI + offset));

    /// <summary>Tiles to which midspins lead back lie on each other, and stay together.</summary>
    private static scrFloor FirstHere(scrFloor floor)
    {
        while (floor.prevfloor is { midSpin: true, prevfloor: { } before }) floor = before;
        return floor;
    }

    private void Shift(scrFloor floor, float ang, float distance)
    {
        modPosition = (ang == -1 ? floor.perpendicularAngleVector : Towards(ang)) * distance;
        floor.thisTransform.Position += modPosition;
    }

    private static Vector3 Towards(float bearing) => new(MathF.Sin(bearing), MathF.Cos(bearing), 0);
}
