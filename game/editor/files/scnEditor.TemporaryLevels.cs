namespace Tessaroon;

/// <summary>
/// Levels downloaded by the editor and the game's own levels are edited in a temporary folder. The first save asks for a
/// permanent place and copies the level's files there.
/// </summary>
public sealed partial class scnEditor
{
    private bool IsLevelTemporary => TemporaryFiles.Contains(customLevel.levelPath ?? "");

    /// <summary>
    /// Copies one of the game's own levels to a temporary folder, because the editor writes files beside the open level.
    /// </summary>
    private static string CopyBuiltInLevel(string path)
    {
        string folder = Path.GetDirectoryName(path)!, copy = TemporaryFiles.NewFolderPath();
        QelDirectory.Copy(folder, copy, recursive: true);
        string level = Path.Combine(copy, Path.GetFileName(path));
        // The player only edits a copy of this level, so delete the copies of the levels that are played before it.
        foreach (string other in LevelWorld.PathsOf(level, excludeMain: true)) File.Delete(other);
        return level;
    }

    /// <summary>
    /// Copies the files that the level uses to its new folder, renamed if another file has the same name. Tells the player which
    /// ones couldn't be copied.
    /// </summary>
    private void CopyLevelFiles(string oldPath, string newPath)
    {
        // A level from a link may be a world, whose levels belong together.
        var world = new LevelWorld(oldPath, includesEarlierLevels: TemporaryFiles.Contains(oldPath));
        string[] names = [.. world.Files.Union(FileReferences.In(levelData))];
        var notCopied = new List<string>();
        Dictionary<string, string> newNames =
            new LevelFolder(Path.GetDirectoryName(newPath)!).CopyFrom(oldPath, names, (name, _) => notCopied.Add(name));
        notCopied.AddRange(FileReferences.In(levelData).Where(name => FileReferences.Find(newPath, newNames.GetValueOrDefault(name, name)) == null));
        for (int i = 1; i < world.Levels.Length; i++)
            if (!TryCopy(world, i, newPath, newNames)) notCopied.Add(Path.GetFileName(LevelWorld.PathOf(newPath, i)));
        // Undo and redo may restore states that use other files or the old names.
        var relocation = new FileRelocation(oldPath, newPath, names, newNames);
        foreach (LevelState state in undoStates.Concat(redoStates)) state.relocations.Add(relocation);
        if (newNames.Count > 0) ApplyNewFileNames(newNames);
        if (notCopied.Count > 0) ShowNotificationPopup(
            QelString.Get("editor.notification.filesLeftBehind") + string.Concat(notCopied.Distinct().Select(static name => $"\n- {name}")));
    }

    private static bool TryCopy(LevelWorld world, int number, string newPath, Dictionary<string, string> newNames)
    {
        try
        {
            return world.Copy(number, newPath, newNames, out _);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"\"{world.Levels[number]}\" cannot be copied beside \"{newPath}\": {error.Message}");
            return false;
        }
    }

    /// <summary>Uses the new names of files in the open level, in its file, and in the panels.</summary>
    private void ApplyNewFileNames(Dictionary<string, string> newNames)
    {
        FileReferences.Rename(levelData, newNames);
        unsavedChanges = true;
        WriteLevel(customLevel.levelPath, showsNotification: false);
        BindSettings();
        levelEventsPanel.ShowCommonValues();
        if (levelEventsPanel.selectedEvent is { isFake: false } shown) levelEventsPanel.ReplaceShownEvent(shown);
        refreshBgSprites = refreshDecSprites = true;
    }
}
