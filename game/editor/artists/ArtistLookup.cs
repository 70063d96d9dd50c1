namespace Tessaroon;

/// <summary>
/// Suggests known artists while the player types the artist of a song. A badge in the field shows whether their music may be
/// used.
/// </summary>
public sealed class ArtistLookup : QuorBase
{
    private const float RowHeight = 35, Inset = 6, BadgeMargin = 12;
    private const int MaxVisibleRows = 8;
    /// <summary>A longer list would slow down typing, and nobody reads that far.</summary>
    private const int MaxRows = 30;

    private RectTransform area = null!;
    private Canvas canvas = null!;
    private SmoothScrollRect scroll = null!;
    private PropertyControl_Text control = null!;
    private ArtistData? currentArtist;
    private string lastLevelPath = "";

    public ApprovalLevelBadge? approvalLevelBadge { get; private set; }
    public bool IsShown => area.Object.ActiveSelf;

    public override void OnCreate()
    {
        area = SceneObject.MakeRect("Artists", Transform).RectTransform;
        area.Pivot = Vector2.UnitY;
        canvas = area.Add<Canvas>();
        KitStyle.PanelBackground(area);
        scroll = SmoothScrollRect.Make(area, RowHeight);
        scroll.scrollRect.ActualViewport.Stretch(Inset);
        area.Object.SetActive(false);
    }

    /// <param name="isSetByEditor">
    /// Whether the editor has filled the field, not the player. Then the badge is updated, but no list opens.
    /// </param>
    public void LookUp(string search, PropertyControl_Text control, bool isSetByEditor)
    {
        if (EditorWebServices.artists is not { } artists) return;
        this.control = control;
        isSetByEditor |= lastLevelPath != levelPath;
        lastLevelPath = levelPath;
        if (!approvalLevelBadge.Exists()) approvalLevelBadge = MakeBadge(control);
        string name = search.Trim(), lowercase = name.ToLowerInvariant();
        ArtistData[] matches = name.Length == 0 ? [] : [.. artists
            .Where(artist => artist.approvalLevel != ApprovalLevel.Pending && artist.nameLowercase.Contains(lowercase))
            .OrderBy(artist => artist.nameLowercase != lowercase)
            .ThenBy(artist => !artist.nameLowercase.StartsWith(lowercase, StringComparison.Ordinal)).Take(MaxRows)];
        currentArtist = matches.FirstOrDefault(artist => artist.nameLowercase == lowercase);
        approvalLevelBadge!.UpdateUI(currentArtist?.approvalLevel ?? ApprovalLevel.Pending, onlyColor: true);
        if (name.Length == 0) HideArtistDropdown();
        else if (!isSetByEditor) ShowList(matches, name);
    }

    public void HideArtistDropdown()
    {
        if (!IsShown) return;
        area.Object.SetActive(false);
        editor.PopPopupBlocker();
    }

    /// <summary>
    /// Only enables the fields for evidence if the artist's answer isn't known. If a special case is chosen, such as a public
    /// licence, no proof of permission is needed.
    /// </summary>
    public void UpdateEvidenceFields(PropertiesPanel levelSettings)
    {
        bool isUnknown = !approvalLevelBadge.Exists() || approvalLevelBadge!.approvalLevel == ApprovalLevel.Pending;
        bool isSpecial = approvalLevelBadge.Exists() && editor.levelData.specialArtistType != SpecialArtistType.None;
        levelSettings.properties["specialArtistType"].control.SetEnabled(isUnknown, shown: true);
        levelSettings.properties["artistPermission"].control.SetEnabled(isUnknown && !isSpecial, shown: true);
    }

    private ApprovalLevelBadge MakeBadge(PropertyControl_Text control)
    {
        ApprovalLevelBadge badge = ApprovalLevelBadge.Make(control.inputField.Transform, BadgeMargin, isButton: true);
        badge.button!.Clicked += () =>
        {
            if (currentArtist != null) ArtistUIDisclaimer.Show(currentArtist, control, onlyChecking: true);
        };
        return badge;
    }

    private void ShowList(ArtistData[] matches, string name)
    {
        RectTransform rows = scroll.contentRect, field = control.inputField.Object.RectTransform;
        // Set the width first, because the names in the rows are shortened to it.
        area.SizeDelta = new Vector2(field.Size.X, 0);
        foreach (Transform row in rows.Children.ToArray()) row.Object.Destroy(atOnce: true);
        foreach (ArtistData artist in matches) AddRow(rows, artist.name, artist.approvalLevel, () => Choose(artist));
        if (currentArtist == null)
            AddRow(rows, QelString.Get("editor.addArtist", ("ArtistName", name)), ApprovalLevel.Pending, HideArtistDropdown);
        float height = RowHeight * rows.Children.Count;
        rows.SizeDelta = new Vector2(0, height);
        scroll.scrollRect.Offset = Vector2.Zero;
        area.Position = field.ToWorld(new Vector3(field.Min.X, field.Min.Y - Inset, 0));
        area.SizeDelta = area.SizeDelta with { Y = Math.Min(MaxVisibleRows * RowHeight, height) + 2 * Inset };
        if (IsShown) return;
        area.Object.SetActive(true);
        canvas.SortingOrder = editor.PushPopupBlocker(CloseAndChooseTypedArtist);
    }

    private static void AddRow(RectTransform rows, string text, ApprovalLevel level, Action onClick)
    {
        RectTransform row = SceneObject.MakeRect(text, rows).RectTransform;
        row.AnchorMin = Vector2.UnitY;
        row.AnchorMax = Vector2.One;
        row.Pivot = Vector2.UnitY;
        (row.SizeDelta, row.AnchoredPosition) =
            (new Vector2(0, RowHeight), new Vector2(0, -RowHeight * (rows.Children.Count - 1)));
        var button = row.Add<Button>();
        (button.Graphic, button.Colors) = (Widgets.Plate(row, Color.White, KitStyle.CornerRadius), KitStyle.FlatButtonColors);
        button.Clicked += onClick;
        ApprovalLevelBadge badge = ApprovalLevelBadge.Make(row, Inset, isButton: false);
        badge.UpdateUI(level, onlyColor: false);
        Text name = KitStyle.ControlText(row, "Name", TextAlign.Left);
        button.Label = name;
        if (badge.Object.ActiveSelf) name.RectTransform.OffsetMax -= new Vector2(badge.Object.RectTransform.SizeDelta.X + Inset, 0);
        name.ShowTruncated(text);
    }

    private void Choose(ArtistData artist)
    {
        HideArtistDropdown();
        currentArtist = artist;
        ArtistUIDisclaimer.Show(artist, control, onlyChecking: false);
    }

    /// <summary>
    /// Called after a click outside the list, or when all small popups are closed. A known name that was typed in full counts as
    /// chosen.
    /// </summary>
    private void CloseAndChooseTypedArtist()
    {
        if (!IsShown) return;
        area.Object.SetActive(false);
        if (currentArtist != null) ArtistUIDisclaimer.Show(currentArtist, control, onlyChecking: false);
    }
}
