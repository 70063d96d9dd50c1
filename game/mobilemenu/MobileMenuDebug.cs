using System.Globalization;

namespace Tessaroon;

/// <summary>The phone menu's panel for testers: progress, resolution, sounds and the game services.</summary>
public sealed class MobileMenuDebug : QuorBase
{
    /// <summary>Number of quick taps in the upper left corner that open the panel, if the game services allow it.</summary>
    private const int TapsToOpen = 7;
    private const float MaxTappingSeconds = 3, CornerFraction = 0.15f;
    private const string AchievementsKey = "achievementsFirstTime", TestSound = "sndPowerDown";

    public MobileMenuController menuController = null!;
    public SceneObject debugPanel = null!;
    public TextField resolutionInputField = null!, playScheduledInputField = null!;
    public Text resolutionLabel = null!;
    public AudioSource soundTest = null!;

    private int taps;
    private double firstTapTime;

    public override void OnCreate()
    {
        resolutionInputField.Value = $"{Window.Width}x{Window.Height}";
        debugPanel.SetActive(QelC.debug);
    }

    public override void Update()
    {
        if (GameServices.Instance.DebugIsPosible && !debugPanel.ActiveSelf && HasTappedEnough()) EnableDebug();
    }

    public void EnableDebug()
    {
        QelC.debug = true;
        debugPanel.SetActive(true);
    }

    public void TurnOffDebugMode()
    {
        QelC.debug = false;
        debugPanel.SetActive(false);
    }

    public void CompleteFirst5() => ChangeProgressAndReload(Persistence.CompleteFirst5);
    public void CompleteMain() => ChangeProgressAndReload(Persistence.CompleteAllMainLevels);
    public void UnlockBonus() => ChangeProgressAndReload(Persistence.CompleteAllMainLevelsAndSpeedTrials);
    public void BeatFirstWorld() => ChangeProgressAndReload(Persistence.CompleteFirst);
    public void Complete100Percent() => ChangeProgressAndReload(Persistence.Complete100);

    public void BeatSelectedWorld()
    {
        if (menuController.currentGroup == null || menuController.currentScreen is not MobileMenuPortalScreen portal) return;
        Persistence.CompleteWorld(worldData[portal.world].index);
        Persistence.passedMobileTutorial = true;
        Persistence.Save();
        menuController.map!.EvaluateAllConditions();
        menuController.Rebuild();
    }

    public void StartBenchmark() => GCS.turnOnBenchmarkMode = true;

    /// <summary>
    /// Reads a size such as "1920x1080" and turns on full screen. The label turns red if the text isn't a size.
    /// </summary>
    public void SetResolution()
    {
        int[] sizes = [.. resolutionInputField.Value.Split('x').Select(static part =>
            int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int size) ? size : 0)];
        bool isSize = sizes is [> 0, > 0];
        resolutionLabel.Color = isSize ? Palette.Dim : Palette.Coral;
        if (!isSize) return;
        Window.SetSize(sizes[0], sizes[1]);
        Window.IsFullScreen = true;
    }

    /// <summary>Plays a sound after the delay in the field, through <see cref="AudioManager"/> or directly.</summary>
    public void PlayScheduled(bool usingAudioManager)
    {
        if (!double.TryParse(playScheduledInputField.Value, CultureInfo.InvariantCulture, out double delay)) return;
        double time = Audio.Clock + delay;
        if (usingAudioManager) AudioManager.Play(TestSound, time, conductor.hitSoundGroup);
        else soundTest.PlayScheduled(time);
    }

    public void ClearAchievements() => controller.ClearAllAchievements();
    public void LoadGame() => GameServices.Instance.LoadGame();
    public void SaveGame() => GameServices.Instance.SaveGame();
    public void DeleteGame() => GameServices.Instance.DeleteGame();
    public void ShowDashboard() => GameServices.Instance.ShowDashboard();

    /// <summary>Makes the game give the achievements for the saved progress again at its next start.</summary>
    public void ClearKey() => KeyValueStore.Delete(AchievementsKey);

    private static void ChangeProgressAndReload(Action changeProgress)
    {
        changeProgress();
        GoToLevelSelect();
    }

    private bool HasTappedEnough()
    {
        if (Input.Touches is not [{ Phase: TouchPhase.Began } touch, ..]) return false;
        bool isInCorner = touch.Position.X < Window.Width * CornerFraction && touch.Position.Y > Window.Height * (1 - CornerFraction);
        if (!isInCorner || Time.RealNow - firstTapTime > MaxTappingSeconds)
        {
            firstTapTime = Time.RealNow;
            taps = 0;
        }
        if (isInCorner) taps++;
        return taps >= TapsToOpen;
    }
}
