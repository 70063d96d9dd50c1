using System.Collections;

namespace Tessaroon;

/// <summary>
/// Runs chosen actions. Most wait a moment, so that the player sees the button pressed before the scene changes.
/// </summary>
public sealed partial class PauseMenu
{
    private const float ActionDelaySeconds = 0.15f;

    /// <summary>The chosen button's action until it runs; otherwise null.</summary>
    private Tween? delayedAction;

    public void Choose()
    {
        if (isOnSettingsMenu || achievementsPage.IsOpen) return;
        if (selectedVerticalIndex == 0) ChooseButton((PauseButton)currentButtons[selectedIndex]);
        else if (!IsInLevel && socialPauseButtons.Count > 0) socialPauseButtons[selectedSocialIndex].Select();
        else
        {
            switchSequence?.Complete();
            delayedActionLevelSkip?.Invoke();
        }
    }

    /// <summary>Continues the game, or restarts the level if the practice range or speed was changed.</summary>
    public void Unpause()
    {
        practiceTimeline.SetPositions();
        if (!requireRestart)
        {
            // Reset a speed that was selected but not started, so that the next attempt doesn't use it.
            GCS.nextSpeedRun = GCS.currentSpeedTrial;
            controller.TogglePauseGame();
            return;
        }
        requireRestart = false;
        controller.Restart(fromBeginning: false);
    }

    private void GoToCalibrationScreen() => GoToCalibration(false);

    private void ChooseButton(PauseButton button)
    {
        button.ShowAsSelected();
        if (delayedAction != null) return;
        PlayMenuSfx(SfxSound.MobileButtonEnter);
        if (TryRunImmediately(button.buttonType)) return;
        if (button.buttonType == ButtonType.Practice) StopSounds();
        Enabled = false;
        delayedAction = Tweens.Call(ActionDelaySeconds, () =>
        {
            delayedAction = null;
            RunAction(button.buttonType);
        }).OnRealTime().WithTarget(this);
    }

    private bool TryRunImmediately(ButtonType type)
    {
        switch (type)
        {
            case ButtonType.GameCenter or ButtonType.PlayGames: GameServices.Instance.ShowDashboard(); break;
            case ButtonType.Discord: OpenDiscord(); break;
            case ButtonType.QQ: OpenQQ(); break;
            default: return false;
        }
        return true;
    }

    private void RunAction(ButtonType type)
    {
        switch (type)
        {
            case ButtonType.Continue:
                Unpause();
                // Unpausing has no effect while a transition uncovers the screen. Keep the menu enabled then, so that the player
                // can try again, and only disable it if the scene is about to change.
                Enabled = !uiController.isWipingToBlack;
                break;
            case ButtonType.LevelEditor: OpenInEditor(); break;
            case ButtonType.Refresh:
                Unpause();
                cls.RememberSelection();
                cls.Refresh(false);
                break;
            case ButtonType.Practice:
                if (customLevel.Exists()) controller.TogglePauseGame();
                controller.SetPracticeMode(!GCS.practiceMode);
                break;
            case ButtonType.Calibration: GoToCalibrationScreen(); break;
            case ButtonType.Quit: Quit(); break;
            default:
                Enabled = true;
                if (type == ButtonType.Settings) ShowSettingsMenu();
                if (type == ButtonType.Achievements) GameServices.Instance.ShowDashboard();
                if (type == ButtonType.LoadLevel) StartRoutine(OpenLevelCo());
                break;
        }
    }

    /// <summary>Whether the quit button ends the game. Elsewhere it leads back to the map, a hub or the level browser.</summary>
    private static bool QuitsGame => !isCLS && !IsInLevel && !sceneName.StartsWith("scnPemmel", StringComparison.Ordinal);

    private void Quit()
    {
        if (QuitsGame)
        {
            Application.Quit();
            return;
        }
        if (isCLS) GCS.customLevelPaths = null;
        else if (IsInLevel) controller.SaveProgress(true);
        controller.QuitToMainMenu();
    }

    /// <summary>Opens the level in the editor, at the tile where the player paused.</summary>
    private void OpenInEditor()
    {
        scnEditor.levelToOpenOnLoad = levelPath;
        scnEditor.pausedTile = controller.currentSeqID;
        Hide();
        controller.GoToLevelEditor();
    }

    private void StopSounds()
    {
        conductor.song.Stop();
        conductor.song2.OrNull()?.Stop();
        audioManager.StopAllSounds();
    }

    /// <summary>For developers: plays any level file.</summary>
    private IEnumerator OpenLevelCo()
    {
        FileChoice choice = FileDialogs.Open(QelString.Get("editor.dialog.openFile"), Persistence.GetLastUsedFolder(),
            new FileFilter(QelString.Get("editor.dialog.korvexLevelDescription"), "korvex"));
        // Keys pressed in the dialog must not reach the menu.
        Enabled = false;
        yield return choice;
        Enabled = true;
        if (string.IsNullOrEmpty(choice.Path)) Log.Message("Level was not selected");
        else controller.LoadCustomLevel(choice.Path);
    }
}
