namespace Tessaroon;

/// <summary>A wind-up bat that imitates the planets, with half circles on the beat. After twelve beats it flies away.</summary>
public sealed class BatMimic : QuorBase
{
    public const float StepLength = 1.5f;
    private const float MimicBeats = 12, LeavingBeats = 2, LeavingHeight = 14, FlapDeg = 7;

    /// <summary>How far it moves to the right in each beat.</summary>
    public float distancePerBeat;
    /// <summary>Whether this bat walks together with another one, and whether it stays in place on the first beat.</summary>
    public bool isInPair, staysOnFirstBeat;

    private Vector3 startPosition;
    private double startTime;

    public override void Start()
    {
        startPosition = Transform.Position;
        startTime = conductor.songposition_minusi;
        Show(0);
    }

    public override void Update()
    {
        float beat = (float)((conductor.songposition_minusi - startTime) / conductor.crotchetAtStart);
        if (beat > MimicBeats + LeavingBeats) Object.Destroy();
        else Show(beat);
    }

    private void Show(float beat)
    {
        float leavingProgress = MathF.Max(0, beat - MimicBeats) / LeavingBeats;
        Transform.Position = startPosition + (isInPair ? PairOffset(beat) : SingleOffset(beat))
            + new Vector3(0, LeavingHeight * leavingProgress * leavingProgress, 0);
        Transform.LocalEulerDeg = new Vector3(0, 0, FlapDeg * MathF.Sin(4 * MathF.PI * beat));
    }

    private Vector3 SingleOffset(float beat) => OrbitOffset(beat) + new Vector3(distancePerBeat * beat, 0, 0);

    /// <summary>One bat stays in place while the other flies around it to the next position.</summary>
    private Vector3 PairOffset(float beat)
    {
        float step = MathF.Floor(beat);
        var pivot = new Vector3(step * distancePerBeat, 0, 0);
        return (int)step % 2 == 0 == staysOnFirstBeat ? pivot : pivot + OrbitOffset(beat - step + 1);
    }

    /// <summary>Half a circle for each beat, clockwise, from the right at beat 0.</summary>
    private static Vector3 OrbitOffset(float beat) => StepLength * new Vector3(MathF.Cos(MathF.PI * beat), -MathF.Sin(MathF.PI * beat), 0);
}
