namespace Tessaroon;

// What a frame does with finger and keys.
public sealed partial class MobileMenuController
{
    private const float AspectTolerance = 0.01f;

    /// <summary>Fingers and keys count.</summary>
    public bool responsive = true;
    public float lastAspectRatio;

    public override void Update()
    {
        if (map == null || currentGroup == null || controller.paused) return;
        screenTransition?.ManualUpdate(Time.Delta, Time.RealDelta);
        if (!responsive) return;
        HandleFinger();
        FollowAspect();
        movingThisFrame = false;
    }

    private void HandleFinger()
    {
        Touch? finger = Input.Touches is [var first, ..] ? first : null;
        Vector2 position = finger?.Position ?? Input.MousePosition;
        TouchPhase phase = finger?.Phase ?? TouchPhase.Still;
        // A pause may have swallowed the end of the drag.
        if (finger == null && dragging) phase = TouchPhase.Cancelled;
        bool isOverButton = Interface.IsPointerOver;
        switch (phase)
        {
            case TouchPhase.Ended or TouchPhase.Cancelled:
                if (!isOverButton && !movingThisFrame && !grabController.grabbedObject.Exists())
                    OnTouchedScreen(fromKeyboard: false);
                OnTouchEnd(position);
                break;
            case TouchPhase.Began: OnTouchStart(position, isOverButton || movingThisFrame); break;
            default:
                if (finger != null) OnTouchMove(position);
                else if (!uiController.achievementIsActive) HandleKeys();
                break;
        }
    }

    private void HandleKeys()
    {
        if (expandedLevel)
        {
            if (QelInput.leftPress) MoveInSublevel(MoveDirection.Left);
            else if (QelInput.rightPress) MoveInSublevel(MoveDirection.Right);
            else if (QelInput.cancelPress) OnTouchedScreen(fromKeyboard: true);
            else if (QelInput.mainPress) EnterSubmenuLevel();
        }
        else if (QelInput.leftPress) MoveByKey(MoveDirection.Left);
        else if (QelInput.rightPress) MoveByKey(MoveDirection.Right);
        else if (QelInput.upPress) MoveByKey(MoveDirection.Up);
        else if (QelInput.downPress) MoveByKey(MoveDirection.Down);
        else if (currentScreen is MobileMenuPortalScreen && Input.WentDown(KeyCode.S)) ToggleSpeedTrial();
        else if (currentScreen is MobileMenuTitleScreen && Input.WentDown(KeyCode.A)) ToggleAprilFools();
        else if (QelInput.mainPress) OnTouchedScreen(fromKeyboard: true);
    }

    private void MoveByKey(MoveDirection direction) => MoveInDirection(direction, fromKeyboard: true, playSound: true);

    /// <summary>Screens are as wide as the view.</summary>
    private void FollowAspect()
    {
        if (MathF.Abs(Camera.Aspect - lastAspectRatio) <= AspectTolerance) return;
        if (lastAspectRatio != 0) map!.Build(instantiate: false);
        lastAspectRatio = Camera.Aspect;
        JumpToScreen(instant: true);
    }
}
