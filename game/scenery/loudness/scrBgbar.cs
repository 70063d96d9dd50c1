namespace Tessaroon;

/// <summary>A bar of <see cref="scrBackgroundBars"/>: it jumps up with its band of the song and sinks back.</summary>
public sealed class scrBgbar : QuorBase
{
    private const float Sinking = 0.9f;

    public Vector3 oriscale;
    public int index;
    public float heightMultiplier = 1000;
    public Color colorStart = Color.White, colorEnd = Color.Clear;
    public float colortimer, colorduration = 0.4f;
    private SpriteRenderer shown = null!;

    public override void Start()
    {
        shown = Get<SpriteRenderer>()!;
        oriscale = Transform.LocalScale;
        shown.Enabled = GCS.d_bars;
    }

    public override void Update()
    {
        float target = conductor.spectrum[index] * heightMultiplier * (BarFlashes.FailMultiplier + 1);
        float sunk = Transform.LocalScale.Y * Loudness.Keep(Sinking) - oriscale.Y;
        Transform.LocalScale = oriscale with { Y = oriscale.Y + MathF.Max(0, MathF.Max(sunk, target)) };
        colortimer += Time.Delta;
        shown.Color = Color.Mix(colorStart, colorEnd, Numbers.Clamp01(colortimer / colorduration));
    }

    public void Flash(Color start, Color end) => (colorStart, colorEnd, colortimer) = (start, end, 0);
}
