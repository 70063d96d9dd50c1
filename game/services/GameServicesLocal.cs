namespace Tessaroon;

/// <summary>
/// Our own service, for machines whose system has none: keeps what was earned on this device, apart from the progress, which can
/// be erased and won back. It has no cloud.
/// </summary>
public sealed class GameServicesLocal : GameServices
{
    private const string AchievementsKey = "achievements";
    private const char Separator = ',';

    public override IReadOnlyList<int> FrameRates => GameServicesEmpty.UsualRates;
    public override int MaxFrameRate => GameServicesEmpty.UsualRates[^1];
    public override bool DebugIsPosible => GCS.allowDebug;

    public override bool HasUnlockedAchievement(string name) => unlockedAchievements.Contains(name);

    public override void UnlockAchievementWithName(string name)
    {
        if (HasUnlockedAchievement(name) || !Achievement.Names.Contains(name)) return;
        base.UnlockAchievementWithName(name);
        AddUnlockAchievement(name);
        // Reaches the disk with the save that the caller is about to make.
        KeyValueStore.SetString(AchievementsKey, string.Join(Separator, unlockedAchievements));
    }

    public override bool HasDashboard => true;

    /// <summary>A page of the pause menu, so it needs a pause.</summary>
    public override void ShowDashboard()
    {
        if (QuorBase.controller.OrNull()?.pauseMenu.OrNull() is { IsShown: true } menu) menu.ShowAchievements();
    }

    /// <summary>Nothing to meet: the local save is all there is.</summary>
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
