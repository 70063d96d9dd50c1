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

    /// <summary>Files that are there already stay: they may belong to another level.</summary>
    private void TakeFilesAlong(string oldPath, string newPath)
    {
        string oldFolder = Path.GetDirectoryName(oldPath)!, newFolder = Path.GetDirectoryName(newPath)!;
        if (oldFolder == newFolder) return;
        string[] levels = scnGame.GetWorldPaths(oldPath, excludeMain: true);
        for (int i = 0; i < levels.Length; i++) Copy(levels[i], scnGame.PathInWorld(newPath, i + 1));
        foreach (string file in LevelPackage.FilesOf([oldPath, .. levels]).Union(LevelPackage.FilesOf(levelData, oldPath)))
            Copy(file, Path.Combine(newFolder, Path.GetRelativePath(oldFolder, file)));
    }

    private static void Copy(string from, string to)
    {
        if (File.Exists(to))
        {
            Log.Warning($"\"{to}\" is there already and stays; the level from the link may look different with it");
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        SafeFile.Copy(from, to);
    }
}
