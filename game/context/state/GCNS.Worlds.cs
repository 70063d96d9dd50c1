namespace Tessaroon;

// The world table, read from the content on first use.
public static partial class GCNS
{
    private const string WorldTable = "data/LevelMetadata.json";

    private static readonly Lazy<IReadOnlyDictionary<string, WorldData>> worlds = new(ReadWorlds);
    private static readonly Lazy<string[]> playable =
        new(static () => WorldsWhere(static world => !world.doNotBuild && !world.notRealWorld));
    private static readonly Lazy<string[]> pemmel = new(static () => WorldsWhere(static world => world.isPemmel));
    private static readonly Lazy<string[]> xtra = new(static () => WorldsWhere(static world => world.isXtra && !world.doNotBuild));
    private static readonly Lazy<string[]> lyrrix = new(static () => WorldsWhere(static world => world.isLyrrix && !world.doNotBuild));

    /// <summary>By world key, such as "1" or "XF", in the order of the table.</summary>
    public static IReadOnlyDictionary<string, WorldData> worldData => worlds.Value;

    public static string[] allWorlds => playable.Value;
    public static string[] dlcWorlds => pemmel.Value;
    public static string[] xtraWorlds => xtra.Value;
    public static string[] lyrrixWorlds => lyrrix.Value;
    public static int numOfWorlds => allWorlds.Length;

    private static string[] WorldsWhere(Predicate<WorldData> matches) =>
        worldData.Where(world => matches(world.Value)).Select(static world => world.Key).ToArray();

    /// <summary>A damaged table gives no worlds at all rather than some of them.</summary>
    private static Dictionary<string, WorldData> ReadWorlds()
    {
        string text = Content.ReadText(WorldTable)
            ?? throw new FileNotFoundException($"The world table is missing: {Content.PathOf(WorldTable)}");
        var table = (Dictionary<string, object?>)Json.Parse(text)!;
        return table.ToDictionary(static world => world.Key, static world => ReadWorld(world.Key, world.Value));
    }

    /// <summary>A world that the game plays from level files opens everywhere as soon as its main file is there.</summary>
    private static WorldData ReadWorld(string world, object? members)
    {
        WorldData data = WorldData.Decode(world, members);
        if (!data.internalLevel) return data;
        data.doNotBuild |= !IsThere("main");
        // Of the numbered levels before it nobody is offered one that this release lacks.
        data.levelCount = 1 + Enumerable.Range(1, data.levelCount - 1).TakeWhile(number => IsThere($"sub{number}")).Count();
        return data;

        bool IsThere(string file) => Content.Exists(LevelFile(world, file));
    }

    /// <summary>April's worlds are numbered like those that they make fun of: "2J".</summary>
    public static bool IsJokerWorld(string world) => world is [>= '0' and <= '9', .., 'J'];
    public static string OriginalOf(string world) => IsJokerWorld(world) ? world[..^1] : world;

    /// <summary>Where a built-in level, by its name or its world's, and all that it needs lie among the content.</summary>
    public static string LevelFolder(string level) => "levels/" + OriginalOf(level.Split('-')[0]);

    /// <summary>April's worlds have no files of their own: each turns a short level over.</summary>
    public static string LevelFile(string world, string file) =>
        $"{LevelFolder(world)}/{(IsJokerWorld(world) ? "sub2" : file)}.{GCS.levelExtension}";
}
