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
    private const int LongestBackupStem = 60;

    private int saveBackupLastFrame;
    /// <summary>The backup of this editor's unsaved changes; null if there is none.</summary>
    private BackupNote? backup;

    /// <summary>Earlier versions of the game also wrote "backup2".</summary>
    internal static bool IsBackup(string path) =>
        Path.GetFileNameWithoutExtension(path) is var name
        && (name is BackupName or "backup2" || name.StartsWith(BackupPrefix, StringComparison.Ordinal));

    /// <summary>Null if the file never was a backup, isn't one any more, or if its level doesn't exist.</summary>
    private static string? LevelOfBackup(string path)
    {
        if (BackupNote.Of(path) is not { } note) return LevelNamedBy(path);
        return note.HoldsItsText && File.Exists(note.Level) ? note.Level : null;
    }

    /// <summary>
    /// Finds the level by the backup's file name, for backups from another machine. The name may end in a number that isn't part
    /// of the level's.
    /// </summary>
    private static string? LevelNamedBy(string backup)
    {
        string name = Path.GetFileNameWithoutExtension(backup);
        if (!name.StartsWith(BackupPrefix, StringComparison.Ordinal)) return null;
        name = name[BackupPrefix.Length..];
        return new[] { name, NumberOfBackup().Replace(name, "") }
            .Select(level => Path.Combine(Path.GetDirectoryName(backup)!, $"{level}.{GCS.levelExtension}"))
            .FirstOrDefault(static level => File.Exists(level) && !IsBackup(level));
    }

    [GeneratedRegex("-([2-9]|[1-9][0-9]+)$")]
    private static partial Regex NumberOfBackup();

    /// <summary>Writes a backup, but not during play, and only if something has changed since the last one.</summary>
    public void SaveBackup()
    {
        if (playMode || !unsavedChanges || saveBackupLastFrame == saveStateLastFrame) return;
        string level = customLevel.levelPath ?? "", text = levelData.Encode();
        string own = TemporaryFolder();
        BackupNote? written = WriteBackup(Path.GetDirectoryName(level), level, text, own) ?? WriteBackup(own, level, text, own);
        if (written == null) return;
        if (backup != null && backup.Path != written.Path) backup.Settle();
        backup = written;
        saveBackupLastFrame = saveStateLastFrame;
    }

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
    private BackupNote? WriteBackup(string? folder, string level, string text, string owner)
    {
        if (string.IsNullOrEmpty(folder)) return null;
        string stem = level.Length == 0 ? BackupName : BackupPrefix + Path.GetFileNameWithoutExtension(level).Truncate(LongestBackupStem);
        string path = Path.Combine(folder, $"{stem}.{GCS.levelExtension}");
        try
        {
            for (int i = 2; !IsFree(path); i++) path = Path.Combine(folder, $"{stem}-{i}.{GCS.levelExtension}");
            var note = new BackupNote
            {
                Path = path, Level = level, LevelMark = levelMark, Owner = owner,
                Marks = [QelFile.MarkOf(text), .. backup?.Path == path ? backup.Marks[..1] : []],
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

        bool IsFree(string place) =>
            BackupNote.IsFree(place, level, owner) || backup != null && backup.Path == place && backup.HoldsItsText;
    }

    /// <summary>Called when the changes are saved or discarded.</summary>
    internal void ForgetBackup()
    {
        backup?.Settle();
        backup = null;
    }

    /// <summary>
    /// Offers the unsaved changes of a game that has ended, for example in a crash or a shutdown. If they are discarded, offers
    /// the next ones.
    /// </summary>
    private void OfferBackup()
    {
        if (Array.Find(BackupNote.All(), static note => note.IsLeft) is not { } left) return;
        // Copies of the game's own levels are in randomly named folders, so show the level's title instead.
        string level = !TemporaryFiles.Contains(left.Level) ? NameOf(left.Level)
            : QelUtils.PlainName(LevelDataCLS.ReadWhatIsLeft(left.Path)?.title ?? "");
        popups.AskAboutBackup(level.Length > 0 ? level : QelString.Get("editor.levelNotSaved"),
            () => StartRoutine(OpenBackupCo(left)), () =>
            {
                left.Settle();
                OfferBackup();
            });
    }

    /// <summary>Opens a backup as unsaved changes of its level.</summary>
    private IEnumerator<Wait?> OpenBackupCo(BackupNote left)
    {
        yield return Wait.For(StartRoutine(OpenLevelCo(left.Path)));
        if (customLevel.levelPath != left.Path) yield break;
        string level = left.Level;
        customLevel.levelPath = level.Length > 0 ? TemporaryFiles.TakeOver(level) : "";
        levelMark = left.LevelMark;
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
        left.GiveTo(TemporaryFolder());
        backup = left;
        SaveBackup();
    }
}
