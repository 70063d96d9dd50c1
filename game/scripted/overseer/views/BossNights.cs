namespace Tessaroon;

/// <summary>
/// Backgrounds without an open sky: the hub's night with its worlds, wine-red paper under a net of lines, cold and hot plasma,
/// and darkness. Methods whose names end in Q change the background at once instead of fading it.
/// </summary>
public sealed class BossNights : SkyPiece
{
    private const float NetShown = 58 / 255f, RaysShown = 0.4f;

    [Part] private SceneObject quiet = null!, menuBGgradient = null!, menuBGcontainer = null!, menuBGcover = null!, nowhere = null!,
        hotBG = null!, lasertile = null!, plasmaCold = null!, plasmaHot = null!;
    [Part] private SpriteRenderer moon = null!;
    [Part] private List<SpriteRenderer> world = null!;

    private SpriteRenderer plum = null!, cover = null!, rays = null!, net = null!, dark = null!, cold = null!, hot = null!;

    private float L => (level as BossLevelScript)?.longVer ?? 0;

    public override void SetUp()
    {
        Sky(quiet, ["33307a", "15132b"], 1);
        plum = Sky(menuBGgradient, ["3a2a5c", "15132b"], 1);
        cover = Sky(menuBGcover, ["5c1f3a", "1a0b1c"]);
        dark = Sky(nowhere, ["3a1534", "0a0610"]);
        rays = Rays(hotBG, Color.Hex("8a2f52"), new Vector2(2.8f, 2.2f), 12, 20);
        net = WorldParts.Fill(lasertile, new Vector2(30, 30), "Scenery/Net");
        cold = Blobs(plasmaCold, "1c3f8c", "2a5ab8", "3f74d8");
        hot = Blobs(plasmaHot, "5a1220", "bd3a20", "e86a30");
        foreach (SpriteRenderer one in (ReadOnlySpan<SpriteRenderer>)[net, cold, hot]) Set(one, 0);
    }

    public override void WriteBeats()
    {
        if (!level.IsStaged) mb(-198, LowBG, 9999);
        mb(16, FadeMenuBG, 999);
        mb(32, DivineOn, 999);
        mb(158, DivineOff, 999);
        mb(181, FadeThyrnGradient, 999);
        mb(249, FadeMenuBG2, 9999);
        mb(323.5f, PlasmaCoverOn, 373);
        mb(328, ColdPlasBG, 374);
        mb(340, HotPlasBG, 374);
        mb(352, UnHotPlasBG, 374);
        mb(364, HotPlasBG, 374);
        mb(374, BackToSkyFromPlasma, -1);
        mb(534, lowVfx ? DivineOn : DivineOnQ, 999);
        mb(534, lowVfx ? ShutOut : ShutOutQ, 9999);
        mb(558, LetGo, 9999);
        mb(L + 562, () => Tint(dark, ["43264a", "1c1222"], beats(4)), 9999);
    }

    /// <summary>Shows one background for the whole level, in practice mode.</summary>
    public void LowBG()
    {
        Set(cover, 1);
        Set(net, NetShown);
        Set(rays, RaysShown);
        menuBGcontainer.SetActive(false);
        moon.Enabled = false;
    }

    public void FadeMenuBG() => To(cover, 1, beats(16));
    /// <summary>The worlds and the moon disappear before the sky opens.</summary>
    public void FadeMenuBG2()
    {
        To(world, 0, beats(4, 200));
        To(moon, 0, beats(4, 200));
    }

    public void DivineOn() => Divine(beats(7));
    public void DivineOnQ()
    {
        To(cover, 1, 0);
        Divine(0);
    }

    public void DivineOff()
    {
        To(net, 0, beats(9));
        To(rays, 0, beats(9));
        To(cover, 0, beats(9), waitSeconds: beats(9));
    }

    public void FadeThyrnGradient() => To(plum, 0, beats(20));

    /// <summary>The cold plasma appears. It takes turns with the hot one. They change one beat before the tempo does.</summary>
    public void PlasmaCoverOn() => To(cold, 0.6f, beats(5.5f, 200));
    public void ColdPlasBG() => To(cold, 1, beats(2, 200));
    public void HotPlasBG() => RunIn(1, beats(2, 180));
    public void UnHotPlasBG() => RunIn(0, beats(2, 220));

    public void BackToSkyFromPlasma()
    {
        To(cold, 0, 0);
        To(hot, 0, beats(4, 220));
    }

    /// <summary>The net flares up with each pulse of the view, except in practice mode.</summary>
    public void Flare()
    {
        if (!level.IsStaged) return;
        Tweens.Kill(net);
        Tweens.Group().Append(net.FadeTo(180 / 255f, 0.1f, Ease.Linear)).Append(net.FadeTo(NetShown, beats(1.5f), Ease.OutSine)).WithTarget(net);
    }

    private void Divine(float seconds)
    {
        To(net, NetShown, seconds);
        To(rays, RaysShown, seconds);
    }

    private void ShutOut() => To(dark, 1, beats(4, 200));
    private void ShutOutQ() => To(dark, 1, 0);

    /// <summary>The net and the rays fade, in the version with the story together with the Overseer.</summary>
    private void LetGo()
    {
        float seconds = beats(4, 200);
        To(net, 0, seconds);
        To(rays, 0, seconds);
        Tint(dark, ["1d1430", "0a0710"], seconds);
    }

    private void RunIn(float share, float seconds)
    {
        To(hot, 1, 0);
        hot.Material.FloatTo("_Share", share, seconds, Ease.InOutCubic);
    }

    private static SpriteRenderer Blobs(SceneObject thing, string low, string high, string glint)
    {
        SpriteRenderer blobs = WorldParts.Fill(thing, Size, "Scenery/Plasma");
        (string Name, string Color)[] colors = [("_Low", low), ("_High", high), ("_Glint", glint)];
        foreach ((string name, string color) in colors) blobs.Material.SetColor(name, Color.Hex(color));
        return blobs;
    }
}
