namespace Tessaroon;

/// <summary>The background: plasma, two black covers that dim it, and a faint glow ("night") in front of them.</summary>
public sealed class Backdrop : StoryPiece
{
    private const float CoverOpen = 0.3f;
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

    public override void WriteBeats()
    {
        mb(19.5f, MainBG, 999);
        mb(80, lowVfx ? PlasmaOn : PlasmaOnQ, 203);
        mb(204, MainBGOff, slumpo ? 223 : 210);
        mb(224, MainBG, 225);
        if (!slumpo)
        {
            mb(224, PlasmaOffQ, 225);
            mb(232, PlasmaOn, 233);
            return;
        }
        mb(224, PlasmaOn, 233);
        mb(252, lowVfx ? MainBGOff : MainBGOffQ, 365);
        mb(252, lowVfx ? PlasmaOff : PlasmaOffQ, 365);
        mb(368, MainBG, 999);
        mb(380, PlasmaOn, 999);
    }

    public void MainBG() => Cover(bgcoverAll, CoverOpen, 8, Ease.OutQuad);
    public void MainBGOff() => Cover(bgcoverAll, 1, 4, Ease.OutQuad);
    public void MainBGOnQ() => Cover(bgcoverAll, CoverOpen, 0, Ease.OutQuad);
    public void MainBGOffQ() => Cover(bgcoverAll, 1, 0, Ease.OutQuad);
    public void PlasmaOn() => Cover(bgcoverSome, CoverOpen, 4, Ease.OutQuad);
    public void PlasmaOff() => Cover(bgcoverSome, 1, 4, Ease.Linear);
    public void PlasmaOnQ() => Cover(bgcoverSome, CoverOpen, 0, Ease.Linear);
    public void PlasmaOffQ() => Cover(bgcoverSome, 1, 0, Ease.Linear);

    private void Cover(Vorivi_Sprite cover, float opacity, float inBeats, Ease ease)
    {
        if (!lowQual) FadeInBeats(cover, Color.Black, new FadeStep(opacity, inBeats, ease));
    }
}
