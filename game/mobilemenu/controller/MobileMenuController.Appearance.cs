/*
 * Fades the sky to the theme of a row and slides the bars of buttons in and out. DoTheme collects
 * its fades in a group for the caller, while ShowButtons starts its own tweens at once.
 * RefreshButtons decides which arrows fit the selected screen, so it depends on currentGroup and
 * selectedScreenIndex being up to date.
 */
namespace Tessaroon;

// The sky behind the screens, and the bars of buttons.
public sealed partial class MobileMenuController
{
    private static readonly MobileMenuGroup.BackgroundTheme trialTheme = new()
    {
        backgroundColor = QelUtils.HexToColor("67000045"),
        gradientColor = QelUtils.HexToColor("822D5480"),
        cloudColor = QelUtils.HexToColor("3F283817"),
    };

    public SpriteRenderer[] backgroundClouds = [];
    public SpriteRenderer background = null!, backgroundGradient = null!;
    /// <summary>Skylines in front of the sky, by the ID that a theme gives. The first entry stands for none.</summary>
    public SpriteRenderer?[] backgrounds = [];

    private TweenGroup DoTheme(MobileMenuGroup.BackgroundTheme theme, MobileMenuGroup.BackgroundTheme speedTheme, bool instant)
    {
        // From here on the chosen theme needs all three colours, as reading Value of a missing one
        // throws.
        if (speedTrial) theme = speedTheme.WithDefaults(trialTheme);
        float seconds = instant ? 0 : MoveSeconds;
        TweenGroup fade = Tweens.Group();
        foreach (SpriteRenderer cloud in backgroundClouds)
            fade.Join(cloud.ColorTo(theme.cloudColor!.Value, seconds, Ease.OutSine));
        Color sky = theme.backgroundColor!.Value;
        fade.Join(background.ColorTo(sky, seconds, Ease.OutSine));
        fade.Join(backgroundGradient.ColorTo(theme.gradientColor!.Value, seconds, Ease.OutSine));
        // Starts at 1 because entry 0 is empty. A backgroundId of 2 fades in the second skyline
        // and fades out the others; 0 fades them all out.
        for (int i = 1; i < backgrounds.Length; i++)
            fade.Join(backgrounds[i]!.ColorTo(sky.WithAlpha(theme.backgroundId == i ? 1 : 0), seconds, Ease.OutSine));
        return fade;
    }

    /// <summary>Turns input and the bars of buttons on or off.</summary>
    public void Enable(bool enable, bool instant)
    {
        // Update stops reading touches and keys while this is false, but still advances a running
        // screen transition.
        responsive = enable;
        ShowButtons(enable, instant);
    }

    public void ShowButtons(bool show, bool instant)
    {
        float seconds = instant ? 0 : MoveSeconds;
        // The top bar is in view at pivot 1 and the bottom bar at pivot 0, hence the opposite
        // values.
        SlidePivot(topButtonsContainer, show ? 1 : 0, seconds, Ease.OutSine);
        SlidePivot(bottomButtonsContainer, show ? 0 : 1, seconds, Ease.OutSine);
        SlidePivot(caption.RectTransform, show ? 0 : 1, seconds, Ease.OutSine);
        buttonsCanvasGroup.TakesPointer = show;
        buttonDown.lyrrixIcon.OrNull()?.FadeTo(show ? 1 : 0, seconds, Ease.OutSine).StartNow();
    }

    private void RefreshButtons()
    {
        if (currentGroup == null) return;
        MobileMenuGroup? GetLinkedGroup(MoveDirection direction) => currentGroup.linkedGroup.GetValueOrDefault(direction);
        // In a row with a single visible screen, both are true.
        bool isFirst = selectedScreenIndex == 0, isLast = selectedScreenIndex == currentGroup.visibleScreens.Count - 1;
        MobileMenuGroup? up = GetLinkedGroup(MoveDirection.Up), down = GetLinkedGroup(MoveDirection.Down);
        // Links to the sides count only at the ends of a row. Within it the group stays null, so
        // the arrow shows no name.
        MobileMenuGroup? left = isFirst ? GetLinkedGroup(MoveDirection.Left) : null, right = isLast ? GetLinkedGroup(MoveDirection.Right) : null;
        bool hasLeft = !isFirst || left != null;

        // Without a left arrow, the down arrow moves from the centre to the left edge.
        buttonDown.rt.AnchorMin = buttonDown.rt.AnchorMax = new Vector2(hasLeft ? 0.5f : 0, 0);
        buttonDown.rt.AnchoredPosition = new Vector2(hasLeft ? 0 : 135, 0);
        buttonUp.Show(isFirst && up != null, up, currentGroup);
        buttonDown.Show(isFirst && down != null, down, currentGroup);
        buttonLeft.Show(hasLeft, left, currentGroup);
        buttonRight.Show(!isLast || right != null, right, currentGroup);
        foreach (MobileMenuArrow arrow in Arrows) arrow.glow.Object.SetActive(false);
    }

    /// <summary>
    /// Slides a rectangle up or down by its height, by moving its pivot. At the edge of the screen, it slides into or out of
    /// view.
    /// </summary>
    private static Tween SlidePivot(RectTransform rect, float end, float seconds, Ease ease)
    {
        // A slide still running on this rectangle would fight over the pivot. The new one starts
        // from the current pivot, so reversing halfway doesn't jump.
        Tweens.Kill(rect);
        return Tweens.To(() => rect.Pivot.Y, y => rect.Pivot = rect.Pivot with { Y = y }, end, seconds).WithEase(ease)
            .WithTarget(rect).StartNow();
    }
}
