using System.Globalization;

namespace Tessaroon;

/// <summary>A field for a number, which can be typed, or dragged vertically or horizontally.</summary>
public sealed class DraggableNumberInputField : Component, IPointerTarget
{
    /// <summary>Pixels that the pointer must move along the axis, and must not move across it, to begin a drag.</summary>
    private const float MinDistance = 1;

    public enum Axis { Vertical, Horizontal }

    public Text unitText = null!;
    public TextField field = null!;
    public float stepPerPixel = 1;
    /// <summary>Most decimal places of a dragged value.</summary>
    public int maxFloatingPoints = 2;
    /// <summary>Visible only while the field is pressed.</summary>
    public List<SceneObject> arrows = [];
    /// <summary>Whether dragged values stay between the limits.</summary>
    public bool clamp;
    public float min, max;
    public Axis axis;
    private bool _down, _isDragging;
    private Vector2 _startPos;
    private float _startValue;

    public bool isDragging => _isDragging;

    /// <summary>Raised in each frame of a drag.</summary>
    public event Action? onDrag;
    /// <summary>Raised when a drag ends.</summary>
    public event Action? onDragEnd;

    public event Action<string>? onValueChanged { add => field.Changed += value; remove => field.Changed -= value; }
    public event Action<string>? onEndEdit { add => field.ChangeCompleted += value; remove => field.ChangeCompleted -= value; }

    public static DraggableNumberInputField Make(RectTransform area, string unitKey = "")
    {
        // Add this component before the field: the field handles the press, and only components before it are notified too.
        var number = area.Add<DraggableNumberInputField>();
        number.field = KitFields.Make(area);
        number.unitText = KitFields.AddUnit(number.field, unitKey);
        number.axis = Axis.Horizontal;
        RectTransform arrowArea = Widgets.Area(area, "Arrows", new Vector2(0.5f, 0), new Vector2(0, -7), new Vector2(14));
        Widgets.Icon(arrowArea, "drag-sideways", Palette.Sky);
        arrowArea.Object.SetActive(false);
        number.arrows.Add(arrowArea.Object);
        return number;
    }

    public override void OnCreate() => ShowArrows(false);

    public bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0 || field.IsEditing || !field.IsInteractable) return false;
        if (!float.TryParse(field.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out _startValue)) return false;
        _down = true;
        _startPos = pointer.Position;
        ShowArrows(true);
        return false;
    }

    public override void Update()
    {
        if (!_down) return;
        if (Input.IsHeld(KeyCode.Mouse0)) Drag(Input.MousePosition - _startPos);
        else EndDrag();
    }

    public override void OnDisable() => EndDrag();

    private void Drag(Vector2 delta)
    {
        (float along, float across) = axis == Axis.Horizontal ? (delta.X, delta.Y) : (delta.Y, delta.X);
        if (!_isDragging)
        {
            if (MathF.Abs(across) > MinDistance) ShowArrows(false);
            if (MathF.Abs(across) > MinDistance || MathF.Abs(along) <= MinDistance) return;
        }
        _isDragging = true;
        field.LoseFocus();
        float value = _startValue + along * stepPerPixel;
        if (clamp) value = Math.Clamp(value, min, MathF.Max(min, max));
        string format = maxFloatingPoints <= 0 ? "0" : "0." + new string('#', maxFloatingPoints);
        string text = value.ToString(format, CultureInfo.InvariantCulture);
        field.Value = text == "-0" ? "0" : text;
        onDrag?.Invoke();
    }

    private void EndDrag()
    {
        bool wasDragging = _isDragging;
        _down = _isDragging = false;
        ShowArrows(false);
        if (wasDragging) onDragEnd?.Invoke();
    }

    private void ShowArrows(bool areShown)
    {
        foreach (SceneObject arrow in arrows) arrow.SetActive(areShown);
    }
}
