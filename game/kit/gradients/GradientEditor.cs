using System.Globalization;

namespace Tessaroon;

/// <summary>
/// A window for editing gradients, opened beside a <see cref="GradientField"/>; one is enough for a screen. It changes the
/// field's own gradient and notifies the field when it closes.
/// </summary>
public sealed class GradientEditor : Component
{
    public Ease showEase = Ease.OutBack, hideEase = Ease.InQuad;
    public float animDuration = 0.15f;
    public RectTransform arrow = null!, panel = null!;
    public GradientGenerator preview = null!;
    public Gradient value = new();
    /// <summary>Called when the window begins to close.</summary>
    public Action? onChange;
    /// <summary>Covers the screen, so that a click beside the window closes it, and returns the window's sorting order.</summary>
    public Func<Action, int>? pushBlocker;
    private bool isOpen;
    private int closedInFrame;

    // Fields for the values of the selected marker, and for the gradient's mode.
    public ColorField colorField = null!;
    public TextField timeField = null!;
    public DraggableNumberInputField alphaField = null!;
    public TweakableDropdown modeField = null!;
    public SceneObject colorFieldContainer = null!, alphaFieldContainer = null!;
    public SceneObject inspectorPanel = null!, inspectorPlaceholder = null!;
    private bool hasRecordedAlphaStep;

    // Sizes of the window's parts.
    private const float Width = 340, Height = 405, InnerWidth = 250, ArrowWidth = 12;
    /// <summary>Distances from the upper edge: opacities, the gradient, colours, and the fields of the selected marker.</summary>
    private const float AlphaTop = 35, StripTop = 64, ColorTop = 115, RowsTop = 165;
    private const float MarkerHeight = 25, StripHeight = 47, RowHeight = KitStyle.LabelHeight + KitStyle.ControlHeight;

    // Each marker is a key of the gradient. Pressing one selects it and starts a drag. Dragging it away from its row removes it,
    // unless it is one of the last two of its kind or comes back before the button is released.

    /// <summary>How far from its row a marker can be dragged before it disappears.</summary>
    private const float RemoveDistance = 10;
    /// <summary>Markers are only removed while there are more than this of their kind, colours or opacities.</summary>
    private const int MinMarkers = 2;

    public GradientMarkerLine colorMarkerLine = null!, alphaMarkerLine = null!;
    private readonly List<GradientMarker> markers = [];
    private GradientMarker? _selectedMarker, draggingMarker;
    private Vector2 _lastMousePos;

    // Undo and redo of the window itself, while it is open.
    private const int MaxUndoSteps = 100;

    private readonly List<SnapshotData> _undoSnapshots = [], _redoSnapshots = [];

    public RectTransform rectTransform => Object.RectTransform;
    /// <summary>
    /// True while the window is open, and in the frame in which it closes, so that the key that closes it does nothing else.
    /// </summary>
    public bool WasOpenThisFrame => isOpen || closedInFrame == Time.Frame;

    /// <param name="anchor">The rectangle beside which the window opens.</param>
    public void Show(RectTransform anchor)
    {
        Object.SetActive(true);
        Refresh(reset: true);
        PositionBeside(anchor);
        if (pushBlocker != null) Get<Canvas>()!.SortingOrder = pushBlocker(Hide);
        isOpen = true;
        Animate(true);
    }

    public void Hide()
    {
        if (!isOpen) return;
        isOpen = false;
        closedInFrame = Time.Frame;
        Animate(false);
        onChange?.Invoke();
    }

    /// <summary>Shows the gradient as it is now, with nothing selected.</summary>
    /// <param name="reset">Whether to clear the undo history too.</param>
    public void Refresh(bool reset)
    {
        modeField.SelectValue(value.Mode.ToString());
        preview.gradient = value;
        preview.UpdateGradient();
        RebuildMarkers();
        Select(null);
        if (!reset) return;
        _undoSnapshots.Clear();
        _redoSnapshots.Clear();
    }

    /// <summary>Places the window on the side that has more room, and completely on the screen.</summary>
    private void PositionBeside(RectTransform anchor)
    {
        var canvas = (RectTransform)rectTransform.Parent!;
        float middle = (anchor.Min.Y + anchor.Max.Y) / 2;
        bool isOnLeft = canvas.ToLocal(anchor.ToWorld(new Vector3(anchor.Min.X, middle, 0))).X >= 0;
        rectTransform.Position = anchor.ToWorld(new Vector3(isOnLeft ? anchor.Min.X : anchor.Max.X, middle, 0));
        arrow.ScaleX(isOnLeft ? 1 : -1);
        arrow.AnchoredPosition = new Vector2(isOnLeft ? -ArrowWidth : ArrowWidth, 0);
        panel.Pivot = new Vector2(isOnLeft ? 1 : 0, 0.5f);
        float maxY = (canvas.Size.Y - panel.Size.Y) / 2 - KitStyle.Gap, y = rectTransform.LocalPosition.Y;
        panel.AnchoredPosition = new Vector2(2 * arrow.AnchoredPosition.X, Math.Clamp(y, -maxY, maxY) - y);
    }

    private void Animate(bool show)
    {
        Tweens.Kill(rectTransform);
        rectTransform.ScaleXY(show ? 0 : 1);
        rectTransform.ScaleTo(show ? 1 : 0, animDuration, show ? showEase : hideEase).OnRealTime()
            .OnComplete(() => Object.SetActive(show));
    }

    public override void OnCreate()
    {
        colorMarkerLine.onClick += _ => AddAtPointer(isColor: true);
        alphaMarkerLine.onClick += _ => AddAtPointer(isColor: false);
        colorField.onChange += OnColorChange;
        timeField.ChangeCompleted += OnTimeChange;
        alphaField.onValueChanged += OnAlphaChange;
        alphaField.onDrag += () => OnAlphaChange(alphaField.field.Value);
        alphaField.onEndEdit += _ => OnAlphaEndEdit();
        alphaField.onDragEnd += OnAlphaEndEdit;
        modeField.onValueChanged = item =>
        {
            EnsureFirstStep();
            value.Mode = item!.value.ToEnum(GradientMode.Blend);
            preview.UpdateGradient();
        };
    }

    private void UpdateInspector()
    {
        GradientMarker? shown = _selectedMarker is { Object.ActiveSelf: true } marker ? marker : null;
        inspectorPanel.SetActive(shown != null);
        inspectorPlaceholder.SetActive(shown == null);
        if (shown == null) return;
        colorFieldContainer.SetActive(shown.isColor);
        alphaFieldContainer.SetActive(!shown.isColor);
        timeField.Value = ToPercent(shown.time);
        if (shown.isColor) colorField.value = QelUtils.ToHex(shown.color);
        else alphaField.field.Value = ToPercent(shown.alpha);
    }

    private void OnColorChange(string hex)
    {
        // The picker reports its colour when it closes, even if it has not changed.
        if (_selectedMarker is not { isColor: true } marker) return;
        Color color = QelUtils.HexToColor(hex);
        if (QelUtils.ToHex(color) == QelUtils.ToHex(marker.color)) return;
        RecordStep();
        marker.color = color;
        ApplyEdit(marker);
    }

    /// <summary>Called for each typed letter and each frame of a drag. Together these changes are one step of undo.</summary>
    private void OnAlphaChange(string typed)
    {
        if (_selectedMarker is not { isColor: false } marker || !Arithmetic.TryEvaluate(typed, out float percent)) return;
        if (!hasRecordedAlphaStep) RecordStep();
        hasRecordedAlphaStep = true;
        marker.alpha = Math.Clamp(percent, 0, 100) / 100;
        ApplyEdit(marker);
    }

    private void OnAlphaEndEdit()
    {
        hasRecordedAlphaStep = false;
        UpdateInspector();
    }

    /// <summary>Applies a typed position. Only that of an opacity may be outside the gradient.</summary>
    private void OnTimeChange(string typed)
    {
        if (_selectedMarker is { } marker && Arithmetic.TryEvaluate(typed, out float percent)
            && (percent is >= 0 and <= 100 || !marker.isColor))
        {
            RecordStep();
            marker.time = percent / 100;
            ApplyEdit(marker);
        }
        UpdateInspector();
    }

    private void ApplyEdit(GradientMarker marker)
    {
        marker.UpdateColor();
        ApplyMarkers();
    }

    private static string ToPercent(float fraction) => (fraction * 100).ToString("0.##", CultureInfo.InvariantCulture);

    public static GradientEditor Make(Transform parent)
    {
        RectTransform root = Widgets.Area(parent, "GradientEditorPopup", new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
        root.Object.SetActive(false);
        root.Add<Canvas>().SortingOrder = 550;
        RectTransform arrow = Widgets.Area(root, "Arrow", new Vector2(0.5f), Vector2.Zero, new Vector2(30));
        Widgets.Icon(arrow, "arrow-right", Palette.Line);
        RectTransform panel = Widgets.Area(root, "Panel", new Vector2(0.5f), Vector2.Zero, new Vector2(Width, Height));
        KitStyle.PanelBackground(panel);
        var editor = new GradientEditor { arrow = arrow, panel = panel };
        editor.preview = GradientGenerator.Make(MakeStrip(panel, "Preview", StripTop, StripHeight));
        editor.alphaMarkerLine = GradientMarkerLine.Make(MakeStrip(panel, "Opacities", AlphaTop, MarkerHeight));
        editor.colorMarkerLine = GradientMarkerLine.Make(MakeStrip(panel, "Colours", ColorTop, MarkerHeight));
        editor.AddFields(panel);
        root.Object.Add(editor);
        return editor;
    }

    private void AddFields(RectTransform area)
    {
        RectTransform marker = MakeStrip(area, "Selected", RowsTop, 2 * RowHeight);
        inspectorPanel = marker.Object;
        var rows = new Panel(marker);
        colorField = rows.Colour("editor.gradient.colour");
        colorFieldContainer = colorField.Transform.Parent!.Object;
        alphaField = rows.Number("editor.gradient.opacity", "editor.unit.%");
        alphaFieldContainer = alphaField.Transform.Parent!.Object;
        timeField = rows.Field("editor.gradient.position", "editor.unit.%");
        modeField = new Panel(MakeStrip(area, "Mode", RowsTop + 2 * RowHeight, RowHeight))
            .Dropdown("editor.gradient.mode", Enum.GetNames<GradientMode>(), nameof(GradientMode));
        modeField.visibleItemsCount = 3;
        modeField.Setup();
        RectTransform hint = MakeStrip(area, "Hint", RowsTop, 2 * RowHeight);
        inspectorPlaceholder = hint.Object;
        Text text = Widgets.Label(hint, KitStyle.LabelSize, TextAlign.Left, Font.Regular);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get("editor.gradient.hint"));
    }

    private static RectTransform MakeStrip(RectTransform panel, string name, float top, float height) =>
        Widgets.Area(panel, name, new Vector2(0.5f, 1), new Vector2(0, -top), new Vector2(InnerWidth, height));

    public override void Update()
    {
        if (!Input.IsHeld(KeyCode.Mouse0)) EndDrag();
        else if (draggingMarker != null && Input.MousePosition != _lastMousePos) Drag(draggingMarker);
        if (isOpen) HandleKeys();
    }

    /// <summary>The markers in the order of the gradient's keys, opacities before colours.</summary>
    private IEnumerable<GradientMarker> OrderedMarkers =>
        markers.OrderBy(static marker => marker.isColor).ThenBy(static marker => marker.time);

    private void RebuildMarkers()
    {
        foreach (GradientMarker marker in markers) marker.Object.Destroy(atOnce: true);
        markers.Clear();
        draggingMarker = null;
        foreach (GradientAlphaKey key in value.AlphaKeys) AddMarker(isColor: false, key.Time).alpha = key.Alpha;
        foreach (GradientColorKey key in value.ColorKeys) AddMarker(isColor: true, key.Time).color = key.Color;
        foreach (GradientMarker marker in markers) marker.UpdateColor();
    }

    private GradientMarker AddMarker(bool isColor, float time)
    {
        GradientMarker marker = GradientMarker.Make(RowOf(isColor), isColor, time);
        marker.onClick += () =>
        {
            Select(marker);
            BeginDrag(marker);
        };
        marker.onDelete += () => Delete(marker);
        markers.Add(marker);
        return marker;
    }

    private RectTransform RowOf(bool isColor) => (isColor ? colorMarkerLine : alphaMarkerLine).Object.RectTransform;

    private void Select(GradientMarker? selected)
    {
        _selectedMarker = selected;
        foreach (GradientMarker marker in markers) marker.SetSelected(marker == selected);
        UpdateInspector();
    }

    /// <summary>Sets the gradient's keys from the visible markers; the gradient sorts them by time.</summary>
    private void ApplyMarkers()
    {
        GradientMarker[] shown = [.. markers.Where(static marker => marker.Object.ActiveSelf)];
        value.SetKeys(
            shown.Where(static marker => marker.isColor).Select(static marker => new GradientColorKey(marker.color, marker.time)),
            shown.Where(static marker => !marker.isColor).Select(static marker =>
                new GradientAlphaKey(marker.alpha, marker.time)));
        preview.UpdateGradient();
    }

    private void AddAtPointer(bool isColor)
    {
        RecordStep();
        float time = TimeAtPointer(RowOf(isColor));
        Color color = value.Evaluate(time);
        GradientMarker marker = AddMarker(isColor, time);
        if (isColor) marker.color = color.WithAlpha(1);
        else marker.alpha = color.A;
        marker.UpdateColor();
        ApplyMarkers();
        Select(marker);
        BeginDrag(marker);
    }

    private void Delete(GradientMarker marker)
    {
        if (!CanRemove(marker)) return;
        RecordStep();
        Remove(marker);
        ApplyMarkers();
    }

    private void Remove(GradientMarker marker)
    {
        markers.Remove(marker);
        marker.Object.Destroy();
        if (_selectedMarker == marker) Select(null);
    }

    private bool CanRemove(GradientMarker marker) => markers.Count(other => other.isColor == marker.isColor) > MinMarkers;

    private void BeginDrag(GradientMarker marker) => (draggingMarker, _lastMousePos) = (marker, Input.MousePosition);

    private void Drag(GradientMarker marker)
    {
        _lastMousePos = Input.MousePosition;
        EnsureFirstStep();
        RectTransform row = RowOf(marker.isColor);
        float y = LocalPointerIn(row).Y;
        bool isOutside = y < row.Min.Y - RemoveDistance || y > row.Max.Y + RemoveDistance;
        marker.Object.SetActive(!isOutside || !CanRemove(marker));
        if (marker.Object.ActiveSelf) marker.time = TimeAtPointer(row);
        ApplyMarkers();
        UpdateInspector();
    }

    private void EndDrag()
    {
        if (draggingMarker is { Object.ActiveSelf: false } removed) Remove(removed);
        draggingMarker = null;
    }

    private static float TimeAtPointer(RectTransform row) => Math.Clamp((LocalPointerIn(row).X - row.Min.X) / row.Size.X, 0, 1);

    private static Vector2 LocalPointerIn(RectTransform row)
    {
        Vector3 position = row.ToLocal(new Vector3(Input.MousePosition, 0));
        return new Vector2(position.X, position.Y);
    }

    private void HandleKeys()
    {
        if (!QelEditorUtils.ControlIsPressed() || !Input.WentDown(KeyCode.Z) || TextField.IsAnyEditing) return;
        if (colorField.colorPickerPopup is { WasOpenThisFrame: true }) return;
        if (Input.IsShiftHeld) RestoreSnapshot(_redoSnapshots, _undoSnapshots);
        else RestoreSnapshot(_undoSnapshots, _redoSnapshots);
    }

    /// <summary>Saves the gradient for undo, before an edit.</summary>
    private void RecordStep()
    {
        _redoSnapshots.Clear();
        _undoSnapshots.Add(TakeSnapshot());
        if (_undoSnapshots.Count > MaxUndoSteps) _undoSnapshots.RemoveAt(0);
    }

    /// <summary>
    /// Saves the gradient for undo only if there is no earlier step. Used for drags and changes of the mode, which are otherwise
    /// undone together with the edit before them.
    /// </summary>
    private void EnsureFirstStep()
    {
        if (_undoSnapshots.Count == 0) RecordStep();
    }

    private void RestoreSnapshot(List<SnapshotData> from, List<SnapshotData> to)
    {
        if (from.Count == 0) return;
        to.Add(TakeSnapshot());
        SnapshotData step = from[^1];
        from.RemoveAt(from.Count - 1);
        value.SetKeys(step.ColorKeys, step.AlphaKeys);
        value.Mode = step.Mode;
        Refresh(reset: false);
        Select(OrderedMarkers.ElementAtOrDefault(step.SelectedMarkerIndex));
    }

    private SnapshotData TakeSnapshot() =>
        new(value.ColorKeys, value.AlphaKeys, value.Mode, OrderedMarkers.ToList().IndexOf(_selectedMarker!));

    /// <param name="SelectedMarkerIndex">Index among all markers, opacities first; -1 for none.</param>
    private sealed record SnapshotData(
        IReadOnlyList<GradientColorKey> ColorKeys, IReadOnlyList<GradientAlphaKey> AlphaKeys, GradientMode Mode,
        int SelectedMarkerIndex);
}
