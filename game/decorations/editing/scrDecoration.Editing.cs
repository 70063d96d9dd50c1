namespace Tessaroon;

/// <summary>What only the level editor needs: an area to click on, and lines around the decoration and its hitbox.</summary>
public abstract partial class scrDecoration
{
    /// <summary>Of the line around what the editor's pointer is on.</summary>
    public static readonly Color hoverColor = new(0, 1, 1);

    private static readonly Color hitboxColor = new(1, 0.35f, 0.35f);

    /// <summary>Kept by the handles around a selected decoration while they are dragged.</summary>
    public Vector2 scaleAtDragStart, sizeAtDragStart;

    private PolygonShape? clickShape;
    private DecorationOutline? selectionBorders, hitboxBorders;

    /// <summary>Its tags as the editor lists them.</summary>
    public string decorationTag => sourceLevelEvent["tag"] is string { Length: > 0 } tag
        ? $"<noparse>{tag}</noparse>"
        : isLevelEditor ? QelString.NameOfNothing("editor.noTag") : "";

    /// <summary>What can be clicked, in the space of what is drawn.</summary>
    protected abstract Vector2 ClickSize { get; }
    /// <summary>The corners around it.</summary>
    protected virtual Vector2[] ClickOutline => DecorationOutline.Box(ClickSize);

    public virtual void SetCollider(bool enable)
    {
        if (enable) clickShape = clickShape.OrNull() ?? childTransform.Object.Add<PolygonShape>();
        if (!clickShape.Exists()) return;
        clickShape.Points = ClickOutline;
        clickShape.Enabled = enable;
    }

    /// <summary>After an edit it may have another size or shape.</summary>
    private void FitToEdit()
    {
        if (clickShape.OrNull() is { Enabled: true }) SetCollider(true);
        if (selectionBorders.OrNull() is { Object.ActiveSelf: true } line) line.Follow(childTransform, ClickOutline, line.Color);
        if (hitboxBorders.OrNull() is { Object.ActiveSelf: true }) ShowHitboxBorders(true);
    }

    /// <summary>Selected or pointed at in the editor: its frame also shows where one is that cannot be seen.</summary>
    public bool IsOutlined => selectionBorders.OrNull() is { Object.ActiveSelf: true };

    public bool IsClickedAt(Vector2 point) => clickShape.OrNull() is { IsAwake: true } shape && shape.Contains(point);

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
        if (show) hitboxBorders.Follow(hitboxTransform!, DecorationOutline.Of(activeCollider!), hitboxColor);
    }
}
