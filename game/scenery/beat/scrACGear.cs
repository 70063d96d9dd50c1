namespace Tessaroon;

/// <summary>A gear that turns by one notch on one beat of every bar.</summary>
public sealed class scrACGear : QuorBase
{
    private const int BeatsPerBar = 4;

    /// <summary>The beat of each bar on which the gear turns, counted from 1.</summary>
    public int beatInBar = 3;
    public Ease ease = Ease.OutBack;
    /// <summary>Seconds that a notch takes at pitch 1.</summary>
    public float dur = 0.5f;
    /// <summary>Angle of one notch, in degrees.</summary>
    public float targetRot = 45;
    public Tween? currTween;

    public override void Start() => conductor.onBeats.Add(this);

    public override void OnBeat()
    {
        if (!conductor.hasSongStarted || conductor.beatNumber < 0) return;
        if ((conductor.beatNumber - beatInBar + 1) % BeatsPerBar != 0) return;
        currTween?.Kill();
        currTween = Transform.TurnBy(targetRot, dur / conductor.song.Pitch, ease);
    }
}
