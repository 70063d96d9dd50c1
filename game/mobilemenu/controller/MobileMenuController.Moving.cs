namespace Tessaroon;

// Moves from screen to screen.
public sealed partial class MobileMenuController
{
    private const float MoveSeconds = 0.25f;

    private bool movingThisFrame;
    /// <summary>Moves the camera to the selected screen. Stops during a pause.</summary>
    private TweenGroup? screenTransition;

    /// <param name="screen">Null returns to the selected screen.</param>
    /// <param name="instant">Whether to jump without an animation.</param>
    /// <param name="tweenDuration">In seconds.</param>
    public void JumpToScreen(MobileMenuScreen? screen = null, bool instant = false, float tweenDuration = MoveSeconds)
    {
        if (screen == null && currentGroup == null) return;
        screen ??= currentScreen;
        float seconds = instant ? 0 : tweenDuration;
        MoveCamera(screen, seconds);
        UpdateCaption(screen);
        if (currentGroup != null)
        {
            if (screen == currentScreen) return;
            currentScreen.onSelect?.Invoke(false, instant);
        }
        currentGroup = screen.parentGroup;
        selectedScreenIndex = currentGroup.visibleScreens.IndexOf(screen);
        screen.onSelect?.Invoke(true, instant);
        movingThisFrame = true;
        RefreshButtons();
        UpdateModeButton(buttonSpeedTrial, textSpeedTrials, speedTrialsAvailable, screen is MobileMenuPortalScreen, seconds);
        UpdateModeButton(buttonAprilFools, textAprilFools, aprilFoolsAvailable, screen is MobileMenuTitleScreen, seconds);
    }

    /// <summary>
    /// Moves to a screen, for example after a cutscene. Input is only turned on after the arrival; otherwise the press that ended
    /// the cutscene would also open the screen.
    /// </summary>
    public void MoveToAndEnable(MobileMenuScreen? screen, float seconds)
    {
        JumpToScreen(screen, tweenDuration: seconds);
        Tweens.Call(seconds, () => Enable(enable: true, instant: false)).WithTarget(this);
    }

    /// <summary>
    /// Jumps to the portal of <see cref="GCS.worldEntrance"/>, usually the world that was played last, or to the first screen if
    /// there is none.
    /// </summary>
    public void JumpToMenuEntrance()
    {
        bool hasPortal = map!.portalLUT.TryGetValue(GCS.worldEntrance ?? "", out MobileMenuPortalScreen? portal)
            && portal.visible;
        JumpToScreen(hasPortal ? portal : map.rootGroup[0], instant: true);
    }

    public void MoveInDirection(MoveDirection direction, bool fromKeyboard, bool playSound)
    {
        if (controller.paused || expandedLevel || currentGroup == null) return;
        MobileMenuScreen? target = FindScreenTowards(direction);
        if (target?.parentGroup.inaccessible == true) target = null;
        ShowShortcut(textSpeedTrials, " (S)", fromKeyboard);
        ShowShortcut(textAprilFools, " (A)", fromKeyboard);
        JumpToScreen(target);
        if (playSound) PlayMoveSound(isForward: direction is MoveDirection.Right or MoveDirection.Up);
    }

    private static void PlayMoveSound(bool isForward) => scrSfx.instance.PlaySfx(
        isForward ? SfxSound.MobileButtonRight : SfxSound.MobileButtonLeft, MixerGroup.InterfaceParent);

    private void UpdateCaption(MobileMenuScreen screen)
    {
        caption.Content = screen.GetDescription();
        caption.TakesPointer = caption.Content.Contains("<a href", StringComparison.Ordinal);
    }

    private void MoveCamera(MobileMenuScreen screen, float seconds)
    {
        screenTransition?.Kill();
        MobileMenuGroup root = map!.rootGroup, group = screen.parentGroup;
        screenTransition = Tweens.Group();
        screenTransition.Join(scrCamera.instance.Transform.MoveTo(screen.transform!.Position.xy(), seconds, Ease.OutSine));
        screenTransition.Join(Camera.SizeTo(group.zoom, seconds, Ease.OutSine));
        screenTransition.Join(DoTheme(
            group.theme.WithDefaults(root.theme), group.speedTheme.WithDefaults(root.speedTheme), seconds == 0));
        screenTransition.WithEase(Ease.OutSine).WithManualUpdates();
        if (seconds == 0) screenTransition.Complete();
    }

    private MobileMenuScreen? FindScreenTowards(MoveDirection direction)
    {
        MobileMenuGroup group = currentGroup!;
        MobileMenuGroup? next = group.linkedGroup.GetValueOrDefault(direction);
        if (direction is MoveDirection.Up or MoveDirection.Down) return selectedScreenIndex == 0 ? next?[0] : null;
        int index = selectedScreenIndex + (direction == MoveDirection.Right ? 1 : -1);
        if (index >= 0 && index < group.visibleScreens.Count) return group[index];
        return direction == MoveDirection.Right ? next?[0] : next?.visibleScreens[^1];
    }

    /// <summary>Adds the keyboard shortcut to a label, or removes it.</summary>
    private static void ShowShortcut(Text label, string shortcut, bool isShown)
    {
        if (label.Content.EndsWith(shortcut, StringComparison.Ordinal)) label.Content = label.Content[..^shortcut.Length];
        if (isShown) label.Content += shortcut;
    }

    private static void UpdateModeButton(Button button, Text label, bool isAvailable, bool isShown, float seconds)
    {
        button.Object.SetActive(isAvailable && isShown);
        button.Graphic!.FadeTo(isShown ? 1 : 0, seconds, Ease.OutSine).StartNow();
        label.FadeTo(isShown ? 1 : 0, seconds, Ease.OutSine).StartNow();
    }
}
