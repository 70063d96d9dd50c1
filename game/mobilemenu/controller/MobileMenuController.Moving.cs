namespace Tessaroon;

// Moves from screen to screen.
public sealed partial class MobileMenuController
{
    private const float MoveSeconds = 0.25f;

    public bool movingThisFrame;
    /// <summary>Moves the camera to the selected screen. Stops during a pause.</summary>
    public TweenGroup? screenTransition;

    /// <param name="screen">Null returns to the selected screen.</param>
    /// <param name="instant">Whether to jump without an animation.</param>
    /// <param name="tweenDuration">In seconds.</param>
    public void JumpToScreen(MobileMenuScreen? screen = null, bool instant = false, float tweenDuration = MoveSeconds)
    {
        if (screen == null && currentGroup == null) return;
        screen ??= currentScreen;
        float seconds = instant ? 0 : tweenDuration;
        MoveCamera(screen, seconds);
        WriteCaption(screen);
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
        ShowMode(buttonSpeedTrial, textSpeedTrials, speedTrialsAvailable, screen is MobileMenuPortalScreen, seconds);
        ShowMode(buttonAprilFools, textAprilFools, aprilFoolsAvailable, screen is MobileMenuTitleScreen, seconds);
    }

    /// <summary>
    /// Moves to a screen, for example after a cutscene. Input is only turned on after the arrival; otherwise the press that ended
    /// the cutscene would also open the screen.
    /// </summary>
    public void GlideTo(MobileMenuScreen? screen, float seconds)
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
        MobileMenuScreen? target = ScreenTowards(direction);
        if (target?.parentGroup.inaccessible == true) target = null;
        ShowKey(textSpeedTrials, " (S)", fromKeyboard);
        ShowKey(textAprilFools, " (A)", fromKeyboard);
        JumpToScreen(target);
        if (playSound) PlayMoveSound(isForward: direction is MoveDirection.Right or MoveDirection.Up);
    }

    private static void PlayMoveSound(bool isForward) => scrSfx.instance.PlaySfx(
        isForward ? SfxSound.MobileButtonRight : SfxSound.MobileButtonLeft, MixerGroup.InterfaceParent);

    private void WriteCaption(MobileMenuScreen screen)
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
        screenTransition.WithEase(Ease.OutSine).ByHand();
        if (seconds == 0) screenTransition.Complete();
    }

    private MobileMenuScreen? ScreenTowards(MoveDirection direction)
    {
        MobileMenuGroup group = currentGroup!;
        MobileMenuGroup? next = group.linkedGroup.GetValueOrDefault(direction);
        if (direction is MoveDirection.Up or MoveDirection.Down) return selectedScreenIndex == 0 ? next?[0] : null;
        int index = selectedScreenIndex + (direction == MoveDirection.Right ? 1 : -1);
        if (index >= 0 && index < group.visibleScreens.Count) return group[index];
        return direction == MoveDirection.Right ? next?[0] : next?.visibleScreens[^1];
    }

    /// <summary>Adds the keyboard shortcut to a label, or removes it.</summary>
    private static void ShowKey(Text label, string hint, bool isShown)
    {
        if (label.Content.EndsWith(hint, StringComparison.Ordinal)) label.Content = label.Content[..^hint.Length];
        if (isShown) label.Content += hint;
    }

    private static void ShowMode(Button button, Text label, bool isAvailable, bool isHere, float seconds)
    {
        button.Object.SetActive(isAvailable && isHere);
        button.Graphic!.FadeTo(isHere ? 1 : 0, seconds, Ease.OutSine).StartNow();
        label.FadeTo(isHere ? 1 : 0, seconds, Ease.OutSine).StartNow();
    }
}
