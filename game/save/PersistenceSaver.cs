using System.Collections;

namespace Tessaroon;

/// <summary>Waits for a moment of quiet and then saves; lives through scene changes.</summary>
internal sealed class PersistenceSaver : Singleton<PersistenceSaver>
{
    private const float QuietSeconds = 0.5f;

    private Routine? waiting;

    /// <summary>
    /// Who quits does not wait for quiet. Between scenes nobody notices the disk, and what was won in the last one is safe before
    /// the next one begins.
    /// </summary>
    static PersistenceSaver()
    {
        Application.Closing += WriteWhatWaits;
        Scenes.ActiveChanged += static _ => WriteWhatWaits();
    }

    /// <summary>Each new request starts the wait again. Who asks when the run is already over gets no quiet moment.</summary>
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
    /// The player hears of it when there is something to see: loading fails before the first scene. A full disk is told there for more
    /// than one reason, so each waits for the one before.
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
