namespace Tessaroon;

/// <summary>
/// The browser's layout. Everything about the selected level is beside the column; in portrait windows, its texts are below.
/// While the left panel is open, all of this moves aside, so that search results stay visible beside the search field.
/// </summary>
public sealed partial class scnCLS
{
    /// <summary>Size of the interface, in its units; 72 of them are one unit of the world.</summary>
    private const float UsualWidth = 1280, NarrowWidth = 800, UsualHeight = 720;
    /// <summary>
    /// Positions in portrait windows: the top of the sheet with the texts, measured from the lower edge, and the planet, measured
    /// from the upper edge.
    /// </summary>
    private const float SheetTop = 334, PlanetFromTop = 288;
    /// <summary>Height that the round window and the radar need above the sheet. If there is less, both shrink.</summary>
    private const float RoomAboveSheet = 566;
    private const float RoomForPanel = 248;
    /// <summary>
    /// Height available to the level's description. The smaller value applies if there is a radar, or if the texts are on the
    /// sheet.
    /// </summary>
    private const float DescriptionHeight = 74, LongDescriptionHeight = 220;
    /// <summary>X position of the middle of the view, in the world.</summary>
    private const float ViewX = -5.5f, NarrowViewX = -8.83f;

    public RectTransform besideColumn = null!, wordsSheet = null!, levelWords = null!, levelResults = null!;
    public RectTransform badgePlace = null!;
    /// <summary>Hold the round window and its sign.</summary>
    public Transform portalPlace = null!, signPlace = null!;
    /// <summary>The buttons at the lower edge, for the list and for the level.</summary>
    public RectTransform listTools = null!, levelTools = null!;
    private float roomMade;
    /// <summary>The window size for which the page was last arranged.</summary>
    private Vector2 arrangedFor;

    private bool isHigh => Window.Aspect < 1 && !showingInitialMenu && !errorCanvas.ActiveSelf;
    private float pageWidth => isHigh ? NarrowWidth : UsualWidth;
    private float pageHeight => Window.Aspect < UsualAspect ? pageWidth / Window.Aspect : UsualHeight;

    /// <summary>
    /// Moves the column and the level's details aside for the left panel or back again, in the time that the panel needs.
    /// </summary>
    public void MakeRoom(bool isNeeded)
    {
        Tweens.Kill(besideColumn);
        Tweens.To(() => roomMade, room => roomMade = room, isNeeded ? RoomForPanel : 0, isNeeded ? 0.2f : 0.15f)
            .WithEase(Ease.OutSine).WithTarget(besideColumn).OnRealTime();
    }

    /// <summary>
    /// Fits the interface and the camera to the window. Windows narrower than 16:9 show everything at a smaller scale. Portrait
    /// windows use a narrower page for the list, so that it stays large enough.
    /// </summary>
    private void FitToWindow()
    {
        foreach (Component page in (ReadOnlySpan<Component>)[levelInfoCanvas.Transform, errorCanvas.Transform, optionsPanels])
        {
            Canvas canvas = page.Object.GetInParents<Canvas>()!;
            canvas.ReferenceSize = new Vector2(pageWidth, UsualHeight);
            canvas.MatchHeight = Window.Aspect < UsualAspect ? 0 : 1;
        }
        camera.zoomSize = pageHeight / UsualHeight;
        besideColumn.AnchoredPosition = new Vector2(roomMade, 0);
        camera.offset = showingInitialMenu ? Vector3.Zero : new Vector3(
            (isHigh ? NarrowViewX - ViewX : 0) - roomMade * MapWriting.WorldUnitsPerTextUnit,
            isHigh ? (PlanetFromTop - pageHeight / 2) * MapWriting.WorldUnitsPerTextUnit : 0, 0);
        portalAndSign.MoveXY(new Vector2(isHigh ? NarrowViewX : ViewX, camera.Transform.Position.Y));
        emptyShelf.MoveXY(camera.Transform.Position);
        if (arrangedFor != new Vector2(Window.Width, Window.Height)) ArrangePage();
    }

    private void ArrangePage()
    {
        arrangedFor = new Vector2(Window.Width, Window.Height);
        wordsSheet.Object.SetActive(isHigh);
        if (isHigh) PlaceAroundSheet();
        else PlaceBesideColumn();
        listTools.SetAnchorPosX(isHigh ? -384 : -616);
        levelTools.SetAnchorPosX(isHigh ? 384 : 616);
        levelTools.SizeDelta = levelTools.SizeDelta with { X = isHigh ? 176 : 224 };
        optionsPanels.FitTools((isHigh ? 768 : 1232) - levelTools.SizeDelta.X - 8);
        optionsPanels.leftPanel.SetAnchorPosX(listTools.AnchoredPosition.X);
        optionsPanels.rightPanel.SetAnchorPosX(levelTools.AnchoredPosition.X);
    }

    private void PlaceBesideColumn()
    {
        float moreLines = FitDescription(372, hasRadar ? DescriptionHeight : LongDescriptionHeight);
        PlaceWords(new Vector2(-100, 244), 88, new Vector2(-100, 4 - moreLines), 372);
        PlaceWindow(new Vector2(468, 134), new Vector2(468, 317), 1, 1);
        PlaceRadar(new Vector2(468, -158), 1);
        PlaceBadges(hasRadar ? new Vector2(86, -196) : new Vector2(468, -110), 1, isExplained: true);
        seizureWarning.AnchoredPosition = new Vector2(478, -18);
        newlyInstalledSign.AnchoredPosition = new Vector2(392, 240);
    }

    private void PlaceAroundSheet()
    {
        const float x = 256, windowShare = 0.74f;
        float top = pageHeight / 2, sheetTop = SheetTop - top;
        float share = Math.Clamp((pageHeight - SheetTop) / RoomAboveSheet, 0.3f, 1);
        wordsSheet.AnchoredPosition = new Vector2(0, sheetTop - wordsSheet.SizeDelta.Y / 2);
        FitDescription(340, DescriptionHeight);
        PlaceWords(new Vector2(-360, sheetTop - 48), 46, new Vector2(20, sheetTop - 48), 340);
        PlaceWindow(new Vector2(x, top - 188 * share), new Vector2(x, top - 37 * share), windowShare * share, share);
        PlaceRadar(new Vector2(x, top - 430 * share), share);
        // Beside a radar, the only room for badges is on the rim of the window.
        Vector2 badge = hasRadar ? new Vector2(x - 76 * share, top - 246 * share) : new Vector2(x, top - 410 * share);
        PlaceBadges(badge, hasRadar ? 0.6f * share : share, isExplained: !hasRadar);
        seizureWarning.AnchoredPosition = new Vector2(x + 10, top - 300 * share);
        newlyInstalledSign.AnchoredPosition = new Vector2(x - 60, top - 90 * share);
    }

    private void PlaceWords(Vector2 title, float titleHeight, Vector2 results, float width)
    {
        (levelWords.AnchoredPosition, levelWords.SizeDelta) = (title, new Vector2(width, 0));
        (levelResults.AnchoredPosition, levelResults.SizeDelta) = (results, new Vector2(width, 0));
        portalName.RectTransform.SizeDelta = new Vector2(0, titleHeight);
        nothingFound.RectTransform.AnchoredPosition = title;
    }

    /// <returns>How much higher than usual the description is.</returns>
    private float FitDescription(float width, float room)
    {
        levelWords.SizeDelta = new Vector2(width, 0);
        portalDescription.RectTransform.SizeDelta = new Vector2(0, room);
        portalDescription.ShowWhatFits(descriptionText);
        (Vector2 min, Vector2 max) = portalDescription.LetterBounds;
        return MathF.Max(0, max.Y - min.Y - DescriptionHeight);
    }

    private void PlaceWindow(Vector2 window, Vector2 sign, float windowScale, float signScale)
    {
        portalPlace.LocalPosition = new Vector3(window * MapWriting.WorldUnitsPerTextUnit, 0);
        signPlace.LocalPosition = new Vector3(sign * MapWriting.WorldUnitsPerTextUnit, 0);
        portalPlace.LocalScale = new Vector3(windowScale);
        signPlace.LocalScale = new Vector3(signScale);
    }

    private void PlaceRadar(Vector2 place, float scale)
    {
        var radar = levelRadar.Object.RectTransform;
        (radar.AnchoredPosition, radar.LocalScale) = (place, new Vector3(scale, scale, 1));
    }

    private void PlaceBadges(Vector2 place, float scale, bool isExplained)
    {
        (badgePlace.AnchoredPosition, badgePlace.LocalScale) = (place, new Vector3(scale, scale, 1));
        badgeText.RectTransform.LocalScale = isExplained ? Vector3.One : Vector3.Zero;
    }
}
