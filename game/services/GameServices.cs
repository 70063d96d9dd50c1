namespace Tessaroon;

/// <summary>
/// Sign-in, achievements and cloud saves of the player's game service, and features of the device. Without a service, loading
/// counts as finished, and the game works as usual.
/// </summary>
public abstract class GameServices
{
    public static GameServices Instance { get; internal set; } = new GameServicesEmpty();

    // Achievements: those that the service knows, and those that are still to be shown.

    /// <summary>Key for whether achievements for earlier progress were already granted on this device.</summary>
    private const string RetroactiveGrantKey = "achievementsFirstTime";

    /// <summary>Names of the achievements to be shown, without duplicates.</summary>
    public readonly List<string> achievementsQueue = [];
    /// <summary>
    /// Whether to show the queue as achievements for earlier progress, all together. Reset when they are shown.
    /// </summary>
    public bool showRetroactiveAchievements;

    protected readonly List<string> unlockedAchievements = [];
    private double retroactiveGrantTime = double.PositiveInfinity;

    // Signing in, and the first load of the cloud save, which the phone's menu waits for.
    private const double TimeoutSeconds = 10;

    protected readonly List<int> frameRates = [];
    protected int maxFramerate = 60;
    private bool initialized;
    private LoadStatus loadStatus;
    private double startTime, completionTime = double.PositiveInfinity;

    /// <summary>Chooses the service according to the player's settings, and signs in.</summary>
    public static void Begin()
    {
        Instance = Persistence.areAchievementsEnabled ? new GameServicesLocal() : new GameServicesEmpty();
        Instance.Initialize();
    }

    /// <summary>Whether the player is signed in.</summary>
    public virtual bool Initialized => initialized;
    public virtual bool DebugIsPosible => false;

    /// <summary>Frame rates that the settings offer, in ascending order.</summary>
    public virtual IReadOnlyList<int> FrameRates => frameRates;
    public virtual int MaxFrameRate => maxFramerate;

    /// <summary>Whether the service can show the player's achievements.</summary>
    public virtual bool HasDashboard => false;
    public virtual void ShowDashboard() { }

    /// <summary>Loads the cloud save, merges it with the local one, and uploads the result.</summary>
    public virtual void LoadGame() { }
    public virtual void SaveGame() { }
    public virtual void DeleteGame() { }

    public virtual bool HasVibrator() => false;
    public virtual void Vibrate(long milliseconds) { }
    public virtual void CancelVibration() { }
    public virtual void SetupFrameRate() { }
    public virtual double GetAvailableDiskSpace() => 0;

    private bool IsRetroactiveGrantFinished => retroactiveGrantTime <= Time.RealNow;

    public virtual bool HasUnlockedAchievement(string name) => false;

    public virtual void UnlockAchievementWithName(string name)
    {
        if (!HasUnlockedAchievement(name)) AddAchievementToQueue(name);
    }

    public virtual void ClearAllAchievements() { }

    public void AddAchievementToQueue(string name)
    {
        if (!achievementsQueue.Contains(name)) achievementsQueue.Add(name);
    }

    public void AddUnlockAchievement(string id)
    {
        if (!unlockedAchievements.Contains(id)) unlockedAchievements.Add(id);
    }

    /// <summary>Queues achievements by the service's own identifiers.</summary>
    protected virtual void AddAchievementsToQueue(IEnumerable<string> ids) { }

    protected virtual void LoadAchievements() { }

    /// <summary>
    /// Once on each device: grants achievements for earlier progress, and queues them with those that the account already has.
    /// </summary>
    protected void CheckRetroactiveAchievements()
    {
        if (IsRetroactiveGrantFinished) return;
        retroactiveGrantTime = Time.RealNow;
        SetStatus(loadStatus);
        KeyValueStore.SetInt(RetroactiveGrantKey, 1);
        Persistence.GiveAchievements();
        if (unlockedAchievements.Count == 0) return;
        AddAchievementsToQueue(unlockedAchievements);
        showRetroactiveAchievements = true;
    }

    public virtual bool IsFirstLoading => loadStatus is not (LoadStatus.Successful or LoadStatus.Failed);
    public virtual bool IsLoadStatusComplete => completionTime <= Time.RealNow;

    /// <summary>
    /// Whether the first load was still running after ten seconds or, on a new device, when achievements for earlier progress had
    /// been granted, whichever was later.
    /// </summary>
    public virtual bool TimeOut
    {
        get
        {
            double timeoutTime = Math.Max(startTime + TimeoutSeconds, retroactiveGrantTime);
            return Time.RealNow >= timeoutTime && completionTime > timeoutTime;
        }
    }

    public virtual void Initialize()
    {
        startTime = Time.RealNow;
        if (KeyValueStore.GetInt(RetroactiveGrantKey) != 0) retroactiveGrantTime = startTime;
        SetStatus(LoadStatus.Authenticate);
        SignIn(isSignedIn =>
        {
            if (isSignedIn) OnInitialized();
            else HandleSignInFailure();
        });
    }

    /// <summary>
    /// Merges the cloud save into the local one and uploads the result, or uploads the local one if there is no cloud save.
    /// Doesn't replace a cloud save that is unreadable or incompatible.
    /// </summary>
    public void LoadGameToDisk(byte[]? cloudSave)
    {
        if (cloudSave is { Length: > 0 } && !MergeCloudSave(cloudSave))
        {
            SetStatus(LoadStatus.Successful);
            return;
        }
        SaveGame();
        if (IsFirstLoading && TimeOut) Notification.instance.ShowGameServicesComplete();
        SetStatus(LoadStatus.Successful);
    }

    protected virtual void SignIn(Action<bool> done) => done(false);

    protected void SetStatus(LoadStatus status)
    {
        loadStatus = status;
        bool isComplete = status == LoadStatus.Failed || (status == LoadStatus.Successful && IsRetroactiveGrantFinished);
        if (isComplete) completionTime = Math.Min(completionTime, Time.RealNow);
    }

    private void OnInitialized()
    {
        initialized = true;
        LoadAchievements();
        SetStatus(LoadStatus.Data);
        LoadGame();
    }

    private void HandleSignInFailure()
    {
        retroactiveGrantTime = Time.RealNow;
        SetStatus(LoadStatus.Failed);
        Log.Message("[GameServices] Initialization failed");
    }

    private bool MergeCloudSave(byte[] cloudSave)
    {
        if (!PlayerPrefsJson.CreateFromBytes(cloudSave, out Dictionary<string, object?> dict))
        {
            Log.Message("[GameServices] LoadGameToDisk Error: Could not create from bytes");
            return false;
        }
        var cloud = new PlayerPrefsJson(SaveFileType.General, dict);
        if (!Persistence.IsCompatibleWithCloud(cloud))
        {
            Notification.instance.ShowIncompatibleCloud();
            return false;
        }
        Persistence.CheckWithCloud(cloud, IsFirstLoading);
        Persistence.WriteSaveToDisk();
        return true;
    }

    public enum LoadStatus
    {
        Nothing = 0,
        Authenticate = 1,
        Data = 2,
        Successful = 3,
        Failed = 4,
    }
}
