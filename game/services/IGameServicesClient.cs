namespace Tessaroon;

/// <summary>
/// A phone's game service. Answers come later, on the main thread. Of two cloud copies the client takes the one that was
/// saved last; an answer without bytes names the reason.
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
