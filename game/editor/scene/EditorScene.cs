/*
 * Builds the editor's object tree in code and hands the parts to scnEditor through its fields.
 * Regions are split between two canvases that scnEditor switches separately in each frame, while
 * the thumbnail maker, handles and tile buttons get scene objects of their own. The editor object
 * comes first because the later steps store their results in it.
 */
namespace Tessaroon;

/// <summary>The level editor, laid over the game scene that shows and plays its level.</summary>
public static class EditorScene
{
    public static void Build()
    {
        var editor = new SceneObject("Editor").Add<scnEditor>();
        // This canvas stays enabled during play, unless the pause menu is open or the HUD is off,
        // so the switches and the debug overlay can't be under the interface root, which is
        // disabled then.
        RectTransform switches = SceneObject.MakeRect("Play Switches").RectTransform;
        editor.mascotCanvas = switches.Add<Canvas>();
        editor.playSwitches = AddRegion<PlaySwitches>(switches);
        AddRegion<DebugOverlay>(switches);
        RectTransform root = SceneObject.MakeRect("Editor Interface").RectTransform;
        editor.levelEditorCanvas = root.Add<Canvas>();
        editor.topBar = AddRegion<EditorTopBar>(root);
        editor.eventsBar = AddRegion<EventsBar>(root);
        // Both inspectors have the same type, so they get explicit names instead of the type name
        // that AddRegion would use.
        editor.settingsPanel = AddRegion<InspectorPanel>(root, "Settings Inspector");
        editor.levelEventsPanel = AddRegion<InspectorPanel>(root, "Events Inspector");
        editor.findPanels = AddRegion<FindPanels>(root);
        AddRegion<TilePickPrompt>(root);
        editor.shortcutsPanel = AddRegion<ShortcutsPanel>(root);
        editor.propertyHelp = HelpBubble.Make(root);
        Tooltip.Make(root);
        editor.componentsSheet = ComponentsSheet.Make(root);
        editor.gradientEditorPopup = GradientEditor.Make(root);
        editor.gradientEditorPopup.pushBlocker = editor.PushPopupBlocker;
        editor.colorPickerPopup = QelColorPickerPopup.Make(root);
        editor.colorPickerPopup.pushBlocker = editor.PushPopupBlocker;
        // The gradient editor's colour field shares the editor's colour picker, so this link must
        // follow the creation of both popups.
        editor.gradientEditorPopup.colorField.colorPickerPopup = editor.colorPickerPopup;
        editor.prefsMenu = AddRegion<EditorPreferencesMenu>(root);
        editor.particleEditor = AddRegion<ParticleEditor>(root);
        // Starts hidden, unlike the regions around it.
        editor.particleEditor.Object.SetActive(false);
        editor.popups = AddRegion<EditorPopups>(root);
        editor.notifications = AddRegion<EditorNotifications>(root);
        editor.popupBlocker = AddRegion<PopupBlocker>(root);
        editor.artistLookup = AddRegion<ArtistLookup>(root);
        editor.webServices = root.Add<EditorWebServices>();
        editor.thumbnailMaker = new SceneObject("Thumbnail").Add<WorkshopThumbnailMaker>();
        editor.decPivot = DecorationPivot.Make();
        editor.decHandles = new SceneObject("Handles").Add<DecoTransformGizmoHolder>();
        editor.tileButtons = new SceneObject("Tile Buttons").Add<TileButtons>();
    }

    /// <summary>Adds a region that covers the screen and places its widgets itself.</summary>
    private static T AddRegion<T>(RectTransform root, string? name = null) where T : Component, new() =>
        Widgets.StretchedArea(root, name ?? typeof(T).Name).Add<T>();
}
