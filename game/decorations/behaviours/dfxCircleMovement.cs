namespace Tessaroon;

/// <summary>Moves its object in a circle, faster if the song plays faster.</summary>
public sealed class dfxCircleMovement : QuorBase
{
    public float startx, starty;
    /// <summary>Random start within half a turn, so that several objects don't move in step.</summary>
    public float startingOffsetPercent;
    /// <summary>Seconds of the song since the movement started.</summary>
    public float time;
    public float amplitude = 0.6f;
    /// <summary>Seconds per turn at pitch 1.</summary>
    public float period = 2;
    public bool useLocalPos;
    public bool reverse;

    public override void Start()
    {
        startingOffsetPercent = randomFloat;
        (startx, starty) = useLocalPos ? (x, y) : (xGlobal, yGlobal);
    }

    public override void Update()
    {
        time += (float)conductor.deltaSongPos * d_speed;
        float turns = (reverse ? -time : time) * conductor.song.Pitch / period;
        (float sin, float cos) = MathF.SinCos(2 * MathF.PI * turns + MathF.PI * startingOffsetPercent);
        float newX = startx + amplitude * cos, newY = starty + amplitude * sin;
        if (useLocalPos) (x, y) = (newX, newY);
        else (xGlobal, yGlobal) = (newX, newY);
    }
}
