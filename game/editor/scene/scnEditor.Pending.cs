namespace Tessaroon;

// Operations that other parts of the editor already call. Each moves to the file of its task as it is built; this file goes
// with the last one.
public sealed partial class scnEditor
{
    // Undo
    internal int changingState;
    public void SaveState(bool clearRedo = true, bool dataHasChanged = true) { }
    public void UndoOrRedo(bool redo) { }
    public void Undo() => UndoOrRedo(false);
    public void Redo() => UndoOrRedo(true);

    // Editing and playing
    public void Play() { }
    public void SwitchToEditMode(bool clsToEditor = false) { }
    public void ResetScene(bool clsToEditor = false) { }
    public void TogglePause(bool clsToEditor = false) => ResetScene(clsToEditor);
    public void PauseIfUnpaused() { }
    public void RemakePath(bool applyEventsToFloors = true, bool remakeLevel = true) { }
    public void ApplyEventsToFloors() { }
    public void ToggleAuto() { }
    public void ToggleNoFail() { }
    public void ToggleUnlockKeyLimiter() { }
    public void MascotBlink() { }

    // Selection
    public void SelectFloor(scrFloor floorToSelect, bool cameraJump = true) { }
    public void MultiSelectFloors(scrFloor startFloor, scrFloor endFloor, bool setSelectPoint = false) { }
    public scrFloor SelectFirstFloor() => floors[0];
    public scrFloor? NextFloor(scrFloor floor) => null;
    public scrFloor? PreviousFloor(scrFloor floor) => null;
    public void DeselectFloors(bool skipSaving = false) { }
    public void DeselectAllFloors() { }
    public void SelectDecoration(LevelEvent levelEvent, bool jumpToDecoration = true, bool showPanel = true,
        bool ignoreDeselection = false, bool ignoreAdjustRect = false) { }
    public void SelectDecoration(int itemIndex, bool jumpToDecoration = true, bool showPanel = true,
        bool ignoreDeselection = false, bool ignoreAdjustRect = false) { }
    public void DeselectDecoration(LevelEvent levelEvent) { }
    public void DeselectAllDecorations() { }
    public bool SelectionIsEmpty() => selectedFloors.Count == 0;
    public bool SelectionIsSingle() => selectedFloors.Count == 1;
    public bool SelectionDecorationIsEmpty() => selectedDecorations.Count == 0;
    public bool SelectionDecorationIsSingle() => selectedDecorations.Count == 1;
    public void UpdateDecorationObjects() { }
    public void UpdateBackgroundSprites() { }
    public void UpdateDecorationObject(LevelEvent e) { }

    // The camera
    public void ZoomCamera(float delta, bool anchorAtPointer, bool instant) { }
    public void DoCameraJump(Vector3 targetPos) { }
    public void MoveCameraToFloor(scrFloor floor) { }
    public void MoveCameraToDecoration(LevelEvent levelEvent) { }
    public void GoToDecoration(LevelEvent levelEvent) { }

    // Mouse
    public void HandleMouseActions() { }
    public void DragDecorations(Vector3 translation, bool ignoreModifiers) { }
    public Vector2 GetDecorationDragDelta(Vector2 translation, scrDecoration dec, bool parallax) => translation;

    // Tiles
    public void CreateFloorWithCharOrAngle(float angle, char character, bool pulseFloorButtons = true, bool fullSpin = false) { }
    public void CreateFloor(float angle, bool pulseFloorButtons = true, bool fullSpin = false) { }
    public void CreateFloor(char direction, bool pulseFloorButtons = true, bool fullSpin = false) { }
    public void CreateArbitraryFloor() { }
    public void CreateArbitraryMidspin() { }
    public void ToggleAngleInputMode() { }
    public void SwitchArbitraryMode() { }
    public bool DeleteFloor(int sequenceIndex, bool remakePath = true) => false;
    public void DeleteSingleSelection(bool backspace = true) { }
    public void DeleteMultiSelection(bool backspace = true) { }
    public void DeleteSubsequentFloors() { }
    public void DeletePrecedingFloors() { }
    public bool FloorPointsBackwards(float angle) => false;
    public bool FloorPointsBackwards(char direction) => false;
    public bool FloorIsMidspinOr360(scrFloor floor) => false;
    public void UpdateFloorDirectionButtons(bool active) { }
    public void LockPathEditing(bool locked) { }
    public bool EventHasBackgroundSprite(LevelEvent evnt) => false;
    public void FlipSelection(bool horizontal) { }
    public void RotateSelection(bool CW) { }
    public void RotateSelection180() { }

    // What is drawn over the tiles
    public void ClearAllFloorOffsets() { }
    public void DrawFloorOffsetLines() { }
    public void DrawFloorNums() { }
    public void DrawHolds(bool unfillHolds) { }
    public void DrawMultiPlanet() { }
    public void ClearFloorGlows() { }
    public void ShowSelectedColor(scrFloor floor, float opacity) { }
    public void ShowSelectedColorForLastSelectedFloor() { }
    public void ShowSelectedFloorsAsDeselected() { }
    public void ShowDeselectedColor(scrFloor floor) { }
    public void FlashTile(scrFloor floor) { }

    // Clipboards
    public void MultiCopyFloors() { }
    public void MultiCutFloors() { }
    public void PasteFloors(bool alsoPasteDecorations = true) { }
    public void MultiCopyDecorations() { }
    public void MultiCutDecorations() { }
    public void DuplicateDecorations() { }
    public void PasteDecorations(bool duplicating) { }
    public void RemoveEvent(LevelEvent evnt, bool skipDecorationUpdate = false) { }
    public void RemoveEvents(List<LevelEvent> events) { }
    public void DeleteMultiSelectionDecorations() { }
    public void CopyTrackColor(int floor) { }
    public void PasteTrackColor(int id) { }
    public void PasteTrackColorSingleTile(int id) { }
    public void CopyHitSound(int floor) { }
    public void PasteHitsoundSingleTile(int id) { }

    // Events
    public void AddEventAtSelected(LevelEventType eventType) { }
    public void AddEvent(int floorID, LevelEventType eventType) { }
    public void RemoveEventAtSelected(LevelEventType eventType) { }
    public LevelEvent AddDecoration(LevelEventType eventType, int index = -1) => null!;
    public void AddDecoration(LevelEvent decoration, int index = -1) { }
    public List<LevelEvent>? GetFloorEvents(int floorID, LevelEventType eventType) => null;
    public List<LevelEvent>? GetSelectedFloorEvents(LevelEventType eventType) => null;
    public void DecideInspectorTabsAtSelected() { }
    public void EnableEvent(LevelEvent evnt, bool enabled) { }
    public void ShowEvent(LevelEvent evnt, bool visible) { }
    public void UpdateEventVisibility(LevelEvent evnt) { }
    public void ForceHideEvent(scrDecoration decoration, bool hidden) { }
    public void LockEvent(LevelEvent evnt, bool locked) { }
    public void ForceLockEvent(scrDecoration decoration, bool locked) { }
    public void FilterEventType(LevelEventType eventType) { }
    public void ShowEventIndicators(scrFloor floor) { }
    public void DestroyEventIndicators() { }
    public void CloseAllInspectors() { }

    // The events bar and the help bubble
    public void ShowEventPicker(bool show) { }
    public void SetCategory(LevelEventCategory category, bool changedFavorites = false) { }
    public void ShowEventsPage(int page) { }
    public void UpdateCategoryVisibility() { }
    public void ShowNextPage(bool moveToLast = false) { }
    public void ShowPrevPage(bool moveToFirst = false) { }
    public void AddFavoriteEvent(LevelEventType type) { }
    public void RemoveFavoriteEvent(LevelEventType type) { }
    public void ShowPropertyHelp(bool show, Transform? location = null, string text = "", string buttonText = "", string buttonURL = "") { }

    // Finding tiles
    public void SelectBookmark(int bookmarkIndex, bool selectRelative) { }
    public void SelectBookmarkOrFloor() { }
    public void ToggleFindFloorPanel() { }
    public void ToggleFindCommentPanel() { }
    public int[] SearchByComment(string text) => [];
    /// <summary>The status line of the find-tile panel.</summary>
    public void SelectFloorInfo(List<scrFloor>? floors) { }

    // Panels
    public void CloseAllPanels(SceneObject? excludedPanel = null) { }
    public void UpdateSongAndLevelSettings() { }
    public void ShowFileActionsPanel(bool show) { }
    public void ToggleFileActionsPanel() { }
    public void ShowShortcutsPanel(bool show) { }
    public void ToggleShortcutsPanel() { }
    public void ShowPreferences() { }
    public void HidePreferences() { }
    public void ShowParticleEditor(LevelEvent targetEvent) { }
    public void HideParticleEditor() { }
    public void ZoomInUI() { }
    public void ZoomOutUI() { }

    // Files
    public bool unsavedChanges { get; set; }
    public void OpenLevel() { }
    public void OpenLevel(string path) { }
    public void OpenRecent(bool checkCtrl) { }
    public void SaveLevel() { }
    public void SaveLevelAs(bool newLevel, string? path = null) { }
    public void NewLevel() { }
    public void SaveBackup() { }
    /// <summary>Runs the action once nothing unsaved can be lost.</summary>
    public void CheckUnsavedChanges(Action quitAction, bool skipCloseAnimation = false) => quitAction();
    public void TryQuitToMenu() { }
    public void UpdateImageLoadResult(string name, LoadResult status) { }
    public void ShowImageLoadResult() { }
    public void ShowExportWindow() { }
    public void ExportLevel() { }
    public void StartLevelDownload() { }

    // Popups and notifications
    public void ShowPopup(bool show, PopupType popupType, bool skipAnim = false) { }
    public void ConfirmPopup(string text, Action callback) { }
    public void ShowNotificationPopup(string text, string title = "", Action? callback = null) { }
    public void ShowNotification(string text, Color? color = null, float seconds = 1.25f) => Log.Message(text);
    public int PushPopupBlocker(Action action) => 0;
    public void PopPopupBlocker() { }
    public void ClearPopupBlocker() { }
}
