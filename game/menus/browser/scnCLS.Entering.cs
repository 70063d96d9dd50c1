using System.Collections;

namespace Tessaroon;

/// <summary>Where tiles lead: from the first menu into a list, into folders and out, and into levels.</summary>
public sealed partial class scnCLS
{
    /// <summary>The first speed of a speed trial, unless the level aims lower.</summary>
    private const float FirstTrialSpeed = 1.1f;

    public void FeaturedLevelsPortal()
    {
        techFeaturedLevelsMode = false;
        EnterFeaturedLevels();
    }

    public void TechFeaturedLevelsPortal()
    {
        techFeaturedLevelsMode = true;
        EnterFeaturedLevels();
    }

    public void EnterFeaturedLevels() => LeaveFirstMenu(featured: true);
    public void WorkshopLevelsPortal() => LeaveFirstMenu(featured: false);

    public void QuitPortal()
    {
        GCS.customLevelPaths = null;
        controller.responsive = false;
        controller.QuitToMainMenu();
    }

    /// <summary>
    /// Plays the selected level; a folder opens. A speed trial is one level again and again, so a pack's is on its main one.
    /// </summary>
    public void EnterLevel()
    {
        if (levelToSelect == null || loadedLevelIsDeleted[levelToSelect]) return;
        if (loadedLevels[levelToSelect].level is not { } level)
        {
            EnterFolder();
            return;
        }
        controller.responsive = false;
        StopCurrentLevelSong();
        Persistence.CountCustomWorldPlay(level.Hash);
        GCS.speedTrialMode = optionsPanels.speedTrial;
        float aim = AimOf(level.speedTrialAim);
        GCS.nextSpeedRun = !GCS.speedTrialMode ? 1 : aim > 0 ? MathF.Min(aim, FirstTrialSpeed) : FirstTrialSpeed;
        controller.LoadCustomWorld(
            LevelPathOf(levelToSelect), skipToMain: GCS.speedTrialMode, featuredLevelsMode ? levelToSelect : null);
    }

    /// <summary>Whoever calls is often an effect of the tile that the planet lands on, which has to end first.</summary>
    public void EnterFolder() => Tweens.Call(0, () =>
    {
        currentFolderName = levelToSelect;
        ShowWholeFolder(alsoSelect: true);
    }).OnRealTime().WithTarget(this);

    public void ExitFolder() => Tweens.Call(0, () =>
    {
        if (currentFolderName is not { } left) return;
        currentFolderName = null;
        ShowWholeFolder(alsoSelect: false);
        SelectLevel(loadedLevelTiles[left], snap: true);
    }).OnRealTime().WithTarget(this);

    /// <summary>What was searched for belonged to the list before.</summary>
    private void ShowWholeFolder(bool alsoSelect)
    {
        sortedLevelKeys = optionsPanels.SortedLevelKeys();
        optionsPanels.LeaveSearch();
        SearchLevels("", alsoSelect);
    }

    /// <summary>Adds the levels of packages that the player chooses.</summary>
    public void BrowseZip() => StartRoutine(ImportPackages());

    private void LeaveFirstMenu(bool featured)
    {
        featuredLevelsMode = featured;
        HideInitialMenu();
        Refresh(setup: true);
    }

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
        foreach ((string package, string? trouble) in choice.Paths.Zip(unpacking.Result))
        {
            if (trouble != null) Notification.instance.ShowLevelTrouble(trouble, package);
            // A newer version often takes the place of one that was deleted just now.
            else loadedLevelIsDeleted.Remove(KeyOfPackage(package));
        }
        // There, and not among the featured ones, the new levels stand.
        featuredLevelsMode = false;
        importedKey = KeyOfPackage(choice.Paths[^1]);
        Refresh(setup: false);
    }

    /// <summary>The list passes over folders whose name begins with a dot.</summary>
    private static string KeyOfPackage(string zip) =>
        Path.GetFileNameWithoutExtension(zip).Trim('.', ' ') is { Length: > 0 } name ? name : "level";

    /// <summary>The level gets the package's name. A level of that name stays as it is. Runs on other threads.</summary>
    /// <returns>What went wrong, as the key of a text for the player.</returns>
    public static string? UnpackZip(string zip)
    {
        string destination = Path.Combine(AppFolders.Levels, KeyOfPackage(zip));
        if (Directory.Exists(destination))
        {
            Log.Warning("Level not unpacked: Directory already exists!");
            return "cls.alreadyThere";
        }
        try
        {
            ZipUtils.Unzip(zip, destination);
            return PutLevelAtTop(destination) ? null : "editor.notification.levelNotFound";
        }
        catch (Exception error)
        {
            Log.Warning($"Unzip failed: {error.Message}");
            return ZipUtils.TroubleOf(error);
        }
    }

    /// <summary>
    /// Packages made by hand may hold their level in a folder or under a name of its own, where the list does not look. False when
    /// there is none; then nothing of the package stays.
    /// </summary>
    private static bool PutLevelAtTop(string folder)
    {
        if (File.Exists(Path.Combine(folder, LevelFile))) return true;
        string aside = Leftovers.ImportingNameOf(folder);
        Directory.Move(folder, aside);
        if (scnEditor.FindKorvexLevelOnDirectory(aside) is { } level)
        {
            string home = Path.GetDirectoryName(level)!;
            File.Move(level, Path.Combine(home, LevelFile), overwrite: true);
            Directory.Move(home, folder);
        }
        if (Directory.Exists(aside)) Directory.Delete(aside, recursive: true);
        return Directory.Exists(folder);
    }
}
