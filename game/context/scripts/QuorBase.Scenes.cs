namespace Tessaroon;

// Changing scenes, and which one is shown.
public abstract partial class QuorBase
{
    /// <summary>The loading screen is never reported while the scene that it loads is there.</summary>
    public static string sceneName
    {
        get
        {
            if (Scenes.Active.Name != GCNS.sceneLoading) return Scenes.Active.Name;
            foreach (Scene scene in Scenes.Loaded)
                if (scene.Name != GCNS.sceneLoading) return scene.Name;
            return "";
        }
    }

    /// <summary>Replaces the scene; running tweens go on unless the caller kills them first.</summary>
    public static void LoadScene(string scene)
    {
        if (CanLoad(scene)) Scenes.Load(scene);
    }

    public static void GoToLevelSelect()
    {
        Tweens.KillAll();
        LoadScene(GCNS.sceneLevelSelect);
    }

    public void GoToLevelEditor()
    {
        Tweens.KillAll();
        LoadScene(GCNS.sceneEditor);
    }

    public static void RestartScene()
    {
        string scene = Scenes.Active.Name;
        if (isLevelEditor)
        {
            RememberOpenLevel();
            scene = GCNS.sceneEditor;
        }
        Tweens.KillAll();
        LoadScene(scene);
    }

    /// <summary>For what the pause menu does to the whole scene: in the editor, unsaved changes are dealt with first.</summary>
    public static void LeaveByMenu(Action leave)
    {
        if (!isLevelEditor)
        {
            leave();
            return;
        }
        PauseMenu menu = controller.pauseMenu!;
        // One question is enough: whoever leaves gets the changed settings anyway.
        if (menu.IsShown) menu.settingsMenu.settingsThatRequireRestart = 0;
        menu.Hide();
        editor.CheckUnsavedChanges(leave);
    }

    /// <summary>Leaves for the calibration; from the editor only after its unsaved changes are dealt with.</summary>
    public static void GoToCalibration(bool bypassUnsavedCheck = false)
    {
        if (!CanLoad(GCNS.sceneCalibration)) return;
        if (isLevelEditor && !bypassUnsavedCheck)
        {
            LeaveByMenu(static () => GoToCalibration(true));
            return;
        }
        Tweens.KillAll();
        Time.Scale = 1;
        Audio.IsPaused = false;
        if (GCS.checkpointNum > 0) scrController.checkpointsUsed++;
        GCS.planBeforeCalibration = GCS.plan;
        GCS.checkpointNum = 0;
        if (isLevelEditor) RememberOpenLevel();
        GCS.lastVisitedScene = sceneName;
        LoadScene(GCNS.sceneCalibration);
    }

    /// <summary>Of the whole screen; without one, of the picture.</summary>
    public static int GetDisplayWidth() => Window.Resolutions is [var largest, ..] ? largest.Width : Window.Width;
    public static int GetDisplayHeight() => Window.Resolutions is [var largest, ..] ? largest.Height : Window.Height;

    /// <summary>Asked before any state is changed for the new scene.</summary>
    private static bool CanLoad(string scene)
    {
        if (Scenes.IsRegistered(scene)) return true;
        Log.Warning($"There is no scene \"{scene}\"; the present one stays");
        return false;
    }

    private static void RememberOpenLevel()
    {
        string path = editor.customLevel.levelPath!;
        if (!string.IsNullOrEmpty(path)) scnEditor.levelToOpenOnLoad = path;
    }
}
