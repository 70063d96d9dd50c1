namespace Tessaroon;

/// <summary>The minute hand of a stopped clock: on each bar it jerks forwards and falls back.</summary>
public sealed class StuckHand : QuorBase
{
    private const float JerkDeg = 5, BeatsPerBar = 4, JerkBeats = 0.5f;

    private float restDeg;

    public override void OnCreate() => restDeg = Transform.LocalEulerDeg.Z;

    public override void Update()
    {
        double beat = Swinging.SongBeat % BeatsPerBar;
        float strength = beat is > 0 and < JerkBeats ? MathF.Sin(MathF.PI * (float)beat / JerkBeats) : 0;
        Transform.LocalEulerDeg = new Vector3(0, 0, restDeg - JerkDeg * strength);
    }
}
