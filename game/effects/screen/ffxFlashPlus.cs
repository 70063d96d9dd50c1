namespace Tessaroon;

/// <summary>Lays a fading colour over the picture or the background (Flash events).</summary>
public sealed class ffxFlashPlus : ffxPlusBase
{
    public const int fgStartLayer = 0;
    public const int bgStartLayer = 10;

    /// <summary>Old levels have one flash quad for both planes.</summary>
    public static bool legacyFlash;
    public static Tween? fgFlashTween, bgFlashTween;

    public Color startColor = Color.White;
    public Color endColor = Color.Clear;
    public bool FG;
    public Renderer? flashRenderer;
    public Material? material;

    protected override IReadOnlyList<Tween?>? eventTweens => [FG ? fgFlashTween : bgFlashTween];

    public void FlashSetup() { } // declared only
    public void DoFlash() { } // declared only
    public void UpdateFlashLayer() { } // declared only
    public override void StartEffect() { } // declared only
}
