namespace Tessaroon;

/// <summary>
/// Every half minute, what is not saved yet goes into a backup: beside the level, or for one without a file among the temporary
/// ones. Should the game end before the level is saved, the next editor offers it.
/// </summary>
public sealed partial class scnEditor
{
    private const string BackupName = "backup", SecondBackupName = "backup2";

    private int saveBackupLastFrame;
    /// <summary>The backup that the next start would offer is this editor's.</summary>
    private bool hasBackup;

    private static bool IsBackup(string path) => Path.GetFileNameWithoutExtension(path) is BackupName or SecondBackupName;

    /// <summary>Only while editing, and only when something changed since the last one.</summary>
    public void SaveBackup()
    {
        if (playMode || !unsavedChanges || saveBackupLastFrame == saveStateLastFrame) return;
        string level = customLevel.levelPath ?? "";
        string name = Path.GetFileNameWithoutExtension(level) == BackupName ? SecondBackupName : BackupName;
        string text = levelData.Encode();
        string? backup = WriteBackup(Path.GetDirectoryName(level), name, text) ?? WriteBackup(TemporaryFiles.Folder, name, text);
        if (backup == null) return;
        saveBackupLastFrame = saveStateLastFrame;
        hasBackup = true;
        Persistence.RememberBackup(backup, level);
    }

    /// <summary>Null where nothing can be written: the folder may have been closed since the level was opened.</summary>
    private static string? WriteBackup(string? folder, string name, string text)
    {
        if (string.IsNullOrEmpty(folder)) return null;
        string path = Path.Combine(folder, $"{name}.{GCS.levelExtension}");
        try
        {
            QelFile.WriteAllText(path, text);
            return path;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No backup can be written to \"{path}\": {error.Message}");
            return null;
        }
    }

    /// <summary>The changes are saved, or nobody wants them.</summary>
    private void ForgetBackup()
    {
        if (!hasBackup) return;
        hasBackup = false;
        Persistence.RememberBackup("", "");
    }

    /// <summary>The game was ended before somebody's changes were saved. Another running copy may still be at work on them.</summary>
    private void OfferBackup()
    {
        string backup = Persistence.unsavedBackup;
        if (!RunningCopy.IsFirst || !QelFile.Exists(backup)) return;
        string level = Path.GetFileNameWithoutExtension(Persistence.unsavedLevel);
        popups.AskAboutBackup(level.Length > 0 ? level : QelString.Get("editor.levelNotSaved"),
            () => StartRoutine(OpenBackupCo(backup, Persistence.unsavedLevel)), static () => Persistence.RememberBackup("", ""));
    }

    /// <summary>The changes are unsaved as before, and belong to the same level.</summary>
    private IEnumerator<Wait?> OpenBackupCo(string backup, string level)
    {
        yield return Wait.For(StartRoutine(OpenLevelCo(backup)));
        if (customLevel.levelPath != backup) yield break;
        customLevel.levelPath = level.Length > 0 ? TemporaryFiles.TakeOver(level) : "";
        if (level.Length > 0)
        {
            RememberLevel(customLevel.levelPath);
            // Its song and pictures lie beside the level, the backup perhaps elsewhere.
            customLevel.ReloadAssets(force: true, reloadDecorations: false);
            UpdateDecorationObjects();
        }
        unsavedChanges = true;
        saveBackupLastFrame = -1;
        SaveBackup();
    }
}
