namespace Tessaroon;

// Touches: dragging the view to the next screen, holding objects, and taps.
public sealed partial class MobileMenuController
{
    /// <summary>In pixels. Shorter movements are taps.</summary>
    private const float dragMinDistance = 5;
    /// <summary>In world units. After shorter drags, the view returns to its screen.</summary>
    private const float CommitDistance = 0.5f;
    /// <summary>Up to this frame rate, the view is exactly where the finger is. At higher ones, it follows more softly.</summary>
    private const float targetTouchRefreshRate = 60;

    public Vector2 touchStartPos, cameraOrigPos;
    public bool dragging, dragIsVertical, dragCanBegin;

    private static Vector2 PointUnder(Vector2 pixel) => Camera.ScreenToWorld(pixel).xy();
    private static float WorldUnitsPerPixel => Camera.Size * 2 / Window.Height;

    private void OnTouchStart(Vector2 position, bool touchingUI)
    {
        dragCanBegin = !expandedLevel && !touchingUI && !grabController.TryGrabObjectAt(PointUnder(position));
        if (!dragCanBegin) return;
        touchStartPos = position;
        cameraOrigPos = scrCamera.instance.Transform.Position.xy();
        screenTransition?.Kill();
    }

    private void OnTouchMove(Vector2 position)
    {
        if (expandedLevel) return;
        Vector2 way = position - touchStartPos;
        if (!dragging)
        {
            bool isFar = MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) > dragMinDistance;
            if (!isFar || !dragCanBegin)
            {
                grabController.UpdateGrabbedObject(PointUnder(position));
                return;
            }
            dragging = true;
            dragIsVertical = CanLeaveRow && MathF.Abs(way.Y) > MathF.Abs(way.X);
        }
        Vector2 target = cameraOrigPos - AlongDrag(way) * WorldUnitsPerPixel;
        Transform view = scrCamera.instance.Transform;
        float share = Numbers.Clamp01(Time.Delta * targetTouchRefreshRate);
        view.Position = new Vector3(Vector2.Lerp(view.Position.xy(), target, share), view.Position.Z);
    }

    private void OnTouchEnd(Vector2 position)
    {
        if (dragging)
        {
            Vector2 way = AlongDrag(position - touchStartPos) * WorldUnitsPerPixel;
            if (way.Length() <= CommitDistance) JumpToScreen();
            else if (dragIsVertical) MoveByFinger(way.Y > 0 ? MoveDirection.Down : MoveDirection.Up);
            else MoveByFinger(way.X > 0 ? MoveDirection.Left : MoveDirection.Right);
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
        if (expandedLevel) MarkLevel(fromKeyboard);
    }

    private bool CanLeaveRow => selectedScreenIndex == 0
        && (currentGroup!.linkedGroup.ContainsKey(MoveDirection.Up) || currentGroup.linkedGroup.ContainsKey(MoveDirection.Down));

    private Vector2 AlongDrag(Vector2 way) => dragIsVertical ? way with { X = 0 } : way with { Y = 0 };

    private void MoveByFinger(MoveDirection direction) => MoveInDirection(direction, fromKeyboard: false, playSound: false);
}
