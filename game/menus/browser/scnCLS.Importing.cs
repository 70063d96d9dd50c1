using System.Collections;

namespace Tessaroon;

/// <summary>Adds the levels of packages to the player's own.</summary>
public sealed partial class scnCLS
{
    /// <summary>The player chooses them.</summary>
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
        // In one task, which ends its work also when the browser is left.
        Task<string?[]> unpacking = Task.Run(() => Array.ConvertAll([.. choice.Paths], UnpackZip));
        yield return Wait.For(unpacking);
        // There, and not among the featured ones, the new levels stand.
        featuredLevelsMode = false;
        importedKey = KeyOf(Path.GetFileNameWithoutExtension(choice.Paths[^1]));
        Refresh(setup: false);
        yield return Wait.Until(() => !refreshing && !controller.paused);
        TellTroubles(choice.Paths, unpacking.Result);
    }

    /// <summary>A toast has room for one, and the next would take its place.</summary>
    private void TellTroubles(IReadOnlyList<string> packages, string?[] troubles)
    {
        if (packages.Count == 1 && troubles[0] is { } only) Notification.instance.ShowLevelTrouble(only, packages[0]);
        else if (troubles.Any(static trouble => trouble != null))
            Ask("", string.Join('\n', packages.Zip(troubles, TroubleWith).OfType<string>()), ("editor.ok", null)).FocusNext();
    }

    private static string? TroubleWith(string package, string? trouble)
    {
        if (trouble == null) return null;
        string name = QelUtils.PlainName(Path.GetFileNameWithoutExtension(package)), text = QelString.Get(trouble, ("level", name));
        return text == QelString.Get(trouble) ? $"{name}{QelString.GetColon()} {text}" : text;
    }

    /// <summary>The list passes over folders whose name begins with a dot. A new one gets a name that every disk takes.</summary>
    private static string KeyOf(string name) => name.Trim('.', ' ') is not { Length: > 0 } key ? "level"
        : Directory.Exists(Path.Combine(AppFolders.Levels, key)) ? key : FileNames.ForAllSystems(key);

    /// <summary>A package whose level is there already leaves that as it is. Runs on other threads.</summary>
    /// <returns>What went wrong, as the key of a text for the player.</returns>
    public static string? UnpackZip(string zip)
    {
        string folder = Path.Combine(AppFolders.Levels, KeyOf(Path.GetFileNameWithoutExtension(zip)));
        try
        {
            // A folder without it is not listed, and what is in the package would never be seen.
            if (File.Exists(Path.Combine(folder, LevelFile)))
            {
                Log.Warning("Level not unpacked: Directory already exists!");
                // Who takes all packages of a stick each time has most of them.
                return ZipUtils.IsUnpackedIn(zip, folder) ? null : "cls.alreadyThere";
            }
            string unpacked = Leftovers.ImportingNameOf(folder);
            ZipUtils.Unzip(zip, unpacked);
            return TakeLevels(unpacked, folder);
        }
        catch (Exception error)
        {
            Log.Warning($"Unzip failed: {error.Message}");
            return ZipUtils.TroubleOf(error);
        }
    }

    /// <summary>
    /// Packages made by hand may hold levels in folders and under names of their own, where the list does not look. One at the top, or the
    /// only one, takes the package's name, and nothing but levels stays.
    /// </summary>
    private static string? TakeLevels(string unpacked, string folder)
    {
        List<string> homes = [];
        string[] listed = FoldersIn(AppFolders.Levels);
        try
        {
            homes = PrepareLevels(unpacked, out string? trouble);
            foreach (string home in homes.OrderByDescending(IsInAnother)) Take(home);
            return trouble;
        }
        catch (Exception error) when (error is IOException and not PackageTooLargeException or UnauthorizedAccessException)
        {
            throw new UnwritableFolderException(folder, error);
        }
        finally
        {
            if (Directory.Exists(unpacked)) QelDirectory.Delete(unpacked);
        }

        void Take(string home)
        {
            bool isMain = home == unpacked || homes.Count == 1;
            string place = isMain ? folder : Path.Combine(AppFolders.Levels, KeyOf(Path.GetFileName(home))), taken = home;
            // Who has some of them already gets what is missing or changed.
            if ((!isMain || Directory.Exists(place)) && listed.Append(place).Any(folder => HoldsLevel(folder, home))) return;
            // The level around it may show pictures from there.
            if (IsInAnother(home)) QelDirectory.Copy(home, taken = Leftovers.ImportingNameOf(home), recursive: true);
            Directory.Move(taken, QelUtils.GetAvailableDirectoryName(place));
        }

        bool IsInAnother(string home) =>
            homes.Exists(other => home.StartsWith(other + Path.DirectorySeparatorChar, StringComparison.Ordinal));
    }

    /// <summary>With all its files, but for what systems hide among them. They may have names there that other systems do not take.</summary>
    private static bool HoldsLevel(string folder, string level)
    {
        if (!IsSameFile(Path.Combine(level, LevelFile), Path.Combine(folder, LevelFile))) return false;
        ILookup<string, string> there = QelDirectory.FindFiles(folder).ToLookup(file => NameIn(folder, file));
        return QelDirectory.FindFiles(level).Where(static file => !Path.GetFileName(file).StartsWith('.'))
            .All(file => there[NameIn(level, file)].Any(other => IsSameFile(file, other)));
    }

    private static string NameIn(string folder, string file) => FileNames.PathForAllSystems(Path.GetRelativePath(folder, file));

    private static bool IsSameFile(string file, string other) => File.Exists(other)
        && new FileInfo(file).Length == new FileInfo(other).Length && QelUtils.GenerateHash(file) == QelUtils.GenerateHash(other);

    /// <summary>Gives the folders of those that can be listed, one level each.</summary>
    private static List<string> PrepareLevels(string unpacked, out string? trouble)
    {
        PartLevels(unpacked);
        var homes = new List<string>();
        string[] levels = [.. scnEditor.FindLevels(unpacked).DistinctBy(Path.GetDirectoryName)];
        trouble = levels.Length == 0 ? "editor.notification.levelNotFound" : null;
        foreach (string level in levels.Where(level => level == levels[0] || !scnEditor.IsBackup(level)))
        {
            if (WhyNotListed(level) is { } reason)
            {
                trouble = reason;
                continue;
            }
            RenameForList(level);
            homes.Add(Path.GetDirectoryName(level)!);
        }
        return homes;
    }

    /// <summary>
    /// Friends save their levels side by side on a stick: each gets a folder of its name, with what it needs. The levels of a world stay
    /// together, and so do a level's old versions in a folder below it.
    /// </summary>
    private static void PartLevels(string unpacked)
    {
        ILookup<string, string> folders = scnEditor.FindLevels(unpacked).Where(static level => !scnEditor.IsBackup(level))
            .ToLookup(static level => Path.GetDirectoryName(level)! + Path.DirectorySeparatorChar);
        long left = ZipUtils.LargestUnpackedBytes;
        foreach (IGrouping<string, string> levels in folders)
        {
            if (levels.Any(static level => Path.GetFileNameWithoutExtension(level).ToLowerInvariant() is "main" or "sub1")) continue;
            if (folders.Any(other => other != levels && levels.Key.StartsWith(other.Key, StringComparison.Ordinal))) continue;
            string[] single = WithoutParts([.. levels]);
            if (single.Length < 2) continue;
            string[] others = [.. QelDirectory.FindFiles(levels.Key).Except(scnEditor.FindLevels(levels.Key))];
            foreach (string level in single)
            {
                string home = Path.Combine(Leftovers.ImportingNameOf(level), KeyOf(Path.GetFileNameWithoutExtension(level)));
                GiveFolder(level, others, home);
                // A small package may name one large file in thousands of levels.
                left -= QelDirectory.FindFiles(home).Sum(static file => new FileInfo(file).Length);
                if (left < 0) throw new PackageTooLargeException($"more than {ZipUtils.LargestUnpackedBytes >> 20} MB");
            }
            foreach (string level in levels) File.Delete(level);
        }
    }

    /// <summary>Those that take the others along, which are played before them.</summary>
    private static string[] WithoutParts(string[] levels)
    {
        string[] last = [.. levels.Except(levels.SelectMany(static level => LevelWorld.PathsOf(level, excludeMain: true)))];
        // "Lake" takes "Lake1" along, but not "Lake11", which would be played before that one.
        return [.. last, .. levels.Except(last.SelectMany(static level => LevelWorld.PathsOf(level)))];
    }

    /// <param name="others">The files beside it: nobody knows which of them a level of a later version names.</param>
    private static void GiveFolder(string level, string[] others, string home)
    {
        string[] parts = LevelWorld.PathsOf(level);
        if (parts.All(static part => LevelWorld.Read(part, out _) != null))
            foreach (string file in new LevelPackage(level, home).Files) Copy(file, Path.GetFileName(file));
        else
            foreach (string file in parts.Concat(others)) Copy(file, Path.GetRelativePath(Path.GetDirectoryName(level)!, file));

        void Copy(string file, string name)
        {
            string place = Path.Combine(home, name);
            if (file == place) return;
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(file, place);
        }
    }

    /// <summary>What the list would leave out does not lie there unseen.</summary>
    private static string? WhyNotListed(string level)
    {
        var entry = new LevelDataCLS();
        entry.Setup();
        try
        {
            return entry.Decode(ReadSummary(level)) ? null : throw new NotSupportedException(entry.refusal);
        }
        catch (Exception error)
        {
            Log.Warning($"{level} is not imported: {error.Message}");
        }
        LoadResult result = entry.loadResult == LoadResult.ModRequired ? LoadResult.ModRequired : LoadResult.Error;
        return $"editor.notification.loadingFailed.{result}";
    }

    /// <summary>With those that are played before it.</summary>
    private static void RenameForList(string level)
    {
        string[] before = scnGame.GetWorldPaths(level, excludeMain: true);
        for (int i = 0; i < before.Length; i++)
            File.Move(before[i], LevelWorld.PathOf(level, i + 1, renamed: true), overwrite: true);
        File.Move(level, Path.Combine(Path.GetDirectoryName(level)!, LevelFile), overwrite: true);
    }
}
