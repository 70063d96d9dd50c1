namespace Tessaroon;

// Writes the saved values to the disk.
public static partial class Persistence
{
    private static bool hasReportedError;

    /// <summary>
    /// Saves soon after the last of several requests, while the game continues. An instant save waits for the disk.
    /// </summary>
    public static void Save(bool instant = false)
    {
        if (instant) SaveAction();
        else PersistenceSaver.ScheduleSave();
    }

    /// <summary>Begins to write at once, while the game continues. Errors are reported soon afterwards.</summary>
    public static void SaveInBackground()
    {
        BeginSaving();
        Save();
    }

    private static void SaveAction()
    {
        WriteSaveToDisk();
        SyncWithCloud();
    }

    /// <summary>Returns when everything is on the disk, or when that has failed.</summary>
    public static void WriteSaveToDisk()
    {
        Task writes = BeginSaving();
        try
        {
            writes.Wait();
        }
        catch (AggregateException)
        {
            // ReportOutcome reads the error from the task.
        }
        ReportOutcome(writes);
    }

    /// <summary>Collects the current values, and writes them on another thread.</summary>
    internal static Task BeginSaving()
    {
        generalPrefs.SetList(CalibrationKey,
            scrConductor.userPresets.ConvertAll<object?>(static preset => preset.ToDict()));
        PlayerPrefsJson all = PlayerPrefsJson.SelectAll();
        all.deltaDict.Add(VersionKey, GCNS.releaseNumber);
        all.ApplyDeltaDict();
        return Task.WhenAll([KeyValueStore.BeginSaving(), .. PlayerPrefsJson.BeginSavingAll()]);
    }

    /// <summary>
    /// Tells the player about a failure, but only once until a save succeeds again. The values stay in memory for the next save.
    /// </summary>
    internal static void ReportOutcome(Task writes)
    {
        if (writes.Exception == null) hasReportedError = false;
        else ReportError(writes.Exception.Flatten().InnerExceptions[0]);
    }

    internal static void SyncWithCloud()
    {
        GameServices services = GameServices.Instance;
        if (services.Initialized && services.IsLoadStatusComplete) services.LoadGame();
    }

    private static void ReportError(Exception error)
    {
        Log.Warning($"The save files could not be read or written: {error.Message}");
        if (hasReportedError) return;
        hasReportedError = true;
        PersistenceSaver.Notify(notification => notification.ShowNotSaved(SafeFile.ProblemKeyOf(error)));
    }
}
