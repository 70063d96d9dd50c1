/*
 * Fades in a backdrop at beat 69 and pops up four markers over it, at beats 77, 80.5, 85 and 88.5.
 * The markers share SolActivate, which switches one on and starts its growth and fade. SolFadeOut
 * clears backdrop and markers together, and SolHide deactivates the markers' objects at beat 113.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The player holds the key until the strip on the path is full. From the second hold on, a moon appears when a hold begins, and
/// a sun when it ends.
/// </summary>
public sealed class SunAndMoonStall : FairPiece
{
    private const float Bpm = 140;

    [Part] private List<SpriteRenderer> sol = null!, sign = null!;

    private List<Vorivi_Sprite> sol_bg = [], sol_stuff = [];

    public override void SetUp() => (sol_bg, sol_stuff) = (HideScenery(sol), HideScenery(sign));

    public override void RegisterActions()
    {
        mb(64, SolSetup, 113);
        mb(69, SolFadeIn, 113);
        mb(77, SolMoon1, 113);
        mb(80.5f, SolSun1, 113);
        mb(85, SolMoon2, 113);
        mb(88.5f, SolSun2, 113);
        mb(89, SolFadeOut, 113);
        mb(113, SolHide, -1);
    }

    public void SolSetup()
    {
        level.EnableStuff(sol_bg);
        // Markers are only made clear here; SolActivate enables each at its own beat.
        foreach (Vorivi_Sprite marker in sol_stuff) marker.materialColor = level.whiteClear;
    }

    public void SolFadeIn() => level.FadeStuff(sol_bg, 1, beats(4, Bpm));
    /// <summary>
    /// The four callbacks use fixed indexes, so sign must hold at least four entries in the order
    /// moon, sun, moon, sun.
    /// </summary>
    public void SolMoon1() => SolActivate(sol_stuff[0]);
    public void SolSun1() => SolActivate(sol_stuff[1]);
    public void SolMoon2() => SolActivate(sol_stuff[2]);
    public void SolSun2() => SolActivate(sol_stuff[3]);

    public void SolFadeOut()
    {
        level.FadeStuff(sol_bg, 0, beats(4, Bpm));
        level.FadeStuff(sol_stuff, 0, beats(4, Bpm));
    }

    public void SolHide()
    {
        foreach (Vorivi_Sprite marker in sol_stuff) marker.Object.SetActive(false);
    }

    public void SolActivate(Vorivi_Sprite s)
    {
        s.Enabled = s.render.Enabled = true;
        // Scale and colour are set to their starting values before their tweens run. OutBack
        // overshoots 1.2 slightly before settling there.
        s.Transform.LocalScale = Vector3.Zero;
        s.Transform.ScaleTo(1.2f, 0.4f * speed, Ease.OutBack).OnPausableRealTime();
        s.materialColor = level.whiteClear;
        s.FadeMaterial(Color.White.WithAlpha(0.85f), 0.3f * speed).OnPausableRealTime();
    }
}
