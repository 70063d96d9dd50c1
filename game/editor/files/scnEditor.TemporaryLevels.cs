namespace Tessaroon;

/// <summary>A level from a link lies where nothing lasts: its first save asks for a place and takes its files along.</summary>
public sealed partial class scnEditor
{
    private bool IsLevelTemporary => TemporaryFiles.Contains(customLevel.levelPath ?? "");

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
