namespace Tessaroon;

/// <summary>The chain follows a finger or the mouse, and comes to rest on a level.</summary>
public sealed partial class PauseLevel
{
    private const float targetTouchRefreshRate = 60, dragMinDistance = 5;

    public Vector2 touchStartPos, origPos;
    public bool dragging, dragCanBegin;

    public override void Update()
    {
        if (expanded && levels.Count > 1) UpdateScrollLevels();
    }

    public override void OnDisable() => dragging = dragCanBegin = false;

    /// <summary>Index of the level in the middle.</summary>
    public int CalculateSelectedIndex()
    {
        float x = Math.Clamp(levelsParent.AnchoredPosition.X, -difference * (levels.Count - 1), 0);
        return (int)MathF.Round(x / -difference);
    }

    public void HighlightSelectedIndex(bool instant)
    {
        string level = levels[CalculateSelectedIndex()].levelName;
        pauseMenu.UpdateLevelDescriptionAndReload(level, ignoreRestart: true, ignoreSelect: true);
        pauseMenu.SelectPauseLevelButton(instant);
    }

    public void UpdateScrollLevels()
    {
        Vector2 pointer = Input.Touches.Count > 0 ? Input.Touches[0].Position : Input.MousePosition;
        if (QelInput.WentDown(KeyCode.Mouse0))
        {
            Vector3 place = touchTransform.ToLocal(new Vector3(pointer, 0));
            if (touchTransform.ContainsLocal(new Vector2(place.X, place.Y))) OnTouchStart(pointer, touchingUI: false);
        }
        else if (QelInput.IsDown(KeyCode.Mouse0)) OnTouchMove(pointer);
        else if (QelInput.WentUp(KeyCode.Mouse0)) OnTouchEnd(pointer);
    }

    public void OnTouchStart(Vector2 pos, bool touchingUI)
    {
        dragCanBegin = !touchingUI;
        if (dragCanBegin) (touchStartPos, origPos) = (pos, levelsParent.AnchoredPosition);
    }

    public void OnTouchMove(Vector2 pos)
    {
        Vector2 way = Vector2.Abs(pos - touchStartPos);
        dragging |= dragCanBegin && MathF.Max(way.X, way.Y) > dragMinDistance;
        if (!dragging) return;
        float target = origPos.X + (pos.X - touchStartPos.X) / Window.Height * difference * levels.Count;
        float share = Math.Clamp(Time.RealDelta * targetTouchRefreshRate, 0, 1);
        float x = levelsParent.AnchoredPosition.X + (target - levelsParent.AnchoredPosition.X) * share;
        if (x < -difference * (levels.Count - 0.5f) || x > difference / 2) return;
        levelsParent.SetAnchorPosX(x);
        UpdateAlpha();
    }

    public void OnTouchEnd(Vector2 pos)
    {
        if (dragging) HighlightSelectedIndex(instant: false);
        dragging = dragCanBegin = false;
    }
}
