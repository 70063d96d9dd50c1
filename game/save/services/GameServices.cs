namespace Tessaroon;

/// <summary>
/// Sign-in, achievements and cloud saves of the player's game service, and what the device can do. Without a service it
/// counts as loaded and the game plays on.
/// </summary>
public abstract partial class GameServices
{
    public enum LoadStatus
    {
        Nothing = 0,
        Authenticate = 1,
        Data = 2,
        Successful = 3,
        Failed = 4,
    }

    private static GameServices? held;

    public static GameServices Instance => held ??= new GameServicesEmpty();

    /// <summary>Waiting to be shown, each name once.</summary>
    public readonly List<string> achievementsQueue = [];
    /// <summary>The queue holds what was earned before achievements were watched; shown once, as a batch.</summary>
    public bool showRetroactiveAchievements;

    protected bool initialized;
    protected bool timeOut;
    protected LoadStatus loadStatus;

    public virtual bool Initialized => initialized;
    public virtual bool IsLoadStatusComplete => loadStatus is LoadStatus.Failed or LoadStatus.Successful; // declared only
    public virtual bool IsFirstLoading => loadStatus is not (LoadStatus.Successful or LoadStatus.Failed);
    public virtual bool TimeOut => timeOut;
    public virtual bool DebugIsPosible => false;
    public virtual IReadOnlyList<int> FrameRates => [];
    public virtual int MaxFrameRate => 60;

    public virtual void Initialize() { } // declared only
    public virtual bool HasUnlockedAchievement(string name) => false;
    public virtual void UnlockAchievementWithName(string name) { } // declared only
    public virtual void ClearAllAchievements() { }
    public virtual void ShowDashboard() { }
    public virtual void LoadGame() { }
    public virtual void SaveGame() { }
    public virtual void DeleteGame() { }
    public virtual bool HasVibrator() => false;
    public virtual void Vibrate(long milliseconds) { }
    public virtual void CancelVibration() { }
    public virtual void SetupFrameRate() { }
    public virtual double GetAvailableDiskSpace() => 0;
}
