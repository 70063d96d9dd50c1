namespace Tessaroon;

// Achievements: which the service knows, and which are still to be shown.
public abstract partial class GameServices
{
    /// <summary>Remembers on this device that achievements for older progress were given.</summary>
    private const string AchievementsFirstTimeKey = "achievementsFirstTime";

    /// <summary>Waiting to be shown, each name once.</summary>
    public readonly List<string> achievementsQueue = [];
    /// <summary>The queue holds what was earned before achievements were watched; shown once, as a batch.</summary>
    public bool showRetroactiveAchievements;

    protected readonly List<string> unlockedAchievements = [];
    private double retroactiveAt = double.PositiveInfinity;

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
}
