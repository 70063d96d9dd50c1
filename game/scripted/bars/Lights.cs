/*
 * Fades two beams, and the triangles they share, in and out at set beats of the song. SetUp wraps
 * the scene objects and reads the planets' colours, which RimLights also takes from here.
 * RegisterActions schedules some of the public methods, which choose beam, colour and length and
 * leave the steps to Flash, Light or Fade. Calls for different beams that overlap in time compete
 * for the same triangles.
 */
namespace Tessaroon;

/// <summary>Two beams of light, one in the colour of each planet, and triangles that light up with either of them.</summary>
public sealed class Lights : StoryPiece
{
    private const float FaintAlpha = 0.2f, LitAlpha = 0.4f, BrightAlpha = 0.6f;

    [Part] private List<SceneObject> laser = null!, triangle = null!;

    /// <summary>
    /// Index 0 is the beam in the red planet's colour, 1 the blue one's, so the scene needs at
    /// least two lasers in that order.
    /// </summary>
    public List<Vorivi_Sprite> lasers = [], tris = [];
    public Color redPlanetCol, bluePlanetCol;

    public override void SetUp()
    {
        (lasers, tris) = (laser.ConvertAll(AddSprite), triangle.ConvertAll(AddSprite));
        redPlanetCol = PlanetRenderer.ShownColor(Persistence.GetPlayerColor(true));
        bluePlanetCol = PlanetRenderer.ShownColor(Persistence.GetPlayerColor(false));
    }

    public override void RegisterActions()
    {
        mb(3.5f, BG1Intro, 5);
        mb(11.5f, BG2Intro, 13);
        if (!slumpo) return;
        // The beams take turns: the first fades from beat 312 for 8 beats and is dark at 320, just
        // as the second starts to light up.
        mb(256, BG1OnS, 257);
        mb(312, BG1OffS, 313);
        mb(320, BG2OnS, 328);
        mb(360, BG2OffS, 363);
    }

    public void BG1Intro() => Flash(0, redPlanetCol);
    public void BG2Intro() => Flash(1, bluePlanetCol);
    public void BG1On() => Light(0, redPlanetCol, 4);
    public void BG2On() => Light(1, bluePlanetCol, 4);
    public void BG1OnS() => Light(0, redPlanetCol, 8);
    public void BG2OnS() => Light(1, bluePlanetCol, 8);
    public void BG1Off() => Fade(0, redPlanetCol, 0, 0, 4, Ease.Linear);
    public void BG2Off() => Fade(1, bluePlanetCol, 0, 0, 4, Ease.Linear);
    public void BG1OffS() => Fade(0, redPlanetCol, 0, 0, 8, Ease.Linear);
    public void BG2OffS() => Fade(1, bluePlanetCol, 0, 0, 8, Ease.Linear);
    public void BG1OnQ() => Fade(0, redPlanetCol, BrightAlpha, FaintAlpha, 0, Ease.OutQuad);
    public void BG2OnQ() => Fade(1, bluePlanetCol, FaintAlpha, FaintAlpha, 0, Ease.OutQuad);
    public void BG1OffQ() => Fade(0, redPlanetCol, 0, 0, 0, Ease.OutQuad);
    public void BG2OffQ() => Fade(1, bluePlanetCol, 0, 0, 0, Ease.OutQuad);

    private static Vorivi_Sprite AddSprite(SceneObject target) => Vorivi_Sprite.AddTo(target, []);

    private void Flash(int beam, Color color)
    {
        // Lasts 4.5 beats in all (0 + 3.4 + 0.1 + 1), so the flash that starts at beat 3.5 is over
        // at beat 8.
        void Show(Vorivi_Sprite light, float opacity) => PlayFadeSteps(light, color, new FadeStep(0, 0, Ease.Linear),
            new FadeStep(opacity, 3.4f, Ease.OutQuad), new FadeStep(opacity, 0.1f, Ease.Linear), new FadeStep(0, 1, Ease.Linear));
        if (lowQual) return;
        Show(lasers[beam], LitAlpha);
        foreach (Vorivi_Sprite one in tris) Show(one, FaintAlpha);
    }

    private void Light(int beam, Color color, float durationBeats)
    {
        // No step leads back to 0, so the light stays on until one of the "Off" methods fades it.
        void Show(Vorivi_Sprite light, float opacity) =>
            PlayFadeSteps(light, color, new FadeStep(0, 0, Ease.Linear), new FadeStep(opacity, durationBeats, Ease.OutQuad));
        if (lowQual) return;
        Show(lasers[beam], LitAlpha);
        foreach (Vorivi_Sprite one in tris) Show(one, FaintAlpha);
    }

    private void Fade(int beam, Color color, float beamOpacity, float triangleOpacity, float durationBeats, Ease ease)
    {
        if (lowQual) return;
        // Unlike in Flash and Light, no step to 0 comes first, since that would darken a lit beam
        // before its fade-out.
        PlayFadeSteps(lasers[beam], color, new FadeStep(beamOpacity, durationBeats, ease));
        foreach (Vorivi_Sprite one in tris) PlayFadeSteps(one, color, new FadeStep(triangleOpacity, durationBeats, ease));
    }
}
