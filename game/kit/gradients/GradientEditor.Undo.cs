namespace Tessaroon;

/// <summary>Steps back and forth of its own, while it is open.</summary>
public sealed partial class GradientEditor
{
    private const int MostSteps = 100;

    private readonly List<SnapshotData> _undoSnapshots = [], _redoSnapshots = [];

    /// <param name="SelectedMarkerIndex">Among all markers, opacities first; -1 for none.</param>
    private sealed record SnapshotData(
        IReadOnlyList<GradientColorKey> ColorKeys, IReadOnlyList<GradientAlphaKey> AlphaKeys, GradientMode Mode,
        int SelectedMarkerIndex);

    private void HandleKeys()
    {
        if (!QelEditorUtils.ControlIsPressed() || !Input.WentDown(KeyCode.Z) || TextField.IsAnyEdited) return;
        if (colorField.colorPickerPopup is { Object.IsActive: true }) return;
        if (Input.IsShiftHeld) Step(_redoSnapshots, _undoSnapshots);
        else Step(_undoSnapshots, _redoSnapshots);
    }

    /// <summary>Before an edit.</summary>
    private void RecordStep()
    {
        _redoSnapshots.Clear();
        _undoSnapshots.Add(TakeSnapshot());
        if (_undoSnapshots.Count > MostSteps) _undoSnapshots.RemoveAt(0);
    }

    /// <summary>
    /// Drags and changes of the mode are undone with the edit before them, or by themselves when there is none.
    /// </summary>
    private void RecordFirstStep()
    {
        if (_undoSnapshots.Count == 0) RecordStep();
    }

    private void Step(List<SnapshotData> from, List<SnapshotData> to)
    {
        if (from.Count == 0) return;
        to.Add(TakeSnapshot());
        SnapshotData step = from[^1];
        from.RemoveAt(from.Count - 1);
        value.SetKeys(step.ColorKeys, step.AlphaKeys);
        value.Mode = step.Mode;
        Refresh(reset: false);
        Select(Ordered.ElementAtOrDefault(step.SelectedMarkerIndex));
    }

    private SnapshotData TakeSnapshot() =>
        new(value.ColorKeys, value.AlphaKeys, value.Mode, Ordered.ToList().IndexOf(_selectedMarker!));
}
