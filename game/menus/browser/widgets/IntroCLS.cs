namespace Tessaroon;

/// <summary>Explains the browser once. It takes all presses until the player closes it.</summary>
public sealed class IntroCLS : QuorBase
{
    private const float HiddenY = -490, ShownY = -110;
    /// <summary>
    /// Width of the card with its margins, and height of the canvas. In windows that are too narrow for the card, it shrinks.
    /// </summary>
    private const float RequiredWidth = 720, CanvasHeight = 720;
    private const float MoveSeconds = 0.3f, FadeSeconds = 0.15f, WaitSeconds = 0.5f;

    public RectTransform panel = null!;
    public Image backgroundImage = null!, leftOption = null!, rightOption = null!;
    public Color unhighlightedColor = Color.Clear, highlightedColor = new(1, 1, 1, 0.75f);
    private bool rightSelected;

    public override void Start()
    {
        controller.isCutscene = true;
        Select(right: true);
        panel.SlideYTo(ShownY, MoveSeconds, Ease.OutBack).WithDelay(WaitSeconds);
    }

    public override void OnDisable()
    {
        if (controller.Exists()) controller.isCutscene = false;
    }

    public override void Update()
    {
        panel.LocalScale = new Vector3(Math.Min(1, Window.Aspect * CanvasHeight / RequiredWidth));
        if (controller.paused) return;
        if (QelInput.leftPress) Select(right: false);
        else if (QelInput.rightPress) Select(right: true);
        else if (QelInput.mainPress) ActivateOption(rightSelected);
    }

    public void Select(bool right)
    {
        if (rightSelected == right) return;
        rightSelected = right;
        leftOption.ColorTo(right ? unhighlightedColor : highlightedColor, FadeSeconds);
        rightOption.ColorTo(right ? highlightedColor : unhighlightedColor, FadeSeconds);
    }

    /// <summary>Only the right option closes the panel; the left one is for players who are still reading.</summary>
    private void ActivateOption(bool right)
    {
        Select(right);
        if (!right || !controller.isCutscene) return;
        controller.isCutscene = false;
        Persistence.displayedCLSIntro = true;
        Tweens.Group()
            .Append(panel.SlideYTo(HiddenY, MoveSeconds, Ease.InBack))
            .Append(backgroundImage.ColorTo(unhighlightedColor, FadeSeconds))
            .Call(() => Object.SetActive(false))
            .WithTarget(this);
    }
}
