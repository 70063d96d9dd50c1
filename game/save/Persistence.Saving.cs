namespace Tessaroon;

// Bringing memory to the disk.
public static partial class Persistence
{
    private static bool isTroubleKnown;

    /// <summary>Not at once, but after the last of a burst of requests; then the game does not wait for the disk.</summary>
    public static void Save(bool instant = false)
    {
        if (instant) SaveAction();
        else PersistenceSaver.StartWaiting();
    }

    public static void SaveAction()
    {
        WriteSaveToDisk();
        MeetCloud();
    }

    /// <summary>Returns when everything is on the disk, or the player knows that it could not be.</summary>
    public static void WriteSaveToDisk()
    {
        Task writes = BeginSaving();
        try
        {
            writes.Wait();
        }
        catch (AggregateException)
        {
            // The task holds the error.
        }
        NoteOutcome(writes);
    }

    /// <summary>Takes the present state; writing it goes on beside the game.</summary>
    internal static Task BeginSaving()
    {
        generalPrefs.SetList(CalibrationKey,
            scrConductor.userPresets.ConvertAll<object?>(static preset => preset.ToDict()));
        PlayerPrefsJson all = PlayerPrefsJson.SelectAll();
        all.deltaDict.Add(VersionKey, GCNS.releaseNumber);
        all.ApplyDeltaDict();
        return Task.WhenAll([KeyValueStore.BeginSaving(), .. PlayerPrefsJson.BeginSavingAll()]);
    }

    /// <summary>A failure is told once, until a save succeeds again; the values stay in memory for the next one.</summary>
    internal static void NoteOutcome(Task writes)
    {
        if (writes.Exception == null) isTroubleKnown = false;
        else NoteTrouble(writes.Exception.Flatten().InnerExceptions[0]);
    }

    internal static void MeetCloud()
    {
        GameServices services = GameServices.Instance;
        if (services.Initialized && services.IsLoadStatusComplete) services.LoadGame();
    }

    private static void NoteTrouble(Exception error)
    {
        Log.Warning($"The save files could not be read or written: {error.Message}");
        if (isTroubleKnown) return;
        isTroubleKnown = true;
        PersistenceSaver.Tell(notification => notification.ShowNotSaved(SafeFile.TroubleOf(error)));
    }
}
