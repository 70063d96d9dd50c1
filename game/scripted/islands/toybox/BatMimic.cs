namespace Tessaroon;

/// <summary>A wind-up bat that does what it has seen the planets do: half a circle for each beat. After a while it has enough.</summary>
public sealed class BatMimic : QuorBase
{
    public const float StepLength = 1.5f;
    private const float Beats = 12, LeavingBeats = 2, LeavingHeight = 14, FlapDeg = 7;

    /// <summary>How far it gets in a beat.</summary>
    public float walks;
    /// <summary>Of two that walk together: who flies first, and who stands.</summary>
    public bool isOfPair, standsFirst;

    private Vector3 place;
    private double startTime;

    public override void Start()
    {
        place = Transform.Position;
        startTime = conductor.songposition_minusi;
        Show(0);
    }

    public override void Update()
    {
        float beat = (float)((conductor.songposition_minusi - startTime) / conductor.crotchetAtStart);
        if (beat > Beats + LeavingBeats) Object.Destroy();
        else Show(beat);
    }

    private void Show(float beat)
    {
        float leaves = MathF.Max(0, beat - Beats) / LeavingBeats;
        Transform.Position = place + (isOfPair ? WalkedInPair(beat) : Circled(beat)) + new Vector3(0, LeavingHeight * leaves * leaves, 0);
        Transform.LocalEulerDeg = new Vector3(0, 0, FlapDeg * MathF.Sin(4 * MathF.PI * beat));
    }

    private Vector3 Circled(float beat) => Around(beat) + new Vector3(walks * beat, 0, 0);

    /// <summary>One stands while the other flies over it to the next place.</summary>
    private Vector3 WalkedInPair(float beat)
    {
        float step = MathF.Floor(beat);
        var pivot = new Vector3(step * walks, 0, 0);
        return (int)step % 2 == 0 == standsFirst ? pivot : pivot + Around(beat - step + 1);
    }

    /// <summary>Clockwise, from the right at beat 0.</summary>
    private static Vector3 Around(float beat) => StepLength * new Vector3(MathF.Cos(MathF.PI * beat), -MathF.Sin(MathF.PI * beat), 0);
}
