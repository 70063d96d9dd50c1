using System.Collections;

namespace Tessaroon;

/// <summary>Saves after half a second without another request. Survives scene changes.</summary>
internal sealed class PersistenceSaver : Singleton<PersistenceSaver>
{
    private const float DelaySeconds = 0.5f;

    private Routine? pendingSave;

    /// <summary>
    /// If a save is still waiting when the game closes or the scene changes, writing begins at once. Only closing waits for the
    /// disk: after a scene change, the waiting routine continues and reports errors.
    /// </summary>
    static PersistenceSaver()
    {
        Application.Closing += FlushPendingSave;
        Scenes.ActiveChanged += static _ =>
        {
            if (IsSavePending) Persistence.BeginSaving();
        };
    }

    private static bool IsSavePending => ExistingInstance?.pendingSave is { IsDone: false };

    /// <summary>Starts the wait again with each request. If the program is already quitting, saves immediately.</summary>
    public static void ScheduleSave()
    {
        if (Instance is not { } saver)
        {
            Persistence.WriteSaveToDisk();
            return;
        }
        saver.pendingSave?.Stop();
        saver.pendingSave = saver.StartRoutine(SaveAfterDelay());
    }

    /// <summary>
    /// Shows a notification once there is a scene in which the player can see it, because saves are read before the first one.
    /// Several messages are shown one after the other: a full disk may cause more than one.
    /// </summary>
    public static void Notify(Action<Notification> show) => Instance?.StartRoutine(ShowWhenPossible(show));

    private static void FlushPendingSave()
    {
        if (IsSavePending) Persistence.WriteSaveToDisk();
    }

    private static IEnumerator SaveAfterDelay()
    {
        yield return Wait.RealSeconds(DelaySeconds);
        Task writes = Persistence.BeginSaving();
        yield return Wait.Until(() => writes.IsCompleted);
        Persistence.ReportOutcome(writes);
        Persistence.SyncWithCloud();
    }

    private static IEnumerator ShowWhenPossible(Action<Notification> show)
    {
        yield return Wait.Until(static () =>
            Scenes.Loaded.Count > 0 && Scenes.Active.Name != GCNS.sceneSplash && !Notification.IsShown);
        show(Notification.instance);
    }
}
