/*
 * Applies a set of optional changes to the texts of the HUD. Decode stores null for each field
 * that the event disables, and StartEffect skips whatever is null. Colours are written to the
 * current colour scheme, the title is changed directly, and the win texts are stored in the
 * controller for later. Colours and the title's position can fade through static tweens, which all
 * events of this kind share, while texts change at once.
 */
namespace Tessaroon;

/// <summary>Changes the text colours, the title and the texts shown after a win (SetDefaultText events).</summary>
public sealed class ffxSetDefaultText : ffxPlusBase
{
    private static Tween? textColorTween, shadowColorTween, titlePositionTween;

    public Color? defaultTextColor;
    public Color? defaultTextShadowColor;
    /// <summary>Relative to the title's usual position, in units of the interface.</summary>
    public Vector2? levelTitlePosition;
    public string? levelTitleText;
    public string? congratsText;
    public string? perfectText;

    protected override IReadOnlyList<Tween?>? eventTweens => [textColorTween, shadowColorTween, titlePositionTween];

    /// <summary>Makes all texts of the HUD use the colour scheme, and lets the title fade during play.</summary>
    public static void UpdateHudTexts()
    {
        // Inactive texts are included, so that those which are hidden at the moment are reset as
        // well.
        foreach (scrHUDText text in World.FindAll<scrHUDText>(includeInactive: true))
            (text.changeColor, text.isChangedByLevel) = (true, false);
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        defaultTextColor = ColorUnlessDisabled(evnt, "defaultTextColor");
        defaultTextShadowColor = ColorUnlessDisabled(evnt, "defaultTextShadowColor");
        levelTitlePosition = evnt.disabled["levelTitlePosition"] ? null : evnt.GetVector2("levelTitlePosition");
        levelTitleText = TextUnlessDisabled(evnt, "levelTitleText");
        congratsText = TextUnlessDisabled(evnt, "congratsText");
        perfectText = TextUnlessDisabled(evnt, "perfectText");
    }

    public override void StartEffect()
    {
        // The lambdas below hold on to this scheme, so a running fade keeps writing to it even if
        // another scheme becomes current in the meantime.
        ColourScheme scheme = scrVfx.instance!.currentColourScheme;
        if (defaultTextColor is { } text)
            ChangeColor(ref textColorTween, () => scheme.colourText, color => scheme.colourText = color, text);
        if (defaultTextShadowColor is { } shadow)
            ChangeColor(ref shadowColorTween, () => scheme.colourTextShadow, color => scheme.colourTextShadow = color, shadow);
        // The mark is set for a new position or a new text alike, and stays until UpdateHudTexts
        // clears it.
        if ((levelTitlePosition != null || levelTitleText != null) && ctrl.txtLevelName.OrNull()?.Get<scrHUDText>() is { } title)
            title.isChangedByLevel = true;
        if (levelTitlePosition is { } position) MoveTitle(position);
        if (levelTitleText != null && ctrl.txtLevelName.Exists()) ctrl.txtLevelName.Content = levelTitleText;
        if (congratsText != null) ctrl.customTxtCongrats = congratsText;
        if (perfectText != null) ctrl.customTxtPurePerfect = perfectText;
        // After a win, storing the texts above doesn't alter what the results already show, so the
        // visible text is replaced too.
        if (ctrl.currentState == States.Won) UpdateResultText();
    }

    /// <summary>Updates the text of the results, which are already on the screen.</summary>
    private void UpdateResultText()
    {
        // Only the text for the result that was reached counts. If every hit was pure perfect and
        // the event only gives congratsText, this is null and the screen stays as it is.
        string? text = ctrl.mistakesManager.IsAllPurePerfect() ? perfectText : congratsText;
        if (text != null && ctrl.txtCongrats.Exists()) ctrl.txtCongrats.Content = text;
    }

    private void MoveTitle(Vector2 position)
    {
        // Without a known original position there is nothing to measure from, so the title stays
        // where it is.
        if (!ctrl.txtLevelName.Exists() || ctrl.txtLevelNameOriginalPosition is not { } defaultPosition) return;
        RectTransform title = ctrl.txtLevelName.RectTransform;
        if (duration == 0)
        {
            title.AnchoredPosition = defaultPosition + position;
            return;
        }
        // The target is measured from the original position, not the current one, so events don't
        // add up: two events with (0, 50) leave the title 50 units up, not 100. Finishing the old
        // movement first makes the new one start from where the old one was going.
        titlePositionTween?.Kill(complete: true);
        titlePositionTween = Tweens.To(
            () => title.AnchoredPosition, point => title.AnchoredPosition = point, defaultPosition + position, duration);
        titlePositionTween.WithEase(ease).WithTarget(title);
    }

    /// <summary>Fades a colour. Without a duration, the colour is set immediately, and a running fade continues.</summary>
    private void ChangeColor(ref Tween? runningTween, Func<Color> get, Action<Color> set, Color end)
    {
        if (duration == 0)
        {
            set(end);
            return;
        }
        // The tween is passed by reference, so each colour finishes and replaces only its own
        // fade. A text colour event doesn't cut short a fade of the shadow.
        runningTween?.Kill(complete: true);
        runningTween = Tweens.To(get, set, end, duration).WithEase(ease).WithTarget(ctrl);
    }

    private static Color? ColorUnlessDisabled(LevelEvent evnt, string key) =>
        evnt.disabled[key] ? null : QelUtils.HexToColor(evnt.GetString(key));

    private static string? TextUnlessDisabled(LevelEvent evnt, string key) => evnt.disabled[key] ? null : evnt.GetString(key);
}
