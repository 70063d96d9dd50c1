namespace Tessaroon;

// Handles touches and keys in each frame.
public sealed partial class MobileMenuController
{
    private const float AspectTolerance = 0.01f;

    /// <summary>Whether the menu reacts to touches and keys.</summary>
    public bool responsive = true;
    private float lastAspectRatio;

    private long? trackedFinger;
    /// <summary>Whether the touch began on a button. Sliding off a button cancels the tap.</summary>
    private bool hasTouchBegunOnButton;

    public override void Update()
    {
        if (map == null || currentGroup == null || controller.paused) return;
        screenTransition?.ManualUpdate(Time.Delta, Time.RealDelta);
        if (!responsive) return;
        HandleTouch();
        RebuildIfAspectChanged();
        movingThisFrame = false;
    }

    private void HandleTouch()
    {
        bool wasDown = trackedFinger != null;
        Touch? touch = TrackFirstFinger();
        Vector2 position = touch?.Position ?? Input.MousePosition;
        TouchPhase phase = touch?.Phase ?? TouchPhase.Still;
        // The finger may have been lifted during a pause, when this script doesn't read touches.
        if (touch == null && (dragging || grabController.grabbedObject.Exists())) phase = TouchPhase.Cancelled;
        // The finger may have stopped the view between two screens.
        else if (touch == null && wasDown) JumpToScreen();
        bool isOverButton = Interface.IsPointerTaken;
        switch (phase)
        {
            case TouchPhase.Ended or TouchPhase.Cancelled:
                if (!hasTouchBegunOnButton && !isOverButton && !movingThisFrame && !grabController.grabbedObject.Exists())
                    OnTouchedScreen(fromKeyboard: false);
                OnTouchEnd(position);
                break;
            case TouchPhase.Began:
                hasTouchBegunOnButton = isOverButton || movingThisFrame;
                OnTouchStart(position, hasTouchBegunOnButton);
                break;
            default:
                if (touch != null) OnTouchMove(position);
                else if (!uiController.achievementIsActive) HandleKeys();
                break;
        }
    }

    /// <summary>Returns the touch of the first finger until it is lifted. Other fingers don't continue its movement.</summary>
    private Touch? TrackFirstFinger()
    {
        foreach (Touch touch in Input.Touches)
        {
            if (trackedFinger == null ? touch.Phase != TouchPhase.Began : touch.Finger != trackedFinger) continue;
            trackedFinger = touch.Phase < TouchPhase.Ended ? touch.Finger : null;
            return touch;
        }
        trackedFinger = null;
        return null;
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

    /// <summary>Lays the map out again if the aspect ratio has changed, because the width of screens depends on it.</summary>
    private void RebuildIfAspectChanged()
    {
        if (MathF.Abs(Camera.Aspect - lastAspectRatio) <= AspectTolerance) return;
        if (lastAspectRatio != 0)
        {
            map!.Build(instantiate: false);
            map.SetMapCenter(map.mapCenter!);
        }
        lastAspectRatio = Camera.Aspect;
        JumpToScreen(instant: true);
    }
}
