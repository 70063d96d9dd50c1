/*
 * Keeps the list of selected decoration events in step with their borders, the transform handles,
 * the list control and the inspector. SelectDecoration replaces, extends or toggles the selection
 * depending on the keys held, and AddDecorationsToSelection extends it by several at once. Both
 * change selectedDecorations first, because UpdateDecorationHandles reads it, and then let
 * ShowInDecorationsList pass the result to the list control. OnDecorationSelected and
 * OnDecorationAllItemsDeselected handle the tile side: one clears the tile selection, the other
 * gives the last selected tile its own colour back.
 */
namespace Tessaroon;

/// <summary>Selects decorations that are clicked in the view or in their list, and adds more with Shift or Control.</summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// Holds events, not scene objects, in the order in which they were selected. The methods here
    /// add an event only if it isn't in the list yet. The last entry is the one shown when another
    /// is deselected.
    /// </summary>
    public readonly List<LevelEvent> selectedDecorations = [];

    public List<scrDecoration> allDecorations => customLevel.decManager.allDecorations;

    public DecorationPivot decPivot = null!;
    public DecoTransformGizmoHolder decHandles = null!;

    public bool SelectionDecorationIsEmpty() => selectedDecorations.Count == 0;
    public bool SelectionDecorationIsSingle() => selectedDecorations.Count == 1;
    /// <summary>Whether Home and End select decorations: one must be selected already, and their list must be visible.</summary>
    public bool IsDecorationsListHandlingKeys =>
        settingsPanel.showInspector && !SelectionDecorationIsEmpty() && propertyControlDecorationsList.OrNull() is { IsAwake: true };

    /// <summary>
    /// Looks up the event behind a decoration index and selects that. Does nothing if the index
    /// leads to no decoration or to one without an event.
    /// </summary>
    public void SelectDecoration(int itemIndex, bool jumpToDecoration = true, bool showPanel = true,
        bool ignoreDeselection = false, bool ignoreAdjustRect = false)
    {
        if (scrDecorationManager.GetDecoration(itemIndex)?.sourceLevelEvent is { } source)
            SelectDecoration(source, jumpToDecoration, showPanel, ignoreDeselection, ignoreAdjustRect);
    }

    /// <param name="ignoreDeselection">Whether to add the decoration to the selection, whatever keys are held.</param>
    /// <param name="ignoreAdjustRect">Whether the list keeps its scroll position.</param>
    public void SelectDecoration(LevelEvent levelEvent, bool jumpToDecoration = true, bool showPanel = true,
        bool ignoreDeselection = false, bool ignoreAdjustRect = false)
    {
        using var scope = new SaveStateScope(this, clearRedo: false, dataHasChanged: false);
        // Control and a click on a selected decoration take it out of the selection. Callers that
        // pass ignoreDeselection skip this and the clearing below, so that held keys can't change
        // what they ask for.
        if (!ignoreDeselection && QelInput.holdingControl && selectedDecorations.Contains(levelEvent))
        {
            DeselectDecoration(levelEvent);
            return;
        }
        if (!ignoreDeselection && !QelInput.holdingShift && !QelInput.holdingControl)
        {
            DeselectAllDecorations();
            DeselectFloors();
        }
        // This check comes after the clearing, so a plain click on an event whose decoration
        // doesn't exist still empties the selection.
        if (!scrDecorationManager.GetDecoration(levelEvent).Exists()) return;
        if (!selectedDecorations.Contains(levelEvent)) selectedDecorations.Add(levelEvent);
        if (jumpToDecoration && !Persistence.disableCameraDecorationFocus) MoveCameraToDecoration(levelEvent);
        customLevel.decManager.ShowSelectionBorders(levelEvent, true);
        // Must follow the change of the list: when a second decoration joins the first, the count
        // goes from 1 to 2 and the handles are set up with null.
        UpdateDecorationHandles();
        // Update the list first, because it deselects the selected tile, which also hides the inspector.
        ShowInDecorationsList(levelEvent, scroll: !ignoreAdjustRect);
        if (showPanel)
        {
            levelEventsPanel.ShowInspector(true, true);
            levelEventsPanel.ShowPanel(levelEvent.eventType, 0);
        }
        selectingFloorID = false;
    }

    /// <summary>Adds several decorations to the selection, without moving the view or showing them in the inspector.</summary>
    /// <param name="ignoreAdjustRect">Whether the list keeps its scroll position.</param>
    public void AddDecorationsToSelection(IReadOnlyList<LevelEvent> decorationsToSelect, bool ignoreAdjustRect = false)
    {
        using var scope = new SaveStateScope(this, clearRedo: false, dataHasChanged: false);
        // The set finds events that are selected already, and also drops repeats within
        // decorationsToSelect, without searching the list for each one.
        var selected = new HashSet<LevelEvent>(selectedDecorations);
        foreach (LevelEvent decoration in decorationsToSelect)
        {
            if (!scrDecorationManager.GetDecoration(decoration).Exists() || !selected.Add(decoration)) continue;
            selectedDecorations.Add(decoration);
            customLevel.decManager.ShowSelectionBorders(decoration, true);
        }
        if (SelectionDecorationIsEmpty()) return;
        UpdateDecorationHandles();
        // Shows the last requested decoration that is selected, even if it was selected before. If
        // A, B and C are requested and C doesn't exist, that is B. If none of them is selected,
        // the most recent entry of the earlier selection is shown.
        ShowInDecorationsList(decorationsToSelect.LastOrDefault(selected.Contains) ?? selectedDecorations[^1], scroll: !ignoreAdjustRect);
        selectingFloorID = false;
    }

    /// <summary>
    /// Removes one decoration and shows the most recently selected of the rest. The last remaining
    /// one goes through DeselectAllDecorations, which also closes the inspector.
    /// </summary>
    private void DeselectDecoration(LevelEvent levelEvent)
    {
        using var scope = new SaveStateScope(this);
        if (selectedDecorations.Count < 2)
        {
            DeselectAllDecorations();
            return;
        }
        if (!scrDecorationManager.GetDecoration(levelEvent).Exists()) return;
        customLevel.decManager.ShowSelectionBorders(levelEvent, false);
        selectedDecorations.Remove(levelEvent);
        // Without ignoreDeselection, Control, which is still held, would make this call deselect
        // its decoration too, and so on until none is left.
        SelectDecoration(selectedDecorations[^1], jumpToDecoration: false, showPanel: true, ignoreDeselection: true);
    }

    public void DeselectAllDecorations()
    {
        if (SelectionDecorationIsEmpty()) return;
        using var scope = new SaveStateScope(this, clearRedo: false, dataHasChanged: false);
        levelEventsPanel.ShowInspector(false, false);
        customLevel.decManager.ClearDecorationBorders();
        // Clear the list before the handles are updated, so that they find it empty and are set up
        // with null.
        selectedDecorations.Clear();
        propertyControlDecorationsList.OrNull()?.RefreshItemsList();
        UpdateDecorationHandles();
        levelEventsPanel.HideAllInspectorTabs();
        propertyControlDecorationsList.OrNull()?.OnAllItemsDeselected?.Invoke();
        selectingFloorID = false;
    }

    private void UpdateDecorationHandles()
    {
        // Only a single decoration gets handles; with none or several, Setup receives null.
        decPivot.UpdatePivotCrossImage(true);
        decHandles.Setup(SelectionDecorationIsSingle() ? selectedDecorations[0] : null);
    }

    /// <summary>Called when a decoration is selected. Tiles and decorations can't be selected together.</summary>
    private void OnDecorationSelected(LevelEvent decorationEvent)
    {
        DeselectFloors();
        ShowSelectedColorForLastSelectedFloor();
    }

    private void OnDecorationAllItemsDeselected()
    {
        // If tiles are selected, the pulses belong to them, and ending the shared tween would stop
        // their highlight. Otherwise only the weaker highlight of the last selected tile can
        // remain, and it is removed here.
        if (!lastSelectedFloor.Exists() || !SelectionIsEmpty()) return;
        Tweens.Kill(SelectedColorTweenId);
        ShowDeselectedColor(lastSelectedFloor);
    }

    /// <summary>
    /// Without a list control nothing happens, and OnItemSelected isn't invoked either. Turning
    /// scroll off only keeps the scroll position; the item is still marked and reported.
    /// </summary>
    private void ShowInDecorationsList(LevelEvent levelEvent, bool scroll)
    {
        if (propertyControlDecorationsList.OrNull() is not { } list) return;
        list.lastSelectedIndex = scrDecorationManager.GetDecorationIndex(levelEvent);
        list.RefreshItemsList();
        if (scroll) list.RefreshScrollRectPosition(levelEvent);
        list.OnItemSelected?.Invoke(levelEvent);
    }
}
