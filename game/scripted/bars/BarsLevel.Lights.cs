/*
 * Offers the timeline methods without parameters, each of which hands a layer, a colour and an
 * opacity to a few private helpers that build the tweens. Lengths are given in beats and turned
 * into seconds by beats(). Two values are kept in transforms so that they can be tweened: the
 * bars' opacity is the x of barAlpha, and the zoom is the position of bgzoom, which Sway turns
 * into a scale. The check for lowQual sits in the helpers, except for the long thread effects,
 * which make it themselves.
 */
namespace Tessaroon;

/// <summary>
/// What the timeline does with the scenery: bars, zoom, two layers of light in the colours of the planets, covers and threads.
/// At low quality all of it stays as the scene begins.
/// </summary>
public sealed partial class BarsLevel
{
    /// <summary>
    /// The first three are opacities of light; CoverOpen is what remains of a black cover when it
    /// is open, so a higher value makes the picture darker.
    /// </summary>
    private const float Faint = 0.2f, Lit = 0.4f, Bright = 0.6f, CoverOpen = 0.3f;
    private static readonly int apex = Shader.PropertyId("_FadeApex"), scale = Shader.PropertyId("_FadeScale"),
        ring = Shader.PropertyId("_RingEffect");

    /// <summary>One step of a fade: where to, in how many beats.</summary>
    private readonly record struct Step(float Opacity, float Beats, Ease Ease);

    /// <summary>
    /// With reduced effects, switching the bars on also aims at 0, so they stay hidden.
    /// </summary>
    public void BarsOn() => FadeBars(lowVfx ? 0 : 1, lowVfx ? 0 : 4);
    public void BarsOff() => FadeBars(0, 4);
    public void BarsOnQ() => FadeBars(lowVfx ? 0 : 1, 0);
    public void BarsOffQ() => FadeBars(0, 0);

    /// <summary>
    /// Takes 3 beats: one up to 1.6, two back to 1.1. ZoomS jumps to 1.6, holds it for 1.5 beats
    /// and takes 3.5 in all.
    /// </summary>
    public void ZoomN() => Zoom(group => group.Append(ZoomTo(1.6f, 1, Ease.OutCubic)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    public void ZoomS() =>
        Zoom(group => group.Append(ZoomTo(1.6f, 0, Ease.OutCubic)).Wait(beats(1.5f)).Append(ZoomTo(1.1f, 2, Ease.OutCubic)));
    /// <summary>
    /// Runs for 16 beats: a jump to 1.4, a slow push to 1.6 over 12, and 4 back to 1.1.
    /// </summary>
    public void ZoomEnd() => Zoom(group => group.Append(ZoomTo(1.4f, 0, Ease.OutCubic)).Append(ZoomTo(1.6f, 12, Ease.Linear))
        .Append(ZoomTo(1.1f, 4, Ease.OutCubic)));

    public void BG1Intro() => FlashLayer(0, redPlanetCol);
    public void BG2Intro() => FlashLayer(1, bluePlanetCol);
    public void BG1On() => LightLayer(0, redPlanetCol, 4);
    public void BG2On() => LightLayer(1, bluePlanetCol, 4);
    public void BG1OnS() => LightLayer(0, redPlanetCol, 8);
    public void BG2OnS() => LightLayer(1, bluePlanetCol, 8);
    public void BG1Off() => FadeLayer(0, redPlanetCol, 0, 0, 4, Ease.Linear);
    public void BG2Off() => FadeLayer(1, bluePlanetCol, 0, 0, 4, Ease.Linear);
    public void BG1OffS() => FadeLayer(0, redPlanetCol, 0, 0, 8, Ease.Linear);
    public void BG2OffS() => FadeLayer(1, bluePlanetCol, 0, 0, 8, Ease.Linear);
    /// <summary>
    /// The lasers of the first layer come on at 0.6, those of the second only at 0.2; the triangles
    /// get 0.2 from both.
    /// </summary>
    public void BG1OnQ() => FadeLayer(0, redPlanetCol, Bright, Faint, 0, Ease.OutQuad);
    public void BG2OnQ() => FadeLayer(1, bluePlanetCol, Faint, Faint, 0, Ease.OutQuad);
    public void BG1OffQ() => FadeLayer(0, redPlanetCol, 0, 0, 0, Ease.OutQuad);
    public void BG2OffQ() => FadeLayer(1, bluePlanetCol, 0, 0, 0, Ease.OutQuad);

    public void MainBG() => Cover(bgcoverAll, CoverOpen, 8, Ease.OutQuad);
    public void MainBGOff() => Cover(bgcoverAll, 1, 4, Ease.OutQuad);
    public void MainBGOnQ() => Cover(bgcoverAll, CoverOpen, 0, Ease.OutQuad);
    public void MainBGOffQ() => Cover(bgcoverAll, 1, 0, Ease.OutQuad);
    public void PlasmaOn() => Cover(bgcoverSome, CoverOpen, 4, Ease.OutQuad);
    public void PlasmaOff() => Cover(bgcoverSome, 1, 4, Ease.Linear);
    public void PlasmaOnQ() => Cover(bgcoverSome, CoverOpen, 0, Ease.Linear);
    public void PlasmaOffQ() => Cover(bgcoverSome, 1, 0, Ease.Linear);

    public void Thread1() => Pulse(0);
    public void Thread2() => Pulse(1);
    public void Thread3() => Pulse(2);
    public void Thread4() => Pulse(3);

    public void Thread1Long()
    {
        // The loop checks lowQual because Glow and Drive don't. The second thread follows the
        // first by two beats.
        for (int i = 0; i < 2 && !lowQual; i++) Glow(threads[i], 3, 1.5f, 12, waitBeats: 2 * i);
    }

    /// <summary>The light spreads until the whole thread has it.</summary>
    public void Thread1Final()
    {
        for (int i = 0; i < 2 && !lowQual; i++)
        {
            Glow(threads[i], 3, 1.5f, 24, waitBeats: 2 * i);
            // Shares its wait and length with the glow, so the ring effect reaches 0 just as the
            // light arrives at its end.
            Drive(threads[i], ring, 1, 0, 24, waitBeats: 2 * i);
        }
    }

    /// <summary>The clockwork is never quite still, and the threads bob one after the other.</summary>
    private void Sway()
    {
        // The phase makes a full turn in 32 beats. The roll uses an eighth of it, so one swing of
        // a degree to either side lasts 256 beats, and the drift takes about 142.
        float beat = (float)songBeat, phase = beat * MathF.PI / 16, drift = MathF.Sin(0.225f * phase);
        wobbleStuff.EulerDeg = new Vector3(0, 0, MathF.Sin(phase / 8));
        // ZoomTo leaves z at 0, which would flatten the clockwork as a scale, so it is replaced by
        // 1.
        wobbleStuff.LocalScale = bgzoom.Position with { Z = 1 };
        wobbleStuff.LocalPosition = new Vector3(0.1f * drift + 0.05f * MathF.Sin(phase), 0.1f + 0.1f * drift, 0);
        for (int i = 0; i < threads.Count; i++)
        {
            // About a quarter turn per thread. A bob lasts 16 beats, so neighbours are 4 beats
            // apart. Adding to threadpos rather than to the current position keeps the threads
            // from wandering off.
            bobang = i * 1.57075f;
            threads[i].Transform.LocalPosition =
                threadpos[i] + new Vector3(0, 0.1f * MathF.Sin(beat * MathF.PI / 8 + bobang), 0);
        }
    }

    private void FadeBars(float opacity, float inBeats)
    {
        if (lowQual) return;
        // Ends a fade still under way, so that two don't pull at the same x.
        Tweens.Kill(barAlpha.Transform);
        barAlpha.Transform.MoveXTo(opacity, beats(inBeats));
    }

    private void Zoom(Action<TweenGroup> add)
    {
        if (lowQual) return;
        TweenGroup zooms = Tweens.Group();
        add(zooms);
        zooms.WithTarget(bgzoom);
    }

    private Tween ZoomTo(float size, float inBeats, Ease ease) => bgzoom.MoveTo(new Vector3(size, size, 0), beats(inBeats), ease);

    private void FlashLayer(int layer, Color color)
    {
        // The first step takes no time and clears the light; the third repeats the opacity to hold
        // it. Altogether a flash lasts 3.4 + 0.1 + 1 = 4.5 beats, so the one at beat 3.5 is over
        // at 8.
        void Flash(Vorivi_Sprite light, float opacity) => Fade(light, color, new Step(0, 0, Ease.Linear),
            new Step(opacity, 3.4f, Ease.OutQuad), new Step(opacity, 0.1f, Ease.Linear), new Step(0, 1, Ease.Linear));
        Flash(lasers[layer], Lit);
        foreach (Vorivi_Sprite triangle in tris) Flash(triangle, Faint);
    }

    private void LightLayer(int layer, Color color, float inBeats)
    {
        // Dropping to 0 first lets the colour change unseen. The triangles are shared, so lighting
        // one layer also takes them away from the other.
        Fade(lasers[layer], color, new Step(0, 0, Ease.Linear), new Step(Lit, inBeats, Ease.OutQuad));
        foreach (Vorivi_Sprite triangle in tris)
            Fade(triangle, color, new Step(0, 0, Ease.Linear), new Step(Faint, inBeats, Ease.OutQuad));
    }

    /// <summary>The triangles belong to both layers.</summary>
    private void FadeLayer(int layer, Color color, float laser, float triangles, float inBeats, Ease ease)
    {
        Fade(lasers[layer], color, new Step(laser, inBeats, ease));
        foreach (Vorivi_Sprite triangle in tris) Fade(triangle, color, new Step(triangles, inBeats, ease));
    }

    private void Cover(Vorivi_Sprite cover, float opacity, float inBeats, Ease ease) =>
        Fade(cover, Color.Black, new Step(opacity, inBeats, ease));

    /// <summary>A new fade ends the last one, or the longer of two would win after a start in the middle of both.</summary>
    private void Fade(Vorivi_Sprite layer, Color color, params ReadOnlySpan<Step> steps)
    {
        if (lowQual) return;
        Tweens.Kill(layer.render);
        TweenGroup fades = Tweens.Group();
        // For an opaque colour the result is the step's opacity. A planet colour with alpha 0.9
        // lowers it by 0.1, so 0.4 becomes 0.3.
        foreach (Step step in steps)
            fades.Append(layer.render.ColorTo(color.WithAlpha(color.A - 1 + step.Opacity), beats(step.Beats), step.Ease));
        // The target must be the same renderer that is passed to Kill above, or the next fade
        // wouldn't find this one.
        fades.WithTarget(layer.render);
    }

    private void Pulse(int thread)
    {
        if (lowQual) return;
        // Thread1Final takes this value down to 0, so each pulse sets it again.
        threads[thread].render.Material.SetFloat(ring, 1);
        Glow(threads[thread], 3.5f, 1, 12);
    }

    /// <summary>Light runs along a thread, from before its beginning to far beyond its end.</summary>
    private void Glow(Vorivi_Sprite thread, float end, float width, float inBeats, float waitBeats = 0)
    {
        // Both properties run over the same time, so the light widens or narrows while it travels.
        Drive(thread, apex, -0.4f, end, inBeats, waitBeats);
        Drive(thread, scale, 0.5f, width, inBeats, waitBeats);
    }

    private void Drive(Vorivi_Sprite thread, int property, float from, float to, float inBeats, float waitBeats)
    {
        Material material = thread.render.Material;
        Tween Change(float end, float seconds) =>
            Tweens.To(() => material.GetFloat(property), value => material.SetFloat(property, value), end, seconds)
                .WithEase(Ease.Linear);
        // The start value is set by a step of zero length after the wait; until then the thread
        // keeps its present look. Nothing is killed here, since Glow runs two of these groups on
        // one thread at once.
        Tweens.Group().Wait(beats(waitBeats)).Append(Change(from, 0)).Append(Change(to, beats(inBeats))).WithTarget(thread);
    }
}
