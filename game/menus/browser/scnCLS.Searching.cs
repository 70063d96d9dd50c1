using System.Globalization;

namespace Tessaroon;

/// <summary>What the options ask of the list: to show only some entries, and to lose one.</summary>
public sealed partial class scnCLS
{
    public string searchParameter = "";
    /// <summary>Says how to search, and for what the list is being searched.</summary>
    public Text currentSearchText = null!;
    /// <summary>Beside the planet, where levels would be.</summary>
    public Text nothingFound = null!;

    /// <summary>The selected level lies in a folder of the player's.</summary>
    public bool isOwnLevel => levelToSelect != null && loadedLevelDirs.ContainsKey(levelToSelect);
    public bool levelDeleted => levelToSelect != null && loadedLevelIsDeleted.GetValueOrDefault(levelToSelect);

    /// <summary>Shows the entries of the open folder that name it, in a column down from the planet.</summary>
    /// <param name="sub">Part of a title, an artist or an author; nothing shows all.</param>
    public void SearchLevels(string sub, bool alsoSelect)
    {
        if (initializing || refreshing) return;
        EndRide();
        searchParameter = sub;
        shownTiles = [];
        float top = MathF.Round(controller.chosenPlanet.Transform.Position.Y);
        foreach (string key in sortedLevelKeys)
        {
            GenericDataCLS entry = loadedLevels[key];
            CustomLevelTile tile = loadedLevelTiles[key];
            bool isShown = entry.parentFolderName == currentFolderName && IsNamed(key, entry, sub);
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

    /// <summary>The other end of the column is elsewhere now.</summary>
    private void EndRide()
    {
        if (!controller.moving) return;
        Tweens.Complete(gemTop.Transform);
        Tweens.Complete(gemBottom.Transform);
        controller.moving = false;
    }

    /// <summary>Asks first. Only what is on display can go, and levels that come with the game stay.</summary>
    public void DeleteLevel()
    {
        if (levelToSelect is not { } level || levelDeleted || !loadedLevelTiles[level].Object.IsActive) return;
        if (!loadedLevelDirs.TryGetValue(level, out string? folder)) return;
        string name = TitleOf(level, loadedLevels[level]);
        Popup question = Ask(QelString.Get("cls.deleteQuestion.title"),
            QelString.Get("cls.deleteQuestion", ("level", name), ("folder", QelUtils.PlainName(folder))) + LevelsThatGo(folder),
            ("cls.option.Delete", () => Delete(level, folder)), ("editor.cancel", null));
        // Whoever goes on pressing keys deletes nothing.
        question.FocusNext(-1);
    }

    /// <summary>Others may have been saved beside it, and the list shows none of them.</summary>
    private static string LevelsThatGo(string folder)
    {
        if (!Directory.Exists(folder)) return "";
        string[] levels = [.. scnEditor.FindLevels(folder).Where(static level => !scnEditor.IsBackup(level))
            .Select(static level => QelUtils.PlainName(scnEditor.NameOf(level)))];
        return levels.Length < 2 ? "" : $"\n\n{CountOf(levels.Length)} ({string.Join(", ", levels)})";
    }

    /// <summary>With the keys of a menu as well. It is gone once it is answered.</summary>
    private Popup Ask(string title, string message, params (string Key, Action? Do)[] answers)
    {
        SceneObject page = errorCanvas.ActiveSelf ? errorCanvas : levelInfoCanvas;
        Popup question = Popup.Ask(page.Transform, title, message, answers);
        question.TakesKeys = question.ClosesByEscape = true;
        question.Closed += () => Tweens.Call(1, () => question.Object.Destroy()).OnRealTime().WithTarget(question);
        question.Show();
        return question;
    }

    /// <summary>For good: the folder goes with all that is in it, and the level counts as deleted once it is.</summary>
    private void Delete(string level, string folder)
    {
        // Some systems keep a file as long as it is being read.
        StopCurrentLevelSong();
        if (IsAnotherThere(level, folder))
        {
            Notification.instance.ShowLevelTrouble("editor.dialog.changedElsewhere.title", folder);
            RememberPlace();
            Refresh(setup: false);
            return;
        }
        if (!TryDelete(folder)) return;
        // It went by its folder's name, which the next new level may get.
        if (loadedLevels[level] is { title: "", artist: "", author: "", Hash: var hash }) Persistence.ForgetCustomWorld(hash);
        scrFlash.Flash(Color.White, 0.5f);
        loadedLevelTiles[level].SetDeleted();
        loadedLevelIsDeleted[level] = true;
        optionsPanels.RefreshDelete();
        DisplayLevel(null);
        DisplayLevel(level);
    }

    /// <summary>Whoever tidies up beside the game may have given the folder's name to a version that he wants to keep.</summary>
    private bool IsAnotherThere(string level, string folder) => Directory.Exists(folder)
        && File.GetLastWriteTimeUtc(Path.Combine(folder, LevelFile)) != loadedLevels[level].level!.writeTimeUtc;

    /// <summary>All of it or nothing: it takes another name first, since some files may go and others refuse.</summary>
    private static bool TryDelete(string folder)
    {
        string leaving = Leftovers.DeletingNameOf(folder);
        try
        {
            Directory.Move(folder, leaving);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} could not be deleted: {error.Message}");
            Notification.instance.ShowNotDeleted(folder, error);
            return false;
        }
        try
        {
            QelDirectory.Delete(leaving);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Something of {folder} stays behind as {leaving}: {error.Message}");
        }
        return true;
    }

    private static bool IsNamed(string key, GenericDataCLS entry, string sub) =>
        sub.Length == 0 || Contains(entry.artist, sub) || Contains(entry.author, sub) || Contains(TitleOf(key, entry), sub);

    /// <summary>Nobody has to find accents on the keys, but half of a letter is still a beginning.</summary>
    private static bool Contains(string text, string sub)
    {
        string plain = text.RemoveRichTags();
        return plain.Contains(sub, StringComparison.OrdinalIgnoreCase) || CultureInfo.InvariantCulture.CompareInfo.IndexOf(
            plain, sub, CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;
    }

    private void ShowSearchText()
    {
        string text = NameWithKey("cls.shortcut.find", KeyCode.F);
        if (searchParameter.Length > 0)
            text += $" <color=#ffd000><i>{QelString.Get("cls.currentlySearching", ("filter", ShortSearch()))}</i></color>";
        currentSearchText.Content = text;
        QelString.SetLocalizedFont(currentSearchText);
        ArrangePage();
    }

    /// <summary>As much of what is searched for as its button has room for.</summary>
    private string ShortSearch()
    {
        const float room = 160;
        for (int letters = searchParameter.Length; ; letters--)
        {
            string shown = letters == searchParameter.Length ? searchParameter : searchParameter[..letters].TrimEnd() + "…";
            currentSearchText.Content = shown;
            if (letters == 0 || currentSearchText.PreferredSize.X <= room) return shown;
        }
    }
}
