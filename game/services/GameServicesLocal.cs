namespace Tessaroon;

/// <summary>
/// Our own achievement service, for systems without a game service. Achievements are kept on this device, separately from the
/// player's progress, which can be erased and earned again. There are no cloud saves.
/// </summary>
public sealed class GameServicesLocal : GameServices
{
    private const string AchievementsKey = "achievements";
    private const char Separator = ',';

    public override IReadOnlyList<int> FrameRates => GameServicesEmpty.DefaultFrameRates;
    public override int MaxFrameRate => GameServicesEmpty.DefaultFrameRates[^1];
    public override bool DebugIsPosible => GCS.allowDebug;

    public override bool HasUnlockedAchievement(string name) => unlockedAchievements.Contains(name);

    public override void UnlockAchievementWithName(string name)
    {
        if (HasUnlockedAchievement(name) || !Achievement.Names.Contains(name)) return;
        base.UnlockAchievementWithName(name);
        AddUnlockAchievement(name);
        // The achievements are written to disk with the next save.
        KeyValueStore.SetString(AchievementsKey, string.Join(Separator, unlockedAchievements));
    }

    public override bool HasDashboard => true;

    /// <summary>Shows the achievements page of the pause menu, so it only works while that menu is open.</summary>
    public override void ShowDashboard()
    {
        if (QuorBase.controller.OrNull()?.pauseMenu.OrNull() is { IsShown: true } menu) menu.ShowAchievements();
    }

    /// <summary>There is no cloud save to load.</summary>
    public override void LoadGame() => SetStatus(LoadStatus.Successful);

    protected override void SignIn(Action<bool> done) => done(true);

    protected override void LoadAchievements()
    {
        foreach (string name in KeyValueStore.GetString(AchievementsKey).Split(Separator, StringSplitOptions.RemoveEmptyEntries))
            AddUnlockAchievement(name);
        CheckRetroactiveAchievements();
    }

    protected override void AddAchievementsToQueue(IEnumerable<string> ids)
    {
        foreach (string name in ids) AddAchievementToQueue(name);
    }
}
