namespace Tessaroon;

/// <summary>The black band that sweeps over the screen between scenes, and plain fades.</summary>
public sealed partial class scrUIController
{
    /// <summary>Seconds of one sweep.</summary>
    public const float TransitionDuration = 0.3f;

    /// <summary>Where the last wipe came from: the next scene lets the band out on the other side.</summary>
    public static WipeDirection wipeDirection;

    public Image transitionPanel = null!;
    public Tween? wipeToBlack;

    public bool isWipingToBlack => wipeToBlack is { IsPlaying: true };

    public void WipeToBlack(WipeDirection direction, Action? onComplete = null, Action? onCancel = null) { } // declared only
    public void WipeFromBlack() { } // declared only
    public void PrepareWipeFromBlack() { } // declared only
    public void FadeFromBlack(float duration) { } // declared only
    public void SetToBlack() { } // declared only
    public void SetToTransparent() { } // declared only
    public void EnableTransitionPanel(bool enable) => transitionPanel.Object.SetActive(enable);
}
