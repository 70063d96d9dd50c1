namespace Tessaroon;

/// <summary>The editor's preferences. Each switch takes effect immediately.</summary>
public sealed class EditorPreferencesMenu : QuorBase
{
    private Popup popup = null!;

    public bool IsOpen => popup.IsOpen;

    public override void OnCreate()
    {
        popup = Popup.Make(Transform, "Preferences", new Vector2(660, 600));
        Panel panel = Panel.Make(popup.Body, "editor.prefs.tabs.general", labelWidth: 460);
        Add(panel, "markFloorWithComment", Persistence.markFloorWithComment, static on =>
        {
            Persistence.markFloorWithComment = on;
            editor.RemakePath();
        });
        Add(panel, "disableRewindButton", Persistence.disableRewindButton, static on =>
        {
            Persistence.disableRewindButton = on;
            editor.topBar.PlacePlayButtons();
        });
        Add(panel, "useLegacyZoom", Persistence.editorUseLegacyZoom, static on => Persistence.editorUseLegacyZoom = on);
        Add(panel, "disableEventsPageRepeat", Persistence.disableEventsPageRepeat, static on =>
            Persistence.disableEventsPageRepeat = on);
        Add(panel, "disableAutoAngleOffset", Persistence.disableAutoAngleOffset, static on =>
            Persistence.disableAutoAngleOffset = on);
        Add(panel, "disableCameraDecorationFocus", Persistence.disableCameraDecorationFocus,
            static on => Persistence.disableCameraDecorationFocus = on);
        Widgets.IconButton(Widgets.Area(popup.Body, "Close", Vector2.One, new Vector2(-14, -12), new Vector2(36)), "cross")
            .Clicked += () => editor.HidePreferences();
    }

    public void Show() => popup.Show();
    public void Hide() => popup.Hide();

    public override void Update()
    {
        if (IsOpen && QelInput.cancelPress && !TextField.IsAnyEdited && !TextField.WasAnyEdited) editor.HidePreferences();
    }

    private static void Add(Panel panel, string name, bool value, Action<bool> keep)
    {
        Switch control = panel.Switch("editor.prefs.fields." + name);
        control.SetValue(value, immediate: true);
        control.onToggle += keep;
        panel.Note($"editor.prefs.fields.{name}.description");
    }
}
