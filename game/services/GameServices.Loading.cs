/*
 * Runs the first load as a chain: Initialize signs in, OnInitialized asks for achievements and the
 * cloud copy, and LoadGameToDisk joins that copy with the local save. SetStatus records each step.
 * The times stay infinite until their event happens, so comparing one with the clock tells whether
 * it has.
 */
namespace Tessaroon;

// Signing in and the first meeting with the cloud copy, which the menus wait for.
public abstract partial class GameServices
{
    private const double SecondsToTimeOut = 10;

    protected readonly List<int> frameRates = [];
    protected int maxFramerate = 60;
    private bool initialized;
    private LoadStatus loadStatus;
    private double startedAt, completedAt = double.PositiveInfinity;

    public virtual bool IsFirstLoading => loadStatus is not (LoadStatus.Successful or LoadStatus.Failed);
    public virtual bool IsLoadStatusComplete => completedAt <= Time.RealNow;

    /// <summary>The first load took longer than ten seconds, or still does.</summary>
    public virtual bool TimeOut
    {
        get
        {
            // Infinite, and so never reached, while older achievements are still to be given. With
            // a start at 100 and these given before, it is 110: completion at 108 keeps the result
            // false, completion at 115 makes it true from 110 on.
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
        // An unreadable or incompatible copy ends here, before SaveGame could replace it in the
        // cloud.
        if (cloudCopy is { Length: > 0 } && !Join(cloudCopy))
        {
            SetStatus(LoadStatus.Successful);
            return;
        }
        SaveGame();
        // Must come before SetStatus, which makes IsFirstLoading false.
        if (IsFirstLoading && TimeOut) Notification.instance.ShowGameServicesComplete();
        SetStatus(LoadStatus.Successful);
    }

    protected virtual void SignIn(Action<bool> done) => done(false);

    protected void SetStatus(LoadStatus status)
    {
        loadStatus = status;
        // Success doesn't complete the load while older achievements are outstanding;
        // CheckRetroactiveAchievements sets the same status again once they are given. The minimum
        // below keeps the first completion time through later loads.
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
        // Without this, retroactiveAt would stay infinite on a new device, and TimeOut false.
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
        // SaveGame may read its data from disk, so the joined save must be written before it runs.
        Persistence.WriteSaveToDisk();
        return true;
    }
}
