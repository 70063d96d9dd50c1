namespace Tessaroon;

/// <summary>
/// Hides a text together with the rest of the HUD, and gives it the level's colours. A title is dimmed during play, or hidden
/// while the path runs behind it, unless the level has changed it. After a fail, it is hidden.
/// </summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class scrHUDText : Component
{
    private const float TitleAlphaInPlay = 0.5f, FadeSeconds = 1;
    /// <summary>Space at each side. Titles have the progress and sometimes the pause button beside them.</summary>
    private const float Margin = 20, TitleMargin = 110;
    /// <summary>A title is hidden for at least this long, or a path that climbs and falls would make it blink.</summary>
    private const float MinHiddenSeconds = 2;

    public bool isTitle;
    /// <summary>Whether the level has changed or moved the title. It then stays fully visible during play.</summary>
    public bool isChangedByLevel;
    public bool changeColor = true;
    /// <summary>The dark plate behind the text. While it is needed, dark text colours are replaced with white.</summary>
    public TextPlate? plate;
    public Graphic gui = null!;
    /// <summary>The same text if it has a shadow, otherwise null.</summary>
    public Text? shadow;

    private Canvas canvas = null!;
    private float fullWidth;
    private float alphaFactor = 1, hiddenSecondsLeft;

    public override void OnCreate()
    {
        gui = Get<Graphic>()!;
        shadow = gui is Text { ShadowColor.A: > 0 } text ? text : null;
        canvas = Object.GetInParents<Canvas>()!;
        fullWidth = gui.RectTransform.SizeDelta.X;
    }

    public override void LateUpdate()
    {
        FitWidth();
        bool isHiddenTitle = isTitle && GCS.d_dontShowTitles;
        gui.Enabled = QelC.partialNoHud || (!QelC.noHud && !isHiddenTitle);
        if (!gui.Enabled || !changeColor || !scrVfx.instance.Exists()) return;
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        if (isTitle) UpdateTitleAlpha();
        (Color textColor, Color outlineColor) = plate is { isNeeded: true } && IsDark(colours.colourText)
            ? (Color.White, Palette.Ink) : (colours.colourText, colours.colourTextShadow);
        gui.Color = textColor.WithAlpha(textColor.A * alphaFactor);
        if (shadow != null && scnGame.instance.Exists()) shadow.ShadowColor = shadow.OutlineColor = outlineColor;
    }

    /// <summary>Limits the width in narrow windows, so that long texts wrap.</summary>
    private void FitWidth()
    {
        RectTransform area = gui.RectTransform;
        if (area.AnchorMin.X != area.AnchorMax.X) return;
        float availableWidth = canvas.Object.RectTransform.Size.X - 2 * (isTitle ? TitleMargin : Margin);
        area.SizeDelta = area.SizeDelta with { X = MathF.Min(fullWidth, availableWidth) };
    }

    private static bool IsDark(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B < 0.45f;

    private void UpdateTitleAlpha()
    {
        States? state = scrController.instance.OrNull()?.currentState;
        if (state is not (States.PlayerControl or States.Checkpoint)) hiddenSecondsLeft = 0;
        float targetAlpha = state switch
        {
            States.PlayerControl or States.Checkpoint => isChangedByLevel ? 1 : ShouldHideTitle() ? 0 : TitleAlphaInPlay,
            States.Fail or States.Fail2 => 0,
            _ => 1,
        };
        float change = Time.Delta / FadeSeconds;
        alphaFactor = Math.Clamp(targetAlpha, alphaFactor - change, alphaFactor + change);
    }

    private bool ShouldHideTitle()
    {
        scrController controller = scrController.instance;
        if (controller.gameworld && gui is Text text && TextOverlap.CoversPath(text, controller)) hiddenSecondsLeft = MinHiddenSeconds;
        else hiddenSecondsLeft = MathF.Max(0, hiddenSecondsLeft - Time.Delta);
        return hiddenSecondsLeft > 0;
    }
}
