namespace Tessaroon;

/// <summary>Tells players that they have failed the task of a stall, with a sound and usually a red cross.</summary>
public sealed class WrongAnswer : FairPiece
{
    [Part("wrong")] private SpriteRenderer mark = null!;

    public Vorivi_Sprite wrongX = null!;

    public override void SetUp()
    {
        mark.SortingLayerName = "FgFlash";
        wrongX = Vorivi_Sprite.AddTo(mark.Object, [mark.Sprite!]);
        wrongX.materialColor = level.whiteClear;
    }

    public void Wrong(bool anim)
    {
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.VoriviWrong, MixerGroup.SfxParent);
        if (!anim) return;
        wrongX.materialColor = Color.White;
        Tweens.Group().Wait(0.1f).Call(() => wrongX.materialColor = level.whiteClear).Wait(0.1f)
            .Call(() => wrongX.materialColor = Color.White).Append(wrongX.FadeMaterial(level.whiteClear, 0.9f).WithEase(Ease.Linear))
            .OnPausableRealTime();
    }

    /// <summary>
    /// Ends the run. In no-fail mode it only counts as a miss and, unlike a missed tile, doesn't move the planets to the next
    /// tile. Auto-play continues.
    /// </summary>
    public void Fail(bool anim = true)
    {
        if (controller.noFail && !controller.isAutoPlaying) ForgivenTouch.CountMiss();
        else controller.FailAction(false, false, "", false);
        Wrong(anim);
    }
}
