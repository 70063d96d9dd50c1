namespace Tessaroon;

/// <summary>Covers the picture or the background with a colour that fades to another one (Flash events).</summary>
public sealed class ffxFlashPlus : ffxPlusBase
{
    public const int fgStartLayer = 0;
    public const int bgStartLayer = 10;

    /// <summary>Whether flashes over the picture and flashes in the background share one quad, as in old levels.</summary>
    public static bool legacyFlash;
    public static Tween? fgFlashTween, bgFlashTween;

    public Color startColor = Color.White;
    public Color endColor = Color.Clear;
    public bool FG;
    public Renderer? flashRenderer;
    public Material? material;

    protected override IReadOnlyList<Tween?>? eventTweens => [FG ? fgFlashTween : bgFlashTween];

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        startColor = QelUtils.HexToColor(evnt.GetString("startColor")).WithAlpha(evnt.GetFloat("startOpacity") / 100);
        endColor = QelUtils.HexToColor(evnt.GetString("endColor")).WithAlpha(evnt.GetFloat("endOpacity") / 100);
        ease = evnt.Get<Ease>("ease");
        FG = evnt.Get<FlashPlane>("plane") == FlashPlane.Foreground;
        FlashSetup();
    }

    public void FlashSetup()
    {
        flashRenderer = legacyFlash || FG ? cam.flashPlusRendererFg : cam.flashPlusRendererBg;
        if (!legacyFlash) UpdateFlashLayer();
        material = flashRenderer.Material;
    }

    public void UpdateFlashLayer()
    {
        flashRenderer!.Object.Layer = FG ? fgStartLayer : bgStartLayer;
        flashRenderer.SortingLayerName = FG ? "FgFlash" : "Default";
    }

    /// <summary>
    /// A flash at the start of a run from the middle of the song is left to the scheduler, unless it has no duration. Otherwise
    /// it would cover the picture until the player takes over.
    /// </summary>
    public override void ScrubToTime(float t)
    {
        if (duration == 0 || !StartsInMidSongRun(t)) base.ScrubToTime(t);
    }

    public override void StartEffect()
    {
        if (ctrl.visualEffects == VisualEffects.Minimum) return;
        AdjustDurationForHardbake();
        if (material == null) FlashSetup();
        if (legacyFlash) UpdateFlashLayer();
        DoFlash();
    }

    public void DoFlash()
    {
        Material flashMaterial = material!;
        void SetColor(Color color) => flashMaterial.SetColor(scrFloor.ShaderProperty_Color, color);

        Tweens.Complete(flashRenderer!);
        SetColor(startColor);
        Tween fade = Tweens.To(() => flashMaterial.GetColor(scrFloor.ShaderProperty_Color), SetColor, endColor, duration)
            .WithEase(ease).WithTarget(flashRenderer!).OnComplete(() => SetColor(endColor));
        if (FG) fgFlashTween = fade;
        else bgFlashTween = fade;
    }
}
