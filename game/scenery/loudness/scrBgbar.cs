/*
 * Every frame the bar takes the higher of its band's level and its own decayed height, so it rises
 * at once but sinks gradually. Flash only stores the colours and restarts the timer; Update blends
 * them.
 */
namespace Tessaroon;

/// <summary>A bar of <see cref="scrBackgroundBars"/>: it jumps up with its band of the song and sinks back.</summary>
public sealed class scrBgbar : QuorBase
{
    private const float DecayAt60Fps = 0.9f;

    public Vector3 oriscale;
    public int index;
    public float heightMultiplier = 1000;
    public Color colorStart = Color.White, colorEnd = Color.Clear;
    public float colortimer, colorduration = 0.4f;
    private SpriteRenderer renderer = null!;

    public override void Start()
    {
        renderer = Get<SpriteRenderer>()!;
        oriscale = Transform.LocalScale;
        renderer.Enabled = GCS.d_bars;
    }

    public override void Update()
    {
        float target = conductor.spectrum[index] * heightMultiplier * (BarFlashes.OverloadHeightBoost + 1);
        float decayedHeight = Transform.LocalScale.Y * Loudness.DecayThisFrame(DecayAt60Fps) - oriscale.Y;
        // With a resting height of 1 and a current height of 5, one frame at 60 fps leaves 4.5,
        // unless the target exceeds 3.5.
        Transform.LocalScale = oriscale with { Y = oriscale.Y + MathF.Max(0, MathF.Max(decayedHeight, target)) };
        colortimer += Time.Delta;
        renderer.Color = Color.Mix(colorStart, colorEnd, Numbers.Clamp01(colortimer / colorduration));
    }

    public void Flash(Color start, Color end) => (colorStart, colorEnd, colortimer) = (start, end, 0);
}
