/*
 * Translates between the gradient's keys and the markers that stand for them. RebuildMarkers makes
 * markers from the keys, and ApplyMarkers writes the keys back from the visible markers after an
 * edit. A press selects a marker and starts a drag, Update continues it while the mouse moves, and
 * Release ends it. A marker dragged off its row is only hidden until then, so it can return.
 */
namespace Tessaroon;

/// <summary>
/// Each marker is a key of the gradient. A press selects it and begins to drag it; far from its row it is gone, unless it comes
/// back before the button is released.
/// </summary>
public sealed partial class GradientEditor
{
    /// <summary>How far beside its row a marker can be dragged before it goes.</summary>
    private const float KeepDistance = 10;
    /// <summary>Of each kind.</summary>
    private const int FewestMarkers = 2;

    public GradientMarkerLine colorMarkerLine = null!, alphaMarkerLine = null!;
    private readonly List<GradientMarker> markers = [];
    private GradientMarker? _selectedMarker, draggingMarker;
    /// <summary>
    /// Pointer position last handled, so that a press without movement does not shift the marker.
    /// </summary>
    private Vector2 _lastMousePos;

    public override void Update()
    {
        if (!Input.IsHeld(KeyCode.Mouse0)) Release();
        else if (draggingMarker != null && Input.MousePosition != _lastMousePos) Drag(draggingMarker);
        HandleKeys();
    }

    /// <summary>In the order of the gradient's keys, opacities before colours.</summary>
    private IEnumerable<GradientMarker> Ordered =>
        markers.OrderBy(static marker => marker.isColor).ThenBy(static marker => marker.time);

    private void RebuildMarkers()
    {
        foreach (GradientMarker marker in markers) marker.Object.Destroy(atOnce: true);
        markers.Clear();
        // The dragged marker was destroyed with the others, so Update must not go on moving it.
        draggingMarker = null;
        foreach (GradientAlphaKey key in value.AlphaKeys) AddMarker(isColor: false, key.Time).alpha = key.Alpha;
        foreach (GradientColorKey key in value.ColorKeys) AddMarker(isColor: true, key.Time).color = key.Color;
        // Waits until the loops above have set opacities and colours, which AddMarker does not
        // know.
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

    private void Select(GradientMarker? chosen)
    {
        _selectedMarker = chosen;
        foreach (GradientMarker marker in markers) marker.SetSelected(marker == chosen);
        UpdateInspector();
    }

    /// <summary>The gradient takes its keys from the markers, sorted by time.</summary>
    private void ApplyMarkers()
    {
        // A hidden marker stays in the list but gives no key, so the preview already shows the
        // gradient without it.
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
        // Read before the marker exists, so the new key starts with what the gradient shows at
        // that place.
        Color color = value.Evaluate(time);
        GradientMarker marker = AddMarker(isColor, time);
        // Opacity has keys of its own, so a colour marker is made opaque.
        if (isColor) marker.color = color.WithAlpha(1);
        else marker.alpha = color.A;
        marker.UpdateColor();
        ApplyMarkers();
        Select(marker);
        BeginDrag(marker);
    }

    private void Delete(GradientMarker marker)
    {
        // Checked before RecordStep, so a refused deletion leaves no undo step and does not clear
        // the redo steps.
        if (!CanGo(marker)) return;
        RecordStep();
        Remove(marker);
        ApplyMarkers();
    }

    /// <summary>
    /// Does not write the keys. Delete does that afterwards; for Release, Drag has already left the
    /// hidden marker out.
    /// </summary>
    private void Remove(GradientMarker marker)
    {
        markers.Remove(marker);
        marker.Object.Destroy();
        if (_selectedMarker == marker) Select(null);
    }

    /// <summary>
    /// The marker counts itself, hidden or not: with three of its kind it can go, with two it
    /// cannot.
    /// </summary>
    private bool CanGo(GradientMarker marker) => markers.Count(other => other.isColor == marker.isColor) > FewestMarkers;

    private void BeginDrag(GradientMarker marker) => (draggingMarker, _lastMousePos) = (marker, Input.MousePosition);

    private void Drag(GradientMarker marker)
    {
        _lastMousePos = Input.MousePosition;
        RecordFirstStep();
        RectTransform row = RowOf(marker.isColor);
        float y = PointerIn(row).Y;
        bool isOff = y < row.Min.Y - KeepDistance || y > row.Max.Y + KeepDistance;
        // One of the last two stays visible at any distance and keeps following the pointer along
        // the row.
        marker.Object.SetActive(!isOff || !CanGo(marker));
        // While hidden, the marker keeps its last time.
        if (marker.Object.ActiveSelf) marker.time = TimeAtPointer(row);
        ApplyMarkers();
        UpdateInspector();
    }

    private void Release()
    {
        // Only here does a marker that was dragged off really go; before, moving back to the row
        // shows it again.
        if (draggingMarker is { Object.ActiveSelf: false } gone) Remove(gone);
        draggingMarker = null;
    }

    /// <summary>
    /// In a row 250 wide, 50 from the left edge gives 0.2; beyond the ends it gives 0 or 1.
    /// </summary>
    private static float TimeAtPointer(RectTransform row) => Math.Clamp((PointerIn(row).X - row.Min.X) / row.Size.X, 0, 1);

    private static Vector2 PointerIn(RectTransform row)
    {
        Vector3 place = row.ToLocal(new Vector3(Input.MousePosition, 0));
        return new Vector2(place.X, place.Y);
    }
}
