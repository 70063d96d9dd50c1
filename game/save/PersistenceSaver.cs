using System.Collections;

namespace Tessaroon;

/// <summary>Waits for a moment of quiet and then saves; lives through scene changes.</summary>
internal sealed class PersistenceSaver : Component
{
    private const float QuietSeconds = 0.5f;

    private static PersistenceSaver? instance;

    /// <summary>Each new request starts the wait again.</summary>
    public static void StartWaiting()
    {
        if (!instance.Exists())
        {
            var holder = new SceneObject("Persistence Saver");
            Scenes.Keep(holder);
            instance = holder.Add<PersistenceSaver>();
        }
        instance.StopAllRoutines();
        instance.StartRoutine(SaveAfterQuiet());
    }

    private static IEnumerator SaveAfterQuiet()
    {
        yield return Wait.RealSeconds(QuietSeconds);
        Task writes = Persistence.BeginSaving();
        yield return Wait.Until(() => writes.IsCompleted);
        Persistence.NoteOutcome(writes);
        Persistence.MeetCloud();
    }
}
