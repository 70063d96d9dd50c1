namespace Tessaroon;

/// <summary>Constants, and values that are fixed at start-up: release, scene names, the world table.</summary>
public static class GCNS
{
    /// <summary>Also the version of save files.</summary>
    public const int releaseNumber = 138;
    public static string? buildDate = "not-set";
    public static string? buildCommit = "not-set";

    public const int deathsForNewBestJingle = 5;
    public const float minCompletionForNewBestJingle = 0.01f;
    public const int deathsForNewBestApplause = 15;
    public const float practiceSpeedMultiplier = 0.9f;
    public const int defaultPracticeLength = 20;

    /// <summary>Branches of the game in the store. Debug features are allowed on the first group.</summary>
    public static readonly string[] devBranches = ["plovimar", "yuntorlix", "gaskweler", "brimqotav"];
    public static readonly string[] stableBranches = ["public", "older"];
    public static readonly string[] publicBranches = ["public", "beta", "older"];
    public static readonly string[] internalBranches = ["tuvermisp"];

    // Numbers of the featured levels; each level's content folder is named after its number. Collections without levels are not
    // shown.
    public static readonly uint[] FeaturedLevelsIDs = [1, 2, 3, 4, 5, 6, 9];
    public static readonly uint[] TechFeaturedLevelsIDs = [7, 8];
    /// <summary>Four traits of each level, from 0 to <see cref="MaxTraitValue"/>.</summary>
    public static readonly IReadOnlyDictionary<uint, Vector4> TechFeaturedLevelsTraitValues = new Dictionary<uint, Vector4>
    {
        [7] = new(12, 17, 13, 20), [8] = new(17, 15, 20, 16),
    };
    public const float MaxTraitValue = 22;

    public static readonly uint[] DuzuzNormalLevelsIds = [3, 4];
    public static readonly uint[] DuzuzTechLevelsIds = [];
    public static readonly uint[] DirazureLevelsIds = [];
    public static readonly uint[] DerOvizEvLevelsIds = [];
    public static readonly uint[] RudozeroviLevelsIds = [5, 6];

    /// <summary>The scene for "back to the menu": the map or the phone menu, chosen at start-up.</summary>
    public static string sceneLevelSelect = sceneLevelSelectDesktop;
    public const string sceneLevelSelectDesktop = "scnLevelSelect";
    public const string sceneLevelSelectMobile = "scnMobileMenu";
    public const string sceneSplash = "scnSplash";
    public const string sceneSplashMobile = "scnSplashMobile";
    public const string sceneLoading = "scnLoading";
    public const string sceneCalibration = "scnCalibration";
    public const string sceneEditor = "scnEditor";
    public const string sceneGame = "scnGame";
    public const string sceneCustomLevelSelect = "scnCLS";
    public const string sceneMinesweeper = "scnMinesweeper";
    public const string sceneOxmireMenu = "scnOxmireMenu";
    public const string scenePemmelMenu0 = "scnPemmelMenu0";
    public const string scenePemmelMenu1 = "scnPemmelMenu1";
    public const string scenePemmelMenu2 = "scnPemmelMenu2";
    public const string scenePemmelMenu3 = "scnPemmelMenu3";
    public const string sceneTPTest = "TP-Test";
    public const string sceneTP1 = "TP-1";
    public const string sceneTP2 = "TP-2";
    public const string sceneTP3 = "TP-X";

    public static readonly string[] pemmelMenus =
        [scenePemmelMenu0, scenePemmelMenu1, scenePemmelMenu2, scenePemmelMenu3, sceneTP1, sceneTP2, sceneTP3];

    // The world table, read from the content on first use.
    private const string WorldTablePath = "data/LevelMetadata.json";

    private static readonly Lazy<IReadOnlyDictionary<string, WorldData>> worlds = new(ReadWorlds);
    private static readonly Lazy<string[]> lazyPlayableWorlds =
        new(static () => WorldsWhere(static world => !world.doNotBuild && !world.notRealWorld));
    private static readonly Lazy<string[]> lazyPemmelWorlds = new(static () => WorldsWhere(static world => world.isPemmel));
    private static readonly Lazy<string[]> lazyXtraWorlds = new(static () => WorldsWhere(static world => world.isXtra && !world.doNotBuild));
    private static readonly Lazy<string[]> lazyLyrrixWorlds = new(static () => WorldsWhere(static world => world.isLyrrix && !world.doNotBuild));

    /// <summary>Folder for downloaded expansions.</summary>
    public static string BundlesLoadPath => Persistence.DataPath + "/Bundles";

    /// <summary>By world key, such as "1" or "XF", in the order of the table.</summary>
    public static IReadOnlyDictionary<string, WorldData> worldData => worlds.Value;

    public static string[] allWorlds => lazyPlayableWorlds.Value;
    public static string[] dlcWorlds => lazyPemmelWorlds.Value;
    public static string[] xtraWorlds => lazyXtraWorlds.Value;
    public static string[] lyrrixWorlds => lazyLyrrixWorlds.Value;
    public static int numOfWorlds => allWorlds.Length;

    private static string[] WorldsWhere(Predicate<WorldData> matches) =>
        worldData.Where(world => matches(world.Value)).Select(static world => world.Key).ToArray();

    /// <summary>Throws an exception if the table is damaged, so that no worlds are missing unnoticed.</summary>
    private static Dictionary<string, WorldData> ReadWorlds()
    {
        string text = Content.ReadText(WorldTablePath)
            ?? throw new FileNotFoundException($"The world table is missing: {Content.PathOf(WorldTablePath)}");
        var table = (Dictionary<string, object?>)Json.Parse(text)!;
        return table.ToDictionary(static world => world.Key, static world => ReadWorld(world.Key, world.Value));
    }

    /// <summary>
    /// Reads one world. Worlds that are played from level files count as not built while their main file is missing.
    /// </summary>
    private static WorldData ReadWorld(string world, object? members)
    {
        WorldData data = WorldData.Decode(world, members);
        if (!data.internalLevel) return data;
        data.doNotBuild |= !Exists("main");
        // Only count numbered levels up to the first one whose file is missing in this release.
        data.levelCount = 1 + Enumerable.Range(1, data.levelCount - 1).TakeWhile(number => Exists($"sub{number}")).Count();
        return data;

        bool Exists(string file) => Content.Exists(LevelFile(world, file));
    }

    /// <summary>The worlds on April's joke map are named after the originals, such as "2J".</summary>
    public static bool IsJokerWorld(string world) => world is [>= '0' and <= '9', .., 'J'];
    public static string OriginalOf(string world) => IsJokerWorld(world) ? world[..^1] : world;

    /// <summary>The content folder with the files of a built-in level, by the name of the level or of its world.</summary>
    public static string LevelFolder(string level) => "levels/" + OriginalOf(level.Split('-')[0]);

    /// <summary>Joke worlds have no files of their own. They use the second short level of the original, upside down.</summary>
    public static string LevelFile(string world, string file) =>
        $"{LevelFolder(world)}/{(IsJokerWorld(world) ? "sub2" : file)}.{GCS.levelExtension}";

    /// <summary>One world of the world table.</summary>
    public sealed class WorldData
    {
        public enum IslandType
        {
            Main = 0,
            Xtra = 1,
            Lyrrix = 2,
            Crown = 3,
            Pemmel = 4,
            Oxmire = 5,
        }

        /// <summary>From 0; part of the keys under which the world's results are saved.</summary>
        public int index;
        public int levelCount;
        /// <summary>The speed at which the speed trial counts as passed.</summary>
        public float trialAim;
        public bool hasCheckpoints;
        public int requiredMedals;
        public int medalCount;
        public bool internalLevel;
        public bool isDLC;
        public bool doNotBuild;
        public bool notRealWorld;
        /// <summary>
        /// Difficulties that are offered in the world's last level, except on phones. If null, they depend on the level's tempo.
        /// </summary>
        public DifficultyUIMode? availableDifficulties;
        public IslandType island;
        public PortalCreditData? levelCredits;
        public PortalCreditData? secondaryLevelCredits;
        public PortalCreditData? tertiaryLevelCredits;
        public PortalCreditData? songCredits;
        public PortalCreditData? secondarySongCredits;
        public PortalCreditData? tertiarySongCredits;

        public bool isXtra => island == IslandType.Xtra;
        public bool isLyrrix => island == IslandType.Lyrrix;
        public bool isCrown => island == IslandType.Crown;
        public bool isPemmel => island == IslandType.Pemmel;

        internal static WorldData Decode(string world, object? value)
        {
            var members = value as Dictionary<string, object?>
                ?? throw new FormatException($"World \"{world}\" of the world table is no object");
            T Read<T>(string name) => members.GetValueOrDefault(name) is T read
                ? read
                : throw new FormatException($"World \"{world}\" of the world table needs \"{name}\" as {typeof(T).Name}");
            PortalCreditData? Credit(string name) =>
                members.GetValueOrDefault(name) is Dictionary<string, object?> credit ? new PortalCreditData(credit) : null;
            return new WorldData
            {
                index = Read<int>("index"),
                levelCount = Read<int>("levelCount"),
                trialAim = Read<float>("speedTrial"),
                hasCheckpoints = Read<bool>("hasCheckpoints"),
                requiredMedals = members.GetValueOrDefault("requiredMedals") as int? ?? 0,
                medalCount = members.GetValueOrDefault("medalCount") as int? ?? 0,
                internalLevel = members.GetValueOrDefault("internalLevel") is true,
                isDLC = members.GetValueOrDefault("isDLC") is true,
                doNotBuild = members.GetValueOrDefault("doNotBuild") is true,
                notRealWorld = members.GetValueOrDefault("notRealWorld") is true,
                availableDifficulties = members.GetValueOrDefault("availableDifficulties") is string offered
                    ? offered.ToEnum(DifficultyUIMode.DontShow) : null,
                island = (members.GetValueOrDefault("island") as string).ToEnum(IslandType.Main),
                levelCredits = Credit("levelCredits"),
                secondaryLevelCredits = Credit("secondaryLevelCredits"),
                tertiaryLevelCredits = Credit("tertiaryLevelCredits"),
                songCredits = Credit("songCredits"),
                secondarySongCredits = Credit("secondarySongCredits"),
                tertiarySongCredits = Credit("tertiarySongCredits"),
            };
        }
    }
}
