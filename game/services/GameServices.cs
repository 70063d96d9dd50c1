namespace Tessaroon;

/// <summary>
/// Sign-in, achievements and cloud saves of the player's game service, and what the device can do. Without a service it
/// counts as loaded and the game plays on.
/// </summary>
public abstract class GameServices
{
    public static GameServices Instance { get; internal set; } = new GameServicesEmpty();

    // Achievements: which the service knows, and which are still to be shown.

    /// <summary>Remembers on this device that achievements for older progress were given.</summary>
    private const string AchievementsFirstTimeKey = "achievementsFirstTime";

    /// <summary>Waiting to be shown, each name once.</summary>
    public readonly List<string> achievementsQueue = [];
    /// <summary>The queue holds what was earned before achievements were watched; shown once, as a batch.</summary>
    public bool showRetroactiveAchievements;

    protected readonly List<string> unlockedAchievements = [];
    private double retroactiveAt = double.PositiveInfinity;

    // Signing in and the first meeting with the cloud copy, which the menus wait for.
    private const double SecondsToTimeOut = 10;

    protected readonly List<int> frameRates = [];
    protected int maxFramerate = 60;
    private bool initialized;
    private LoadStatus loadStatus;
    private double startedAt, completedAt = double.PositiveInfinity;

    /// <summary>Takes the service that the player wants, and signs in.</summary>
    public static void Begin()
    {
        Instance = Persistence.wantsAchievements ? new GameServicesLocal() : new GameServicesEmpty();
        Instance.Initialize();
    }

    /// <summary>Signed in.</summary>
    public virtual bool Initialized => initialized;
    public virtual bool DebugIsPosible => false;

    /// <summary>What the display shows evenly, in frames a second, ascending.</summary>
    public virtual IReadOnlyList<int> FrameRates => frameRates;
    public virtual int MaxFrameRate => maxFramerate;

    /// <summary>It can show what was earned.</summary>
    public virtual bool HasDashboard => false;
    public virtual void ShowDashboard() { }

    /// <summary>Fetches the cloud copy, joins it with this one and sends the result back.</summary>
    public virtual void LoadGame() { }
    public virtual void SaveGame() { }
    public virtual void DeleteGame() { }

    public virtual bool HasVibrator() => false;
    public virtual void Vibrate(long milliseconds) { }
    public virtual void CancelVibration() { }
    public virtual void SetupFrameRate() { }
    public virtual double GetAvailableDiskSpace() => 0;

    private bool HasGivenRetroactively => retroactiveAt <= Time.RealNow;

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
    /// Once on each device: gives what the saved progress has earned, and shows it with what the account holds.
    /// </summary>
    protected void CheckRetroactiveAchievements()
    {
        if (HasGivenRetroactively) return;
        retroactiveAt = Time.RealNow;
        SetStatus(loadStatus);
        KeyValueStore.SetInt(AchievementsFirstTimeKey, 1);
        Persistence.GiveAchievements();
        if (unlockedAchievements.Count == 0) return;
        AddAchievementsToQueue(unlockedAchievements);
        showRetroactiveAchievements = true;
    }

    public virtual bool IsFirstLoading => loadStatus is not (LoadStatus.Successful or LoadStatus.Failed);
    public virtual bool IsLoadStatusComplete => completedAt <= Time.RealNow;

    /// <summary>The first load took longer than ten seconds, or still does.</summary>
    public virtual bool TimeOut
    {
        get
        {
            double decidedAt = Math.Max(startedAt + SecondsToTimeOut, retroactiveAt);
            return Time.RealNow >= decidedAt && completedAt > decidedAt;
        }
    }

    public virtual void Initialize()
    {
        startedAt = Time.RealNow;
        if (KeyValueStore.GetInt(AchievementsFirstTimeKey) != 0) retroactiveAt = startedAt;
        SetStatus(LoadStatus.Authenticate);
        SignIn(isSignedIn =>
        {
            if (isSignedIn) OnInitialized();
            else FailToSignIn();
        });
    }

    /// <summary>Joins a loaded cloud copy with the local save. None at all is replaced by the local one.</summary>
    public void LoadGameToDisk(byte[]? cloudCopy)
    {
        if (cloudCopy is { Length: > 0 } && !Join(cloudCopy))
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
        bool isComplete = status == LoadStatus.Failed || (status == LoadStatus.Successful && HasGivenRetroactively);
        if (isComplete) completedAt = Math.Min(completedAt, Time.RealNow);
    }

    private void OnInitialized()
    {
        initialized = true;
        LoadAchievements();
        SetStatus(LoadStatus.Data);
        LoadGame();
    }

    private void FailToSignIn()
    {
        retroactiveAt = Time.RealNow;
        SetStatus(LoadStatus.Failed);
        Log.Message("[GameServices] Initialization failed");
    }

    private bool Join(byte[] cloudCopy)
    {
        if (!PlayerPrefsJson.CreateFromBytes(cloudCopy, out Dictionary<string, object?> dict))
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
