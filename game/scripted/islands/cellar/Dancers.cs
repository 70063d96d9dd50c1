namespace Tessaroon;

/// <summary>Skeletons and garlands fade in and out, each time within a beat.</summary>
public sealed class Dancers : StoryPiece
{
    private const double FadeInBeat = 64, FadeOutEndBeat = 80, SecondFadeInBeat = 112;

    private List<SpriteRenderer> renderers = [];

    // There are no skeletons at low quality.
    public override void SetUp() =>
        renderers = World.Find<Skeletons>(includeInactive: true)?.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true) ?? [];

    public override void Update()
    {
        double beats = songBeat < FadeOutEndBeat ? Math.Min(songBeat - FadeInBeat, FadeOutEndBeat - songBeat) : songBeat - SecondFadeInBeat;
        float alpha = (float)Math.Clamp(beats, 0, 1);
        foreach (SpriteRenderer part in renderers) part.Color = part.Color.WithAlpha(alpha);
    }
}
