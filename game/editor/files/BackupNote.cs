namespace Tessaroon;

/// <summary>
/// Describes one backup: the level that it belongs to, and a hash of its text, to detect whether another file has taken its
/// place. Each note is a file of its own in the data folder, so that several running games don't overwrite each other's.
/// </summary>
public sealed class BackupNote
{
    private const string FolderName = "Backups", Suffix = ".json";

    /// <summary>The backup's file.</summary>
    public required string Path { get; init; }
    /// <summary>The level that the changes belong to; empty for one that was never saved.</summary>
    public required string Level { get; init; }
    /// <summary>
    /// Hash of the level's file when the editor last read or wrote it before the backup. For backups of older versions, when the
    /// note was created.
    /// </summary>
    public string? LevelMark { get; init; }
    /// <summary>Hashes of the text that is being written, and of the previous one, which the file contains until then.</summary>
    public required string[] Marks { get; init; }
    /// <summary>
    /// Temporary folder of the game that last had the changes open, or "an earlier version"; empty once they are saved, discarded
    /// or backed up elsewhere.
    /// </summary>
    public string Owner { get; set; } = "";

    /// <summary>Whether the backup holds unsaved changes from a game that is no longer running.</summary>
    public bool IsLeft => Owner.Length > 0 && !TemporaryFiles.IsInUse(Owner) && HoldsItsText;

    public bool HoldsItsText => QelFile.MarkOfFile(Path) is { } mark && Marks.Contains(mark);

    private static string Folder => System.IO.Path.Combine(Persistence.DataPath, FolderName);

    public static BackupNote[] All() => !Directory.Exists(Folder) ? [] :
        [.. Directory.GetFiles(Folder, "*" + Suffix).Select(Read).OfType<BackupNote>()];

    /// <summary>Null for a file that this machine has not written as a backup.</summary>
    public static BackupNote? Of(string path) => Read(FileOf(path));

    /// <summary>
    /// Whether a backup of the level may be written to this path: nothing is there yet, or only an older backup of the same level
    /// that belongs to this game or is no longer needed.
    /// </summary>
    public static bool IsFree(string path, string level, string owner) =>
        !System.IO.Path.Exists(path)
        || Of(path) is { } note && note.Level == level && (note.Owner.Length == 0 || note.Owner == owner) && note.HoldsItsText;

    /// <summary>
    /// Called when the changes are saved, discarded or backed up elsewhere. The backup stays, but the next one may overwrite it.
    /// </summary>
    public void Settle() => GiveTo("");

    public void GiveTo(string owner)
    {
        Owner = owner;
        if (owner.Length > 0 || File.Exists(Path)) Save();
        else File.Delete(FileOf(Path));
    }

    /// <summary>
    /// Writes the note to disk immediately, because the editor may be killed at any moment. Errors are only logged: the backup is
    /// useful even without its note.
    /// </summary>
    public void Save()
    {
        try
        {
            Directory.CreateDirectory(Folder);
            QelFile.WriteAllText(FileOf(Path), Json.Write(new Dictionary<string, object?>
            {
                ["backup"] = Path, ["marks"] = Marks.ToList<object?>(), ["level"] = Level, ["levelMark"] = LevelMark, ["owner"] = Owner,
            }));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The note of the backup \"{Path}\" cannot be written: {error.Message}");
        }
    }

    /// <summary>
    /// Creates the note for a backup by an earlier build, which only remembered its last backup, in the settings.
    /// </summary>
    public static void TakeOver((string Backup, string Level) old)
    {
        if (old.Backup.Length == 0 || QelFile.MarkOfFile(old.Backup) is not { } mark) return;
        new BackupNote { Path = old.Backup, Level = old.Level, LevelMark = QelFile.MarkOfFile(old.Level), Marks = [mark] }
            .GiveTo("an earlier version");
    }

    /// <summary>
    /// Updates notes if the data folder was moved or renamed after a game was killed. Must run before temporary files are cleaned
    /// up, because unsaved work that no note mentions is deleted then.
    /// </summary>
    public static void FollowFolder()
    {
        foreach (BackupNote note in All())
        {
            // The owner's path is DATA/Temp/NAME.
            string? before = System.IO.Path.GetDirectoryName(System.IO.Path.GetDirectoryName(note.Owner));
            if (!string.IsNullOrEmpty(before) && !File.Exists(note.Path) && File.Exists(PathNow(before, note.Path))) note.Follow(before);
        }
    }

    private void Follow(string before)
    {
        string path = PathNow(before, Path);
        new BackupNote
        {
            Path = path, Level = PathNow(before, Level), LevelMark = LevelMark, Marks = Marks, Owner = PathNow(before, Owner),
        }.Save();
        // Keep the old note if the new one couldn't be written, for example on a full disk.
        if (Of(path) != null) File.Delete(FileOf(Path));
    }

    /// <summary>Converts a path in the old data folder to the current one. Other paths are unchanged.</summary>
    private static string PathNow(string before, string path) =>
        path.StartsWith(before + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? Persistence.DataPath + path[before.Length..] : path;

    private static string FileOf(string backup) => System.IO.Path.Combine(Folder, QelFile.MarkOf(backup)[..16] + Suffix);

    private static BackupNote? Read(string file)
    {
        try
        {
            if (!File.Exists(file) || Json.ParseObject(QelFile.ReadAllText(file)) is not { } json) return null;
            return new BackupNote
            {
                Path = Text("backup"), Level = Text("level"), LevelMark = json.GetValueOrDefault("levelMark") as string,
                Marks = [.. (json.GetValueOrDefault("marks") as List<object?> ?? []).OfType<string>()], Owner = Text("owner"),
            };

            string Text(string key) => json.GetValueOrDefault(key) as string ?? "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The note of a backup cannot be read: {error.Message}");
            return null;
        }
    }
}
