namespace Tessaroon;

/// <summary>Selects tiles, and updates the interface when the selection changes.</summary>
public sealed partial class scnEditor
{
    /// <summary>Selecting a tile this close to the centre of the view doesn't move the view.</summary>
    private const float CameraJumpDistance = 3;

    /// <summary>A range without gaps, in the order of the path. Deleting and turning tiles rely on this.</summary>
    public readonly List<scrFloor> selectedFloors = [];
    /// <summary>The tile from which a range was selected.</summary>
    public scrFloor? multiSelectPoint;
    public scrFloor? lastSelectedFloor;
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
        Vector3 place = floorToSelect.Transform.Position;
        if (cameraJump && Vector2.Distance(place.xy(), camera.Transform.Position.xy()) > CameraJumpDistance)
            DoCameraJump(place.xy().WithZ(scrCamera.CameraZ));
        UpdateSelectedFloor();
        selectingFloorID = false;
    }

    /// <param name="setSelectPoint">Whether <c>startFloor</c> becomes the fixed end of the range.</param>
    public void MultiSelectFloors(scrFloor startFloor, scrFloor endFloor, bool setSelectPoint = false)
    {
        bool isAlone = floors.Count == 1;
        using var scope = new SaveStateScope(this, clearRedo: true, dataHasChanged: false, skipSaving: isAlone);
        DeselectAllFloors();
        if (isAlone) return;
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
    public void SelectTo(scrFloor end)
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
        int anchor = Anchor.seqID, moving = isSingle || anchor == first ? last : first;
        int end = Math.Clamp(moving + step, 0, floors.Count - 1);
        if (end != moving) MultiSelectFloors(floors[end], floors[anchor]);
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
    public void DeselectAllFloors()
    {
        Tweens.Kill(SelectedColorTweenId);
        ShowSelectedFloorsAsDeselected();
        selectedFloors.Clear();
    }

    /// <summary>
    /// Updates the interface if the single selected tile or the number of selected tiles has changed. Called each frame and after
    /// each change.
    /// </summary>
    public void UpdateSelectedFloor()
    {
        if (selectedFloors.Count == lastSelectedFloorsCount
            && !(SelectionIsSingle() && selectedFloors[0] != lastSelectedFloor)) return;
        if (SelectionIsSingle()) lastSelectedFloor = selectedFloors[0];
        lastSelectedFloorsCount = selectedFloors.Count;
        OnSelectedFloorChange();
    }

    private void OnSelectedFloorChange()
    {
        isSelectionMoved = false;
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
    private void ShowSelectionAgain()
    {
        selectedFloors.RemoveAll(static floor => !floor.Exists());
        if (selectedFloors.Count == 0) return;
        Tweens.Kill(SelectedColorTweenId);
        foreach (scrFloor floor in selectedFloors) ShowSelectedColor(floor, 1);
    }
}
