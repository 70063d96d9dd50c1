/*
 * Connects the loading steps and achievements of the base class to the client's callbacks. The
 * game uses achievement names, the service its own identifiers: unlockedAchievements holds
 * identifiers, the queue holds names, and achievementsIds translates both ways. The cloud copy is
 * the local save file, byte for byte.
 */
namespace Tessaroon;

/// <summary>Uses a phone's game service.</summary>
/// <param name="achievementsIds">The service's identifier for each achievement's name, as registered for the game.</param>
public sealed class GameServicesAndroid(
    IGameServicesClient client, IReadOnlyDictionary<string, string> achievementsIds) : GameServices
{
    private const string SavedGame = "data";
    private const int MinFrameRate = 30;

    public override bool HasUnlockedAchievement(string name) =>
        achievementsIds.TryGetValue(name, out string? id) && unlockedAchievements.Contains(id);

    /// <summary>
    /// Queues the name at once, but remembers the identifier only when the service confirms it.
    /// Until then HasUnlockedAchievement stays false, and a repeated call sends the request again.
    /// A name without an identifier does nothing.
    /// </summary>
    public override void UnlockAchievementWithName(string name)
    {
        if (!achievementsIds.TryGetValue(name, out string? id)) return;
        base.UnlockAchievementWithName(name);
        client.Unlock(id, isUnlocked =>
        {
            if (isUnlocked) AddUnlockAchievement(id);
        });
    }

    public override bool HasDashboard => true;
    public override void ShowDashboard() => client.ShowAchievements();

    public override void LoadGame() => client.Load(SavedGame, (bytes, status) =>
    {
        // An empty array goes on too: LoadGameToDisk takes it for no copy and uploads the local
        // save.
        if (bytes != null) LoadGameToDisk(bytes);
        else Log.Message($"[GameServices] OnLoadGame Error - {status}");
    });

    public override void SaveGame()
    {
        // Uploads what is on disk, so changes in memory must be written first.
        string path = PlayerPrefsJson.GetSaveFilePath(SaveFileType.General);
        if (!File.Exists(path))
        {
            Log.Message($"[GameServices] File path doesn't exist {path}");
            return;
        }
        byte[] bytes = QelFile.ReadAllBytes(path, out LoadResult result);
        if (result != LoadResult.Successful) Log.Message($"[GameServices] ReadAllBytes failed - LoadResult: {result}");
        else client.Save(SavedGame, bytes, static (isSaved, status) =>
        {
            if (!isSaved) Log.Message($"[GameServices] OnSaveGame: Error - {status}");
        });
    }

    public override void DeleteGame() => client.Delete(SavedGame);

    public override double GetAvailableDiskSpace() => KorvexToolsAndroid.GetAvailableDiskSpace();

    public override void SetupFrameRate()
    {
        frameRates.Clear();
        frameRates.AddRange(UsableRates(KorvexToolsAndroid.GetFrameRates()));
        // The rates are ascending, so the last is the highest. Without any, maxFramerate keeps its
        // value.
        if (frameRates.Count > 0) maxFramerate = frameRates[^1];
    }

    /// <summary>
    /// Ignores low rates. If only one rate is left, adds its integer fractions, which the display also shows evenly.
    /// </summary>
    internal static List<int> UsableRates(int[] reported)
    {
        List<int> rates = reported.Where(static rate => rate >= MinFrameRate).Order().ToList();
        if (rates is not [int only]) return rates;
        // For 120 alone this adds 60, 40 and 30 and stops at 24, giving 30, 40, 60, 120. Inserting
        // at the front keeps the order ascending.
        for (int divisor = 2; only / divisor >= MinFrameRate; divisor++) rates.Insert(0, only / divisor);
        return rates;
    }

    protected override void SignIn(Action<bool> done) => client.SignIn(done);

    protected override void LoadAchievements() => client.LoadAchievements(ids =>
    {
        foreach (string id in ids) AddUnlockAchievement(id);
        // Must follow the loop, as it queues the identifiers collected there.
        CheckRetroactiveAchievements();
    });

    protected override void AddAchievementsToQueue(IEnumerable<string> ids)
    {
        // An identifier without a name finds the default entry, whose key is null, and is skipped.
        foreach (string id in ids)
            if (achievementsIds.FirstOrDefault(entry => entry.Value == id).Key is { } name) AddAchievementToQueue(name);
    }
}
