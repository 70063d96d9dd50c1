namespace Tessaroon;

/// <summary>
/// The level editor: the state and operations of editing, a partial file for each task. What is seen belongs to its
/// regions, each of which owns its own widgets and asks the editor to act.
/// </summary>
public sealed partial class scnEditor : QuorBase
{
    /// <summary>A level path handed over to the next editor scene.</summary>
    public static string? levelToOpenOnLoad;
    /// <summary>Where play stood in that level: what its player wants to change is seldom at the start.</summary>
    public static int tileOfPlay;
    /// <summary>A control waits for a click on a tile whose number it takes.</summary>
    public static bool selectingFloorID;

    public static scnEditor instance { get; private set; } = null!;

    /// <summary>Owns the open level and its tiles.</summary>
    public new scnGame customLevel = null!;
    /// <summary>False until the end of the first frame; nothing is recorded before.</summary>
    public bool initialized;
    public bool fromScnGame;
    /// <summary>The level plays for the editor, or is shown for editing.</summary>
    public bool inStrictlyEditingMode;
    public bool isLoading;

    /// <summary>On the top bar; the game scene writes it while loading.</summary>
    public Text? filenameText;

    // The regions of the interface, made by EditorScene.
    public InspectorPanel levelEventsPanel = null!, settingsPanel = null!;
    public Canvas levelEditorCanvas = null!;
    /// <summary>Stays while the level plays.</summary>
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

    /// <summary>The colour of icons of tiles and indicators whose events only change the picture.</summary>
    public Color vfxIconColor = Palette.Coral;

    public bool selectedFirstFloor => selectedFloors.Count > 0 && selectedFloors[0].seqID == 0;
    /// <summary>Replaced as a whole by undo and redo: read it afresh after an edit.</summary>
    public LevelData levelData => customLevel.levelData;
    public EventsArray<LevelEvent> events => levelData.levelEvents;
    public DecorationsArray<LevelEvent> decorations => levelData.decorations;
}
