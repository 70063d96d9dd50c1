namespace Tessaroon;

/// <summary>Makes its object jump to another size on every beat, and return to its own.</summary>
public sealed class scrPulseOnBeat : QuorBase
{
    public Vector3 startScale;
    public float pulsewidth;
    /// <summary>Seconds until the object is back to its own size.</summary>
    public float time;

    public override void Start() => startScale = Transform.LocalScale;

    public override void OnBeat()
    {
        Tweens.Kill(Transform);
        Transform.LocalScale = Transform.LocalScale with { X = pulsewidth, Y = pulsewidth };
        Transform.ScaleTo(startScale, time);
    }
}
