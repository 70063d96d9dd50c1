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

    public static GameServices Instance { get; internal set; } = new GameServicesEmpty();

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
}
