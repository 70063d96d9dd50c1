using System.Globalization;

namespace Tessaroon;

/// <summary>Selects and loads another level of the world or pack or, in a speed trial, another speed.</summary>
public sealed partial class PauseMenu
{
    private const float MinTrialSpeed = 0.5f;

    /// <summary>What the confirming key does on the rows below the buttons.</summary>
    private Action? delayedActionLevelSkip;

    /// <summary>Selects the next or previous level or speed, if there is one.</summary>
    public void ChangeLevel(bool next)
    {
        PauseButtonsLayout layout = GetPauseButtonsLayout();
        if (layout == PauseButtonsLayout.HidePreviousAndNextButton
            || layout == (next ? PauseButtonsLayout.HideNextButton : PauseButtonsLayout.HidePreviousButton)) return;
        if (GCS.speedTrialMode)
        {
            pauseLevel.NudgeArrow(next);
            GCS.nextSpeedRun += next ? GCS.multiplierIncrement : -GCS.multiplierIncrement;
        }
        else
        {
            if (isCLSLevel)
            {
                currentCustomPauseLevel =
                    Math.Clamp(currentCustomPauseLevel + (next ? 1 : -1), 0, Math.Max(0, pauseLevel.levelsNumber - 1));
                pauseLevel.MoveToSpecificIndex(currentCustomPauseLevel, instant: false);
            }
            else
            {
                currentPauseLevel = next ? GetNextLevelName(currentPauseLevel) : GetPreviousLevelName(currentPauseLevel);
                pauseLevel.MoveToSpecificLevel(currentPauseLevel);
            }
            SelectPauseLevelButton();
        }
        PlayMenuSfx(SfxSound.MobileButton);
        UpdateLevelDescriptionAndReload();
    }

    /// <param name="overrideAction">What the confirming key does instead of loading the chosen level.</param>
    private void UpdateLevelDescription(Action? overrideAction)
    {
        subtitle.Content = DescribeLevel(out bool hasName);
        subtitle.Object.SetActive(hasName && IsInLevel && !GCS.practiceMode);
        delayedActionLevelSkip = overrideAction ?? LoadSelectedLevel;
    }

    public void UpdateLevelDescriptionAndReload()
    {
        subtitle.Content = DescribeLevel(out _);
        subtitle.Object.SetActive(true);
        delayedActionLevelSkip = LoadSelectedLevel;
    }

    /// <summary>
    /// Called when a level of the chain was clicked, or the chain came to rest on it after a drag. A click on the level that
    /// already has the focus loads it.
    /// </summary>
    /// <param name="newLevel">The level's name; in a pack its index, from 0.</param>
    public void UpdateLevelDescriptionAndReload(string newLevel, bool ignoreRestart, bool ignoreSelect)
    {
        bool isSame = isCLSLevel
            ? newLevel == currentCustomPauseLevel.ToString(CultureInfo.InvariantCulture)
            : newLevel == currentPauseLevel;
        int row = AreMedalsShown ? 2 : 1;
        anyButtonPressed = true;
        if (isSame && !ignoreRestart && selectedVerticalIndex == row) delayedActionLevelSkip?.Invoke();

        if (isCLSLevel) currentCustomPauseLevel = int.Parse(newLevel, CultureInfo.InvariantCulture);
        else currentPauseLevel = newLevel;
        if (pauseLevel is { levelIsPemmel: true, isExpanded: false }) ShowLevels(false);
        selectedVerticalIndex = row;
        currentButtons[selectedIndex].SetFocus(false);
        if (isCLSLevel) pauseLevel.MoveToSpecificIndex(currentCustomPauseLevel, instant: false);
        else pauseLevel.MoveToSpecificLevel(newLevel);
        if (!ignoreSelect) SelectPauseLevelButton(instant: true);
        UpdateLevelDescriptionAndReload();
    }

    private void SelectPlayedLevel()
    {
        if (isCLSLevel) currentCustomPauseLevel = GCS.customLevelIndex;
        else currentPauseLevel = currentLevel;
    }

    private string DescribeLevel(out bool exists)
    {
        exists = true;
        string text;
        if (isCLSLevel) text = CaptionOf(currentCustomPauseLevel);
        else text = NameOf(currentPauseLevel ?? "", out exists);
        if (!GCS.speedTrialMode) return text;
        string speed = GCS.nextSpeedRun.ToString("0.0", CultureInfo.InvariantCulture);
        return $"{text} ({QelString.Get("levelSelect.multiplier", ("multiplier", speed))})";
    }

    /// <summary>
    /// Returns the caption of a level in a pack. Uses the loaded data for the level that is being played, because reading a long
    /// level takes time.
    /// </summary>
    private static string CaptionOf(int levelIndex) => levelIndex == GCS.customLevelIndex
        ? customLevel.levelData.fullCaption
        : GetCustomLevelName(GCS.customLevelPaths![levelIndex]) ?? "";

    private static string NameOf(string level, out bool exists)
    {
        exists = level.Length > 0 && level != MinesweeperSceneName;
        if (!exists || level.StartsWith("TP", StringComparison.Ordinal)) return exists ? level : "";
        return GetLocalizedLevelNameWithCheck(level, out exists);
    }

    private void LoadSelectedLevel()
    {
        Enabled = false;
        if (isCLSLevel) GCS.customLevelIndex = currentCustomPauseLevel;
        else if (isInternalLevel) GCS.internalLevelName = currentPauseLevel;
        GCS.sceneToLoad = isScnGame ? GCNS.sceneGame : currentPauseLevel;
        controller.RestartProgress();
        customLevel.OrNull()?.KeepSongForNextScene();
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }
}
