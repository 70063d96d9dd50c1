namespace Tessaroon;

/// <summary>A sound and a red cross where a stall was lost by its own rule.</summary>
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
            .OnUnpausedTime();
    }

    /// <summary>Ends the run, unless it cannot end: then it costs a miss, but no step ahead of the beat as a missed tile does.</summary>
    public void Fail(bool anim = true)
    {
        if (controller.noFail && !controller.playsItself) ForgivenTouch.Mark();
        else controller.FailAction(false, false, "", false);
        Wrong(anim);
    }
}
