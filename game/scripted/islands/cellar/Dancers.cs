namespace Tessaroon;

/// <summary>Skeletons and garlands fade in and out, each time within a beat.</summary>
public sealed class Dancers : StoryPiece
{
    private const double Come = 64, Go = 80, ComeBack = 112;

    private List<SpriteRenderer> parts = [];

    // There are no skeletons at low quality.
    public override void SetUp() => parts = World.Find<Skeletons>(includeInactive: true)?.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true) ?? [];

    public override void Update()
    {
        double beats = songBeat < Go ? Math.Min(songBeat - Come, Go - songBeat) : songBeat - ComeBack;
        float shown = (float)Math.Clamp(beats, 0, 1);
        foreach (SpriteRenderer part in parts) part.Color = part.Color.WithAlpha(shown);
    }
}
