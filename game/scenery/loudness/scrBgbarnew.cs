namespace Tessaroon;

/// <summary>
/// A bar of <see cref="scrBarMaker"/>: its height follows the loudness of its band, relative to the loudest so far.
/// </summary>
public sealed class scrBgbarnew : QuorBase
{
    private const float DecayAt60Fps = 0.96f;

    public scrBarMaker barmaker = null!;
    public int freq;
    public float maxheight = 5, minheight = 2;
    public float runningmax;
    public Vector3 oriscale;

    public override void Start() => oriscale = Transform.LocalScale;

    public override void Update()
    {
        float level = barmaker.spectrum[freq];
        if (level == 0)
        {
            Transform.LocalScale = Vector3.Zero;
            return;
        }
        runningmax = MathF.Max(runningmax, level);
        float decayedHeight = Transform.LocalScale.Y * Loudness.DecayThisFrame(DecayAt60Fps) - minheight;
        Transform.LocalScale = oriscale with { Y = minheight + MathF.Max(decayedHeight, level / runningmax * maxheight) };
    }

    public void Flash(Color start, Color end) { }
}
