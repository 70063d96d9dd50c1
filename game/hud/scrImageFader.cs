/*
 * Compares the controller's menu phase with its own each frame, and starts a fade when the match
 * changes: to the colour read at the start, or to transparent.
 */
namespace Tessaroon;

/// <summary>Shows an image during one phase of a built-in menu level.</summary>
public sealed class scrImageFader : QuorBase
{
    private const float FadeSeconds = 0.4f;

    public int activephase;
    public Color oricolor;
    public Image image = null!;
    public bool fadeToggle = true;

    public override void Start()
    {
        image = Get<Image>()!;
        oricolor = image.Color;
        if (controller.menuPhase != activephase) image.Color = oricolor.WithAlpha(0);
    }

    public override void Update()
    {
        bool isActive = controller.menuPhase == activephase;
        if (isActive == fadeToggle) return;
        fadeToggle = isActive;
        // Fading out changes just the alpha of the current colour.
        Color end = isActive ? oricolor : image.Color.WithAlpha(0);
        Tweens.To(() => image.Color, color => image.Color = color, end, FadeSeconds).WithTarget(image);
    }
}
