/*
 * Update reads the pointer each frame while the chain is expanded and has several levels, and
 * passes a press, hold or release to the matching OnTouch method. A press inside the touch area
 * allows a drag, enough movement starts it, and the release selects the level nearest the middle.
 * The chain's position is the only record of that choice, so it is read from levelsParent at the
 * end.
 */
namespace Tessaroon;

/// <summary>The chain follows a finger or the mouse, and comes to rest on a level.</summary>
public sealed partial class PauseLevel
{
    private const float targetTouchRefreshRate = 60, dragMinDistance = 5;

    private Vector2 touchStartPos, origPos;
    private bool dragging, dragCanBegin;

    public override void Update()
    {
        if (expanded && levels.Count > 1) UpdateScrollLevels();
    }

    /// <summary>
    /// A release can go unnoticed while the object is disabled, so a drag must not survive it.
    /// </summary>
    public override void OnDisable() => dragging = dragCanBegin = false;

    /// <summary>Index of the level in the middle.</summary>
    private int CalculateSelectedIndex()
    {
        // Level i is in the middle at x = -25 * i. An x of -60 gives 2.4 and thus index 2;
        // positions beyond the ends give the first or last level.
        float x = Math.Clamp(levelsParent.AnchoredPosition.X, -difference * (levels.Count - 1), 0);
        return (int)MathF.Round(x / -difference);
    }

    private void HighlightSelectedIndex(bool instant)
    {
        string level = levels[CalculateSelectedIndex()].levelName;
        pauseMenu.UpdateLevelDescriptionAndReload(level, ignoreRestart: true, ignoreSelect: true);
        pauseMenu.SelectPauseLevelButton(instant);
    }

    private void UpdateScrollLevels()
    {
        Vector2 pointer = Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.MousePosition;
        if (QelInput.WentDown(KeyCode.Mouse0))
        {
            Vector3 position = touchTransform.ToLocal(new Vector3(pointer, 0));
            if (touchTransform.ContainsLocal(new Vector2(position.X, position.Y))) OnTouchStart(pointer, touchingUI: false);
        }
        else if (QelInput.IsDown(KeyCode.Mouse0)) OnTouchMove(pointer);
        else if (QelInput.WentUp(KeyCode.Mouse0)) OnTouchEnd(pointer);
    }

    private void OnTouchStart(Vector2 pos, bool touchingUI)
    {
        dragCanBegin = !touchingUI;
        if (dragCanBegin) (touchStartPos, origPos) = (pos, levelsParent.AnchoredPosition);
    }

    private void OnTouchMove(Vector2 pos)
    {
        Vector2 distance = Vector2.Abs(pos - touchStartPos);
        // Once begun, a drag continues even if the pointer returns to its start.
        dragging |= dragCanBegin && MathF.Max(distance.X, distance.Y) > dragMinDistance;
        if (!dragging) return;
        // A drag across the full window height moves the chain by its whole length; with 10
        // levels, a tenth of the height moves it by one level.
        float target = origPos.X + (pos.X - touchStartPos.X) / Window.Height * difference * levels.Count;
        // Covers the whole remaining distance at 60 frames per second or fewer, and half of it per
        // frame at 120.
        float fraction = Math.Clamp(Time.RealDelta * targetTouchRefreshRate, 0, 1);
        float x = levelsParent.AnchoredPosition.X + (target - levelsParent.AnchoredPosition.X) * fraction;
        // Allows half a level beyond either end; a step past that is dropped, not shortened.
        if (x < -difference * (levels.Count - 0.5f) || x > difference / 2) return;
        levelsParent.SetAnchorPosX(x);
        UpdateAlpha();
    }

    private void OnTouchEnd(Vector2 pos)
    {
        if (dragging) HighlightSelectedIndex(instant: false);
        dragging = dragCanBegin = false;
    }
}
