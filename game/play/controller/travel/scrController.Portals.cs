namespace Tessaroon;

/// <summary>Scene changes through portals.</summary>
public partial class scrController
{
    /// <summary>Set during most scene changes, and while a level restarts in the same scene.</summary>
    public bool transitioningLevel;

    private static bool IsLastOfChain => GCS.customLevelPaths == null || GCS.customLevelIndex >= GCS.customLevelPaths.Length - 1;

    /// <summary>Ignored in the editor, which has its own way out and asks about unsaved changes first.</summary>
    public void PortalTravelAction(Portal destination)
    {
        if (transitioningLevel || isLevelEditor) return;
        portalDestination = destination;
        switch (destination)
        {
            case Portal.EndOfLevel: LeaveWonLevel(); break;
            case Portal.LastLevelPlayed: EnterLevel(LastLevelPlayed(), speedTrial: false); break;
            case Portal.CalibrationScene: TravelToCalibration(); break;
            case Portal.EditorScene: TravelToEditor(); break;
            case Portal.CustomLevelsScene: TravelToCustomLevels(); break;
            case Portal.PreviousLevel: Travel(GetPreviousLevelName(), WipeDirection.StartsFromLeft); break;
            case Portal.NextLevel: Travel(GetNextLevelName()); break;
            case Portal.LowerSpeed: TravelAtSpeed(-GCS.multiplierIncrement, WipeDirection.StartsFromLeft); break;
            case Portal.HigherSpeed: TravelAtSpeed(GCS.multiplierIncrement, WipeDirection.StartsFromRight); break;
            case Portal.GoToLevel: EnterLevel(portalArguments!, speedTrial: false); break;
            case Portal.GoToLevelSpeedTrial: EnterLevel(portalArguments!, speedTrial: true); break;
            case Portal.GoToWorldBossIfReached: EnterWorld(portalArguments!, speedTrial: false); break;
            case Portal.PemmelDLCMapExit: QuitThroughPortal(); break;
            case Portal.PemmelDLCMap: Travel(GetPemmelMenuToGoTo()); break;
            case Portal.PuzzleTest: Travel("TP-Test"); break;
            case Portal.Puzzle1: Travel("TP-1"); break;
            case Portal.Puzzle2: Travel("TP-2"); break;
            case Portal.Puzzle3: Travel("TP-X"); break;
            case Portal.PemmelDLCMap3:
                Persistence.ReachStory(5);
                Travel(GetPemmelMenuToGoTo());
                break;
            case Portal.OxmireDLCMap: Travel("scnOxmireMenu"); break;
            case Portal.FoolJoker:
                GCS.FOOL_JOKER = !GCS.FOOL_JOKER;
                Travel(GCNS.sceneLevelSelect);
                break;
            case Portal.QelSteamPage: Travel(GCNS.sceneLevelSelect); break;
            default: Travel(GCS.sceneToLoad); break;
        }
    }

    private void Travel(string? scene, WipeDirection direction = WipeDirection.StartsFromRight)
    {
        GCS.sceneToLoad = scene;
        StartLoadingScene(direction);
        transitioningLevel = true;
    }

    private void TravelAtSpeed(float change, WipeDirection direction)
    {
        GCS.nextSpeedRun = GCS.currentSpeedTrial + change;
        Travel(levelName, direction);
    }

    /// <summary>The calibration returns to this scene, not to the one from which it was last opened.</summary>
    private void TravelToCalibration()
    {
        GCS.lastVisitedScene = sceneName;
        Travel(GCNS.sceneCalibration);
    }

    private void TravelToEditor()
    {
        if (!customLevel.Exists()) GCS.speedTrialMode = GCS.practiceMode = false;
        GCS.worldEntrance = null;
        Travel(GCNS.sceneEditor);
    }

    private void TravelToCustomLevels()
    {
        GCS.speedTrialMode = GCS.practiceMode = false;
        GCS.currentSpeedTrial = GCS.nextSpeedRun = 1;
        GCS.worldEntrance = null;
        Travel(GCNS.sceneCustomLevelSelect);
    }

    private void QuitThroughPortal()
    {
        QuitToMainMenu();
        transitioningLevel = true;
    }

    /// <summary>The built-in level to continue with; null if there is none yet, or if it isn't available any more.</summary>
    public static string? SavedLevel =>
        Persistence.savedCurrentLevel is var saved && QelUtils.IsLevelThere(saved) && QelUtils.CheckDLCLevelPlayable(saved)
            ? saved : null;

    /// <summary>The level to continue with; the first one if there is none, and in the April worlds.</summary>
    public static string LastLevelPlayed() => GCS.FOOL_JOKER ? "1J-X" : SavedLevel ?? "1-1";

    private void LeaveWonLevel()
    {
        if (isbosslevel && currentWorldString == "T4" && !GCS.practiceMode) Persistence.ReachStory(4);
        if (isbosslevel && currentWorldString == "T5" && !GCS.practiceMode) Persistence.ReachStory(6);
        if (GCS.speedTrialMode || GCS.practiceMode) PlayAgain();
        else if (isCLSLevel) LeaveCustomLevel();
        else if (isbosslevel)
        {
            if (currentWorldString == "6" && endLevelInfo.endLevelType == EndLevelType.FirstWin) GCS.worldEntrance = null;
            QuitThroughPortal();
        }
        else if (isInternalLevel)
        {
            GCS.internalLevelName = GetNextLevelName();
            GCS.checkpointNum = 0;
            Travel(GCNS.sceneGame);
        }
        else Travel(GetNextLevelName());
    }

    /// <summary>Usually plays the level again after a win. Speed trials get a little faster, practice keeps its speed.</summary>
    private void PlayAgain()
    {
        if (GCS.speedTrialMode) GCS.nextSpeedRun = GCS.currentSpeedTrial + GCS.multiplierIncrement;
        if (GCS.practiceMode) checkpointsUsed = 1;
        if (customLevel.Exists())
        {
            StartRoutine(ResetCustomLevel());
            deaths = 0;
            return;
        }
        if (endLevelInfo.endLevelType == EndLevelType.FirstWinSpeedTrial)
        {
            QuitThroughPortal();
            return;
        }
        Travel(levelName);
    }

    private void LeaveCustomLevel()
    {
        if (IsLastOfChain)
        {
            QuitThroughPortal();
            return;
        }
        GCS.customLevelIndex++;
        GCS.checkpointNum = 0;
        Travel(GCNS.sceneGame);
    }
}
