namespace Tessaroon;

// From screen to screen.
public sealed partial class MobileMenuController
{
    private const float MoveSeconds = 0.25f;

    public bool movingThisFrame;
    /// <summary>The camera's way to the selected screen. It stands still in a pause.</summary>
    public TweenGroup? screenTransition;

    /// <param name="screen">None for the selected one, to which the view returns.</param>
    /// <param name="instant">Without a way there.</param>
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
    /// After a scene. Lets the player in on arrival only: the press that ended the scene would open what stands there.
    /// </summary>
    public void GlideTo(MobileMenuScreen? screen, float seconds)
    {
        JumpToScreen(screen, tweenDuration: seconds);
        Tweens.Call(seconds, () => Enable(enable: true, instant: false)).WithTarget(this);
    }

    /// <summary>To the portal of the world that was played last, else to the first screen.</summary>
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

    /// <summary>Who plays with keys learns which one works here.</summary>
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
