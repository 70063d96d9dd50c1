namespace Tessaroon;

/// <summary>
/// The browser's layout. Everything about the selected level is beside the column; in portrait windows, its texts are below.
/// While the left panel is open, all of this moves aside, so that search results stay visible beside the search field.
/// </summary>
public sealed partial class scnCLS
{
    /// <summary>Size of the interface, in its units; 72 of them are one unit of the world.</summary>
    private const float DefaultWidth = 1280, NarrowWidth = 800, DefaultHeight = 720;
    /// <summary>
    /// Positions in portrait windows: the top of the sheet with the texts, measured from the lower edge, and the planet, measured
    /// from the upper edge.
    /// </summary>
    private const float SheetTop = 334, PlanetFromTop = 288;
    /// <summary>Height that the round window and the radar need above the sheet. If there is less, both shrink.</summary>
    private const float RequiredHeightAboveSheet = 566;
    private const float PanelShift = 248;
    /// <summary>
    /// Height available to the level's description. The smaller value applies if there is a radar, or if the texts are on the
    /// sheet.
    /// </summary>
    private const float DescriptionHeight = 74, LongDescriptionHeight = 220;
    /// <summary>X position of the middle of the view, in the world.</summary>
    private const float ViewCenterX = -5.5f, NarrowViewCenterX = -8.83f;

    public RectTransform details = null!, textSheet = null!, levelTexts = null!, levelResults = null!;
    public RectTransform badgeAnchor = null!;
    /// <summary>Hold the round window and its sign.</summary>
    public Transform portalAnchor = null!, signAnchor = null!;
    /// <summary>The buttons at the lower edge, for the list and for the level.</summary>
    public RectTransform listButtons = null!, levelButtons = null!;
    private float detailsShift;
    /// <summary>The window size for which the page was last arranged.</summary>
    private Vector2 arrangedWindowSize;

    private bool usesPortraitLayout => Window.Aspect < 1 && !showingInitialMenu && !errorCanvas.ActiveSelf;
    private float pageWidth => usesPortraitLayout ? NarrowWidth : DefaultWidth;
    private float pageHeight => Window.Aspect < DefaultAspect ? pageWidth / Window.Aspect : DefaultHeight;

    /// <summary>
    /// Moves the column and the level's details aside for the left panel or back again, in the time that the panel needs.
    /// </summary>
    public void MoveAsideForPanel(bool isPanelOpen)
    {
        Tweens.Kill(details);
        Tweens.To(() => detailsShift, shift => detailsShift = shift, isPanelOpen ? PanelShift : 0, isPanelOpen ? 0.2f : 0.15f)
            .WithEase(Ease.OutSine).WithTarget(details).OnRealTime();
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
            canvas.ReferenceSize = new Vector2(pageWidth, DefaultHeight);
            canvas.MatchHeight = Window.Aspect < DefaultAspect ? 0 : 1;
        }
        camera.zoomSize = pageHeight / DefaultHeight;
        details.AnchoredPosition = new Vector2(detailsShift, 0);
        camera.offset = showingInitialMenu ? Vector3.Zero : new Vector3(
            (usesPortraitLayout ? NarrowViewCenterX - ViewCenterX : 0) - detailsShift * WorldTexts.WorldUnitsPerTextUnit,
            usesPortraitLayout ? (PlanetFromTop - pageHeight / 2) * WorldTexts.WorldUnitsPerTextUnit : 0, 0);
        portalAndSign.MoveXY(new Vector2(usesPortraitLayout ? NarrowViewCenterX : ViewCenterX, camera.Transform.Position.Y));
        emptyListOutlines.MoveXY(camera.Transform.Position);
        if (arrangedWindowSize != new Vector2(Window.Width, Window.Height)) ArrangePage();
    }

    private void ArrangePage()
    {
        arrangedWindowSize = new Vector2(Window.Width, Window.Height);
        textSheet.Object.SetActive(usesPortraitLayout);
        if (usesPortraitLayout) ArrangePortrait();
        else ArrangeLandscape();
        listButtons.SetAnchorPosX(usesPortraitLayout ? -384 : -616);
        levelButtons.SetAnchorPosX(usesPortraitLayout ? 384 : 616);
        levelButtons.SizeDelta = levelButtons.SizeDelta with { X = usesPortraitLayout ? 176 : 224 };
        optionsPanels.UpdateImportTextVisibility((usesPortraitLayout ? 768 : 1232) - levelButtons.SizeDelta.X - 8);
        optionsPanels.leftPanel.SetAnchorPosX(listButtons.AnchoredPosition.X);
        optionsPanels.rightPanel.SetAnchorPosX(levelButtons.AnchoredPosition.X);
    }

    private void ArrangeLandscape()
    {
        float extraHeight = FitDescription(372, hasRadar ? DescriptionHeight : LongDescriptionHeight);
        PlaceTexts(new Vector2(-100, 244), 88, new Vector2(-100, 4 - extraHeight), 372);
        PlaceWindow(new Vector2(468, 134), new Vector2(468, 317), 1, 1);
        PlaceRadar(new Vector2(468, -158), 1);
        PlaceBadges(hasRadar ? new Vector2(86, -196) : new Vector2(468, -110), 1, isExplained: true);
        seizureWarning.AnchoredPosition = new Vector2(478, -18);
        newlyInstalledSign.AnchoredPosition = new Vector2(392, 240);
    }

    private void ArrangePortrait()
    {
        const float x = 256, portalScale = 0.74f;
        float top = pageHeight / 2, sheetTop = SheetTop - top;
        float scale = Math.Clamp((pageHeight - SheetTop) / RequiredHeightAboveSheet, 0.3f, 1);
        textSheet.AnchoredPosition = new Vector2(0, sheetTop - textSheet.SizeDelta.Y / 2);
        FitDescription(340, DescriptionHeight);
        PlaceTexts(new Vector2(-360, sheetTop - 48), 46, new Vector2(20, sheetTop - 48), 340);
        PlaceWindow(new Vector2(x, top - 188 * scale), new Vector2(x, top - 37 * scale), portalScale * scale, scale);
        PlaceRadar(new Vector2(x, top - 430 * scale), scale);
        // Beside a radar, the only room for badges is on the rim of the window.
        Vector2 badge = hasRadar ? new Vector2(x - 76 * scale, top - 246 * scale) : new Vector2(x, top - 410 * scale);
        PlaceBadges(badge, hasRadar ? 0.6f * scale : scale, isExplained: !hasRadar);
        seizureWarning.AnchoredPosition = new Vector2(x + 10, top - 300 * scale);
        newlyInstalledSign.AnchoredPosition = new Vector2(x - 60, top - 90 * scale);
    }

    private void PlaceTexts(Vector2 title, float titleHeight, Vector2 results, float width)
    {
        (levelTexts.AnchoredPosition, levelTexts.SizeDelta) = (title, new Vector2(width, 0));
        (levelResults.AnchoredPosition, levelResults.SizeDelta) = (results, new Vector2(width, 0));
        portalName.RectTransform.SizeDelta = new Vector2(0, titleHeight);
        noResultsText.RectTransform.AnchoredPosition = title;
    }

    /// <returns>How much higher than usual the description is.</returns>
    private float FitDescription(float width, float maxHeight)
    {
        levelTexts.SizeDelta = new Vector2(width, 0);
        portalDescription.RectTransform.SizeDelta = new Vector2(0, maxHeight);
        portalDescription.ShowTruncated(descriptionText);
        (Vector2 min, Vector2 max) = portalDescription.TextBounds;
        return MathF.Max(0, max.Y - min.Y - DescriptionHeight);
    }

    private void PlaceWindow(Vector2 window, Vector2 sign, float windowScale, float signScale)
    {
        portalAnchor.LocalPosition = new Vector3(window * WorldTexts.WorldUnitsPerTextUnit, 0);
        signAnchor.LocalPosition = new Vector3(sign * WorldTexts.WorldUnitsPerTextUnit, 0);
        portalAnchor.LocalScale = new Vector3(windowScale);
        signAnchor.LocalScale = new Vector3(signScale);
    }

    private void PlaceRadar(Vector2 position, float scale)
    {
        var radar = levelRadar.Object.RectTransform;
        (radar.AnchoredPosition, radar.LocalScale) = (position, new Vector3(scale, scale, 1));
    }

    private void PlaceBadges(Vector2 position, float scale, bool isExplained)
    {
        (badgeAnchor.AnchoredPosition, badgeAnchor.LocalScale) = (position, new Vector3(scale, scale, 1));
        badgeText.RectTransform.LocalScale = isExplained ? Vector3.One : Vector3.Zero;
    }
}
