/*
 * Builds the popup that first offers the conversion and then shows how far it has come. Make
 * connects the two buttons to the editor and hides the bar; the editor's conversion routine then
 * reports through ShowProgress, which puts the window in its running state.
 */
namespace Tessaroon;

/// <summary>Offers to convert a song to Ogg Vorbis, which works on every system, and shows the progress.</summary>
public sealed class SongConversionWindow : QuorBase
{
    private ProgressBar progressBar = null!;
    private Text statusText = null!;
    private Button[] buttons = null!;

    public Popup Popup { get; private set; } = null!;

    public static SongConversionWindow Make(Transform parent)
    {
        Popup popup = Popup.MakeColumn(parent, "Song", 520);
        var window = popup.Object.Add<SongConversionWindow>();
        window.Popup = popup;
        window.statusText = popup.AddText(QelString.Get("editor.dialog.convert"), 18, Font.SemiBold, Color.White);
        window.progressBar = ProgressBar.Make(popup.AddRow("Progress", 12));
        window.buttons = popup.AddButtons("editor.dialog.convertSong", "editor.cancel");
        window.buttons[0].Clicked += static () => editor.ConvertSongToOgg();
        window.buttons[1].Clicked += static () => editor.CancelSongConversion();
        window.progressBar.Object.SetActive(false);
        return window;
    }

    /// <param name="percent">0 to 100.</param>
    public void ShowProgress(float percent)
    {
        // The routine reports 0 before it does anything else, so the bar appears and the convert
        // button locks at once, and a second click can't start a second conversion. The cancel
        // button stays usable.
        progressBar.Object.SetActive(true);
        buttons[0].IsInteractable = false;
        // The bar counts from 0 to 1: 45 percent sets it to 0.45, while the text shows "45%".
        progressBar.Progress = percent / 100;
        statusText.Content = $"{QelString.Get("editor.dialog.converting")}  {percent:F0}%";
    }
}
