namespace Tessaroon;

/// <summary>
/// Lights up the barrel's rim with the three calls at the beginning of the song: one part in the red planet's colour, one in the
/// blue planet's, and then one of each.
/// </summary>
public sealed class RimLights(Lights lights) : StoryPiece
{
    private const double FadeOutEndBeat = 28;
    private static readonly double[] lightBeats = [3.5, 11.5, 19.5, 19.5];

    [Part] private List<SpriteRenderer> rim = null!;

    public override void Update()
    {
        for (int i = 0; i < rim.Count; i++)
        {
            float glow = Motion.SmoothStep(songBeat, lightBeats[i] - 0.5, lightBeats[i])
                * (1 - Motion.SmoothStep(songBeat, FadeOutEndBeat - 4, FadeOutEndBeat));
            rim[i].Color = (i % 2 == 0 ? lights.redPlanetCol : lights.bluePlanetCol).WithAlpha(0.6f * glow);
        }
    }
}
