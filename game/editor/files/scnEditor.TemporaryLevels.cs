namespace Tessaroon;

/// <summary>
/// A level from a link, or one of the game's own, is changed where nothing lasts: its first save asks for a place and takes its
/// files along.
/// </summary>
public sealed partial class scnEditor
{
    private bool IsLevelTemporary => TemporaryFiles.Contains(customLevel.levelPath ?? "");

    /// <summary>Whatever the editor writes beside an open level must not get among the files of the game.</summary>
    private static string CopyOfOwnLevel(string path)
    {
        string folder = Path.GetDirectoryName(path)!, copy = TemporaryFiles.NewFolderPath();
        QelDirectory.Copy(folder, copy, recursive: true);
        return Path.Combine(copy, Path.GetFileName(path));
    }

    /// <summary>
    /// What the level names lies beside it in its new place too, and what could not be taken along is told. Files that are there
    /// already stay: they may belong to another level.
    /// </summary>
    private void TakeFilesAlong(string oldPath, string newPath)
    {
        string oldFolder = Path.GetDirectoryName(oldPath)!, newFolder = Path.GetDirectoryName(newPath)!;
        if (Path.GetFullPath(oldFolder) == Path.GetFullPath(newFolder)) return;
        // Levels from links may be worlds, whose parts belong together.
        string[] levels = TemporaryFiles.Contains(oldPath) ? scnGame.GetWorldPaths(oldPath, excludeMain: true) : [];
        List<string> left = [];
        for (int i = 0; i < levels.Length; i++) Copy(levels[i], scnGame.PathInWorld(newPath, i + 1), left);
        foreach (string file in LevelPackage.FilesOf([oldPath, .. levels]).Union(LevelPackage.FilesOf(levelData, oldPath)))
            Copy(file, Path.Combine(newFolder, Path.GetRelativePath(oldFolder, file)), left);
        left.AddRange(LevelPackage.MissingFilesOf(levelData, newPath));
        if (left.Count > 0) ShowNotificationPopup(
            QelString.Get("editor.notification.filesLeftBehind") + string.Concat(left.Distinct().Select(static name => $"\n- {name}")));
    }

    private static void Copy(string from, string to, List<string> left)
    {
        try
        {
            if (File.Exists(to))
            {
                if (!QelFile.HaveSameContent(from, to)) left.Add(Path.GetFileName(to));
                return;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            SafeFile.Copy(from, to);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{from}\" cannot be copied to \"{to}\": {error.Message}");
            left.Add(Path.GetFileName(to));
        }
    }
}
