namespace Tessaroon;

/// <summary>Searches the list and deletes levels.</summary>
public sealed partial class scnCLS
{
    public string searchParameter = "";
    /// <summary>Label of the search button, which includes the current search.</summary>
    public Text currentSearchText = null!;
    /// <summary>Shown in place of the level's title if no entry matches the search.</summary>
    public Text noResultsText = null!;

    /// <summary>Whether the selected level is one of the player's own, not a featured one.</summary>
    public bool isOwnLevel => levelToSelect != null && loadedLevelDirs.ContainsKey(levelToSelect);
    public bool levelDeleted => levelToSelect != null && loadedLevelIsDeleted.GetValueOrDefault(levelToSelect);

    /// <summary>Shows only the entries of the open folder that match the search, in a column that starts at the planet.</summary>
    /// <param name="sub">Part of a title, artist or author; empty to show all entries.</param>
    public void SearchLevels(string sub, bool alsoSelect)
    {
        if (initializing || refreshing) return;
        FinishGemRide();
        searchParameter = sub;
        shownTiles = [];
        float top = MathF.Round(controller.chosenPlanet.Transform.Position.Y);
        foreach (string key in sortedLevelKeys)
        {
            GenericDataCLS entry = loadedLevels[key];
            CustomLevelTile tile = loadedLevelTiles[key];
            bool isShown = entry.parentFolderName == currentFolderName && MatchesSearch(key, entry, sub);
            tile.Object.SetActive(isShown);
            if (!isShown) continue;
            tile.Transform.MoveY(top - shownTiles.Count);
            shownTiles.Add(tile);
        }
        UpdateLevelListObjects(shownTiles);
        if (shownTiles.Count > 0 && alsoSelect) SelectLevel(shownTiles[0], snap: true);
        else
        {
            levelToSelect = null;
            DisplayLevel(null);
            StopCurrentLevelSong();
        }
        ShowSearchText();
    }

    /// <summary>Ends a gem's ride immediately, because the ends of the column are about to move.</summary>
    private void FinishGemRide()
    {
        if (!controller.moving) return;
        Tweens.Complete(gemTop.Transform);
        Tweens.Complete(gemBottom.Transform);
        controller.moving = false;
    }

    /// <summary>Asks whether to delete the selected level, unless it is hidden, already deleted or comes with the game.</summary>
    public void DeleteLevel()
    {
        if (levelToSelect is not { } level || levelDeleted || !loadedLevelTiles[level].Object.IsActive) return;
        if (!loadedLevelDirs.TryGetValue(level, out string? folder)) return;
        string name = TitleOf(level, loadedLevels[level]);
        Popup question = ShowQuestion(QelString.Get("cls.deleteQuestion.title"),
            QelString.Get("cls.deleteQuestion", ("level", name), ("folder", QelUtils.SafeDisplayName(folder))) + DescribeLevelsToDelete(folder),
            ("cls.option.Delete", () => Delete(level, folder)), ("editor.cancel", null));
        // Focus the last answer, so that a player who is still pressing keys doesn't delete anything.
        question.FocusNext(-1);
    }

    /// <summary>Names the folder's levels if there are several: the list only shows the main one, but all are deleted.</summary>
    private static string DescribeLevelsToDelete(string folder)
    {
        if (!Directory.Exists(folder)) return "";
        string[] levels = [.. scnEditor.FindLevels(folder).Where(static level => !scnEditor.IsBackup(level))
            .Select(static level => QelUtils.SafeDisplayName(scnEditor.LevelDisplayName(level)))];
        return levels.Length < 2 ? "" : $"\n\n{FormatLevelCount(levels.Length)} ({string.Join(", ", levels)})";
    }

    /// <summary>Shows a question that can also be answered with keys, and destroys it after it was closed.</summary>
    private Popup ShowQuestion(string title, string message, params (string Key, Action? Do)[] answers)
    {
        SceneObject page = errorCanvas.ActiveSelf ? errorCanvas : levelInfoCanvas;
        Popup question = Popup.MakeQuestion(page.Transform, title, message, answers);
        question.HandlesKeys = question.ClosesOnEscape = true;
        question.Closed += () => Tweens.Call(1, () => question.Object.Destroy()).OnRealTime().WithTarget(question);
        question.Show();
        return question;
    }

    /// <summary>
    /// Permanently deletes the folder with everything in it, unless its level has changed since it was listed. The level is only
    /// marked as deleted if its folder is gone.
    /// </summary>
    private void Delete(string level, string folder)
    {
        // Some systems can't delete a file while it is being read.
        StopCurrentLevelSong();
        if (HasChangedOnDisk(level, folder))
        {
            Notification.instance.ShowLevelProblem("editor.dialog.changedElsewhere.title", folder);
            RememberSelection();
            Refresh(setup: false);
            return;
        }
        if (!TryDelete(folder)) return;
        // The results of a level without any names are saved under the name of its folder, which the next new level may get.
        if (loadedLevels[level] is { title: "", artist: "", author: "", Hash: var hash }) Persistence.DeleteCustomWorldResults(hash);
        scrFlash.Flash(Color.White, 0.5f);
        loadedLevelTiles[level].SetDeleted();
        loadedLevelIsDeleted[level] = true;
        optionsPanels.UpdateDeleteOption();
        DisplayLevel(null);
        DisplayLevel(level);
    }

    /// <summary>
    /// Whether the folder's level has changed since it was listed. The player may have replaced it outside the game, with a
    /// version that must not be lost.
    /// </summary>
    private bool HasChangedOnDisk(string level, string folder) => Directory.Exists(folder)
        && File.GetLastWriteTimeUtc(Path.Combine(folder, LevelFile)) != loadedLevels[level].level!.writeTimeUtc;

    /// <summary>
    /// Deletes the folder. It is renamed first, so that files that can't be deleted are at least hidden from the list. If it
    /// can't be renamed, nothing is deleted.
    /// </summary>
    private static bool TryDelete(string folder)
    {
        string trashFolder = Leftovers.DeletingFolderFor(folder);
        try
        {
            Directory.Move(folder, trashFolder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} could not be deleted: {error.Message}");
            Notification.instance.ShowNotDeleted(folder, error);
            return false;
        }
        try
        {
            QelDirectory.Delete(trashFolder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Something of {folder} stays behind as {trashFolder}: {error.Message}");
        }
        return true;
    }

    private static bool MatchesSearch(string key, GenericDataCLS entry, string sub) =>
        sub.Length == 0 || entry.artist.MatchesSearch(sub) || entry.author.MatchesSearch(sub) || TitleOf(key, entry).MatchesSearch(sub);

    private void ShowSearchText()
    {
        string text = LabelWithKey("cls.shortcut.find", KeyCode.F);
        if (searchParameter.Length > 0)
            text += $" <color=#ffd000><i>{QelString.Get("cls.currentlySearching", ("filter", TruncatedSearch()))}</i></color>";
        currentSearchText.Content = text;
        QelString.SetLocalizedFont(currentSearchText);
        ArrangePage();
    }

    /// <summary>As much of the search text as fits on the button.</summary>
    private string TruncatedSearch()
    {
        const float maxWidth = 160;
        for (int length = searchParameter.Length; ; length--)
        {
            string shown = length == searchParameter.Length ? searchParameter : searchParameter[..length].TrimEnd() + "…";
            currentSearchText.Content = shown;
            if (length == 0 || currentSearchText.PreferredSize.X <= maxWidth) return shown;
        }
    }
}
