/*
 * Decides where a portal leads and starts the change of scene. PortalTravelAction picks a handler
 * for the destination; the handler writes what the next scene will read, such as speed, checkpoint
 * or level name, into the static GCS, and usually ends in TravelToScene. ContinueAfterWin is the
 * largest branch and distinguishes replays, custom levels, bosses and ordinary levels. Custom
 * levels that are played again are the exception: they restart within the same scene.
 */
namespace Tessaroon;

/// <summary>Scene changes through portals.</summary>
public partial class scrController
{
    /// <summary>Set during most scene changes, and while a level restarts in the same scene.</summary>
    public bool transitioningLevel;

    /// <summary>
    /// Also true without a sequence. With three paths, index 1 still has a successor and index 2
    /// doesn't.
    /// </summary>
    private static bool IsLastLevelInSequence => GCS.customLevelPaths == null || GCS.customLevelIndex >= GCS.customLevelPaths.Length - 1;

    /// <summary>Ignored in the editor, which has its own way out and asks about unsaved changes first.</summary>
    public void PortalTravelAction(Portal destination)
    {
        // The flag makes further portal actions have no effect while a change is under way.
        if (transitioningLevel || isLevelEditor) return;
        portalDestination = destination;
        switch (destination)
        {
            case Portal.EndOfLevel: ContinueAfterWin(); break;
            case Portal.LastLevelPlayed: EnterLevel(LastLevelPlayed(), speedTrial: false); break;
            case Portal.CalibrationScene: TravelToCalibration(); break;
            case Portal.EditorScene: TravelToEditor(); break;
            case Portal.CustomLevelsScene: TravelToCustomLevels(); break;
            case Portal.PreviousLevel: TravelToScene(GetPreviousLevelName(), WipeDirection.StartsFromLeft); break;
            case Portal.NextLevel: TravelToScene(GetNextLevelName()); break;
            case Portal.LowerSpeed: ReplayAtChangedSpeed(-GCS.multiplierIncrement, WipeDirection.StartsFromLeft); break;
            case Portal.HigherSpeed: ReplayAtChangedSpeed(GCS.multiplierIncrement, WipeDirection.StartsFromRight); break;
            // The three destinations that use portalArguments need it to be set before this call.
            case Portal.GoToLevel: EnterLevel(portalArguments!, speedTrial: false); break;
            case Portal.GoToLevelSpeedTrial: EnterLevel(portalArguments!, speedTrial: true); break;
            case Portal.GoToWorldBossIfReached: EnterWorld(portalArguments!, speedTrial: false); break;
            case Portal.PemmelDLCMapExit: TravelToMainMenu(); break;
            case Portal.PemmelDLCMap: TravelToScene(GetPemmelMenuToGoTo()); break;
            case Portal.PuzzleTest: TravelToScene("TP-Test"); break;
            case Portal.Puzzle1: TravelToScene("TP-1"); break;
            case Portal.Puzzle2: TravelToScene("TP-2"); break;
            case Portal.Puzzle3: TravelToScene("TP-X"); break;
            case Portal.PemmelDLCMap3:
                // The story advances first, so that GetPemmelMenuToGoTo is asked with the new
                // progress already stored.
                Persistence.AdvanceStoryTo(5);
                TravelToScene(GetPemmelMenuToGoTo());
                break;
            case Portal.OxmireDLCMap: TravelToScene("scnOxmireMenu"); break;
            case Portal.FoolJoker:
                // A switch: the same portal turns the mode on and off. LastLevelPlayed and the
                // saving in Awake_Rewind depend on it.
                GCS.FOOL_JOKER = !GCS.FOOL_JOKER;
                TravelToScene(GCNS.sceneLevelSelect);
                break;
            case Portal.QelSteamPage: TravelToScene(GCNS.sceneLevelSelect); break;
            // Other destinations rely on sceneToLoad having been set beforehand; it is passed on
            // unchanged.
            default: TravelToScene(GCS.sceneToLoad); break;
        }
    }

    private void TravelToScene(string? scene, WipeDirection direction = WipeDirection.StartsFromRight)
    {
        // Stored before StartLoadingScene, which is given only the direction.
        GCS.sceneToLoad = scene;
        StartLoadingScene(direction);
        transitioningLevel = true;
    }

    private void ReplayAtChangedSpeed(float speedChange, WipeDirection direction)
    {
        // Start of the next scene copies this to currentSpeedTrial. With a speed of 1.2 and an
        // increment of 0.1, the portals lead to 1.1 or 1.3.
        GCS.nextSpeedRun = GCS.currentSpeedTrial + speedChange;
        TravelToScene(levelName, direction);
    }

    /// <summary>The calibration returns to this scene, not to the one from which it was last opened.</summary>
    private void TravelToCalibration()
    {
        GCS.lastVisitedScene = sceneName;
        TravelToScene(GCNS.sceneCalibration);
    }

    private void TravelToEditor()
    {
        // Speed trial and practice modes survive the way to the editor only when coming from a
        // custom level.
        if (!customLevel.Exists()) GCS.speedTrialMode = GCS.practiceMode = false;
        GCS.worldEntrance = null;
        TravelToScene(GCNS.sceneEditor);
    }

    private void TravelToCustomLevels()
    {
        GCS.speedTrialMode = GCS.practiceMode = false;
        // Both are reset, as Start would otherwise carry the speed of the last trial into the next
        // scene.
        GCS.currentSpeedTrial = GCS.nextSpeedRun = 1;
        GCS.worldEntrance = null;
        TravelToScene(GCNS.sceneCustomLevelSelect);
    }

    private void TravelToMainMenu()
    {
        QuitToMainMenu();
        // Set here because this way doesn't pass through TravelToScene, which sets it for the
        // others.
        transitioningLevel = true;
    }

    /// <summary>The built-in level to continue with; null if there is none yet, or if it isn't available any more.</summary>
    public static string? SavedLevel =>
        Persistence.savedCurrentLevel is var saved && QelUtils.LevelExists(saved) && QelUtils.CheckDLCLevelPlayable(saved)
            ? saved : null;

    /// <summary>The level to continue with; the first one if there is none, and in the April worlds.</summary>
    public static string LastLevelPlayed() => GCS.FOOL_JOKER ? "1J-X" : SavedLevel ?? "1-1";

    private void ContinueAfterWin()
    {
        // The story advances before any branch is taken, so a win in a speed trial counts too, but
        // one in practice doesn't.
        if (isbosslevel && currentWorldString == "T4" && !GCS.practiceMode) Persistence.AdvanceStoryTo(4);
        if (isbosslevel && currentWorldString == "T5" && !GCS.practiceMode) Persistence.AdvanceStoryTo(6);
        // Tested before the kind of level, so a custom level in a speed trial is repeated instead
        // of moving on in its sequence.
        if (GCS.speedTrialMode || GCS.practiceMode) PlayAgain();
        else if (isCLSLevel) ContinueAfterCustomLevel();
        else if (isbosslevel)
        {
            if (currentWorldString == "6" && endLevelInfo.endLevelType == EndLevelType.FirstWin) GCS.worldEntrance = null;
            TravelToMainMenu();
        }
        else if (isInternalLevel)
        {
            GCS.internalLevelName = GetNextLevelName();
            // KeepOrResetCheckpoint keeps the checkpoint when the same scene is loaded again, so
            // without this the next level could begin at a tile of the old one.
            GCS.checkpointNum = 0;
            TravelToScene(GCNS.sceneGame);
        }
        else TravelToScene(GetNextLevelName());
    }

    /// <summary>Usually plays the level again after a win. Speed trials get a little faster, practice keeps its speed.</summary>
    private void PlayAgain()
    {
        // Raised before the branches below, so it also holds for custom levels and after a first
        // win: 1.1 with an increment of 0.1 gives 1.2.
        if (GCS.speedTrialMode) GCS.nextSpeedRun = GCS.currentSpeedTrial + GCS.multiplierIncrement;
        if (GCS.practiceMode) checkpointsUsed = 1;
        if (customLevel.Exists())
        {
            StartRoutine(ResetCustomLevel());
            deaths = 0;
            // Custom levels never reach the check below, so even a first win in a speed trial is
            // followed by another run.
            return;
        }
        if (endLevelInfo.endLevelType == EndLevelType.FirstWinSpeedTrial)
        {
            TravelToMainMenu();
            return;
        }
        TravelToScene(levelName);
    }

    private void ContinueAfterCustomLevel()
    {
        if (IsLastLevelInSequence)
        {
            TravelToMainMenu();
            return;
        }
        // The check above guarantees a successor, so the index stays within customLevelPaths.
        GCS.customLevelIndex++;
        // The next level may use the same scene, where the old checkpoint would be kept.
        GCS.checkpointNum = 0;
        TravelToScene(GCNS.sceneGame);
    }
}
