namespace Tessaroon;

/// <summary>Shows the selected level: its texts, its picture and the player's results.</summary>
public sealed partial class scnCLS
{
    private const float FadeSeconds = 0.5f, SignFadeSeconds = 0.25f;
    /// <summary>Height at which the sign waits above the screen.</summary>
    private const float HiddenSignY = 11;
    /// <summary>Maximum number of buttons beside the artist's name.</summary>
    private const int MaxLinks = 4;
    /// <summary>Colours of the entrance to a level.</summary>
    internal static readonly Color OpenEntranceColor = Color.Hex("C9F5E4"), ClosedEntranceColor = new(0.5f, 0.5f, 0.5f);

    public Text portalName = null!, portalArtist = null!, portalAuthor = null!, portalDescription = null!;
    public Text portalDifficultyText = null!, portalFutureVersion = null!;
    public ResultRows portalStats = null!;
    public DifficultyIndicator portalDifficulty = null!;
    public LevelRadar levelRadar = null!;
    public InterfaceGroup levelInfoCanvasGroup = null!, levelRadarCanvasGroup = null!;
    public Transform portalContainer = null!, portalSign = null!;
    /// <summary>Shows the number of levels and, with its lanterns, what the player has achieved.</summary>
    public PortalSign sign = null!;
    public RectTransform seizureWarning = null!, newlyInstalledSign = null!;
    public scrBadgeContainer badgeContainer = null!;
    public RectTransform badgeContainerTransform = null!;
    public scrClickableBadgeCLS badgeButton = null!;

    private bool hasRadar;
    /// <summary>The whole description, of which the page shows as much as fits.</summary>
    private string descriptionText = "";

    public Text badgeText => badgeButton.text;
    private Text worldName => sign.worldName;

    private void ClearTexts()
    {
        foreach (Text text in (ReadOnlySpan<Text>)
            [portalDifficultyText, worldName, portalAuthor, portalDescription, portalArtist, portalName])
        {
            QelString.SetLocalizedFont(text);
            text.Content = "";
        }
    }

    /// <summary>Shows an entry, unless it was deleted; null hides the panel.</summary>
    public void DisplayLevel(string? levelKey)
    {
        changingLevel = false;
        if (levelKey == null)
        {
            HidePanel();
            return;
        }
        bool exists = !loadedLevelIsDeleted[levelKey];
        // Deleted levels have no entrance.
        entranceTile.Object.SetActive(exists);
        if (exists) ShowPanel(levelKey, loadedLevels[levelKey]);
    }

    /// <summary>Updates the shown level. One that is still waiting to be shown will be up to date anyway.</summary>
    public void ReloadDisplay()
    {
        if (!changingLevel) DisplayLevel(levelToSelect);
    }

    private void HidePanel()
    {
        portalTransitionParticle.Play();
        portalContainer.ScaleTo(new Vector3(0.85f, 0.85f, 0), FadeSeconds, Ease.InOutSine);
        portalQuad.Fade(0, FadeSeconds);
        foreach (RectTransform sign in (ReadOnlySpan<RectTransform>)[seizureWarning, newlyInstalledSign, badgeContainerTransform])
        {
            Tweens.Kill(sign);
            sign.ScaleTo(0, SignFadeSeconds, Ease.InBack);
        }
        badgeContainer.ResetBadges();
        badgeText.Enabled = false;
        levelInfoCanvasGroup.FadeTo(0, FadeSeconds);
        levelRadarCanvasGroup.FadeTo(0, FadeSeconds);
        portalSign.MoveLocalYTo(HiddenSignY, FadeSeconds, Ease.Linear);
        entranceTile.isLandable = false;
    }

    private void ShowPanel(string key, GenericDataCLS entry)
    {
        ClearLinks();
        int linkCount = 0;
        UpdateSign(key, entry);
        if (entry.level is { } level)
        {
            portalStats.Show(FormatStatistics(key, level));
            currentSongVolume = level.volume / 100f;
            linkCount = ShowLinks(level.artistLinks);
        }
        bool isLocked = ShowVersionLock(entry.level);
        ShowTexts(key, entry, linkCount);
        portalStats.Object.SetActive(entry.isLevel && !isLocked);
        hasRadar = ShowRadar(key, entry);
        ShowPicture(key, entry);
        if (HasFlashingLights(entry)) PopIn(seizureWarning, isClockwise: true);
        if (!featuredLevelsMode && newlyInstalledLevelKeys.Contains(key)) PopIn(newlyInstalledSign, isClockwise: false);
        ArrangePage();
        if (featuredLevelsMode) ShowBadges(entry);
        levelInfoCanvasGroup.FadeTo(1, FadeSeconds);
        levelRadarCanvasGroup.FadeTo(hasRadar ? 1 : 0, FadeSeconds);
        portalSign.MoveLocalYTo(0, FadeSeconds, Ease.OutSine);
        entranceTile.isLandable = !isLocked;
    }

    /// <summary>Updates the sign. A lantern of a folder is only lit if all of its levels have reached that goal.</summary>
    private void UpdateSign(string key, GenericDataCLS entry)
    {
        IReadOnlyCollection<GenericDataCLS> levels = entry.folder?.containingLevels.Values.ToArray() ?? [entry];
        sign.lanterns.UpdateStates(
            levels.All(static each => Persistence.GetCustomWorldCompletion(each.Hash) >= 1),
            levels.All(static each => Persistence.GetCustomWorldAccuracy(each.Hash) >= 1),
            levels.All(static each => each.level is { } level
                && HasReached(RoundAim(level.speedTrialAim), Persistence.GetCustomWorldSpeedTrial(level.Hash))),
            updatePositions: true);
        int count = entry.isFolder ? levels.Count : scnGame.GetWorldPaths(LevelPathOf(key)).Length;
        string text = FormatLevelCount(count);
        // If a translation has a second line, show that line at half the size.
        worldName.Content = text.Split('\n', 2) is [var first, var second]
            ? $"{first}\n<size={MathF.Round(worldName.Size / 2)}>{second}</size>" : text;
    }

    internal static string FormatLevelCount(int levels) =>
        levels < 2 ? QelString.Get("cls.singleLevel") : QelString.Get("cls.worldCount", ("levelCount", levels));

    /// <summary>Shows whether the level needs a newer version of the game. Such levels are listed but can't be played.</summary>
    private bool ShowVersionLock(LevelDataCLS? level)
    {
        bool isLocked = level?.loadResult == LoadResult.FutureVersion;
        if (isLocked != portalFutureVersion.Object.ActiveSelf && (isLocked || level != null))
        {
            portalFutureVersion.Object.SetActive(isLocked);
            entranceSign.Object.SetActive(!isLocked);
            entrancePadlock.Object.SetActive(isLocked);
            FloorRenderer renderer = entranceTile.floorRenderer;
            Tweens.To(() => renderer.color, color =>
                renderer.color = color, isLocked ? ClosedEntranceColor : OpenEntranceColor, FadeSeconds).WithTarget(renderer);
        }
        return isLocked;
    }

    /// <param name="linkCount">Number of the artist's web pages, for the buttons beside the name.</param>
    private void ShowTexts(string key, GenericDataCLS entry, int linkCount)
    {
        const float gap = 16;
        float buttonsWidth = Math.Min(linkCount, MaxLinks) * (MediaTemplate.Size + MediaTemplate.Gap);
        portalArtist.RectTransform.SizeDelta = portalArtist.RectTransform.SizeDelta with { X = -buttonsWidth - (linkCount > 0 ? gap : 0) };
        portalName.ShowTruncated(TitleOf(key, entry), keepsEnd: entry.hasNamesake);
        portalArtist.ShowTruncated(ToPlainLine(entry.artist));
        portalAuthor.ShowTruncated(
            ToPlainLine(entry.author), static author => QelString.Get("cls.worldAuthor", ("author", White + author + End)));
        descriptionText = DescriptionOf(key, entry.description);
        float nameEnd = MathF.Min(portalArtist.PreferredSize.X, portalArtist.RectTransform.Size.X);
        artistMediaContainer.AnchoredPosition = artistMediaContainer.AnchoredPosition with { X = nameEnd + gap };
        artistMediaContainer.SizeDelta = artistMediaContainer.SizeDelta with { X = buttonsWidth };
        portalDifficultyText.Content = QelString.Get("cls.difficulty");
        portalDifficulty.Object.RectTransform.SetAnchorPosX(portalDifficultyText.PreferredSize.X + gap);
        portalDifficulty.SetStars(entry.difficulty);
        portalAuthor.Enabled = !string.IsNullOrEmpty(entry.author);
    }

    /// <summary>
    /// The title to show. Levels without a title, such as new ones, use the name of their folder. If other entries have the same
    /// title and artist, the folder's name is included to tell them apart.
    /// </summary>
    internal static string TitleOf(string key, GenericDataCLS entry)
    {
        string title = QelUtils.SafeDisplayName(ToPlainLine(entry.title));
        if (title.Length > 0 && !entry.hasNamesake) return title;
        string folder = QelUtils.SafeDisplayName(key);
        return folder.StartsWith(title, StringComparison.InvariantCultureIgnoreCase) ? folder : $"{title} · {folder}";
    }

    /// <summary>Removes tags and line breaks from a name.</summary>
    private static string ToPlainLine(string name) =>
        string.Join(' ', name.RemoveRichTags().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>The level's description, translated if there is a text for it or if it is the key of a text.</summary>
    private static string DescriptionOf(string key, string description)
    {
        LangSection section = IsTech(key) ? LangSection.FeaturedTech : LangSection.FeaturedClassic;
        string text = QelString.GetWithCheck($"workshop.{key}.description", out bool exists, section: section);
        if (!exists) text = QelString.GetWithCheck(description, out exists);
        if (exists && text.Length > 0) return text;
        string plain = description.RemoveRichTags();
        return plain.Length > 0 ? QelString.Get("cls.worldDescription", ("text", plain)) : "";
    }

    private static bool IsTech(string key) => uint.TryParse(key, out uint id) && GCNS.TechFeaturedLevelsIDs.Contains(id);

    private bool ShowRadar(string key, GenericDataCLS entry)
    {
        if (!IsTech(key) || !GCNS.TechFeaturedLevelsTraitValues.TryGetValue(uint.Parse(key), out Vector4 traits)) return false;
        traits /= GCNS.MaxTraitValue;
        levelRadar.SetLevelData([traits.X, traits.Y, traits.Z, traits.W], entry.difficulty);
        return true;
    }

    private static bool HasFlashingLights(GenericDataCLS entry) =>
        entry.level?.seizureWarning ?? entry.folder!.containingLevels.Values.All(HasFlashingLights);

    /// <summary>Lets a sign pop up with a swing.</summary>
    private static void PopIn(RectTransform sign, bool isClockwise)
    {
        const float swingDeg = 30;
        float from = isClockwise ? swingDeg : -swingDeg;
        Tweens.Kill(sign);
        sign.LocalScale = Vector3.Zero;
        sign.LocalEulerDeg = new Vector3(0, 0, from);
        sign.ScaleTo(1, 1 / 3f, Ease.OutBack);
        sign.TurnLocallyTo(-from, 0.5f, Ease.OutBack);
    }

    private void ShowBadges(GenericDataCLS entry)
    {
        foreach (Transform badge in badgeContainerTransform.Children) badge.Object.SetActive(false);
        badgeContainer.ResetBadges();
        badgeText.Enabled = false;
        badgeContainer.activeBadges.AddRange(entry.tags.Where(badgeContainer.badges.ContainsKey));
        Tweens.Kill(badgeContainerTransform);
        badgeContainerTransform.LocalScale = Vector3.Zero;
        badgeContainerTransform.ScaleTo(1, FadeSeconds, Ease.OutBack);
    }
}
