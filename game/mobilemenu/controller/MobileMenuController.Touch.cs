/*
 * A touch runs through OnTouchStart, OnTouchMove and OnTouchEnd, which share the start positions
 * and drag flags. The start decides whether it may drag the view, the first long enough movement
 * begins the drag, and the end turns it into a step to another screen or lets the view return.
 * OnTouchedScreen handles taps and ignores them during a drag.
 */
namespace Tessaroon;

// Touches: dragging the view to the next screen, holding objects, and taps.
public sealed partial class MobileMenuController
{
    /// <summary>In pixels. Shorter movements are taps.</summary>
    private const float dragMinDistance = 5;
    /// <summary>In world units. After shorter drags, the view returns to its screen.</summary>
    private const float MinSwipeDistance = 0.5f;
    /// <summary>Up to this frame rate, the view is exactly where the finger is. At higher ones, it follows more softly.</summary>
    private const float targetTouchRefreshRate = 60;

    private Vector2 touchStartPos, cameraOrigPos;
    private bool dragging, dragIsVertical, dragCanBegin;

    private static Vector2 ScreenToWorld(Vector2 pixel) => Camera.ScreenToWorld(pixel).xy();
    /// <summary>
    /// With a camera size of 5 and a window 1000 pixels high, 100 pixels are 1 unit.
    /// </summary>
    private static float WorldUnitsPerPixel => Camera.Size * 2 / Window.Height;

    private void OnTouchStart(Vector2 position, bool touchingUI)
    {
        // The grab comes last because it already takes hold of the object, which a touch on the UI
        // must not do.
        dragCanBegin = !expandedLevel && !touchingUI && !grabController.TryGrabObjectAt(ScreenToWorld(position));
        if (!dragCanBegin) return;
        touchStartPos = position;
        cameraOrigPos = scrCamera.instance.Transform.Position.xy();
        // A running move would pull the camera away from the finger.
        screenTransition?.Kill();
    }

    private void OnTouchMove(Vector2 position)
    {
        if (expandedLevel) return;
        Vector2 delta = position - touchStartPos;
        if (!dragging)
        {
            bool isDrag = MathF.Max(MathF.Abs(delta.X), MathF.Abs(delta.Y)) > dragMinDistance;
            if (!isDrag || !dragCanBegin)
            {
                grabController.UpdateGrabbedObject(ScreenToWorld(position));
                return;
            }
            dragging = true;
            // Chosen once per drag. A movement of (3, 8) pixels is vertical only where the row can
            // change; otherwise just its 3 pixels count.
            dragIsVertical = CanChangeRow && MathF.Abs(delta.Y) > MathF.Abs(delta.X);
        }
        Vector2 target = cameraOrigPos - ProjectOnDragAxis(delta) * WorldUnitsPerPixel;
        Transform cameraTransform = scrCamera.instance.Transform;
        // Gives 1 at 60 frames per second and 0.5 at 120; at 30, the 2 is clamped to 1.
        float fraction = Numbers.Clamp01(Time.Delta * targetTouchRefreshRate);
        cameraTransform.Position = new Vector3(Vector2.Lerp(cameraTransform.Position.xy(), target, fraction), cameraTransform.Position.Z);
    }

    private void OnTouchEnd(Vector2 position)
    {
        if (dragging)
        {
            Vector2 delta = ProjectOnDragAxis(position - touchStartPos) * WorldUnitsPerPixel;
            // Directions are opposite to the finger: dragging right reveals the left screen. If
            // there is none, MoveInDirection returns to the current one.
            if (delta.Length() <= MinSwipeDistance) JumpToScreen();
            else if (dragIsVertical) MoveBySwipe(delta.Y > 0 ? MoveDirection.Down : MoveDirection.Up);
            else MoveBySwipe(delta.X > 0 ? MoveDirection.Left : MoveDirection.Right);
        }
        else if (grabController.grabbedObject.Exists()) grabController.UngrabObject();
        else JumpToScreen();
        dragging = false;
    }

    /// <summary>Handles a tap, or a key that does the same.</summary>
    private void OnTouchedScreen(bool fromKeyboard)
    {
        if (dragging) return;
        if (currentScreen is not MobileMenuPortalScreen screen)
        {
            currentScreen.onInteract?.Invoke(fromKeyboard);
            return;
        }
        ExpandPortal(!expandedLevel, screen.portal);
        // ExpandPortal may have refused or entered a level instead, so the flag is read anew.
        if (expandedLevel) UpdateSelection(fromKeyboard);
    }

    /// <summary>
    /// Matches FindScreenTowards, which goes up or down only from a group's first screen.
    /// </summary>
    private bool CanChangeRow => selectedScreenIndex == 0
        && (currentGroup!.linkedGroup.ContainsKey(MoveDirection.Up) || currentGroup.linkedGroup.ContainsKey(MoveDirection.Down));

    private Vector2 ProjectOnDragAxis(Vector2 delta) => dragIsVertical ? delta with { X = 0 } : delta with { Y = 0 };

    private void MoveBySwipe(MoveDirection direction) => MoveInDirection(direction, fromKeyboard: false, playSound: false);
}
