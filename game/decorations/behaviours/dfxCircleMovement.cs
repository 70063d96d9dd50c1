namespace Tessaroon;

/// <summary>Lets its object go round in a circle, in time with the song.</summary>
public sealed class dfxCircleMovement : QuorBase
{
    public float startx, starty;
    /// <summary>Lets several circles run apart: up to half a turn.</summary>
    public float startingOffsetPercent;
    /// <summary>Of the song, in seconds.</summary>
    public float time;
    public float amplitude = 0.6f;
    /// <summary>Seconds of a turn at pitch 1.</summary>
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
