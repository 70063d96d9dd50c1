namespace Tessaroon;

/// <summary>Starts the editor: takes over the game scene's level, fills the regions, and opens the level passed to it.</summary>
public sealed partial class scnEditor
{
    private const float MinInterfaceWidth = 1440;

    private float interfaceHeight;
    private float previousMaxAspect;

    public override void OnCreate()
    {
        instance = this;
        // Use the full width of wide windows, because the editor's panels need the room. In other scenes, the width is limited.
        (previousMaxAspect, Window.MaxAspect) = (Window.MaxAspect, 0);
        DecorationsArray<LevelEvent>.Updated = static () =>
            instance.OrNull()?.propertyControlDecorationsList.OrNull()?.OnDecorationUpdate();
        fromScnGame = scnGame.instance.Exists();
        if (!fromScnGame) Scenes.LoadAdditively(GCNS.sceneGame);
    }

    public override void Start()
    {
        customLevel = scnGame.instance;
        camera = controller.camy.camobj;
        Application.QuitRequested += TryApplicationQuit;
        Application.Quitting += BackUpOnQuit;
        SetInterfaceHeight(Persistence.editorScale);
        LoadIcons();
        GCS.filteredEvent = LevelEventType.None;
        selectingFloorID = false;
        SetUpFloorConnectors();
        settingsPanel.Init(GCS.settingsInfo, floorPanel: false);
        levelEventsPanel.Init(GCS.levelEventsInfo, floorPanel: true);
        eventsBar.Init();
        keybindManager = new EditorKeybindManager(this);
        RegisterKeybinds();
        shortcutsPanel.Init(keybindManager);
        backupTimer = Time.RealNow;
        // Leave the speed trial from which the editor may have been opened.
        ResetRunModes();
        ResetScene();
        UpdateSongAndLevelSettings();
        levelEventsPanel.HideAllInspectorTabs();
        ListenToDecorationsList();
        ShowFirstPopup();
        webServices.LoadAllArtists();
        GCS.difficulty = Persistence.GetDefaultDifficulty();
        uiController.difficultyContainer.Object.SetActive(false);
        playSwitches.SetChangeable(true);
        RefreshFilenameText();
        initialized = true;
        ShowEventPicker(false);
        OpenHandedOverLevel();
    }

    public override void OnDestroy()
    {
        Input.KeysAreCommands = false;
        Window.MaxAspect = previousMaxAspect;
        UnsubscribeFromQuit();
    }

    /// <summary>Connects the settings inspector to the open level, and shows the song settings.</summary>
    public void UpdateSongAndLevelSettings()
    {
        BindSettings();
        settingsPanel.ShowPanel(LevelEventType.SongSettings, 0);
    }

    private void BindSettings()
    {
        foreach (LevelEvent block in levelData.settings) settingsPanel.ReplaceShownEvent(block);
    }

    /// <summary>A lower height makes the interface larger.</summary>
    private void SetInterfaceHeight(float height)
    {
        Persistence.editorScale = interfaceHeight = Math.Clamp(height, 900, Math.Max(900, 2 * Window.Height));
        FitInterfaceToWindow();
    }

    /// <summary>Makes the interface smaller than chosen in narrow windows, so that bars and panels don't overlap.</summary>
    private void FitInterfaceToWindow()
    {
        float shape = (float)Window.Width / Window.Height, height = Math.Max(interfaceHeight, MinInterfaceWidth / shape);
        levelEditorCanvas.ReferenceSize = mascotCanvas.ReferenceSize = new Vector2(shape * height, height);
    }

    public void ZoomInUI() => SetInterfaceHeight(interfaceHeight - 50);
    /// <summary>
    /// Makes the interface smaller. Starts from the displayed size, which may be smaller than the chosen one. Otherwise, a press
    /// might have no effect.
    /// </summary>
    public void ZoomOutUI() => SetInterfaceHeight(levelEditorCanvas.ReferenceSize.Y + 50);

    /// <summary>Loads the icons of events and categories, once for the whole run of the program.</summary>
    private static void LoadIcons()
    {
        if (GCS.levelEventIcons.Count > 0) return;
        foreach (LevelEventType type in Enum.GetValues<LevelEventType>())
            if (EditorIcons.OfEvent(type) is { } icon) GCS.levelEventIcons[type] = icon;
        foreach (LevelEventCategory category in Enum.GetValues<LevelEventCategory>())
            if (EditorIcons.OfCategory(category) is { } icon) GCS.eventCategoryIcons[category] = icon;
    }

    private void ListenToDecorationsList()
    {
        if (propertyControlDecorationsList.OrNull() is not { } list) return;
        list.OnItemSelected = OnDecorationSelected;
        list.OnAllItemsDeselected = OnDecorationAllItemsDeselected;
    }

    private void ShowFirstPopup()
    {
        if (QelC.runningOnSteamDeck && !Persistence.passedSteamDeckWarning) ShowPopup(
            true, PopupType.SteamDeckWarning, skipAnim: true);
        else if (!Persistence.acceptedAgreement) ShowPopup(true, PopupType.CopyrightWarning, skipAnim: true);
        else OfferBackup();
    }

    private void OpenHandedOverLevel()
    {
        if (levelToOpenOnLoad is { } path)
        {
            levelToOpenOnLoad = null;
            OpenLevel(path);
        }
        if (!fromScnGame) return;
        SwitchToEditMode(clsToEditor: true);
        Scenes.SetActive(Object.Scene);
    }
}
