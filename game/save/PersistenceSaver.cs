using System.Collections;

namespace Tessaroon;

/// <summary>Saves after half a second without another request. Survives scene changes.</summary>
internal sealed class PersistenceSaver : Singleton<PersistenceSaver>
{
    private const float QuietSeconds = 0.5f;

    private Routine? waiting;

    /// <summary>
    /// If a save is still waiting when the game closes or the scene changes, it is done at once. Between scenes, nobody notices
    /// the delay, and new progress is safe before the next scene begins.
    /// </summary>
    static PersistenceSaver()
    {
        Application.Closing += WriteWhatWaits;
        Scenes.ActiveChanged += static _ => WriteWhatWaits();
    }

    /// <summary>Starts the wait again with each request. If the program is already quitting, saves immediately.</summary>
    public static void StartWaiting()
    {
        if (Instance is not { } saver)
        {
            Persistence.WriteSaveToDisk();
            return;
        }
        saver.waiting?.Stop();
        saver.waiting = saver.StartRoutine(SaveAfterQuiet());
    }

    /// <summary>
    /// Shows a notification once there is a scene in which the player can see it, because saves are read before the first one.
    /// Several messages are shown one after the other: a full disk may cause more than one.
    /// </summary>
    public static void Tell(Action<Notification> message) => Instance?.StartRoutine(ShowWhenSeen(message));

    private static void WriteWhatWaits()
    {
        if (Present?.waiting is { IsDone: false }) Persistence.WriteSaveToDisk();
    }

    private static IEnumerator SaveAfterQuiet()
    {
        yield return Wait.RealSeconds(QuietSeconds);
        Task writes = Persistence.BeginSaving();
        yield return Wait.Until(() => writes.IsCompleted);
        Persistence.NoteOutcome(writes);
        Persistence.MeetCloud();
    }

    private static IEnumerator ShowWhenSeen(Action<Notification> message)
    {
        yield return Wait.Until(static () =>
            Scenes.Loaded.Count > 0 && Scenes.Active.Name != GCNS.sceneSplash && !Notification.IsShown);
        message(Notification.instance);
    }
}
