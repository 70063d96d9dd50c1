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
    public required string LevelPath { get; init; }
    /// <summary>
    /// Hash of the level's file when the editor last read or wrote it before the backup. For backups of older versions, when the
    /// note was created.
    /// </summary>
    public string? LevelFileHash { get; init; }
    /// <summary>Hashes of the text that is being written, and of the previous one, which the file contains until then.</summary>
    public required string[] ExpectedHashes { get; init; }
    /// <summary>
    /// Temporary folder of the game that last had the changes open, or "an earlier version"; empty once they are saved, discarded
    /// or backed up elsewhere.
    /// </summary>
    public string Owner { get; set; } = "";

    /// <summary>Whether the backup holds unsaved changes from a game that is no longer running.</summary>
    public bool IsOrphaned => Owner.Length > 0 && !TemporaryFiles.IsInUse(Owner) && IsFileIntact;

    public bool IsFileIntact => QelFile.HashOfFile(Path) is { } hash && ExpectedHashes.Contains(hash);

    private static string Folder => System.IO.Path.Combine(Persistence.DataPath, FolderName);

    public static BackupNote[] LoadAll() => !Directory.Exists(Folder) ? [] :
        [.. Directory.GetFiles(Folder, "*" + Suffix).Select(Read).OfType<BackupNote>()];

    /// <summary>Null for a file that this machine has not written as a backup.</summary>
    public static BackupNote? Find(string path) => Read(NotePathFor(path));

    /// <summary>
    /// Whether a backup of the level may be written to this path: nothing is there yet, or only an older backup of the same level
    /// that belongs to this game or is no longer needed.
    /// </summary>
    public static bool CanWriteTo(string path, string level, string owner) =>
        !System.IO.Path.Exists(path)
        || Find(path) is { } note && note.LevelPath == level && (note.Owner.Length == 0 || note.Owner == owner) && note.IsFileIntact;

    /// <summary>
    /// Called when the changes are saved, discarded or backed up elsewhere. The backup stays, but the next one may overwrite it.
    /// </summary>
    public void MarkObsolete() => AssignTo("");

    public void AssignTo(string owner)
    {
        Owner = owner;
        if (owner.Length > 0 || File.Exists(Path)) Save();
        else File.Delete(NotePathFor(Path));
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
            QelFile.WriteAllText(NotePathFor(Path), Json.Write(new Dictionary<string, object?>
            {
                ["backup"] = Path, ["marks"] = ExpectedHashes.ToList<object?>(), ["level"] = LevelPath, ["levelMark"] = LevelFileHash, ["owner"] = Owner,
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
    public static void MigrateFromSettings((string Backup, string LevelPath) old)
    {
        if (old.Backup.Length == 0 || QelFile.HashOfFile(old.Backup) is not { } hash) return;
        new BackupNote { Path = old.Backup, LevelPath = old.LevelPath, LevelFileHash = QelFile.HashOfFile(old.LevelPath), ExpectedHashes = [hash] }
            .AssignTo("an earlier version");
    }

    /// <summary>
    /// Updates notes if the data folder was moved or renamed after a game was killed. Must run before temporary files are cleaned
    /// up, because unsaved work that no note mentions is deleted then.
    /// </summary>
    public static void HandleMovedDataFolder()
    {
        foreach (BackupNote note in LoadAll())
        {
            // The owner's path is DATA/Temp/NAME.
            string? oldFolder = System.IO.Path.GetDirectoryName(System.IO.Path.GetDirectoryName(note.Owner));
            if (!string.IsNullOrEmpty(oldFolder) && !File.Exists(note.Path) && File.Exists(MovedPath(oldFolder, note.Path))) note.Relocate(oldFolder);
        }
    }

    private void Relocate(string oldFolder)
    {
        string path = MovedPath(oldFolder, Path);
        new BackupNote
        {
            Path = path, LevelPath = MovedPath(oldFolder, LevelPath), LevelFileHash = LevelFileHash, ExpectedHashes = ExpectedHashes,
            Owner = MovedPath(oldFolder, Owner),
        }.Save();
        // Keep the old note if the new one couldn't be written, for example on a full disk.
        if (Find(path) != null) File.Delete(NotePathFor(Path));
    }

    /// <summary>Converts a path in the old data folder to the current one. Other paths are unchanged.</summary>
    private static string MovedPath(string oldFolder, string path) =>
        path.StartsWith(oldFolder + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? Persistence.DataPath + path[oldFolder.Length..] : path;

    private static string NotePathFor(string backup) => System.IO.Path.Combine(Folder, QelFile.HashOf(backup)[..16] + Suffix);

    private static BackupNote? Read(string file)
    {
        try
        {
            if (!File.Exists(file) || Json.ParseObject(QelFile.ReadAllText(file)) is not { } json) return null;
            return new BackupNote
            {
                Path = Text("backup"), LevelPath = Text("level"), LevelFileHash = json.GetValueOrDefault("levelMark") as string,
                ExpectedHashes = [.. (json.GetValueOrDefault("marks") as List<object?> ?? []).OfType<string>()], Owner = Text("owner"),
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
