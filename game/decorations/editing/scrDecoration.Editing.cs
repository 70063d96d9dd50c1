namespace Tessaroon;

/// <summary>What the level editor adds to a decoration: an area to click on, and lines around it and its hitbox. Play has none.</summary>
public abstract partial class scrDecoration
{
    /// <summary>Of the line around what the editor's pointer is on.</summary>
    public static readonly Color hoverColor = new(0, 1, 1);

    private static readonly Color hitboxColor = new(1, 0.35f, 0.35f);

    private BoxShape? boxCollider;
    private DecorationOutline? selectionBorders, hitboxBorders;

    /// <summary>What can be clicked, in the space of what is drawn.</summary>
    protected abstract Vector2 ClickSize { get; }

    public void SetCollider(bool enable)
    {
        if (enable) boxCollider = boxCollider.OrNull() ?? childTransform.Object.Add<BoxShape>();
        if (!boxCollider.Exists()) return;
        boxCollider.Size = ClickSize;
        boxCollider.Enabled = enable;
    }

    public void ShowSelectionBorders(bool show, bool whiteColor)
    {
        if (show) selectionBorders = selectionBorders.OrNull() ?? DecorationOutline.Make(Transform);
        if (!selectionBorders.Exists()) return;
        selectionBorders.Object.SetActive(show);
        if (show) selectionBorders.Follow(childTransform, DecorationOutline.Box(ClickSize), whiteColor ? Color.White : hoverColor);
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
