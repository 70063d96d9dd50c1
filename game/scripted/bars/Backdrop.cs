/*
 * Stretches four quads over the view and then works only with the opacity of the two black covers:
 * at 0.3 a cover lets the picture through, at 1 it blacks it out. SetUp has to run before a booked
 * action fires, because FadeCover needs the two sprites made there. RegisterActions books the
 * fades by beat, and BarsLevel books further cuts with the variants that take no time.
 */
namespace Tessaroon;

/// <summary>The background: plasma, two black covers that dim it, and a faint glow ("night") in front of them.</summary>
public sealed class Backdrop : StoryPiece
{
    private const float OpenCoverAlpha = 0.3f;
    /// <summary>Larger than any view, so that no edge shows when the background sways.</summary>
    private static readonly Vector2 size = new(26, 17);

    [Part] private SceneObject plasma = null!, plasmaCover = null!, mainCover = null!, night = null!;

    public Vorivi_Sprite bgcoverSome = null!, bgcoverAll = null!;

    public override void SetUp()
    {
        WorldParts.Fill(plasma, size, "Scenery/Plasma").Color = Color.White;
        WorldParts.Fill(plasmaCover, size).Color = WorldParts.Fill(mainCover, size).Color = Color.Black;
        WorldParts.Fill(night, size, "Scenery/Night");
        (bgcoverSome, bgcoverAll) = (Vorivi_Sprite.AddTo(plasmaCover, []), Vorivi_Sprite.AddTo(mainCover, []));
    }

    public override void RegisterActions()
    {
        mb(19.5f, MainBG, 999);
        // With reduced effects the plasma fades in over four beats instead of appearing at once.
        mb(80, lowVfx ? PlasmaOn : PlasmaOnQ, 203);
        mb(204, MainBGOff, slumpo ? 223 : 210);
        mb(224, MainBG, 225);
        if (!slumpo)
        {
            mb(224, PlasmaOffQ, 225);
            mb(232, PlasmaOn, 233);
            // Leaves here so that the beats from 252 on are booked only when slumpo is set;
            // without it the plasma is cut at 224 and returns at 232.
            return;
        }
        mb(224, PlasmaOn, 233);
        mb(252, lowVfx ? MainBGOff : MainBGOffQ, 365);
        mb(252, lowVfx ? PlasmaOff : PlasmaOffQ, 365);
        mb(368, MainBG, 999);
        mb(380, PlasmaOn, 999);
    }

    public void MainBG() => FadeCover(bgcoverAll, OpenCoverAlpha, 8, Ease.OutQuad);
    public void MainBGOff() => FadeCover(bgcoverAll, 1, 4, Ease.OutQuad);
    public void MainBGOnQ() => FadeCover(bgcoverAll, OpenCoverAlpha, 0, Ease.OutQuad);
    public void MainBGOffQ() => FadeCover(bgcoverAll, 1, 0, Ease.OutQuad);
    public void PlasmaOn() => FadeCover(bgcoverSome, OpenCoverAlpha, 4, Ease.OutQuad);
    public void PlasmaOff() => FadeCover(bgcoverSome, 1, 4, Ease.Linear);
    public void PlasmaOnQ() => FadeCover(bgcoverSome, OpenCoverAlpha, 0, Ease.Linear);
    public void PlasmaOffQ() => FadeCover(bgcoverSome, 1, 0, Ease.Linear);

    private void FadeCover(Vorivi_Sprite cover, float opacity, float durationBeats, Ease ease)
    {
        // At low quality the covers keep the opacity they have.
        if (!lowQual) PlayFadeSteps(cover, Color.Black, new FadeStep(opacity, durationBeats, ease));
    }
}
