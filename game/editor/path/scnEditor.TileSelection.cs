namespace Tessaroon;

/// <summary>Selects tiles, and updates the interface when the selection changes.</summary>
public sealed partial class scnEditor
{
    /// <summary>Selecting a tile this close to the centre of the view doesn't move the view.</summary>
    private const float CameraJumpDistance = 3;

    /// <summary>A range without gaps, in the order of the path. Deleting and turning tiles rely on this.</summary>
    public readonly List<scrFloor> selectedFloors = [];
    /// <summary>The tile from which a range was selected.</summary>
    private scrFloor? multiSelectPoint;
    private scrFloor? lastSelectedFloor;
    private int lastSelectedFloorsCount;

    public bool SelectionIsEmpty() => selectedFloors.Count == 0;
    public bool SelectionIsSingle() => selectedFloors.Count == 1;

    public void SelectFloor(scrFloor? floorToSelect, bool cameraJump = true)
    {
        if (!floorToSelect.Exists()) return;
        using var scope = new SaveStateScope(this, clearRedo: true, dataHasChanged: false);
        DeselectAllFloors();
        if (lastSelectedFloor.Exists()) ShowDeselectedColor(lastSelectedFloor);
        selectedFloors.Add(floorToSelect);
        SelectFloorInfo(selectedFloors);
        ShowSelectedColor(floorToSelect, 1);
        Vector3 position = floorToSelect.Transform.Position;
        if (cameraJump && Vector2.Distance(position.xy(), camera.Transform.Position.xy()) > CameraJumpDistance)
            DoCameraJump(position.xy().WithZ(scrCamera.CameraZ));
        UpdateSelectedFloor();
        selectingFloorID = false;
    }

    /// <param name="setSelectPoint">Whether <c>startFloor</c> becomes the fixed end of the range.</param>
    public void MultiSelectFloors(scrFloor startFloor, scrFloor endFloor, bool setSelectPoint = false)
    {
        bool isOnlyTile = floors.Count == 1;
        using var scope = new SaveStateScope(this, clearRedo: true, dataHasChanged: false, skipSaving: isOnlyTile);
        DeselectAllFloors();
        if (isOnlyTile) return;
        int from = startFloor.seqID, to = endFloor.seqID;
        if (from == to)
        {
            SelectFloor(startFloor, true);
            return;
        }
        if (setSelectPoint) multiSelectPoint = startFloor;
        selectedFloors.AddRange(floors.GetRange(Math.Min(from, to), Math.Abs(to - from) + 1));
        SelectFloorInfo(selectedFloors);
        foreach (scrFloor floor in selectedFloors) ShowSelectedColor(floor, 1);
        UpdateSelectedFloor();
    }

    public scrFloor SelectFirstFloor()
    {
        SelectFloor(floors[0], true);
        return floors[0];
    }

    public scrFloor? NextFloor(scrFloor floor) => floors.ElementAtOrDefault(floors.IndexOf(floor) + 1);
    public scrFloor? PreviousFloor(scrFloor floor) => floors.ElementAtOrDefault(floors.IndexOf(floor) - 1);

    /// <summary>Selects everything from the fixed end of the selection to the first or last tile of the path.</summary>
    public void ExtendSelectionTo(scrFloor end)
    {
        if (SelectionIsSingle()) MultiSelectFloors(selectedFloors[0], end, setSelectPoint: true);
        else if (!SelectionIsEmpty()) MultiSelectFloors(end, Anchor);
    }

    /// <summary>Moves the free end of the selected range.</summary>
    public void MoveSelection(int step)
    {
        if (SelectionIsEmpty()) return;
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID;
        bool isSingle = SelectionIsSingle();
        if (isSingle) multiSelectPoint = selectedFloors[0];
        int anchor = Anchor.seqID, movingEnd = isSingle || anchor == first ? last : first;
        int end = Math.Clamp(movingEnd + step, 0, floors.Count - 1);
        if (end != movingEnd) MultiSelectFloors(floors[end], floors[anchor]);
    }

    /// <summary>
    /// The fixed end of the range: the last tile if the range was selected from there, otherwise the first. A range that undo
    /// restores may have its first tile instead.
    /// </summary>
    private scrFloor Anchor => multiSelectPoint.Exists() && multiSelectPoint == selectedFloors[^1] ? multiSelectPoint : selectedFloors[0];

    public void DeselectFloors(bool skipSaving = false)
    {
        if (SelectionIsEmpty()) return;
        using var scope = new SaveStateScope(this, clearRedo: true, dataHasChanged: false, skipSaving);
        DeselectAllFloors();
        levelEventsPanel.HideAllInspectorTabs();
        SelectFloorInfo(selectedFloors);
        UpdateSelectedFloor();
    }

    /// <summary>Clears the selection and its highlight, without updating the interface.</summary>
    private void DeselectAllFloors()
    {
        Tweens.Kill(SelectedColorTweenId);
        ShowSelectedFloorsAsDeselected();
        selectedFloors.Clear();
    }

    /// <summary>
    /// Updates the interface if the single selected tile or the number of selected tiles has changed. Called each frame and after
    /// each change.
    /// </summary>
    private void UpdateSelectedFloor()
    {
        if (selectedFloors.Count == lastSelectedFloorsCount
            && !(SelectionIsSingle() && selectedFloors[0] != lastSelectedFloor)) return;
        if (SelectionIsSingle()) lastSelectedFloor = selectedFloors[0];
        lastSelectedFloorsCount = selectedFloors.Count;
        OnSelectedFloorChange();
    }

    private void OnSelectedFloorChange()
    {
        hasSelectedTileMoved = false;
        bool isSingle = SelectionIsSingle();
        if (isSingle)
        {
            levelEventsPanel.ShowTabsForFloor(selectedFloors[0].seqID);
            ShowEventIndicators(selectedFloors[0]);
        }
        else
        {
            levelEventsPanel.ShowInspector(false, false);
            levelEventsPanel.HideAllInspectorTabs();
            DestroyEventIndicators();
        }
        tileButtons.Show(isSingle ? selectedFloors[0] : null);
        ShowEventPicker(true);
        ClearPopupBlocker();
        // Take the focus away from any field, so that keys add tiles.
        DeselectAnyUIObject();
    }

    /// <summary>Highlights the selected tiles again after they were rebuilt.</summary>
    private void RestoreSelectionHighlight()
    {
        selectedFloors.RemoveAll(static floor => !floor.Exists());
        if (selectedFloors.Count == 0) return;
        Tweens.Kill(SelectedColorTweenId);
        foreach (scrFloor floor in selectedFloors) ShowSelectedColor(floor, 1);
    }
}
