namespace Tessaroon;

/// <summary>The grip at the inner edge of an inspector. Dragging it changes the panel's width, which is saved.</summary>
public sealed class PanelTransformGizmoHolder : QuorBase, IPointerTarget
{
    private const float GripWidth = 4, GripHeight = 48, TouchWidth = 12;

    /// <summary>The key under which the width is saved.</summary>
    public required string saveName;
    public int minSize = 340, maxSize = 750;
    /// <summary>A panel whose width is taken over if the dragged width is close to it.</summary>
    public RectTransform? snapTarget;
    public int snapRange = 20;
    private RectTransform panel = null!;
    private Image grip = null!;
    private bool dragging, isHovered;
    private float startWidth, startPointerX;

    /// <param name="edge">The side of the panel that moves: 0 is left, 1 is right.</param>
    public static PanelTransformGizmoHolder Make(RectTransform panel, string saveName, float edge)
    {
        RectTransform area = SceneObject.MakeRect("Width", panel).RectTransform;
        area.AnchorMin = new Vector2(edge, 0);
        area.AnchorMax = new Vector2(edge, 1);
        area.Pivot = new Vector2(0.5f);
        area.SizeDelta = new Vector2(TouchWidth, 0);
        Widgets.Plate(area, Color.Clear);
        RectTransform bar = Widgets.Area(area, "Grip", new Vector2(0.5f), default, new Vector2(GripWidth, GripHeight));
        Image grip = Widgets.Plate(bar, Palette.Sky, GripWidth / 2);
        grip.TakesPointer = false;
        var holder = new PanelTransformGizmoHolder { saveName = saveName, panel = panel, grip = grip };
        area.Object.Add(holder);
        holder.SetWidth(Persistence.GetPanelWidth(saveName));
        return holder;
    }

    /// <summary>Shows the grip only while it is dragged or under the pointer, at the pointer's height.</summary>
    public override void Update()
    {
        if (dragging && !isEditingLevel) EndDrag();
        grip.Object.SetActive(dragging || isHovered);
        if (!isHovered && !dragging) return;
        RectTransform area = Object.RectTransform;
        float maxOffset = Math.Max(0, (area.Size.Y - GripHeight) / 2);
        grip.Object.RectTransform.SetAnchorPosY(Math.Clamp(area.ToLocal(new Vector3(Input.MousePosition, 0)).Y, -maxOffset, maxOffset));
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => isHovered = true;
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => isHovered = false;

    bool IPointerTarget.OnDragBegin(PointerEvent pointer)
    {
        dragging = true;
        startWidth = panel.Size.X;
        startPointerX = PointerX;
        return true;
    }

    void IPointerTarget.OnDrag(PointerEvent pointer)
    {
        if (!dragging) return;
        float outwards = panel.AnchorMin.X > 0.5f ? -1 : 1;
        SetWidth(startWidth + outwards * (PointerX - startPointerX));
    }

    void IPointerTarget.OnDragEnd(PointerEvent pointer) => EndDrag();

    /// <summary>Limits the width, and snaps it to that of <see cref="snapTarget"/>.</summary>
    internal float Validate(float width)
    {
        width = Math.Clamp(width, minSize, maxSize);
        return snapTarget.OrNull() is { } target && MathF.Abs(target.Size.X - width) <= snapRange ? target.Size.X : width;
    }

    private float PointerX => ((RectTransform)panel.Parent!).ToLocal(new Vector3(Input.MousePosition, 0)).X;

    private void SetWidth(float width) => panel.SizeDelta = panel.SizeDelta with { X = Validate(width) };

    private void EndDrag()
    {
        if (!dragging) return;
        dragging = false;
        Persistence.SetPanelWidth(saveName, panel.Size.X);
    }
}
