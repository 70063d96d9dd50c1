/*
 * Keeps at most one question or warning open for the editor and replaces it when another is asked
 * for. Callers either name a type, which the table in Show turns into a popup, or use the methods
 * whose text needs a level or file name; both ways end in the Show that takes a finished popup.
 * That method hides the previous popup, stores the new one and attaches the cleanup that runs when
 * it closes. Hide only starts the closing, and the Closed handler then clears the shared field.
 */
namespace Tessaroon;

/// <summary>Shows questions and warnings, one at a time. A table defines the text and the answers for most types.</summary>
public sealed class EditorPopups : QuorBase
{
    /// <summary>
    /// Set by Show and cleared by the popup's own Closed handler, so it can still refer to a popup
    /// that is being hidden.
    /// </summary>
    private Popup? open;

    /// <summary>
    /// Keeps its value after the popup closes, so it tells what is on screen only while IsShowing
    /// is true.
    /// </summary>
    public PopupType Kind { get; private set; }
    public bool IsShowing => open.OrNull() is { IsOpen: true };

    /// <summary>Asks the given question. The callback runs if the player confirms.</summary>
    public void Confirm(string text, Action callback) =>
        Show(PopupType.Confirm, Popup.MakeQuestion(Transform, "", text, ("editor.ok", callback), ("editor.cancel", null)));

    /// <summary>
    /// Both answers carry an action and there is no cancel. The parameter open is the first
    /// answer's action and hides the field of that name here.
    /// </summary>
    public void OfferBackup(string level, Action open, Action discard) =>
        Show(PopupType.UnsavedBackup, Popup.MakeQuestion(Transform, QelString.Get("editor.dialog.unsavedBackup.title"),
            QelString.Get("editor.dialog.unsavedBackup", ("level", level)),
            ("editor.dialog.openBackup", open), ("editor.dialog.discard", discard)));

    public void ConfirmOverwriting(string file, Action overwrite, Action saveElsewhere) =>
        Show(PopupType.ChangedElsewhere, Popup.MakeQuestion(Transform, QelString.Get("editor.dialog.changedElsewhere.title"),
            QelString.Get("editor.dialog.changedElsewhere", ("file", file)),
            ("editor.saveAs", saveElsewhere), ("editor.dialog.overwrite", overwrite), ("editor.cancel", null)));

    /// <param name="next">Runs after the save that the popup asks for.</param>
    public void Show(PopupType kind, Action? next = null)
    {
        (string Key, Action? Do) ok = ("editor.ok", null), cancel = ("editor.cancel", null);
        // A type without a row, such as UnsavedBackup, gives null because its text needs values
        // from the caller. Nothing is shown then and a popup that is already open stays. Only the
        // SaveBefore rows use next.
        Popup? popup = kind switch
        {
            PopupType.SaveBeforeSongImport => MakeSaveQuestion("editor.dialog.saveBeforeImportingSounds", next),
            PopupType.SaveBeforeImageImport => MakeSaveQuestion("editor.dialog.saveBeforeImportingImages", next),
            PopupType.SaveBeforeVideoImport => MakeSaveQuestion("editor.dialog.saveBeforeImportingVideos", next),
            PopupType.SaveBeforeLevelExport => MakeSaveQuestion("editor.dialog.saveBeforeLevelExport", next),
            PopupType.CopyrightWarning => MakeQuestion("editor.agreement.title", "editor.agreement",
                ("editor.agreement.accept", editor.AcceptAgreement), ("editor.agreement.decline", editor.DeclineAgreement)),
            PopupType.ConversionSuccessful => MakeQuestion("", "editor.dialog.conversionSuccessful", ok),
            PopupType.ConversionError => MakeQuestion("", "editor.dialog.conversionSongNotFound", ok),
            PopupType.OpenURL => editor.MakeLinkWindow(),
            PopupType.OggEncode => editor.MakeConversionWindow(),
            PopupType.ExportLevel => ExportWindow.Make(editor),
            PopupType.MissingExportParams => MakeMessage("editor.dialog.missingExportParams", editor.MissingParamsText()),
            PopupType.MissingFiles => MakeMessage("editor.dialog.missingFiles", editor.MissingFilesText()),
            PopupType.UnsavedChanges => MakeQuestion("editor.dialog.unsavedChanges.title", "editor.dialog.unsavedChanges",
                ("editor.save", editor.SaveAndQuit), ("editor.dialog.discard", editor.DoQuitAction), cancel),
            PopupType.MacAppStoreFolderRestriction => MakeQuestion("", "editor.open.macAppStoreWarning", ok),
            PopupType.MacAppStoreFileOutsideDownloads => MakeQuestion("", "editor.open.fileOutsideDownloads", ok),
            PopupType.SteamDeckWarning => MakeQuestion("", "editor.dialog.steamDeckWarning",
                ("editor.dialog.continue", AcceptSteamDeckWarning), ("editor.dialog.exit", editor.QuitToMenu)),
            PopupType.BetaBranchesWorkshopPublish => MakeQuestion("", "editor.dialog.betaBranchesWorkshopPublish", ok),
            PopupType.WorkshopLevelReupload => MakeQuestion("", "editor.dialog.workshopLevelReupload", ok),
            _ => null,
        };
        if (popup != null) Show(kind, popup);
    }

    /// <summary>Shows a popup in place of the one that is open.</summary>
    public void Show(PopupType kind, Popup popup)
    {
        // Must come before the assignment, since Hide acts on the stored popup and would otherwise
        // close the new one. Instant hiding keeps the two from overlapping.
        Hide(isInstant: true);
        (Kind, open) = (kind, popup);
        popup.Closed += () =>
        {
            // A replaced popup may report its closing when its successor is already stored;
            // without the comparison that would clear the successor.
            if (open == popup) open = null;
            // The object outlives the event by a short delay. The tween's target is the popup, so
            // killing the tweens of that popup would also cancel its destruction.
            Tweens.Call(1, () => popup.Object.Destroy()).OnRealTime().WithTarget(popup);
        };
        popup.HandlesKeys = true;
        popup.Show();
        // Don't focus an answer of the agreement: a key meant for the level would accept it.
        if (kind != PopupType.CopyrightWarning) popup.FocusNext();
    }

    /// <summary>
    /// Does nothing if no popup is stored. It leaves the field alone, because the Closed handler
    /// clears it.
    /// </summary>
    public void Hide(bool isInstant = false)
    {
        if (open.OrNull() is not { } closing) return;
        closing.Hide();
        if (isInstant) closing.Object.SetActive(false);
    }

    /// <summary>
    /// Only the title is a translation key here; the text is shown as given, since the editor has
    /// already composed it.
    /// </summary>
    private Popup MakeMessage(string title, string text) => Popup.MakeQuestion(Transform, QelString.Get(title), text, ("editor.ok", null));

    /// <summary>
    /// Passes next on to SaveElsewhere instead of running it here, so cancelling drops it.
    /// </summary>
    private Popup MakeSaveQuestion(string message, Action? next) =>
        MakeQuestion("", message, ("editor.saveAs", () => editor.SaveElsewhere(next)), ("editor.cancel", null));

    /// <summary>
    /// Title and message are both keys. An empty title means no title and skips the lookup.
    /// </summary>
    private Popup MakeQuestion(string title, string message, params (string, Action?)[] answers) =>
        Popup.MakeQuestion(Transform, title.Length > 0 ? QelString.Get(title) : "", QelString.Get(message), answers);

    private static void AcceptSteamDeckWarning()
    {
        Persistence.passedSteamDeckWarning = true;
        // The agreement follows as a second popup only if it hasn't been accepted yet. The method
        // is static, so it goes through the editor to show it.
        if (!Persistence.acceptedAgreement) editor.ShowPopup(true, PopupType.CopyrightWarning);
    }
}
