namespace Tessaroon;

/// <summary>The light on the desk. It dims while the writer sleeps, and goes out when the letter has been read.</summary>
public sealed class Lamp(Writer writer, ReadingSchedule reading) : StoryPiece
{
    private const float NapDarkness = 0.28f, NightDarkness = 0.8f;
    private const double DimBeats = 6, BrightenBeats = 0.5;
    private static readonly Vector2 shadeSize = new(40, 20);

    [Part] private SceneObject shade = null!;

    private SpriteRenderer shadeRenderer = null!;

    public override void SetUp() => shadeRenderer = WorldParts.Fill(shade, shadeSize);

    public override void Update()
    {
        float dimProgress = Motion.SmoothStep(songBeat, writer.SleepBeat, writer.SleepBeat + DimBeats),
            brightenProgress = Motion.SmoothStep(songBeat, writer.WakeBeat, writer.WakeBeat + BrightenBeats);
        shadeRenderer.SetAlpha(MathF.Max(NapDarkness * dimProgress * (1 - brightenProgress), NightDarkness * reading.Darkness));
    }
}
