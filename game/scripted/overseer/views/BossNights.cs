namespace Tessaroon;

/// <summary>
/// Backgrounds without an open sky: the hub's night with its worlds, wine-red paper under a net of lines, cold and hot plasma,
/// and darkness. Methods whose names end in Q change the background at once instead of fading it.
/// </summary>
public sealed class BossNights : SkyPiece
{
    private const float NetAlpha = 58 / 255f, RaysAlpha = 0.4f;

    [Part] private SceneObject quiet = null!, menuBGgradient = null!, menuBGcontainer = null!, menuBGcover = null!, nowhere = null!,
        hotBG = null!, lasertile = null!, plasmaCold = null!, plasmaHot = null!;
    [Part] private SpriteRenderer moon = null!;
    [Part] private List<SpriteRenderer> world = null!;

    private SpriteRenderer hubNightSky = null!, cover = null!, rays = null!, net = null!, dark = null!, cold = null!, hot = null!;

    private float L => (level as BossLevelScript)?.longVer ?? 0;

    public override void SetUp()
    {
        AddSky(quiet, ["33307a", "15132b"], 1);
        hubNightSky = AddSky(menuBGgradient, ["3a2a5c", "15132b"], 1);
        cover = AddSky(menuBGcover, ["5c1f3a", "1a0b1c"]);
        dark = AddSky(nowhere, ["3a1534", "0a0610"]);
        rays = AddRays(hotBG, Color.Hex("8a2f52"), new Vector2(2.8f, 2.2f), 12, 20);
        net = WorldParts.Fill(lasertile, new Vector2(30, 30), "Scenery/Net");
        cold = AddPlasma(plasmaCold, "1c3f8c", "2a5ab8", "3f74d8");
        hot = AddPlasma(plasmaHot, "5a1220", "bd3a20", "e86a30");
        foreach (SpriteRenderer one in (ReadOnlySpan<SpriteRenderer>)[net, cold, hot]) SetOpacity(one, 0);
    }

    public override void RegisterActions()
    {
        if (!level.HasFullScenery) mb(-198, LowBG, 9999);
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
        mb(534, lowVfx ? FadeToDark : SetDark, 9999);
        mb(558, FadeOutNetAndRays, 9999);
        mb(L + 562, () => Tint(dark, ["43264a", "1c1222"], beats(4)), 9999);
    }

    /// <summary>Shows one background for the whole level, in practice mode.</summary>
    public void LowBG()
    {
        SetOpacity(cover, 1);
        SetOpacity(net, NetAlpha);
        SetOpacity(rays, RaysAlpha);
        menuBGcontainer.SetActive(false);
        moon.Enabled = false;
    }

    public void FadeMenuBG() => FadeTo(cover, 1, beats(16));
    /// <summary>The worlds and the moon disappear before the sky opens.</summary>
    public void FadeMenuBG2()
    {
        FadeTo(world, 0, beats(4, 200));
        FadeTo(moon, 0, beats(4, 200));
    }

    public void DivineOn() => ShowNetAndRays(beats(7));
    public void DivineOnQ()
    {
        FadeTo(cover, 1, 0);
        ShowNetAndRays(0);
    }

    public void DivineOff()
    {
        FadeTo(net, 0, beats(9));
        FadeTo(rays, 0, beats(9));
        FadeTo(cover, 0, beats(9), waitSeconds: beats(9));
    }

    public void FadeThyrnGradient() => FadeTo(hubNightSky, 0, beats(20));

    /// <summary>The cold plasma appears. It takes turns with the hot one. They change one beat before the tempo does.</summary>
    public void PlasmaCoverOn() => FadeTo(cold, 0.6f, beats(5.5f, 200));
    public void ColdPlasBG() => FadeTo(cold, 1, beats(2, 200));
    public void HotPlasBG() => MixHotPlasma(1, beats(2, 180));
    public void UnHotPlasBG() => MixHotPlasma(0, beats(2, 220));

    public void BackToSkyFromPlasma()
    {
        FadeTo(cold, 0, 0);
        FadeTo(hot, 0, beats(4, 220));
    }

    /// <summary>The net flares up with each pulse of the view, except in practice mode.</summary>
    public void FlareNet()
    {
        if (!level.HasFullScenery) return;
        Tweens.Kill(net);
        Tweens.Group().Append(net.FadeTo(180 / 255f, 0.1f, Ease.Linear)).Append(net.FadeTo(NetAlpha, beats(1.5f), Ease.OutSine)).WithTarget(net);
    }

    private void ShowNetAndRays(float seconds)
    {
        FadeTo(net, NetAlpha, seconds);
        FadeTo(rays, RaysAlpha, seconds);
    }

    private void FadeToDark() => FadeTo(dark, 1, beats(4, 200));
    private void SetDark() => FadeTo(dark, 1, 0);

    /// <summary>The net and the rays fade, in the version with the story together with the Overseer.</summary>
    private void FadeOutNetAndRays()
    {
        float seconds = beats(4, 200);
        FadeTo(net, 0, seconds);
        FadeTo(rays, 0, seconds);
        Tint(dark, ["1d1430", "0a0710"], seconds);
    }

    private void MixHotPlasma(float hotFraction, float seconds)
    {
        FadeTo(hot, 1, 0);
        hot.Material.FloatTo("_Share", hotFraction, seconds, Ease.InOutCubic);
    }

    private static SpriteRenderer AddPlasma(SceneObject target, string low, string high, string glint)
    {
        SpriteRenderer blobs = WorldParts.Fill(target, SkySize, "Scenery/Plasma");
        (string Name, string Color)[] colors = [("_Low", low), ("_High", high), ("_Glint", glint)];
        foreach ((string name, string color) in colors) blobs.Material.SetColor(name, Color.Hex(color));
        return blobs;
    }
}
