namespace Tessaroon;

/// <summary>
/// A phone's game service. Callbacks are called later, on the main thread. If there are two cloud saves, the client uses the
/// latest one. If loading fails, the callback gets null instead of the data, and the reason.
/// </summary>
public interface IGameServicesClient
{
    void SignIn(Action<bool> done);
    void LoadAchievements(Action<IReadOnlyList<string>> done);
    void Unlock(string achievementId, Action<bool> done);
    void ShowAchievements();
    void Load(string savedGame, Action<byte[]?, string> done);
    void Save(string savedGame, byte[] data, Action<bool, string> done);
    void Delete(string savedGame);
}
