using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// The editor's autosave. Writes unsaved changes to a backup every 30 seconds while the level is edited: beside the level or, if
/// that isn't possible, in the temporary folder. If the game ends before the changes are saved or discarded, the next editor
/// offers the backup.
/// </summary>
public sealed partial class scnEditor
{
    private const string BackupName = "backup", BackupPrefix = BackupName + "-";
    /// <summary>File names are limited to 255 bytes on most systems, and a character takes up to three.</summary>
    private const int MaxLevelNameLength = 60;

    private int saveBackupLastFrame;
    /// <summary>The backup of this editor's unsaved changes; null if there is none.</summary>
    private BackupNote? backup;
    /// <summary>The last autosave. While it is running, only its thread may use <see cref="backup"/>.</summary>
    private Task backupWrite = Task.CompletedTask;

    /// <summary>Earlier versions of the game also wrote "backup2".</summary>
    internal static bool IsBackup(string path) =>
        Path.GetFileNameWithoutExtension(path) is var name
        && (name is BackupName or "backup2" || name.StartsWith(BackupPrefix, StringComparison.Ordinal));

    /// <summary>Null if the file never was a backup, isn't one any more, or if its level doesn't exist.</summary>
    private static string? LevelOfBackup(string path)
    {
        if (BackupNote.Find(path) is not { } note) return FindLevelByBackupName(path);
        return note.IsFileIntact && File.Exists(note.LevelPath) ? note.LevelPath : null;
    }

    /// <summary>
    /// Finds the level by the backup's file name, for backups from another machine. The name may end in a number that isn't part
    /// of the level's.
    /// </summary>
    private static string? FindLevelByBackupName(string backup)
    {
        string name = Path.GetFileNameWithoutExtension(backup);
        if (!name.StartsWith(BackupPrefix, StringComparison.Ordinal)) return null;
        name = name[BackupPrefix.Length..];
        return new[] { name, BackupNumberSuffix().Replace(name, "") }
            .Select(level => Path.Combine(Path.GetDirectoryName(backup)!, $"{level}.{GCS.levelExtension}"))
            .FirstOrDefault(static level => File.Exists(level) && !IsBackup(level));
    }

    [GeneratedRegex("-([2-9]|[1-9][0-9]+)$")]
    private static partial Regex BackupNumberSuffix();

    /// <summary>Writes a backup, but not during play, and only if something has changed since the last one.</summary>
    public void SaveBackup() => PrepareBackup()?.Invoke();

    /// <summary>Like <see cref="SaveBackup"/>, but the editor continues while the disk is busy.</summary>
    private IEnumerator<Wait?> SaveBackupCo()
    {
        if (PrepareBackup() is not { } write) yield break;
        backupWrite = Task.Run(write);
        yield return Wait.For(backupWrite);
    }

    /// <summary>
    /// Returns a method that writes the present state of the level and can run on another thread; null if no backup is needed.
    /// </summary>
    private Action? PrepareBackup()
    {
        WaitForBackup();
        if (playMode || !unsavedChanges || saveBackupLastFrame == saveStateLastFrame) return null;
        string level = customLevel.levelPath ?? "", text = levelData.Encode();
        string ownFolder = TemporaryFolder();
        string? levelHash = levelFileHash;
        int stateFrame = saveStateLastFrame;
        return () =>
        {
            BackupNote? written = WriteBackup(Path.GetDirectoryName(level), level, levelHash, text, ownFolder)
                ?? WriteBackup(ownFolder, level, levelHash, text, ownFolder);
            if (written == null) return;
            if (backup != null && backup.Path != written.Path) backup.MarkObsolete();
            backup = written;
            saveBackupLastFrame = stateFrame;
        };
    }

    /// <summary>Waits until the autosave has written its backup. Ignores errors, which its routine reports.</summary>
    private void WaitForBackup() => Task.WaitAny(backupWrite);

    /// <summary>Empty if the data folder can't be written to.</summary>
    private static string TemporaryFolder()
    {
        try
        {
            return TemporaryFiles.Folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The folder for temporary files cannot be created: {error.Message}");
            return "";
        }
    }

    /// <summary>Null if the folder can't be written to, perhaps only since the level was opened.</summary>
    private BackupNote? WriteBackup(string? folder, string level, string? levelHash, string text, string owner)
    {
        if (string.IsNullOrEmpty(folder)) return null;
        string stem = level.Length == 0 ? BackupName : BackupPrefix + Path.GetFileNameWithoutExtension(level).Truncate(MaxLevelNameLength);
        string path = Path.Combine(folder, $"{stem}.{GCS.levelExtension}");
        try
        {
            for (int i = 2; !CanWriteTo(path); i++) path = Path.Combine(folder, $"{stem}-{i}.{GCS.levelExtension}");
            var note = new BackupNote
            {
                Path = path, LevelPath = level, LevelFileHash = levelHash, Owner = owner,
                ExpectedHashes = [QelFile.HashOf(text), .. backup?.Path == path ? backup.ExpectedHashes[..1] : []],
            };
            // Save the note first. If the program is killed while writing the backup, the note matches both the old and the new
            // text.
            note.Save();
            QelFile.WriteAllText(path, text);
            return note;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No backup can be written to \"{path}\": {error.Message}");
            return null;
        }

        bool CanWriteTo(string candidate) =>
            BackupNote.CanWriteTo(candidate, level, owner) || backup != null && backup.Path == candidate && backup.IsFileIntact;
    }

    /// <summary>Called when the changes are saved or discarded.</summary>
    internal void MarkBackupObsolete()
    {
        WaitForBackup();
        backup?.MarkObsolete();
        backup = null;
    }

    /// <summary>
    /// Offers the unsaved changes of a game that has ended, for example in a crash or a shutdown. If they are discarded, offers
    /// the next ones.
    /// </summary>
    private void OfferBackup()
    {
        if (Array.Find(BackupNote.LoadAll(), static note => note.IsOrphaned) is not { } orphaned) return;
        // Copies of the game's own levels are in randomly named folders, so show the level's title instead.
        string level = !TemporaryFiles.Contains(orphaned.LevelPath) ? LevelDisplayName(orphaned.LevelPath)
            : QelUtils.SafeDisplayName(LevelDataCLS.TryReadFile(orphaned.Path)?.title ?? "");
        popups.OfferBackup(level.Length > 0 ? level : QelString.Get("editor.levelNotSaved"),
            () => StartRoutine(OpenBackupCo(orphaned)), () =>
            {
                orphaned.MarkObsolete();
                OfferBackup();
            });
    }

    /// <summary>Opens a backup as unsaved changes of its level.</summary>
    private IEnumerator<Wait?> OpenBackupCo(BackupNote orphaned)
    {
        yield return Wait.For(StartRoutine(OpenLevelCo(orphaned.Path)));
        if (customLevel.levelPath != orphaned.Path) yield break;
        string level = orphaned.LevelPath;
        customLevel.levelPath = level.Length > 0 ? TemporaryFiles.CopyIfFromEndedGame(level) : "";
        levelFileHash = orphaned.LevelFileHash;
        if (level.Length > 0)
        {
            RememberLevel(customLevel.levelPath);
            // Songs and pictures are beside the level, but the backup may be in another folder.
            customLevel.ReloadAssets(force: true, reloadDecorations: false);
            UpdateDecorationObjects();
        }
        unsavedChanges = true;
        saveBackupLastFrame = -1;
        // This editor now owns the changes and the backup file.
        orphaned.AssignTo(TemporaryFolder());
        backup = orphaned;
        SaveBackup();
    }
}
