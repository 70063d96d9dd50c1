namespace Tessaroon;

/// <summary>
/// Undo and redo. Before a change, the outermost <see cref="SaveStateScope"/> usually saves the state of the whole level.
/// </summary>
public sealed partial class scnEditor
{
    private const int MaxUndoSteps = 100;

    /// <summary>Number of nested changes in progress. Above 0, nothing is recorded.</summary>
    internal int changingState;
    internal readonly List<LevelState> undoStates = [], redoStates = [];
    /// <summary>
    /// Usually the frame in which the last undo step was recorded. Backups use it to detect whether there is anything new to
    /// save.
    /// </summary>
    internal int saveStateLastFrame;
    /// <summary>Increases with each level that is opened, but not when undo replaces the level's data.</summary>
    private int openedLevelCount;

    public void SaveState(bool clearRedo = true, bool dataHasChanged = true)
    {
        if (changingState > 0 || !initialized) return;
        undoStates.Add(CaptureState(dataHasChanged));
        if (clearRedo) redoStates.Clear();
        if (undoStates.Count > MaxUndoSteps) undoStates.RemoveAt(0);
        if (dataHasChanged) unsavedChanges = true;
        saveStateLastFrame = Time.Frame;
    }

    public void Undo() => UndoOrRedo(false);
    public void Redo() => UndoOrRedo(true);

    public void UndoOrRedo(bool redo)
    {
        List<LevelState> source = redo ? redoStates : undoStates;
        if (changingState > 0 || source.Count == 0) return;
        LevelState state = source[^1];
        using var scope = new SaveStateScope(this, clearRedo: false, dataHasChanged: state.level != null);
        if (!redo)
        {
            redoStates.Add(undoStates[^1]);
            undoStates.RemoveAt(undoStates.Count - 1);
        }
        // Remove the state first, so that one that can't be restored doesn't block those before it.
        source.RemoveAt(source.Count - 1);
        Restore(state);
    }

    internal void ClearUndoHistory()
    {
        undoStates.Clear();
        redoStates.Clear();
        openedLevelCount++;
    }

    private LevelState CaptureState(bool withData) => new(
        withData ? new LevelSnapshot(levelData) : null,
        [.. selectedFloors.Select(static floor => floor.seqID)],
        [.. selectedDecorations.Select(static decoration => scrDecorationManager.GetDecorationIndex(decoration))],
        settingsPanel.selectedEventType,
        levelEventsPanel.selectedEventType,
        levelEventsPanel.EventNumOfTab(levelEventsPanel.selectedEventType));

    private void Restore(LevelState state)
    {
        PropertiesPanel? panel = levelEventsPanel.ShownPanel;
        string? group = panel?.selectedTab;
        Vector2 offset = panel?.scrollRect?.Offset ?? default;
        DeselectFloors();
        DeselectAllDecorations();
        if (state.data is { } data) RestoreLevel(data);
        RestoreDecorationSelection(state);
        propertyControlDecorationsList.OrNull()?.RefreshItemsList(true);
        RestoreTileSelection(state);
        settingsPanel.ShowPanel(state.settingsEventType, 0);
        // Show the same part of the same tab again, so that the undone change stays visible.
        if (panel != null && levelEventsPanel.ShownPanel == panel)
        {
            panel.SelectTab(group);
            panel.scrollRect?.Offset = offset;
        }
        if (particleEditor.Object.IsActive) RebindParticleEditor();
    }

    private void RestoreLevel(LevelData data)
    {
        customLevel.levelData = data;
        customLevel.SetBackground();
        RemakePath();
        UpdateDecorationObjects();
        refreshBgSprites = true;
        BindSettings();
    }

    private void RestoreDecorationSelection(LevelState state)
    {
        AddDecorationsToSelection([.. state.selectedDecorationIndices.Where(index => index >= 0 && index < decorations.Count)
            .Select(index => decorations[index])]);
        if (selectedDecorations.Count == 0) return;
        levelEventsPanel.ShowInspector(true, true);
        levelEventsPanel.ShowPanel(selectedDecorations[^1].eventType, 0);
    }

    private void RestoreTileSelection(LevelState state)
    {
        // The state of a selection may refer to tiles that no longer exist, because the path has become shorter.
        int[] tiles = Array.FindAll(state.selectedFloors, tile => tile < floors.Count);
        if (tiles.Length > 1) MultiSelectFloors(floors[tiles[0]], floors[tiles[^1]]);
        if (tiles.Length != 1) return;
        SelectFloor(floors[tiles[0]], cameraJump: true);
        if (state.floorEventType != LevelEventType.None)
            levelEventsPanel.ShowPanel(state.floorEventType, state.floorEventTypeIndex);
    }

    private void RebindParticleEditor()
    {
        if (levelEventsPanel.selectedEvent is { eventType: LevelEventType.AddParticle } particles
            && selectedDecorations.Count > 0)
            particleEditor.SetEvent(particles);
        else HideParticleEditor();
    }
}
