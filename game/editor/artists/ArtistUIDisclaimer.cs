/*
 * Builds one popup about an artist and, unless it only informs, writes the artist into the level.
 * Show first picks the texts and buttons, then calls Apply, and only then displays the popup, so
 * the level already holds the name while the player decides. Confirming therefore just closes the
 * popup, while cancelling calls RemoveArtist to empty the name. Both changes run in a
 * SaveStateScope and finish in ShowBadge, which brings the badge and the dependent controls into
 * line with the level.
 */
namespace Tessaroon;

/// <summary>
/// Shows what an artist allows. If the player is choosing the artist, the level takes the name immediately. Unless the artist has
/// declined, the player can then accept the conditions, or choose another artist, which removes the name again.
/// </summary>
public static class ArtistUIDisclaimer
{
    private const string KeyPrefix = "editor.artistDisclaimer.";

    /// <param name="onlyChecking">Whether the window only informs, without changing the level.</param>
    public static void Show(ArtistData artist, PropertyControl_Text control, bool onlyChecking)
    {
        // A declined artist leaves nothing to accept, so there is only a close button. With
        // GCS.isDev set, even a declined artist gets the switch with confirm and cancel.
        bool canOnlyClose = artist.approvalLevel == ApprovalLevel.Declined && !GCS.isDev;
        Popup popup = Popup.MakeColumn(QuorBase.editor.popups.Transform, "Artist", 600);
        AddTexts(popup, artist);
        if (canOnlyClose || onlyChecking) AddCloseButton(popup, artist);
        else AddConfirmation(popup, artist, control);
        if (!onlyChecking) Apply(artist, control);
        QuorBase.editor.popups.Show(PopupType.GenericText, popup);
    }

    private static void AddTexts(Popup popup, ArtistData artist)
    {
        (string, object?) name = ("artist", artist.name);
        popup.AddText(QelString.Get(KeyPrefix + "title"), 24, Font.Bold, Color.White);
        popup.AddText(QelString.Get(KeyPrefix + "selected", name), 17, Font.SemiBold, Color.White);
        // The enum member's name is the end of the key: Declined looks up
        // "editor.artistDisclaimer.Declined". Renaming a member therefore also needs a renamed
        // text.
        popup.AddText(QelString.Get(KeyPrefix + artist.approvalLevel, name), 17, Font.SemiBold, Palette.Gold);
        popup.AddText(QelString.Get(KeyPrefix + "condition", name), 15, Font.SemiBold, Palette.Dim);
        // The switch is evaluated before the +, so it picks only the key's ending. Levels without
        // a case of their own share the general description.
        popup.AddText(QelString.Get(KeyPrefix + artist.approvalLevel switch
        {
            ApprovalLevel.Declined => "conditionDeclinedDescription",
            ApprovalLevel.ListingRejected => "conditionListingRejectedDescription",
            _ => "conditionDescription",
        }, name), 15, Font.Regular, Palette.Dim);
        // Without a page address there is nothing to link to, so the row is left out.
        if (OnlineServices.ArtistPage.Length == 0) return;
        Widgets.TextButton(popup.AddRow("Page", KitStyle.ControlHeight), QelString.Get(KeyPrefix + "page")).Clicked +=
            () => Links.Open(OnlineServices.ArtistPage + artist.id);
    }

    private static void AddCloseButton(Popup popup, ArtistData artist) => popup.AddButtons(KeyPrefix + "close")[0].Clicked += popup.Hide;

    private static void AddConfirmation(Popup popup, ArtistData artist, PropertyControl_Text control)
    {
        RectTransform row = popup.AddRow("Condition", KitStyle.ControlHeight);
        Switch acceptSwitch = Switch.Make(row);
        Text label = Widgets.Label(SceneObject.MakeRect("Text", row).RectTransform, 15, TextAlign.Left, Font.SemiBold);
        label.RectTransform.Stretch();
        label.RectTransform.OffsetMin = new Vector2(60, 0);
        label.Content = QelString.Get(KeyPrefix + "acceptCondition");
        // The order of the keys fixes the indices used below: 0 confirms, 1 cancels.
        Button[] buttons = popup.AddButtons(KeyPrefix + "confirm", KeyPrefix + "cancel");
        buttons[0].IsInteractable = false;
        // Turning the switch off again also disables confirming again.
        acceptSwitch.onToggle += isOn => buttons[0].IsInteractable = isOn;
        foreach (Button button in buttons) button.Clicked += popup.Hide;
        buttons[1].Clicked += () => RemoveArtist(control);
    }

    private static void Apply(ArtistData artist, PropertyControl_Text control)
    {
        scnEditor editor = QuorBase.editor;
        // Disposed when the method returns, so the scope spans every change below it.
        using var scope = new SaveStateScope(editor);
        string links = string.Join(",", artist.GetLinks());
        editor.levelData.artist = artist.name;
        editor.levelData.levelSettings["artistLinks"] = links;
        control.text = artist.name;
        PropertyControl field = control.propertiesPanel.properties["artistLinks"].control;
        if (field.text.Length == 0 && links.Length > 0) field.text = links;
        ShowBadge(artist.approvalLevel, control);
    }

    private static void RemoveArtist(PropertyControl_Text control)
    {
        using var scope = new SaveStateScope(QuorBase.editor);
        QuorBase.editor.levelData.artist = control.text = "";
        ShowBadge(ApprovalLevel.Pending, control);
    }

    private static void ShowBadge(ApprovalLevel level, PropertyControl_Text control)
    {
        // The badge may be missing; the other controls are still updated.
        QuorBase.editor.artistLookup.approvalLevelBadge?.UpdateUI(level, onlyColor: true);
        control.ToggleOthersEnabled();
    }
}
