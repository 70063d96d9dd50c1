using System.Collections;

namespace Tessaroon;

/// <summary>Ways out of a scene: into levels, back to menus, and restarts.</summary>
public partial class scrController
{
    private const string LastLevelSuffix = "X";

    /// <summary>Wipes the screen, then loads the scene named in <see cref="GCS.sceneToLoad"/>.</summary>
    public static void StartLoadingScene(WipeDirection wipeDirection)
    {
        if (GCS.lofiVersion) Tweens.KillAll();
        else uiController.WipeToBlack(wipeDirection);
        deaths = 0;
    }

    /// <summary>Enters a built-in level, named like "1-3" or "1-X".</summary>
    public void EnterLevel(string worldAndLevel, bool speedTrial)
    {
        string[] parts = worldAndLevel.Split('-');
        string world = parts[0], level = parts[^1];
        if (GCS.FOOL_JOKER && !world.EndsWith('J')) world += "J";
        // Look the name up first, so that a wrong one doesn't leave a run half set up.
        GCNS.WorldData data = worldData[world];
        if (level != LastLevelSuffix) int.Parse(level);
        GCS.speedTrialMode = speedTrial;
        GCS.practiceMode = false;
        GCS.nextSpeedRun = !speedTrial ? 1 : data.trialAim is > 0 and <= 1.1f ? data.trialAim : 1.1f;
        GCS.customLevelPaths = null;
        GCS.customLevelIndex = 0;
        GCS.checkpointNum = 0;
        string name = $"{world}-{level}";
        GCS.internalLevelName = data.internalLevel ? name : null;
        TravelToScene(data.internalLevel ? GCNS.sceneGame : name);
    }

    /// <summary>
    /// Enters the world's last level if the player has tried it before or won all others; otherwise the next numbered one.
    /// </summary>
    private void EnterWorld(string worldOrLevel, bool speedTrial)
    {
        string world = worldOrLevel.Split('-')[0];
        if (GCS.FOOL_JOKER) world += "J";
        GCNS.WorldData data = worldData[world];
        int played = Persistence.GetLevelTutorialProgress(data.index);
        bool hasNextNumberedLevel = Persistence.GetWorldAttempts(data.index) == 0 && played < data.levelCount - 1;
        EnterLevel($"{world}-{(hasNextNumberedLevel ? (played + 1).ToString() : LastLevelSuffix)}", speedTrial);
    }

    public void QuitToMainMenu()
    {
        audioManager.OrNull()?.StopLoadingMP3File();
        // If practice interrupted a speed trial, the level browser continues with speed trials.
        if (GCS.plan.Practice is { } practice) GCS.speedTrialMode = practice.PreviousPlan.IsSpeedTrial;
        if (GCS.webVersion) LoadScene("scnIntro");
        else
        {
            exitingToMainMenu = true;
            GCS.sceneToLoad = SceneToReturnTo();
            uiController.WipeToBlack(WipeDirection.StartsFromRight);
        }
        deaths = 0;
        GCS.currentSpeedTrial = 1;
    }

    /// <summary>The scene in which the player continues the story.</summary>
    public static string GetPemmelMenuToGoTo()
    {
        int progress = Persistence.pemmelStoryProgress;
        if (progress == 4 && sceneName == "TP-X") return "scnPemmelMenu3";
        if (progress == 4 && currentWorldString == "T4") return "TP-1";
        return progress switch
        {
            <= 2 => "scnPemmelMenu1",
            <= 4 => "scnPemmelMenu2",
            5 => "scnPemmelMenu3",
            _ => "scnPemmelMenu0",
        };
    }

    /// <summary>Plays the numbered levels beside a level file, and then the file itself.</summary>
    public void LoadCustomWorld(string levelPath, bool skipToMain = false, string? levelId = null)
    {
        string[] paths = [.. scnGame.GetWorldPaths(levelPath, false, true)];
        EnterCustomLevels(paths, skipToMain ? paths.Length - 1 : 0, levelId);
    }

    public void LoadCustomLevel(string levelPath, string? levelId = null) => EnterCustomLevels([levelPath], 0, levelId);

    public void GoToNextLevel() => PortalTravelAction(GCS.speedTrialMode ? Portal.HigherSpeed : Portal.NextLevel);
    public void GoToPrevLevel() => PortalTravelAction(GCS.speedTrialMode ? Portal.LowerSpeed : Portal.PreviousLevel);

    /// <summary>Restarts the level, in the same scene unless the level needs a new one.</summary>
    public IEnumerator ResetCustomLevel()
    {
        transitioningLevel = true;
        if (isScnGame)
        {
            bool isScreenCovered = false;
            scrUIController.wipeColor = customLevel.levelData.backgroundColor;
            uiController.WipeToBlack(WipeDirection.StartsFromRight, () => isScreenCovered = true, () => isScreenCovered = true);
            while (!isScreenCovered) yield return null;
            if (customLevel.needsNewScene)
            {
                customLevel.RestartInNewScene();
                yield break;
            }
        }
        if (!GCS.practiceMode && isScnGame) GCS.currentSpeedTrial = GCS.nextSpeedRun;
        customLevel.ResetScene();
        customLevel.Play(GCS.checkpointNum);
        transitioningLevel = false;
        if (!isScnGame) yield break;
        yield return null;
        uiController.WipeFromBlack();
    }

    private static void EnterCustomLevels(string[] paths, int index, string? levelId)
    {
        GCS.customLevelPaths = paths;
        GCS.customLevelIndex = index;
        GCS.internalLevelName = null;
        GCS.checkpointNum = 0;
        if (levelId != null) GCS.customLevelId = levelId;
        GCS.sceneToLoad = GCNS.sceneGame;
        StartLoadingScene(WipeDirection.StartsFromRight);
    }

    private static string SceneToReturnTo()
    {
        if (GCS.customLevelPaths != null) return GCNS.sceneCustomLevelSelect;
        string scene = GCNS.sceneLevelSelect;
        if (currentWorldString == null) return scene;
        foreach (DLCManager manager in DLCManager.DLCManagers)
            if (manager.IsDLCLevel(currentWorldString)) scene = manager.GetMenuScene();
        return scene;
    }
}
