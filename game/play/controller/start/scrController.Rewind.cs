/*
 * Brings the controller back to the state before a run and shows the level's title. Awake_Rewind
 * is the entry point: it renews the run state, then stops early in scenes without gameworld, while
 * levels go on to record progress and set up texts, portals and the error meter. The title passes
 * through ShowCaptionWithSpeed, which adds the speed, to ShowCaption, which checks that it fits.
 * LevelNameTextAway and LevelNameTextRestore form a pair that shares levelNameShouldHide and
 * levelNamePosition.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>Resets what a run has changed, before each new run in a new or the same scene.</summary>
public partial class scrController
{
    /// <summary>
    /// Counts the characters of the bare title, with its formatting tags but without the speed or
    /// practice text around it.
    /// </summary>
    private const int MaxCaptionLength = 1000;
    /// <summary>Maximum height of the title: a third of the picture's height.</summary>
    private const float MaxCaptionHeight = 240;

    /// <summary>The frame in which the run was prepared.</summary>
    private int frameStart;
    /// <summary>
    /// Set by Start_Rewind: true if free-roam invulnerability is on or at least one tile is marked
    /// safe.
    /// </summary>
    private bool safetyTilesArePresent;
    private Vector2 levelNamePosition;

    public void Awake_Rewind()
    {
        run = new RunState();
        UpdateVisualSettings();
        // Made once and kept for later runs. Levels other than these two pass null as the script
        // name.
        level ??= LevelScripts.Make(levelName switch { "XN-X" => "LevelPalette", "ML-X" => "LevelML", _ => null });
        UnlockInput();
        if (scrVfxPlus.instance.OrNull() is { } effects) effects.Enabled = true;
        // A planet that is already chosen stays chosen; the red one is only the default.
        planetarySystem.chosenPlanet ??= planetRed;
        frameStart = Time.Frame;
        Time.Scale = 1;
        audioPaused = false;
        pressHandler.Rewind();
        ChangeToStartState();
        if (!gameworld)
        {
            uiController.OrNull()?.SetToBlack();
            if (isPuzzleRoom && (txtTryCalibrating = uiController.OrNull()?.txtTryCalibrating) is { } hint)
                QelString.SetLocalizedFont(hint);
            // Everything below relies on a level's HUD and tiles, which other scenes don't set up.
            return;
        }
        if (isOfficialLevel && hasWorld && !GCS.FOOL_JOKER)
        {
            // Makes this the level that SavedLevel offers to continue with. The highest level is
            // saved only if the name has an overall number.
            Persistence.savedCurrentLevel = levelName!;
            if (GetOverallLevelNumber(levelName!) is { } levelNumber) Persistence.SaveMaxLevel(levelNumber);
        }
        SetUpStatusTexts();
        if (lm.Exists()) SetUpPortals();
        errorMeter.OrNull()?.Reset();
        ShowErrorMeter(true);
    }

    public void LevelNameTextAway()
    {
        // A second call while the title is hidden must not get past this line, or
        // levelNamePosition would be overwritten with the place outside the view.
        if (levelNameShouldHide || !txtLevelName.Exists()) return;
        levelNameShouldHide = true;
        levelNamePosition = txtLevelName.RectTransform.AnchoredPosition;
        MoveLevelName(levelNamePosition with { Y = 200 }, Ease.InBack);
    }

    private void LevelNameTextRestore()
    {
        // Without a preceding LevelNameTextAway there is no saved position to return to.
        if (!levelNameShouldHide) return;
        levelNameShouldHide = false;
        MoveLevelName(levelNamePosition, Ease.OutBack);
    }

    /// <summary>Shows or hides the error meter. It stays hidden if the player has switched it off.</summary>
    internal void ShowErrorMeter(bool shown) =>
        errorMeter.OrNull()?.wrapperRectTransform.Object.SetActive(shown && Persistence.hitErrorMeterSize != ErrorMeterSize.Off);

    private void MoveLevelName(Vector2 position, Ease ease)
    {
        RectTransform rect = txtLevelName!.RectTransform;
        Tweens.To(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, position, 1).WithEase(ease).WithTarget(rect);
    }

    private void SetUpStatusTexts()
    {
        scrUIController texts = uiController;
        txtCongrats = texts.txtCongrats;
        txtAllStrictClear = texts.txtAllStrictClear;
        txtResults = texts.txtResults;
        txtPercent = texts.txtPercent;
        txtTryCalibrating = texts.txtTryCalibrating;
        txtLevelName = texts.txtLevelName;
        txtAprilCongrats = texts.txtAprilCongrats;
        foreach (Text? text in (ReadOnlySpan<Text?>)[txtCongrats, txtAllStrictClear, txtResults, txtPercent, txtTryCalibrating,
            txtLevelName])
            if (text.Exists()) QelString.SetLocalizedFont(text);
        if (txtResults.Exists()) txtResults.Content = "";
        if (txtTryCalibrating.Exists()) txtTryCalibrating.Content = "";
        // A speed trial takes precedence over the editor's playback speed. A value near 1 becomes
        // null, so normal speed adds nothing to the title.
        float multiplier = GCS.speedTrialMode ? GCS.currentSpeedTrial : isLevelEditor ? editor.playbackSpeed : 1;
        ShowCaptionWithSpeed(Numbers.IsNear(multiplier, 1) ? null : multiplier);
    }

    /// <param name="multiplier">Speed shown after the title, if any.</param>
    private void ShowCaptionWithSpeed(float? multiplier)
    {
        // Shows one or two decimals, with a point in every language: 2 gives "2.0" and 1.25 gives
        // "1.25".
        string? number = multiplier?.ToString("0.0#", CultureInfo.InvariantCulture);
        ShowCaption(caption => number == null ? caption
            : $"{caption} ({QelString.Get("levelSelect.multiplier", ("multiplier", number))})");
    }

    /// <summary>Shows the title with its maker's formatting, but shortened and plain if it would cover the level.</summary>
    /// <param name="frame">Returns the whole text for a title.</param>
    private void ShowCaption(Func<string, string> frame)
    {
        if (!txtLevelName.Exists()) return;
        string title = caption ?? "";
        bool isTooLong = title.Length > MaxCaptionLength;
        // The text has to be set before TextBounds can measure it. A title of 1001 characters
        // skips both and is shortened at once; one of 1000 is still measured.
        if (!isTooLong) txtLevelName.Content = frame(title);
        if (isTooLong || txtLevelName.TextBounds is var (min, max) && max.Y - min.Y > MaxCaptionHeight)
            txtLevelName.ShowTruncated(title.RemoveRichTags(), frame);
    }

    /// <summary>Prepares the portals. In practice mode, the practised section ends at one.</summary>
    private static void SetUpPortals()
    {
        List<scrFloor> floors = lm.listFloors;
        // The end is limited to the last tile: checkpoint 40 and length 30 give 70, but with 60
        // tiles 59. Outside practice, -1 matches no tile.
        int end = GCS.practiceMode ? Math.Min(GCS.checkpointNum + GCS.practiceLength, floors.Count - 1) : -1;
        for (int i = 0; i < floors.Count; i++)
        {
            scrFloor floor = floors[i];
            // Touches only tiles whose state is wrong: the practice end becomes a portal, and
            // other portals lose theirs.
            if (GCS.practiceMode && floor.isportal != (i == end))
            {
                floor.isportal = i == end;
                floor.levelnumber = floor.isportal ? Portal.EndOfLevel : Portal.None;
                floor.UpdateIconSprite(false);
            }
            if (!floor.isportal) continue;
            // Leaves the whole method, not just this tile: particles on a portal, even hidden
            // ones, mean that an earlier run has done the work.
            if (floor.Object.GetInChildren<scrPortalParticles>(includeInactive: true) != null) return;
            floor.SpawnPortalParticles();
        }
    }
}
