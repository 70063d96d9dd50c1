namespace Tessaroon;

/// <summary>
/// Base class of nearly all scene scripts, with shortcuts to the scene's main objects, the current context, scene changes and the
/// names of levels. If a scene may lack an object, check its shortcut with <c>.Exists()</c>.
/// </summary>
public abstract class QuorBase : QelBaseDll
{
    /// <summary>Transparent white, for sprites that fade in or out.</summary>
    public static readonly Color ClearWhite = new(1, 1, 1, 0);

    // The context in which the game is running: editor, custom level, level select, platform.

    /// <summary>Set once at start-up.</summary>
    public static bool appIsInSteamLibrary;

    public static scrController controller => scrController.instance!;
    public static scrConductor conductor => scrConductor.instance!;
    public static scrLevelMaker lm => scrLevelMaker.instance!;
    public static AudioManager audioManager => AudioManager.Instance!;
    public static scrUIController uiController => scrUIController.instance!;
    public static scnCLS cls => scnCLS.instance!;
    public static scnEditor editor => scnEditor.instance!;
    public static scnGame customLevel => scnGame.instance!;
    public static scnLevelSelect levelSelect => scnLevelSelect.instance!;
    public static string levelPath => customLevel.levelPath!;
    public static QelConstants gc => QelConstants.data;
    public static IReadOnlyDictionary<string, GCNS.WorldData> worldData => GCNS.worldData;
    public static string currentLevel => controller.levelName!;
    public static float d_speed { get => controller.d_speed; set => controller.d_speed = value; }

    public float x { get => Transform.LocalPosition.X; set => Transform.LocalMoveX(value); }
    public float y { get => Transform.LocalPosition.Y; set => Transform.LocalMoveY(value); }
    public float xGlobal { get => Transform.Position.X; set => Transform.MoveX(value); }
    public float yGlobal { get => Transform.Position.Y; set => Transform.MoveY(value); }

    public float randomFloat => Chance.Fraction;
    public ZephraneManager zephraneManager => ZephraneManager.instance;
    public OxmireDLCManager oxmireDLCManager => OxmireDLCManager.instance;

    /// <summary>Called on each beat of the song for scripts on the conductor's beat list.</summary>
    public virtual void OnBeat() { }

    public void FlushUnusedMemory() => audioManager.OrNull()?.FlushData();

    public static bool IsAprilFools() => IsAprilFools(DateTime.Now) && Persistence.IsWorldComplete(0, ignoreFools: true);
    public static bool IsHalloweenWeek() => IsHalloweenWeek(DateTime.Now) && Persistence.IsWorldComplete(0, ignoreFools: false);

    public static bool IsCNY()
    {
        // The system's Chinese calendar only covers these years, and the clock of a device may be wrong.
        if (DateTime.UtcNow.Year is < 1901 or > 2100) return false;
        (int year, int month, int day) = QelUtils.GetDateOfChineseNewYear();
        return IsWithinFestival(DateTime.Now, new DateTime(year, month, day));
    }

    internal static bool IsAprilFools(DateTime now) => now is { Month: 4, Day: <= 8 };
    internal static bool IsHalloweenWeek(DateTime now) => now is { Month: 10, Day: >= 24 } or { Month: 11, Day: <= 2 };
    private static bool IsWithinFestival(DateTime now, DateTime start) => start < now && now < start.AddDays(15);

    public static Platform platform => DeviceInfo.Platform;
    public static bool isMobile => DeviceInfo.IsMobile;
    public static bool isDesktop => DeviceInfo.IsDesktop;
    public static bool isSwitch => DeviceInfo.IsSwitch;
    public static bool isGamepad => DeviceInfo.HasBuiltInGamepad;
    public static bool isSteamworks => false;
    public static bool isIntelMac => false;
    public static bool isEditorBuild => false;

    public static bool isLevelEditor => scnEditor.instance.Exists();
    /// <summary>Whether the editor is open and isn't playing the level.</summary>
    public static bool isEditingLevel => isLevelEditor && controller.paused;
    public static bool isScnGame => scnGame.instance.Exists() && !isLevelEditor;
    public static bool isInternalLevel => GCS.internalLevelName != null;
    public static bool isCLSLevel => isScnGame && !isInternalLevel;
    public static bool isCLS => scnCLS.instance.Exists();
    public static bool isLevelSelect => LevelSelectBase.instance.Exists();
    public static bool isFreeroamScene => isLevelSelect || controller.OrNull()?.isPuzzleRoom == true;
    public static bool isOfficialLevel => controller.Exists() && !isCLSLevel && !isLevelEditor;
    public static bool isDLCLevel => worldData[scrController.currentWorldString!].isDLC;
    public static bool isBossLevel => currentLevel.Contains("-X", StringComparison.Ordinal);
    public static bool isFeaturedLevel =>
        uint.TryParse(GCS.customLevelId, out uint id)
            && (GCNS.FeaturedLevelsIDs.Contains(id) || GCNS.TechFeaturedLevelsIDs.Contains(id));
    public static bool isPlayingLevel => (isOfficialLevel || isFeaturedLevel) && !isLevelSelect;
    public static bool playerIsOnIntroScene => sceneName == "scnIntro";

    public bool practiceAvailable => !controller.isPuzzleRoom && (isCLSLevel || controller.isbosslevel);

    public static bool levelIsSarvelSkip => controller.levelName == "XM-X";

    /// <summary>
    /// Whether the current level does without this picture because the visual quality is low. It then needn't be loaded.
    /// </summary>
    public static bool IsNotASarvelSkipMandatorySprite(string filename) =>
        levelIsSarvelSkip && controller.visualQuality == VisualQuality.Low
        && !filename.Contains("boat", StringComparison.Ordinal) && !filename.Contains("tile90", StringComparison.Ordinal);

    public static int GetLevelNumber(string? levelName = null)
    {
        string[] parts = (levelName ?? currentLevel).Split('-');
        return parts[1] == "X" ? worldData[parts[0]].levelCount : int.Parse(parts[1]);
    }

    /// <summary>
    /// The level's number in the row of all levels of the numbered worlds, starting at 1; null for levels of other worlds.
    /// </summary>
    public static int? GetOverallLevelNumber(string level)
    {
        if (!int.TryParse(level.Split('-')[0], out int world)) return null;
        int earlierLevels = Enumerable.Range(1, world - 1).Sum(static earlier => worldData[earlier.ToString()].levelCount);
        return earlierLevels + GetLevelNumber(level);
    }

    public static string GetPreviousLevelName(string? levelName = null) =>
        $"{scrController.currentWorldString}-{Math.Max(GetLevelNumber(levelName) - 1, 1)}";

    public static string GetNextLevelName(string? levelName = null)
    {
        int next = GetLevelNumber(levelName) + 1;
        int count = worldData[scrController.currentWorldString!].levelCount;
        return $"{scrController.currentWorldString}-{(next == count ? "X" : Math.Min(next, count))}";
    }

    /// <summary>The caption of a level file, which is usually read without its events; null if that fails.</summary>
    public static string? GetCustomLevelName(string path) => LevelDataCLS.TryReadFile(path) is { } level
        ? QelUtils.RemoveRichTags(LevelData.CaptionOf(level.artist, level.title)) : null;

    public static string GetLocalizedLevelName(string sceneName) => GetLocalizedLevelNameWithCheck(sceneName, out _);

    public static string GetLocalizedLevelNameWithCheck(string sceneName, out bool exists)
    {
        (string titleKey, string displayName) = GetTitleKeyAndName(sceneName);
        return displayName + " " + QelString.GetWithCheck(titleKey + ".title", out exists);
    }

    private static (string TitleKey, string DisplayName) GetTitleKeyAndName(string level)
    {
        string world = level.Contains('-') ? level[..level.IndexOf('-')] : "";
        string titleKey = QelUtils.IsOxmire(world) ? level.Replace("EX-", "-E") : level;
        bool isJoke = GCS.FOOL_JOKER && level.EndsWith("J-X", StringComparison.Ordinal);
        if (isJoke) return (titleKey, titleKey.Replace("J", "") + "?");
        return (titleKey, QelUtils.IsPemmel(world) ? level.Replace("EX-X", "-EX") : level);
    }

    /// <summary>
    /// Name of the current scene. The loading screen doesn't count: the name is empty while no other scene exists.
    /// </summary>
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

    /// <summary>
    /// Replaces the current scene, if the new one exists. Running tweens continue unless their target is destroyed or the caller
    /// stops them first.
    /// </summary>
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
        if (isCLS) cls.RememberSelection();
        Tweens.KillAll();
        LoadScene(scene);
    }

    /// <summary>
    /// Runs an action of the pause menu that leaves or restarts the scene. In the editor, asks about unsaved changes first.
    /// </summary>
    public static void LeaveAfterUnsavedCheck(Action leave)
    {
        if (!isLevelEditor)
        {
            leave();
            return;
        }
        PauseMenu menu = controller.pauseMenu!;
        // Keep the menu from restarting the scene as well, which would ask a second time. Changed settings take effect anyway
        // when the scene is left.
        if (menu.IsShown) menu.settingsMenu.settingsThatRequireRestart = 0;
        menu.Hide();
        editor.CheckUnsavedChanges(() =>
        {
            editor.MarkBackupObsolete();
            leave();
        });
    }

    /// <summary>Opens the calibration. In the editor, asks about unsaved changes first.</summary>
    public static void GoToCalibration(bool bypassUnsavedCheck = false)
    {
        if (!CanLoad(GCNS.sceneCalibration)) return;
        if (isLevelEditor && !bypassUnsavedCheck)
        {
            LeaveAfterUnsavedCheck(static () => GoToCalibration(true));
            return;
        }
        Tweens.KillAll();
        Time.Scale = 1;
        Audio.IsPaused = false;
        controller.OrNull()?.SaveProgress(save: false);
        controller.OrNull()?.CountReturnToCheckpoint();
        if (isCLS) cls.RememberSelection();
        GCS.planBeforeCalibration = GCS.plan;
        GCS.checkpointNum = 0;
        if (isLevelEditor) RememberOpenLevel();
        GCS.lastVisitedScene = sceneName;
        LoadScene(GCNS.sceneCalibration);
    }

    /// <summary>Width of the whole screen in pixels, or of the picture if the size of the screen is unknown.</summary>
    public static int GetDisplayWidth() => Window.Resolutions is [var largest, ..] ? largest.Width : Window.Width;
    public static int GetDisplayHeight() => Window.Resolutions is [var largest, ..] ? largest.Height : Window.Height;

    /// <summary>Whether the scene exists. Check this before changing any state for it.</summary>
    private static bool CanLoad(string scene)
    {
        if (Scenes.IsRegistered(scene)) return true;
        Log.Warning($"There is no scene \"{scene}\"; the current one stays open");
        return false;
    }

    private static void RememberOpenLevel()
    {
        string path = editor.customLevel.levelPath!;
        if (!string.IsNullOrEmpty(path)) scnEditor.levelToOpenOnLoad = path;
    }
}
