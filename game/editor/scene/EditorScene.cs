namespace Tessaroon;

/// <summary>The level editor, laid over the game scene that shows and plays its level.</summary>
public static class EditorScene
{
    public static void Build()
    {
        var editor = new SceneObject("Editor").Add<scnEditor>();
        RectTransform switches = SceneObject.Rect("Play Switches").RectTransform;
        editor.mascotCanvas = switches.Add<Canvas>();
        editor.playSwitches = Region<PlaySwitches>(switches);
        Region<DebugNotes>(switches);
        RectTransform root = SceneObject.Rect("Editor Interface").RectTransform;
        editor.levelEditorCanvas = root.Add<Canvas>();
        editor.topBar = Region<EditorTopBar>(root);
        editor.eventsBar = Region<EventsBar>(root);
        editor.settingsPanel = Region<InspectorPanel>(root, "Settings Inspector");
        editor.levelEventsPanel = Region<InspectorPanel>(root, "Events Inspector");
        editor.findPanels = Region<FindPanels>(root);
        Region<TilePickNote>(root);
        editor.shortcutsPanel = Region<ShortcutsPanel>(root);
        editor.propertyHelp = HelpBubble.Make(root);
        NameBubble.Make(root);
        editor.componentsSheet = ComponentsSheet.Make(root);
        editor.gradientEditorPopup = GradientEditor.Make(root);
        editor.gradientEditorPopup.pushBlocker = editor.PushPopupBlocker;
        editor.colorPickerPopup = QelColorPickerPopup.Make(root);
        editor.colorPickerPopup.pushBlocker = editor.PushPopupBlocker;
        editor.gradientEditorPopup.colorField.colorPickerPopup = editor.colorPickerPopup;
        editor.prefsMenu = Region<EditorPreferencesMenu>(root);
        editor.particleEditor = Region<ParticleEditor>(root);
        editor.particleEditor.Object.SetActive(false);
        editor.popups = Region<EditorPopups>(root);
        editor.notifications = Region<EditorNotifications>(root);
        editor.popupBlocker = Region<PopupBlocker>(root);
        editor.artistLookup = Region<ArtistLookup>(root);
        editor.webServices = root.Add<EditorWebServices>();
        editor.thumbnailMaker = new SceneObject("Thumbnail").Add<WorkshopThumbnailMaker>();
        editor.decPivot = DecorationPivot.Make();
        editor.decHandles = new SceneObject("Handles").Add<DecoTransformGizmoHolder>();
        editor.tileButtons = new SceneObject("Tile Buttons").Add<TileButtons>();
    }

    /// <summary>Adds a region that covers the screen and places its widgets itself.</summary>
    private static T Region<T>(RectTransform root, string? name = null) where T : Component, new() =>
        Widgets.Filling(root, name ?? typeof(T).Name).Add<T>();
}
