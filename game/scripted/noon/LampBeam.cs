/*
 * Fades in a pulsing beam and the sprites that circle in it. One action draws a random radius,
 * phase, speed, height and opacity per sprite into parallel lists; the next, a beat later, reads
 * them by index to place and scale the sprites around the beam. The lists must be filled first, or
 * the lookups would be out of range.
 */
namespace Tessaroon;

/// <summary>The beam of the lamp in the last night, and six moths that circle in it, each at its own pace and height.</summary>
public sealed class LampBeam : StoryPiece
{
    private const double ShowBeat = 313;

    [Part("beam")] private SpriteRenderer portalBeam = null!;
    [Part] private List<SpriteRenderer> ligmae = null!;

    public readonly List<float> ligRad = [], ligOff = [], ligSpeed = [], ligY = [];
    private readonly List<float> opacities = [];
    private float alp;

    public override void RegisterActions()
    {
        if (lowQual) return;
        mb(300, PrepareLigma, 999);
        mu(301, AnimateLigma, 999);
    }

    public void PrepareLigma()
    {
        foreach (SpriteRenderer _ in ligmae)
        {
            ligRad.Add(PemmelBGScript.RandF(0.75f, 2));
            ligOff.Add(PemmelBGScript.RandF(0, MathF.PI));
            ligSpeed.Add(1.2f + PemmelBGScript.RandSpread(0.3f));
            ligY.Add(PemmelBGScript.RandF(-1.6f, 2.4f));
            opacities.Add(PemmelBGScript.RandF(0.5f, 0.8f));
        }
    }

    public void AnimateLigma()
    {
        float time = (float)Time.Now, wave = MathF.Sin(3 * MathF.PI * time);
        // The beam appears while the sky turns back, so that nobody notices.
        float visibility = (float)Math.Clamp((songBeat - ShowBeat) / 4, 0, 1);
        // Stays between 0.35 and 0.45. At beat 315, visibility is 0.5, which halves that.
        alp = 0.4f + 0.05f * wave;
        portalBeam.Color = Color.White.WithAlpha(alp * visibility);
        portalBeam.Transform.LocalScale = new Vector3(1.2f + 0.04f * wave, 1.7f, 1);
        Vector3 middle = portalBeam.Transform.LocalPosition;
        for (int i = 0; i < ligmae.Count; i++)
        {
            float phase = ligOff[i] + 2 * time * ligSpeed[i];
            ligmae[i].Transform.LocalPosition = middle + new Vector3(ligRad[i] * MathF.Sin(phase), -ligY[i], 0);
            // The cosine is a quarter turn off the sine above, which suggests depth: scale 0.5 at
            // either edge, 0.7 or 0.3 when crossing the middle.
            ligmae[i].Transform.LocalScale = new Vector3(0.5f + 0.2f * MathF.Cos(phase));
            ligmae[i].Color = Color.White.WithAlpha(opacities[i] * visibility);
        }
    }
}
