/*
 * Changes the sky behind the level by fading stacked layers on beats of the song. SetUp builds the
 * layers and leaves just menu visible; WriteBeats ties beats to small public methods, which pass a
 * length to shared private ones such as Divine, Lighten and Dim, where zero seconds means at once.
 * After SetUp, opacity changes go through To, so the latest call for a layer wins. A layer often
 * stays opaque under the next one, so fading out the upper one is enough to bring it back.
 */
namespace Tessaroon;

/// <summary>
/// Everything behind the road: the hub's plum night with its worlds, wine with a net of lines, clear night, fever, slate clouds,
/// first light, morning. Each is a layer that fades in over the one before; a twin that ends in Q sets it at once after a late start.
/// </summary>
public sealed class BossSkies : StoryPiece
{
    private static readonly Vector2 size = new(26, 17);
    private const float NetShown = 58 / 255f, WineShown = 1;

    [Part] private SceneObject menuBGgradient = null!, hotBG = null!, lasertile = null!, clearSky = null!, plasmaCold = null!,
        plasmaHot = null!, cloudySky = null!, hopeSky = null!, dusk = null!, menuBGcontainer = null!;
    [Part] private List<SpriteRenderer> darkCloud = null!, lightCloud = null!, sunbeam = null!;

    private SpriteRenderer menu = null!, wine = null!, net = null!, clear = null!, cold = null!, hot = null!, cloudy = null!,
        hope = null!, last = null!;

    /// <summary>
    /// Also 0 when the level is of another type, so the closing beats then match the short version:
    /// dawn begins at 574 instead of 582.
    /// </summary>
    private float L => (level as BossLevelScript)?.longVer ?? 0;

    public override void SetUp()
    {
        menu = Sky(menuBGgradient, "15132b", "231c45", "33285c", "3a2a5c", 1);
        wine = Sky(hotBG, "1a0b1c", "341226", "4a1830", "5c1f3a", 0);
        clear = Sky(clearSky, "0e2748", "10304f", "143f5c", "17527a", 0);
        cloudy = Sky(cloudySky, "10131f", "1a2033", "222a42", "2a3450", 0);
        hope = Sky(hopeSky, "2468b0", "3a5fa4", "64509a", "b04a48", 0);
        last = Sky(dusk, "2a1a3c", "3a2248", "4a2a58", "7a3a50", 0);
        net = WorldParts.Fill(lasertile, new Vector2(30, 30), "Scenery/Net");
        cold = Blobs(plasmaCold, "1c3f8c", "2a5ab8", "3f74d8");
        hot = Blobs(plasmaHot, "5a1220", "bd3a20", "e86a30");
        // Unlike Sky, neither Blobs nor the plain Fill takes an opacity, so these three layers are
        // hidden here.
        foreach (SpriteRenderer one in (ReadOnlySpan<SpriteRenderer>)[net, cold, hot]) one.SetAlpha(0);
        foreach (SpriteRenderer one in darkCloud.Concat(lightCloud).Concat(sunbeam)) one.SetAlpha(0);
    }

    public override void WriteBeats()
    {
        // The last number is the beat up to which a late start still applies the step; with -1, a
        // late start skips it.
        mbq(16, FadeMenuBG, FadeMenuBGQ, 158);
        mbq(32, DivineOn, DivineOnQ, 158);
        mbq(158, DivineOff, DivineOffQ, 252);
        mbq(252.5f, ToSky, ToSkyQ, 999);
        mbq(323.5f, PlasmaCoverOn, PlasmaAtOnce, 374);
        mb(328, ColdPlasBG, -1);
        mb(340, HotPlasBG, -1);
        mb(352, UnHotPlasBG, -1);
        mb(364, HotPlasBG, -1);
        mb(374, BackToSkyFromPlasma, -1);
        mbq(416, DarkenSky, DarkenSkyQ, 530);
        mbq(494, LightenSky, LightenSkyQ, 530);
        mbq(498, () => FadeSunbeams(0.3f, 8), () => FadeSunbeams(0.3f, 0), 524);
        mb(524, () => FadeSunbeams(0, 8), -1);
        mb(530, FadeHopeStuff, -1);
        mbq(534, FadeDark, FadeDark, 9999);
        mbq(L + 574, LightenSky2, LightenSky2Q, 9999);
        // The window for late starts closes one beat before the beams fade at L + 642, so a start
        // after that doesn't light them again.
        mbq(L + 574, () => FadeSunbeams(0.3f, 8), () => FadeSunbeams(0.3f, 0), L + 641);
        mbq(L + 642, FadeHopeStuff2, FadeHopeStuff2Q, 9999);
        mb(L + 642, () => FadeSunbeams(0, 4), -1);
    }

    public override void Update()
    {
        // Each beam swings 6 degrees to either side of its own centre, and later beams swing more
        // slowly. Beam 0 moves between -31 and -19 degrees in about 18 seconds, beam 1 between -36
        // and -24 in about 22.
        for (int i = 0; i < sunbeam.Count; i++)
            sunbeam[i].Transform.LocalEulerDeg =
                new Vector3(0, 0, MathF.Sin((float)Time.Now * (0.11f - 0.02f * i) * MathF.PI) * 6 - 25 - 5 * i);
    }

    public void FadeMenuBG() => To(menu, 0.25f, beats(16));
    public void FadeMenuBGQ() => To(menu, 0.25f, 0);

    public void DivineOn() => Divine(beats(7));
    public void DivineOnQ() => Divine(0);

    public void DivineOff() => Hang(beats(9));
    public void DivineOffQ() => Hang(0);

    public void ToSky() => Open(beats(14.5f, 200));
    public void ToSkyQ() => Open(0);

    public void PlasmaCoverOn() => To(cold, 0.6f, beats(5.5f, 200));
    /// <summary>
    /// Goes straight to full opacity, not to the 0.6 of PlasmaCoverOn, because the step to 1 at
    /// beat 328 is skipped by a late start.
    /// </summary>
    public void PlasmaAtOnce() => To(cold, 1, 0);
    public void ColdPlasBG() => To(cold, 1, beats(2, 200));
    public void HotPlasBG() => To(hot, 1, beats(2, 180));
    public void UnHotPlasBG() => To(hot, 0, beats(2, 220));

    public void BackToSkyFromPlasma()
    {
        // The cold layer goes at once, so that only the hot one fades away over the clear sky,
        // which has kept its full opacity since ToSky. Fading both would let blue show through on
        // the way.
        To(cold, 0, 0);
        To(hot, 0, beats(4, 220));
    }

    /// <summary>Clouds close from both sides.</summary>
    public void DarkenSky() => Darken(beats(16, 200), beats(8, 200));
    public void DarkenSkyQ() => Darken(0, 0);
    public void LightenSky() => Lighten(0.8f, beats(16, 200));
    public void LightenSkyQ() => Lighten(0.8f, 0);
    public void FadeHopeStuff() => Lighten(0, beats(4, 200));

    /// <summary>Nowhere to go, and hardly a star.</summary>
    public void FadeDark()
    {
        // This is the one place that takes the clear sky down again. Without it, that sky would
        // stay opaque in front of the dimmed menu and wine layers.
        foreach (SpriteRenderer one in (ReadOnlySpan<SpriteRenderer>)[clear, cloudy, hope, cold, hot]) To(one, 0, 0);
        foreach (SpriteRenderer cloud in darkCloud.Concat(lightCloud)) To(cloud, 0, 0);
        To(menu, 0.35f, 0);
        // Has to come before the next two calls: it sets wine to 1 and the net to NetShown, then
        // wine is cut to 0.45 and the net fades out from the value set here.
        Divine(0);
        To(wine, 0.45f, 0);
        To(net, 0, beats(24, 200));
    }

    public void LightenSky2() => Lighten(1, beats(16, 150));
    public void LightenSky2Q() => Lighten(1, 0);

    public void FadeHopeStuff2() => Dim(beats(8, 150));
    public void FadeHopeStuff2Q() => Dim(0);

    /// <summary>The morning of the end.</summary>
    public void Wake()
    {
        // Dim leaves the hope layer as it was, so removing the dusk uncovers it. The light clouds
        // were faded out by Dim, and Lighten brings them back.
        To(last, 0, beats(16, 200));
        Lighten(1, beats(16, 200));
        FadeSunbeams(0.35f, 8);
    }

    private void Divine(float seconds)
    {
        To(wine, WineShown, seconds);
        To(net, NetShown, seconds);
        // The container switches off immediately, even when the layers take several beats to fade
        // in.
        menuBGcontainer.SetActive(false);
    }

    private void Hang(float seconds)
    {
        To(wine, 0, seconds);
        To(net, 0, seconds);
        To(menu, 1, seconds);
        menuBGcontainer.SetActive(true);
    }

    private void Open(float seconds)
    {
        menuBGcontainer.SetActive(false);
        To(clear, 1, seconds);
    }

    private void Darken(float skySeconds, float cloudSeconds)
    {
        To(cloudy, 1, skySeconds);
        foreach (SpriteRenderer cloud in darkCloud) To(cloud, 1, cloudSeconds);
    }

    /// <summary>
    /// Opacity 1 gives light clouds of 0.7, and 0.8 gives 0.56. Dark clouds go away whatever the
    /// opacity, so Lighten(0) ends with no clouds, and the slate sky from Darken shows again.
    /// </summary>
    private void Lighten(float opacity, float seconds)
    {
        To(hope, opacity, seconds);
        foreach (SpriteRenderer cloud in lightCloud) To(cloud, opacity * 0.7f, seconds);
        foreach (SpriteRenderer cloud in darkCloud) To(cloud, 0, seconds);
    }

    private void Dim(float seconds)
    {
        To(last, 1, seconds);
        foreach (SpriteRenderer cloud in lightCloud) To(cloud, 0, seconds);
    }

    /// <summary>
    /// Takes beats, not seconds like its neighbours; 0 beats sets the beams at once.
    /// </summary>
    private void FadeSunbeams(float opacity, float inBeats)
    {
        foreach (SpriteRenderer beam in sunbeam) To(beam, opacity, beats(inBeats, 200));
    }

    /// <summary>A new fade ends the one before it.</summary>
    private void To(SpriteRenderer layer, float opacity, float seconds)
    {
        // In a level that isn't staged, only the menu layer changes, and the others keep the
        // opacity from SetUp. The container is switched outside this check.
        if (!level.IsStaged && layer != menu) return;
        // A fade still running would go on writing its own opacity over the new one, so it is
        // stopped even when the value is set at once.
        Tweens.Kill(layer);
        if (seconds <= 0) layer.SetAlpha(opacity);
        else layer.FadeTo(opacity, seconds).WithEase(Ease.InOutSine);
    }

    private static SpriteRenderer Sky(SceneObject thing, string top, string high, string low, string bottom, float opacity)
    {
        SpriteRenderer sky = WorldParts.Fill(thing, size, "Scenery/Dusk");
        (string Name, string Color)[] colors = [("_Top", top), ("_High", high), ("_Low", low), ("_Bottom", bottom)];
        foreach ((string name, string color) in colors) sky.Material.SetColor(name, Color.Hex(color));
        sky.SetAlpha(opacity);
        return sky;
    }

    private static SpriteRenderer Blobs(SceneObject thing, string low, string high, string glint)
    {
        SpriteRenderer blobs = WorldParts.Fill(thing, size, "Scenery/Plasma");
        (string Name, string Color)[] colors = [("_Low", low), ("_High", high), ("_Glint", glint)];
        foreach ((string name, string color) in colors) blobs.Material.SetColor(name, Color.Hex(color));
        return blobs;
    }
}
