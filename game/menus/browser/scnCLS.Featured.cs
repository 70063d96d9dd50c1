/*
 * Fills two dictionaries, one for the classic featured levels and one for the tech ones, with
 * entries read from the game's content. ReadFeaturedLevels runs the same steps for both: first the
 * single levels, then the folders, which look up entries already in the set. Levels are decoded
 * one at a time, and one that can't be read is skipped without stopping the rest. Decoding also
 * fills the shared badge container, so a tag's badge exists once a level with that tag has been
 * read.
 */
namespace Tessaroon;

/// <summary>The featured levels, which come with the game. Some of them are in folders.</summary>
public sealed partial class scnCLS
{
    public const string FeaturedLevelsLocalPath = "FeaturedLevels";
    private const string FolderPrefix = "Folder:";

    /// <summary>
    /// Scales for badges that aren't shown at full size; AddBadge uses 1 for a tag that isn't
    /// listed here.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, float> badgeScaleMap =
        new Dictionary<string, float> { ["CommunityFeatured"] = 0.7f, ["YearAwardWinner"] = 0.65f };

    private static readonly FeaturedFolder[] folders =
    [
        new("Duzuz", "Duzuz [Easy] & [Medium]", 4, "EEAAFF", GCNS.DuzuzNormalLevelsIds),
        new("Dirazure", "Dirazure", 5, "15b7f8", GCNS.DirazureLevelsIds),
        new("DerOvizEv", "Der oviz ev", 5, "dfb6a3", GCNS.DerOvizEvLevelsIds),
        new("Rudozerovi", "Rudozerovi", 9, "91a1a6", GCNS.RudozeroviLevelsIds),
    ];
    private static readonly FeaturedFolder[] techFolders =
        [new("DuzuzTech", "Duzuz [Hard] & [Insane]", 9, "EEAAFF", GCNS.DuzuzTechLevelsIds)];

    /// <summary>
    /// Keys are either a level's id in decimal digits or the folder prefix followed by the folder's
    /// name, so the two kinds can't collide.
    /// </summary>
    private Dictionary<string, GenericDataCLS> extraLevels = [], techExtraLevels = [];

    /// <summary>
    /// Name is part of both the folder's key and its description's text key: "Duzuz" gives
    /// "Folder:Duzuz" and "workshop.DuzuzFolder.description". The first id decides the artist shown
    /// for the folder.
    /// </summary>
    private readonly record struct FeaturedFolder(string Name, string Title, int Difficulty, string Color, uint[] LevelIds);

    /// <summary>
    /// Drops the prefix from folder keys, so "Folder:Duzuz" with "icon.png" becomes
    /// "FeaturedLevels/Duzuz/icon.png"; level ids pass through unchanged.
    /// </summary>
    private static string FeaturedFilePath(string key, string file) =>
        $"{FeaturedLevelsLocalPath}/{key.Replace(FolderPrefix, "")}/{file}";

    private void ReadFeaturedLevels()
    {
        ReadFeaturedSet(extraLevels, GCNS.FeaturedLevelsIDs, folders, LangSection.FeaturedClassic);
        ReadFeaturedSet(techExtraLevels, GCNS.TechFeaturedLevelsIDs, techFolders, LangSection.FeaturedTech);
    }

    private void ReadFeaturedSet(
        Dictionary<string, GenericDataCLS> set, uint[] ids, FeaturedFolder[] setFolders, LangSection texts)
    {
        foreach (uint id in ids)
            if (DecodeLevel(id) is { } level) set[id.ToString()] = level;
        // Must follow the loop above, because AddFolder takes the artist from the set and marks
        // the members there. Folders without ids are skipped, since ArtistOf reads the first one.
        foreach (FeaturedFolder folder in setFolders)
            if (folder.LevelIds.Length > 0) AddFolder(set, folder, texts);
    }

    private void AddFolder(Dictionary<string, GenericDataCLS> set, FeaturedFolder definition, LangSection texts)
    {
        string key = FolderPrefix + definition.Name;
        string description = QelString.Get($"workshop.{definition.Name}Folder.description", section: texts);
        var folder = new FolderDataCLS(definition.Title, definition.Difficulty, ArtistOf(set, definition.LevelIds), "", description,
            "portal.png", "icon.png", QelUtils.HexToColor(definition.Color), "");
        foreach (uint id in definition.LevelIds)
        {
            string member = id.ToString();
            if (DecodeLevel(id) is not { } level) continue;
            folder[member] = level;
            // Marks the entry in the set, not the one just decoded for the folder. A member that
            // the set lacks is found only in the folder.
            if (set.TryGetValue(member, out GenericDataCLS? listed)) listed.parentFolderName = key;
        }
        set[key] = folder;
    }

    /// <summary>The artist of the folder's first level: a folder only has levels of one artist.</summary>
    private static string ArtistOf(Dictionary<string, GenericDataCLS> set, uint[] members) =>
        set.TryGetValue(members[0].ToString(), out GenericDataCLS? first) ? first.artist : "";

    /// <summary>Reads a level and creates its badges. If the level can't be read, logs an error and returns null.</summary>
    private LevelDataCLS? DecodeLevel(uint id)
    {
        string file = FeaturedFilePath(id.ToString(), "main." + GCS.levelExtension);
        if (LevelDataCLS.Read(Content.ReadText(file) ?? "") is not { } level)
        {
            Log.Error($"The featured level {Content.PathOf(file)} cannot be read and is not listed");
            return null;
        }
        foreach (string tag in level.tags) AddBadge(tag);
        return level;
    }

    /// <summary>Creates the badge for a tag, once for all levels that have it. Tags without a picture have no badge.</summary>
    private void AddBadge(string tag)
    {
        // Levels share tags, and members of folders are decoded a second time, so the same tag
        // arrives here repeatedly.
        if (tag.Length == 0 || badgeContainer.badges.ContainsKey(tag)) return;
        if (Content.LoadDrawing("badges")?.Find(tag) is not { } picture) return;
        badgeContainer.badges[tag] =
            BadgeTemplate.Make(badgeContainerTransform, tag, picture, badgeScaleMap.GetValueOrDefault(tag, 1));
    }
}
