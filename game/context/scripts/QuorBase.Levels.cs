/*
 * Turns level names into numbers, neighbouring names and captions. GetLevelNumber does the parsing
 * for the road, previous and next lookups, while the localized names go through NamesOf, which
 * separates the title key from the text shown. The previous and next names take their world from
 * currentWorldString, so a name passed in should belong to that world.
 */
namespace Tessaroon;

// Level names: "world-number", with X for the world's last level.
public abstract partial class QuorBase
{
    public static int GetLevelNumber(string? levelName = null)
    {
        // "3-X" gives world 3's levelCount and "3-4" gives 4; a name without a dash throws at
        // parts[1].
        string[] parts = (levelName ?? currentLevel).Split('-');
        return parts[1] == "X" ? worldData[parts[0]].levelCount : int.Parse(parts[1]);
    }

    /// <summary>Its place on the road of the numbered worlds, from 1; none for levels beside it.</summary>
    public static int? GetNumberOnRoad(string level)
    {
        if (!int.TryParse(level.Split('-')[0], out int world)) return null;
        // For "3-2" this adds up the level counts of worlds 1 and 2, then 2 is added.
        int before = Enumerable.Range(1, world - 1).Sum(static earlier => worldData[earlier.ToString()].levelCount);
        return before + GetLevelNumber(level);
    }

    public static string GetPreviousLevelName(string? levelName = null) =>
        $"{scrController.currentWorldString}-{Math.Max(GetLevelNumber(levelName) - 1, 1)}";

    public static string GetNextLevelName(string? levelName = null)
    {
        int next = GetLevelNumber(levelName) + 1;
        int count = worldData[scrController.currentWorldString!].levelCount;
        // In a world of five levels, level 4 leads to "X", not "5".
        return $"{scrController.currentWorldString}-{(next == count ? "X" : Math.Min(next, count))}";
    }

    /// <summary>The caption of a level file, whose events stay unread; null when the file holds no level.</summary>
    public static string? GetCustomLevelName(string path) => LevelDataCLS.ReadFile(path) is { } level
        ? QelUtils.RemoveRichTags(LevelData.CaptionOf(level.artist, level.title)) : null;

    public static string GetLocalizedLevelName(string sceneName) => GetLocalizedLevelNameWithCheck(sceneName, out _);

    public static string GetLocalizedLevelNameWithCheck(string sceneName, out bool exists)
    {
        (string titleKey, string shown) = NamesOf(sceneName);
        return shown + " " + QelString.GetWithCheck(titleKey + ".title", out exists);
    }

    private static (string TitleKey, string Shown) NamesOf(string level)
    {
        string world = level.Contains('-') ? level[..level.IndexOf('-')] : "";
        string titleKey = QelUtils.IsOxmire(world) ? level.Replace("EX-", "-E") : level;
        bool isJoke = GCS.FOOL_JOKER && level.EndsWith("J-X", StringComparison.Ordinal);
        // With FOOL_JOKER set, "1J-X" is shown as "1-X?", but its title key keeps the J.
        return (titleKey, isJoke ? titleKey.Replace("J", "") + "?" : level);
    }
}
