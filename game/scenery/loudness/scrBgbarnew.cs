namespace Tessaroon;

/// <summary>
/// A bar of <see cref="scrBarMaker"/>: its height follows the loudness of its band, relative to the loudest so far.
/// </summary>
public sealed class scrBgbarnew : QuorBase
{
    private const float Sinking = 0.96f;

    public scrBarMaker barmaker = null!;
    public int freq;
    public float maxheight = 5, minheight = 2;
    public float runningmax;
    public Vector3 oriscale;

    public override void Start() => oriscale = Transform.LocalScale;

    public override void Update()
    {
        float heard = barmaker.spectrum[freq];
        if (heard == 0)
        {
            Transform.LocalScale = Vector3.Zero;
            return;
        }
        runningmax = MathF.Max(runningmax, heard);
        float sunk = Transform.LocalScale.Y * Loudness.Keep(Sinking) - minheight;
        Transform.LocalScale = oriscale with { Y = minheight + MathF.Max(sunk, heard / runningmax * maxheight) };
    }

    public void Flash(Color start, Color end) { }
}
