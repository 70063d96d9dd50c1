using System.Collections;

namespace Tessaroon;

/// <summary>The column: a tile for each entry, one unit apart, and the objects at both ends.</summary>
public sealed partial class scnCLS
{
    public const string NewLevelColor = "#368BE6";
    /// <summary>Number of tiles above and below the selected one whose icons are loaded.</summary>
    private const int IconLoadDistance = 10;

    public Transform floorContainer = null!;
    public SceneObject gemTop = null!, gemBottom = null!, gemExitFolder = null!;
    public SceneObject chainTop = null!, chainBottom = null!;
    /// <summary>Texts on the tile that closes the open folder.</summary>
    public Text openFolderName = null!, openFolderCount = null!;
    /// <summary>Minimum number of entries for gems, which lead from one end of the column to the other.</summary>
    public float levelCountForLoop = 10;

    public Dictionary<string, CustomLevelTile> loadedLevelTiles = [];
    public List<string> sortedLevelKeys = [], newlyInstalledLevelKeys = [];
    public int gemTopY = 99, gemBottomY = -99;
    /// <summary>The key of the open folder.</summary>
    private string? currentFolderName;
    private List<CustomLevelTile> shownTiles = [];
    /// <summary>Folder name of the last package that was imported since the list was loaded.</summary>
    private string? importedFolderName;

    private IEnumerator CreateFloors()
    {
        if (loadedLevels.Count == 0) yield break;
        newlyInstalledLevelKeys = featuredLevelsMode
            ? [.. loadedLevels.Where(static pair => IsNeverPlayed(pair.Value)).Select(static pair => pair.Key)]
            : KnownLevels.RegisterNew(loadedLevels.Keys);
        yield return Wait.NextFrame;
        sortedLevelKeys = optionsPanels.SortedLevelKeys();
        yield return Wait.NextFrame;
        if (LastPlayedKey is { } played) currentFolderName = loadedLevels[played].parentFolderName;
        else if (currentFolderName != null && !loadedLevels.ContainsKey(currentFolderName)) currentFolderName = null;

        int countInFolder = loadedLevels.Values.Count(entry => entry.parentFolderName == currentFolderName);
        int centre = countInFolder / 2, created = 0;
        shownTiles = [];
        foreach (string key in sortedLevelKeys)
        {
            bool isShown = loadedLevels[key].parentFolderName == currentFolderName;
            CustomLevelTile tile = MakeTile(key, centre - shownTiles.Count);
            if (isShown) shownTiles.Add(tile);
            else tile.Object.SetActive(false);
            if (++created % EntriesPerFrame == 0) yield return Wait.NextFrame;
        }
    }

    private void ShowList()
    {
        DisableCLS(false);
        DisablePlanets(false);
        UpdateLevelListObjects(shownTiles);
        if (shownTiles.Count == 0) return;
        string? first = ImportedLevelKey ?? LastPlayedKey;
        importedFolderName = null;
        SelectLevel(first != null ? loadedLevelTiles[first] : shownTiles[shownTiles.Count / 2], snap: true);
        controller.chosenPlanet.cosmeticRadius = 1;
    }

    /// <summary>The level to select after an import, so that the player doesn't have to look for it among hundreds.</summary>
    private string? ImportedLevelKey => importedFolderName == null ? null
        : shownTiles.Where(static tile => tile.isNew).MinBy(tile => tile.levelKey != importedFolderName)?.levelKey
            ?? (loadedLevels.ContainsKey(importedFolderName) ? importedFolderName : null);

    /// <summary>The level that the player comes back from, if it is listed.</summary>
    private string? LastPlayedKey =>
        Path.GetFileName(LastPlayedFolder) is { } key && loadedLevels.ContainsKey(key) ? key : null;

    private static bool IsNeverPlayed(GenericDataCLS entry) => entry.folder is { } folder
        ? folder.containingLevels.Values.Any(IsNeverPlayed)
        : Persistence.GetCustomWorldAttempts(entry.Hash) == 0;

    private CustomLevelTile MakeTile(string key, int y)
    {
        GenericDataCLS entry = loadedLevels[key];
        CustomLevelTile tile = LevelTileTemplate.Make(key, floorContainer, y, entry.isFolder);
        (tile.titleText, tile.hasNamesake) = (TitleOf(key, entry), entry.hasNamesake);
        tile.artistText = ToPlainLine(entry.artist);
        tile.isNew = newlyInstalledLevelKeys.Contains(key);
        if (entry.level?.loadResult == LoadResult.FutureVersion) tile.MarkUnavailable();
        return loadedLevelTiles[key] = tile;
    }

    /// <summary>
    /// Updates the objects at the ends of the column: gems if it is long, otherwise chains. An open folder always has the tile
    /// that closes it at the top, and a chain at the bottom.
    /// </summary>
    /// <param name="levelTiles">The visible tiles, from top to bottom.</param>
    private void UpdateLevelListObjects(List<CustomLevelTile> levelTiles)
    {
        noResultsText.Enabled = levelTiles.Count == 0;
        entranceTile.Object.SetActive(levelTiles.Count > 0);
        float top = MathF.Round(controller.chosenPlanet.Transform.Position.Y), bottom = top;
        if (levelTiles.Count > 0)
        {
            (top, bottom) = (levelTiles[0].Transform.Position.Y, levelTiles[^1].Transform.Position.Y);
            (gemTopY, gemBottomY) = ((int)MathF.Round(top + 1), (int)MathF.Round(bottom - 1));
            gemTop.Transform.MoveY(gemTopY);
            gemExitFolder.Transform.MoveY(gemTopY);
            gemBottom.Transform.MoveY(gemBottomY);
        }
        chainTop.Transform.MoveY(top);
        chainBottom.Transform.MoveY(bottom);
        bool isInFolder = currentFolderName != null, loops = !isInFolder && levelCountForLoop <= levelTiles.Count;
        gemTop.SetActive(loops);
        gemBottom.SetActive(loops);
        chainTop.SetActive(!isInFolder && !loops);
        chainBottom.SetActive(!loops);
        gemExitFolder.SetActive(isInFolder);
        if (!isInFolder) return;
        GenericDataCLS folder = loadedLevels[currentFolderName!];
        openFolderName.ShowTruncated(TitleOf(currentFolderName!, folder));
        openFolderCount.Content = FormatLevelCount(folder.folder!.containingLevels.Count);
    }

    /// <param name="targetIndex">Index among the visible tiles.</param>
    public void LoadTileIconsNearby(int targetIndex, int nearbyCount)
    {
        int last = shownTiles.Count - 1;
        targetIndex = Math.Clamp(targetIndex, 0, Math.Max(last, 0));
        for (int i = Math.Max(0, targetIndex - nearbyCount); i <= Math.Min(last, targetIndex + nearbyCount); i++)
            LoadTileIcon(shownTiles[i].levelKey);
    }

    private void LoadTileIcon(string key)
    {
        GenericDataCLS entry = loadedLevels[key];
        CustomLevelTile tile = loadedLevelTiles[key];
        if (!tile.Object.IsActive || string.IsNullOrEmpty(entry.previewIcon) || tile.didStartLoadingIcon || tile.didProcessIcon)
            return;
        if (!featuredLevelsMode) tile.LoadTileIcon(FindLevelFile(key, entry.previewIcon), entry.previewIconColor);
        else if (Content.LoadTexture(FeaturedFilePath(key, "icon.png")) is { } icon)
            tile.ProcessIconTexture(icon, entry.previewIconColor);
    }
}
