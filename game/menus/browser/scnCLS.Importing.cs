using System.Collections;

namespace Tessaroon;

/// <summary>Imports levels from packages.</summary>
public sealed partial class scnCLS
{
    /// <summary>Lets the player choose packages, and imports them.</summary>
    public void BrowseZip() => StartRoutine(ImportPackages());

    private IEnumerator ImportPackages()
    {
        FileChoice choice = FileDialogs.OpenSeveral(
            QelString.Get("editor.dialog.importKorvexzip"), Persistence.GetLastUsedFolder(),
            new FileFilter(QelString.Get("editor.dialog.korvexzipDescription"), GCS.levelZipExtensions));
        yield return choice;
        if (choice.Path == null) yield break;
        Persistence.UpdateLastUsedFolder(choice.Path);
        HideList();
        // Use a single task for all packages, which finishes even if the player leaves the browser.
        Task<string?[]> unpacking = Task.Run(() => Array.ConvertAll([.. choice.Paths], UnpackZip));
        yield return Wait.For(unpacking);
        // Show the player's own levels instead of the featured ones, because the new levels are there.
        featuredLevelsMode = false;
        importedFolderName = FolderNameFor(Path.GetFileNameWithoutExtension(choice.Paths[^1]));
        Refresh(setup: false);
        yield return Wait.Until(() => !refreshing && !controller.paused);
        ReportProblems(choice.Paths, unpacking.Result);
    }

    /// <summary>
    /// Reports what went wrong. Problems with several packages share one popup, because each notification would replace the
    /// previous one.
    /// </summary>
    private void ReportProblems(IReadOnlyList<string> packages, string?[] problems)
    {
        if (packages.Count == 1 && problems[0] is { } only) Notification.instance.ShowLevelProblem(only, packages[0]);
        else if (problems.Any(static problem => problem != null))
            ShowQuestion("", string.Join('\n', packages.Zip(problems, DescribeProblem).OfType<string>()), ("editor.ok", null)).FocusNext();
    }

    private static string? DescribeProblem(string package, string? problem)
    {
        if (problem == null) return null;
        string name = QelUtils.SafeDisplayName(Path.GetFileNameWithoutExtension(package)), text = QelString.Get(problem, ("level", name));
        return text == QelString.Get(problem) ? $"{name}{QelString.GetColon()} {text}" : text;
    }

    /// <summary>
    /// The folder name for a package or level. It never begins with a dot, because the list skips such folders. New folders get a
    /// name that is valid on every system.
    /// </summary>
    private static string FolderNameFor(string name) => name.Trim('.', ' ') is not { Length: > 0 } key ? "level"
        : Directory.Exists(Path.Combine(AppFolders.Levels, key)) ? key : FileNames.ForAllSystems(key);

    /// <summary>Imports a package, unless there is already a level under its name. Called on other threads.</summary>
    /// <returns>What went wrong, as the key of a text for the player; null if nothing did.</returns>
    public static string? UnpackZip(string zip)
    {
        string folder = Path.Combine(AppFolders.Levels, FolderNameFor(Path.GetFileNameWithoutExtension(zip)));
        try
        {
            // Check for the level file, not for the folder: a folder without one isn't listed, and must not block the import.
            if (File.Exists(Path.Combine(folder, LevelFile)))
            {
                Log.Warning("Level not unpacked: Directory already exists!");
                // Don't report packages whose files are all there already: players who import a whole USB stick each time have
                // most of them.
                return ZipUtils.IsUnpackedIn(zip, folder) ? null : "cls.alreadyThere";
            }
            string unpackedFolder = Leftovers.ImportingFolderFor(folder);
            ZipUtils.Unzip(zip, unpackedFolder);
            return InstallLevels(unpackedFolder, folder);
        }
        catch (Exception error)
        {
            Log.Warning($"Unzip failed: {error.Message}");
            return ZipUtils.ProblemKeyOf(error);
        }
    }

    /// <summary>
    /// Moves the levels of an unpacked package to where the list finds them, because packages made by hand may have them in
    /// subfolders or under other names. A level at the top, or the only one, gets the package's name. Everything outside the
    /// levels' folders is deleted.
    /// </summary>
    private static string? InstallLevels(string unpackedFolder, string folder)
    {
        List<string> levelFolders = [];
        string[] existingFolders = ListLevelFolders(AppFolders.Levels);
        try
        {
            levelFolders = PrepareLevels(unpackedFolder, out string? problem);
            foreach (string levelFolder in levelFolders.OrderByDescending(IsInsideAnother)) Install(levelFolder);
            return problem;
        }
        catch (Exception error) when (error is IOException and not PackageTooLargeException or UnauthorizedAccessException)
        {
            throw new UnwritableFolderException(folder, error);
        }
        finally
        {
            if (Directory.Exists(unpackedFolder)) QelDirectory.Delete(unpackedFolder);
        }

        void Install(string levelFolder)
        {
            bool isMain = levelFolder == unpackedFolder || levelFolders.Count == 1;
            string target = isMain ? folder : Path.Combine(AppFolders.Levels, FolderNameFor(Path.GetFileName(levelFolder))), source = levelFolder;
            // Skip levels that the player already has, so that only missing and changed ones are added. A level that gets the
            // package's name is added anyway if no folder has that name yet.
            if ((!isMain || Directory.Exists(target)) && existingFolders.Append(target).Any(other => ContainsLevel(other, levelFolder))) return;
            // Copy a folder that is inside another level's folder, because that level may use pictures in it.
            if (IsInsideAnother(levelFolder)) QelDirectory.Copy(levelFolder, source = Leftovers.ImportingFolderFor(levelFolder), recursive: true);
            Directory.Move(source, QelUtils.GetAvailableDirectoryName(target));
        }

        bool IsInsideAnother(string levelFolder) =>
            levelFolders.Exists(other => levelFolder.StartsWith(other + Path.DirectorySeparatorChar, StringComparison.Ordinal));
    }

    /// <summary>
    /// Whether a folder contains the level with all its files, except hidden ones. File names may differ where not every system
    /// allows the original ones.
    /// </summary>
    private static bool ContainsLevel(string folder, string levelFolder)
    {
        if (!IsSameFile(Path.Combine(levelFolder, LevelFile), Path.Combine(folder, LevelFile))) return false;
        ILookup<string, string> existingFiles = QelDirectory.FindFilesRecursively(folder).ToLookup(file => RelativeName(folder, file));
        return QelDirectory.FindFilesRecursively(levelFolder).Where(static file => !Path.GetFileName(file).StartsWith('.'))
            .All(file => existingFiles[RelativeName(levelFolder, file)].Any(other => IsSameFile(file, other)));
    }

    private static string RelativeName(string folder, string file) => FileNames.PathForAllSystems(Path.GetRelativePath(folder, file));

    private static bool IsSameFile(string file, string other) => File.Exists(other)
        && new FileInfo(file).Length == new FileInfo(other).Length && QelUtils.GenerateHash(file) == QelUtils.GenerateHash(other);

    /// <summary>Returns the folders of the levels that can be listed, one level per folder.</summary>
    private static List<string> PrepareLevels(string unpackedFolder, out string? problem)
    {
        SplitLevels(unpackedFolder);
        var levelFolders = new List<string>();
        string[] levels = [.. scnEditor.FindLevels(unpackedFolder).DistinctBy(Path.GetDirectoryName)];
        problem = levels.Length == 0 ? "editor.notification.levelNotFound" : null;
        foreach (string level in levels.Where(level => level == levels[0] || !scnEditor.IsBackup(level)))
        {
            if (FindListingProblem(level) is { } reason)
            {
                problem = reason;
                continue;
            }
            RenameForList(level);
            levelFolders.Add(Path.GetDirectoryName(level)!);
        }
        return levelFolders;
    }

    /// <summary>
    /// Players may save several levels side by side, for example on a USB stick. Each of them gets a folder of its own, with the
    /// files it needs. The levels of a world stay together, and so do old versions of a level in a folder below it.
    /// </summary>
    private static void SplitLevels(string unpackedFolder)
    {
        ILookup<string, string> folders = scnEditor.FindLevels(unpackedFolder).Where(static level => !scnEditor.IsBackup(level))
            .ToLookup(static level => Path.GetDirectoryName(level)! + Path.DirectorySeparatorChar);
        long remainingBytes = ZipUtils.MaxUnpackedBytes;
        foreach (IGrouping<string, string> levels in folders)
        {
            if (levels.Any(static level => Path.GetFileNameWithoutExtension(level).ToLowerInvariant() is "main" or "sub1")) continue;
            if (folders.Any(other => other != levels && levels.Key.StartsWith(other.Key, StringComparison.Ordinal))) continue;
            string[] separateLevels = ExcludePartsOfWorlds([.. levels]);
            if (separateLevels.Length < 2) continue;
            string[] otherFiles = [.. QelDirectory.FindFilesRecursively(levels.Key).Except(scnEditor.FindLevels(levels.Key))];
            foreach (string level in separateLevels)
            {
                string levelFolder = Path.Combine(Leftovers.ImportingFolderFor(level), FolderNameFor(Path.GetFileNameWithoutExtension(level)));
                CopyToOwnFolder(level, otherFiles, levelFolder);
                // Limit the total size: thousands of levels in a small package may refer to the same large file.
                remainingBytes -= QelDirectory.FindFilesRecursively(levelFolder).Sum(static file => new FileInfo(file).Length);
                if (remainingBytes < 0) throw new PackageTooLargeException($"more than {ZipUtils.MaxUnpackedBytes >> 20} MB");
            }
            foreach (string level in levels) File.Delete(level);
        }
    }

    /// <summary>Leaves out the levels that are played before another one, because they are copied together with it.</summary>
    private static string[] ExcludePartsOfWorlds(string[] levels)
    {
        string[] last = [.. levels.Except(levels.SelectMany(static level => LevelWorld.PathsOf(level, excludeMain: true)))];
        // Put back levels that are only played before a left-out one. For example, "Lake1" is copied together with "Lake", but
        // "Lake11" isn't, because it is only played before "Lake1".
        return [.. last, .. levels.Except(last.SelectMany(static level => LevelWorld.PathsOf(level)))];
    }

    /// <param name="otherFiles">
    /// The files beside the level. They are all copied if the level can't be read, for example because it needs a newer version
    /// of the game, and may use any of them.
    /// </param>
    private static void CopyToOwnFolder(string level, string[] otherFiles, string levelFolder)
    {
        string[] parts = LevelWorld.PathsOf(level);
        if (parts.All(static part => LevelWorld.Read(part, out _) != null))
            foreach (string file in new LevelPackage(level, levelFolder).Files) Copy(file, Path.GetFileName(file));
        else
            foreach (string file in parts.Concat(otherFiles)) Copy(file, Path.GetRelativePath(Path.GetDirectoryName(level)!, file));

        void Copy(string file, string name)
        {
            string target = Path.Combine(levelFolder, name);
            if (file == target) return;
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    /// <summary>
    /// Returns why the list would leave out a level, as the key of a text, or null. Such a level isn't imported, because the
    /// player would never see it.
    /// </summary>
    private static string? FindListingProblem(string level)
    {
        var entry = new LevelDataCLS();
        entry.Setup();
        try
        {
            return entry.Decode(ReadSummary(level)) ? null : throw new NotSupportedException(entry.refusalReason);
        }
        catch (Exception error)
        {
            Log.Warning($"{level} is not imported: {error.Message}");
        }
        LoadResult result = entry.loadResult == LoadResult.ModRequired ? LoadResult.ModRequired : LoadResult.Error;
        return $"editor.notification.loadingFailed.{result}";
    }

    /// <summary>Gives a level, and those that are played before it, the file names that the list expects.</summary>
    private static void RenameForList(string level)
    {
        string[] earlierLevels = scnGame.GetWorldPaths(level, excludeMain: true);
        for (int i = 0; i < earlierLevels.Length; i++)
            File.Move(earlierLevels[i], LevelWorld.PathOf(level, i + 1, usesSubPrefix: true), overwrite: true);
        File.Move(level, Path.Combine(Path.GetDirectoryName(level)!, LevelFile), overwrite: true);
    }
}
