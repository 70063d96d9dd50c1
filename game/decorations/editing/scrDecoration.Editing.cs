namespace Tessaroon;

/// <summary>What only the level editor needs: an area to click on, and lines around the decoration and its hitbox.</summary>
public abstract partial class scrDecoration
{
    /// <summary>Colour of the line around a decoration while the pointer is on its row in the editor's list.</summary>
    public static readonly Color hoverColor = new(0, 1, 1);

    private static readonly Color hitboxColor = new(1, 0.35f, 0.35f);

    /// <summary>Stored by the editor's handles when a drag begins.</summary>
    public Vector2 scaleAtDragStart, sizeAtDragStart;

    private PolygonShape? clickShape;
    private DecorationOutline? selectionBorders, hitboxBorders;

    /// <summary>The decoration's tags, as the editor lists them.</summary>
    public string decorationTag => sourceLevelEvent["tag"] is string { Length: > 0 } tag
        ? $"<noparse>{tag}</noparse>"
        : isLevelEditor ? QelString.EmptyValueText("editor.noTag") : "";

    /// <summary>Size of the clickable area, in the space of the drawn child.</summary>
    protected abstract Vector2 ClickSize { get; }
    /// <summary>Corners of the clickable area.</summary>
    protected virtual Vector2[] ClickOutline => DecorationOutline.BoxCorners(ClickSize);

    public virtual void SetCollider(bool enable)
    {
        if (enable) clickShape = clickShape.OrNull() ?? childTransform.Object.Add<PolygonShape>();
        if (!clickShape.Exists()) return;
        clickShape.Points = ClickOutline;
        clickShape.Enabled = enable;
    }

    /// <summary>Updates the clickable area and the outlines after an edit, which may have changed size or shape.</summary>
    private void UpdateClickAreaAndOutlines()
    {
        if (clickShape.OrNull() is { Enabled: true }) SetCollider(true);
        if (selectionBorders.OrNull() is { Object.ActiveSelf: true } line) line.Follow(childTransform, ClickOutline, line.Color);
        if (hitboxBorders.OrNull() is { Object.ActiveSelf: true }) ShowHitboxBorders(true);
    }

    /// <summary>Whether the editor outlines the decoration, which also shows where an invisible one is.</summary>
    public bool IsOutlined => selectionBorders.OrNull() is { Object.ActiveSelf: true };

    public bool ContainsPoint(Vector2 point) => clickShape.OrNull() is { IsAwake: true } shape && shape.Contains(point);

    public void ShowSelectionBorders(bool show, bool whiteColor)
    {
        if (show) selectionBorders = selectionBorders.OrNull() ?? DecorationOutline.Make(Transform);
        if (!selectionBorders.Exists()) return;
        selectionBorders.Object.SetActive(show);
        if (show) selectionBorders.Follow(childTransform, ClickOutline, whiteColor ? Color.White : hoverColor);
    }

    public void ShowHitboxBorders(bool show)
    {
        show &= activeCollider.Exists();
        if (show) hitboxBorders = hitboxBorders.OrNull() ?? DecorationOutline.Make(Transform);
        if (!hitboxBorders.Exists()) return;
        hitboxBorders.Object.SetActive(show);
        if (show) hitboxBorders.Follow(hitboxTransform!, DecorationOutline.CornersOf(activeCollider!), hitboxColor);
    }
}
