/*
 * Builds a popup with a link field and two buttons, and leaves the download itself to the editor.
 * Make connects the first button and submitting the field to StartLevelDownload, and the second
 * button to CancelDownload. ShowDownload switches the first button between ready and busy.
 */
namespace Tessaroon;

/// <summary>Asks for a link to a level, and shows that the level is being downloaded.</summary>
public sealed class LinkWindow : QuorBase
{
    private Button downloadButton = null!;

    public TextField LinkField { get; private set; } = null!;
    public Popup Popup { get; private set; } = null!;

    public static LinkWindow Make(Transform parent)
    {
        Popup popup = Popup.MakeColumn(parent, "Link", 560);
        popup.AddText(QelString.Get("editor.dialog.openURL"), 24, Font.Bold, Color.White);
        var window = popup.Object.Add<LinkWindow>();
        (window.Popup, window.LinkField) = (popup, KitFields.Make(popup.AddRow("Address", KitStyle.ControlHeight)));
        Button[] buttons = popup.AddButtons("editor.dialog.download", "editor.cancel");
        // The buttons come in the order of the keys above, so index 0 is the download button.
        window.downloadButton = buttons[0];
        buttons[0].Clicked += editor.StartLevelDownload;
        window.LinkField.Submitted += editor.StartLevelDownload;
        buttons[1].Clicked += editor.CancelDownload;
        return window;
    }

    public void ShowDownload(bool isRunning)
    {
        downloadButton.IsInteractable = !isRunning;
        downloadButton.SetText(QelString.Get(isRunning ? "editor.dialog.downloading" : "editor.dialog.download"));
    }
}
