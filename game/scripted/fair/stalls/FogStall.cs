/*
 * Surrounds each planet with a ring of puffs, whose distance, size and opacity all follow from
 * amount. FogBegin and Fog2Begin only animate that number; UpdatePuffs turns it into what is seen,
 * frame by frame. Both passages share the number and the puffs, so each resets amount to 0 before
 * thickening the fog. UpdatePuffs stops setting the opacity one beat before the regular fade-out,
 * which would otherwise be overwritten.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Fog thickens around both planets and hides the next step, but not the distant path and the lighthouse. In the harder variant
/// it returns near the end of the level.
/// </summary>
public sealed class FogStall : FairPiece
{
    private const float Bpm = 200;
    private const int PuffCount = 12;
    private const float BeamScale = 5;

    [Part] private List<SpriteRenderer> fog = null!, fogOverlay = null!;
    [Part] private Transform lighthouse = null!;
    [Part] private SpriteRenderer lightBeam = null!;

    /// <summary>Density of the fog. Above 1 it only gets larger.</summary>
    public float amount;
    /// <summary>
    /// One flag per passage, so that the fade after a failed run starts only once.
    /// </summary>
    public bool fogDied, fog2Died;
    private List<Vorivi_Sprite> fog_bgstuff = [], fog_overlay = [];
    private readonly List<Vorivi_Sprite> fogp1 = [], fogp2 = [];

    public override void SetUp()
    {
        (fog_bgstuff, fog_overlay) = (HideScenery(fog), HideScenery(fogOverlay));
        foreach (List<Vorivi_Sprite> ring in (ReadOnlySpan<List<Vorivi_Sprite>>)[fogp1, fogp2])
            for (int i = 0; i < PuffCount; i++)
            {
                // Puffs stay disabled until EnablePuffs. The first ring follows the red planet and
                // the second the blue one.
                Vorivi_Sprite puff = MakeSprite("puff", null, 70);
                puff.render.Enabled = false;
                ring.Add(puff);
            }
    }

    public override void RegisterActions()
    {
        mb(576, FogSetup, 617);
        mb(577, FogFadeIn, 617);
        // Runs until 625 because the fade-out starts at 617 and takes 8 beats. The puffs must keep
        // following the planets while they fade.
        mu(577, FogUpdate, 625);
        mb(585, FogBegin, 617);
        mb(615, FogBPMMoveBack, 617);
        mb(617, FogFadeOut, -1);
        if (!slumpo) return;
        mb(962, Fog2Setup, 990);
        mb(974, Fog2Begin, 990);
        mb(990, Fog2FadeOut, -1);
    }

    public void FogSetup()
    {
        level.EnableStuff(fog_bgstuff);
        level.EnableStuff(fog_overlay);
        EnablePuffs();
    }

    /// <summary>
    /// Takes 8 beats from 577, so the scenery is fully visible when FogBegin starts at 585.
    /// </summary>
    public void FogFadeIn() => level.FadeStuff(fog_bgstuff, 1, BeatsToSeconds(8));

    public void FogBegin()
    {
        amount = 0;
        // The steps add up to 26 beats in the harder variant and 27 in the other, so the curve
        // ends at beat 611 or 612, before UpdatePuffs stops reading amount for the opacity at 616.
        // The dip in the middle is deeper with reduced effects.
        TweenGroup curve = Tweens.Group().Append(Thicken(slumpo ? 0.8f : 0.6f, 4, Ease.OutCubic)).Wait(BeatsToSeconds(4));
        if (slumpo) curve.Append(Thicken(1.3f, 6)).Append(Thicken(lowVfx ? 0.5f : 0.8f, 2)).Append(Thicken(1.3f, 2)).Append(Thicken(1.5f, 8));
        else curve.Append(Thicken(1.1f, 5)).Append(Thicken(lowVfx ? 0.4f : 0.6f, 3)).Append(Thicken(1.1f, 3)).Append(Thicken(1.2f, 8));
        curve.OnPausableRealTime().WithTarget(this);
        // The overlay follows later: it waits until beat 597 and is complete at 605.
        foreach (Vorivi_Sprite sheet in fog_overlay)
            Tweens.Group().Wait(BeatsToSeconds(12)).Append(sheet.FadeMaterial(Color.White, BeatsToSeconds(8))).OnPausableRealTime();
        MoveLighthouse(4, Ease.OutSine);
    }

    /// <summary>
    /// Takes 2 beats from 615, so the lighthouse is back at full size when the fade-out begins.
    /// </summary>
    public void FogBPMMoveBack() => MoveLighthouse(-4, Ease.InSine);

    public void FogFadeOut()
    {
        foreach (List<Vorivi_Sprite> part in (ReadOnlySpan<List<Vorivi_Sprite>>)[fog_bgstuff, fog_overlay, fogp1, fogp2])
            level.FadeStuff(part, 0, BeatsToSeconds(8));
    }

    /// <summary>The lighthouse flashes on every beat. That is 3.3 times a second, so reduced effects weaken it.</summary>
    public void FogUpdate()
    {
        float fraction = (float)(songBeat - Math.Floor(songBeat));
        float pulse = lowVfx ? 0.15f : 0.5f;
        // The flash falls off quadratically within the beat: opacity 0.65 on the beat, 0.275
        // halfway, then towards 0.15. With reduced effects it starts at 0.3.
        lightBeam.Color = lightBeam.Color.WithAlpha(0.15f + pulse * (1 - fraction) * (1 - fraction));
        // The beam swings 12 degrees to either side, once every 8 beats.
        lightBeam.Transform.LocalEulerDeg = new Vector3(0, 0, 12 * MathF.Sin(MathF.PI * (float)songBeat / 4));
        UpdatePuffs(616, ref fogDied);
    }

    /// <summary>Prepares the fog, still invisible, for its return near the end.</summary>
    public void Fog2Setup()
    {
        amount = 0;
        EnablePuffs();
    }

    public void Fog2Begin()
    {
        amount = 0;
        // Takes 12 beats from 974 and so peaks at 986, before the opacity is released at 989.
        Tweens.Group().Append(Thicken(0.6f, 4, Ease.OutCubic)).Wait(BeatsToSeconds(4)).Append(Thicken(1.2f, 4)).OnPausableRealTime().WithTarget(this);
    }

    public void Fog2FadeOut()
    {
        level.FadeStuff(fogp1, 0, BeatsToSeconds(4));
        level.FadeStuff(fogp2, 0, BeatsToSeconds(4));
    }

    public void Fog2Update()
    {
        if (slumpo) UpdatePuffs(989, ref fog2Died);
    }

    private float BeatsToSeconds(float beatCount) => beats(beatCount, Bpm);

    private Tween Thicken(float density, float durationBeats, Ease ease = Ease.InOutCubic) =>
        Tweens.To(() => amount, value => amount = value, density, BeatsToSeconds(durationBeats)).WithEase(ease);

    /// <summary>Moves the lighthouse away or back by scaling it. The beam keeps its length, to cross the whole screen.</summary>
    private void MoveLighthouse(float depth, Ease ease)
    {
        // Only the sign of depth matters. At scale 0.6 the beam gets 5 / 0.6, about 8.33, and the
        // two factors multiply to 5 again.
        float scale = depth > 0 ? 0.6f : 1;
        lighthouse.ScaleTo(scale, BeatsToSeconds(2), ease);
        lightBeam.Transform.ScaleTo(BeamScale / scale, BeatsToSeconds(2), ease);
    }

    private void EnablePuffs()
    {
        level.EnableStuff(fogp1);
        level.EnableStuff(fogp2);
    }

    private void UpdatePuffs(double untilBeat, ref bool hasFaded)
    {
        for (int i = 0; i < PuffCount; i++)
        {
            // The puffs are spread evenly over the circle and go round about once a second, by the
            // clock and not by the beat. The second ring is half a turn ahead.
            float angle = 6.28f * ((float)Time.Now + (float)i / PuffCount);
            PlacePuff(fogp1[i], level.redPlanet, angle);
            PlacePuff(fogp2[i], level.bluePlanet, angle + 3.14f);
        }
        // Positions are already updated above, so only the opacity is left to a running fade from
        // here on.
        if (songBeat >= untilBeat) return;
        if (controller.currentState is States.Checkpoint or States.PlayerControl)
        {
            // Opacity stops at 1, while PlacePuff goes on using the full amount.
            var color = new Color(1, 1, 1, Math.Min(1, amount));
            for (int i = 0; i < PuffCount; i++) fogp1[i].materialColor = fogp2[i].materialColor = color;
        }
        else if (!hasFaded && HasRunFailed)
        {
            hasFaded = true;
            // Also used for the first passage, since it fades nothing but the puffs.
            Fog2FadeOut();
        }
    }

    private void PlacePuff(Vorivi_Sprite puff, scrPlanet planet, float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        // At amount 0 the distance is 1 and the scale 0.55; at 1.5 they are 1.45 and about 1.05.
        puff.Transform.Position = planet.Transform.Position + (0.3f * amount + 1) * new Vector3(sin, cos, 0);
        puff.Transform.LocalScale = new Vector3(0.6f * amount + 1) * 0.55f;
    }
}
