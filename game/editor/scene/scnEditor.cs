namespace Tessaroon;

/// <summary>
/// The level editor: the state and operations of editing, with a partial file for each task. The regions of the interface own
/// their widgets and call the editor to change the level.
/// </summary>
public sealed partial class scnEditor : QuorBase
{
    /// <summary>Path of the level that the next editor scene opens.</summary>
    public static string? levelToOpenOnLoad;
    /// <summary>The tile where the player paused the level to open. The editor shows this tile instead of the start.</summary>
    public static int pausedTile;
    /// <summary>Whether the inspector is waiting for a click on a tile, to attach the selected decorations to it.</summary>
    public static bool selectingFloorID;

    public static scnEditor instance { get; private set; } = null!;

    /// <summary>Owns the open level and its tiles.</summary>
    public new scnGame customLevel = null!;
    /// <summary>Whether the editor has been set up. No undo steps are recorded before.</summary>
    public bool initialized;
    private bool fromScnGame;
    /// <summary>True from the end of play until the next run is ready. Pending actions of the old run then do nothing.</summary>
    public bool inStrictlyEditingMode;
    public bool isLoading;

    /// <summary>The name of the open file in the top bar.</summary>
    public Text? filenameText;

    // The regions of the interface, made by EditorScene.
    public InspectorPanel levelEventsPanel = null!, settingsPanel = null!;
    public Canvas levelEditorCanvas = null!;
    /// <summary>Stays visible during play, unless the HUD is hidden.</summary>
    public Canvas mascotCanvas = null!;
    public EditorTopBar topBar = null!;
    public PlaySwitches playSwitches = null!;
    public PopupBlocker popupBlocker = null!;
    public EventsBar eventsBar = null!;
    public TileButtons tileButtons = null!;
    public EditorPopups popups = null!;
    public EditorNotifications notifications = null!;
    public FindPanels findPanels = null!;
    public ShortcutsPanel shortcutsPanel = null!;
    public HelpBubble propertyHelp = null!;
    public QelColorPickerPopup colorPickerPopup = null!;
    public ComponentsSheet componentsSheet = null!;
    public GradientEditor gradientEditorPopup = null!;
    public EditorPreferencesMenu prefsMenu = null!;
    public ParticleEditor particleEditor = null!;
    public ArtistLookup artistLookup = null!;
    public EditorWebServices webServices = null!;
    public WorkshopThumbnailMaker thumbnailMaker = null!;
    public EditorKeybindManager keybindManager = null!;
    public PropertyControl_DecorationsList? propertyControlDecorationsList;

    /// <summary>Colour of the event icons on tiles, and of the icon of the event that the inspector shows.</summary>
    public Color vfxIconColor = Palette.Coral;

    public bool selectedFirstFloor => selectedFloors.Count > 0 && selectedFloors[0].seqID == 0;
    /// <summary>Undo and redo replace the whole object, so read this property again after each edit.</summary>
    public LevelData levelData => customLevel.levelData;
    public EventsArray<LevelEvent> events => levelData.levelEvents;
    public DecorationsArray<LevelEvent> decorations => levelData.decorations;
}
