/*
 * Builds a popup with one switch per preference when the component is created. A switch starts
 * with the value in Persistence and writes the new one back from its callback, and some callbacks
 * then refresh the part of the editor that depends on it. The cross and the cancel key both close
 * through editor.HidePreferences rather than calling Hide here.
 */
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
        AddSwitch(panel, "markFloorWithComment", Persistence.markFloorWithComment, static on =>
        {
            Persistence.markFloorWithComment = on;
            editor.RemakePath();
        });
        AddSwitch(panel, "disableRewindButton", Persistence.disableRewindButton, static on =>
        {
            // Stored first, because ArrangePlayButtons reads the preference to place the buttons.
            Persistence.disableRewindButton = on;
            editor.topBar.ArrangePlayButtons();
        });
        AddSwitch(panel, "useLegacyZoom", Persistence.editorUseLegacyZoom, static on => Persistence.editorUseLegacyZoom = on);
        AddSwitch(panel, "disableEventsPageRepeat", Persistence.disableEventsPageRepeat, static on =>
            Persistence.disableEventsPageRepeat = on);
        AddSwitch(panel, "disableAutoAngleOffset", Persistence.disableAutoAngleOffset, static on =>
            Persistence.disableAutoAngleOffset = on);
        AddSwitch(panel, "disableCameraDecorationFocus", Persistence.disableCameraDecorationFocus,
            static on => Persistence.disableCameraDecorationFocus = on);
        Widgets.IconButton(Widgets.Area(popup.Body, "Close", Vector2.One, new Vector2(-14, -12), new Vector2(36)), "cross")
            .Clicked += () => editor.HidePreferences();
    }

    public void Show() => popup.Show();
    public void Hide() => popup.Hide();

    public override void Update()
    {
        // A cancel press that ends text editing must not close the window too. The check of the
        // frame's start covers a field that has already stopped editing in this frame.
        if (IsOpen && QelInput.cancelPress && !TextField.IsAnyEditing && !TextField.WasEditingAtFrameStart) editor.HidePreferences();
    }

    /// <summary>
    /// The name forms both translation keys: useLegacyZoom gives editor.prefs.fields.useLegacyZoom
    /// and the same with .description for the note.
    /// </summary>
    private static void AddSwitch(Panel panel, string name, bool value, Action<bool> onToggle)
    {
        Switch control = panel.Switch("editor.prefs.fields." + name);
        // Set before the callback is attached, so showing the stored value doesn't count as a
        // change by the player.
        control.SetValue(value, immediate: true);
        control.onToggle += onToggle;
        panel.Note($"editor.prefs.fields.{name}.description");
    }
}
