namespace Tessaroon;

/// <summary>How an island's world looks on the map, and which world must be completed first.</summary>
/// <param name="RequiredWorld">The world that must be completed first; empty if there is none.</param>
internal readonly record struct IslandWorld(Color TileColor, LevelIcon Icon, string RequiredWorld)
{
    public static readonly IReadOnlyDictionary<string, IslandWorld> All = new Dictionary<string, IslandWorld>
    {
        ["XF"] = new(Color.Hex("FFDD85"), IslandIcons.Fanfare, "6"),
        ["XC"] = new(Color.Hex("DDF7A0"), IslandIcons.Wires, "XF"),
        ["XH"] = new(Color.Hex("F0CBA6"), IslandIcons.Tree, "XC"),
        ["XR"] = new(Color.Hex("FBC6D0"), IslandIcons.Rose, "XH"),
        ["PA"] = new(Color.Hex("B4E4CE"), IslandIcons.Eye, "6"),
        ["XN"] = new(Color.Hex("C5CCF7"), IslandIcons.Brush, "6"),
        ["RJ"] = new(Color.Hex("F4C3DE"), IslandIcons.Rope, "6"),
        ["XM"] = new(Color.Hex("B9DEEC"), IslandIcons.Boat, "6"),
        ["XS"] = new(Color.Hex("E6D3B8"), IslandIcons.Hand, "6"),
        ["XO"] = new(Color.Hex("F7C8B8"), IslandIcons.Window, ""),
        ["XI"] = new(Color.Hex("CFD2F2"), IslandIcons.Blot, ""),
        ["XT"] = new(Color.Hex("F5D9B4"), IslandIcons.Key, ""),
        ["MN"] = new(Color.Hex("DDD0F7"), IslandIcons.Mirror, ""),
        ["ML"] = new(Color.Hex("BDF2E0"), IslandIcons.Torch, ""),
        ["MO"] = new(Color.Hex("BFD6FA"), IslandIcons.Box, ""),
    };

    /// <summary>The worlds of an island that are in this release.</summary>
    public static string[] WorldsOn(GCNS.WorldData.IslandType island) =>
        [.. All.Keys.Where(world => GCNS.allWorlds.Contains(world) && GCNS.worldData[world].island == island)];

    /// <summary>
    /// The world that must be completed before another one; empty if there is none. Worlds that this release lacks are skipped.
    /// Worlds that were played before stay open, for example if that was on another machine or in an older version.
    /// </summary>
    public static string FindRequiredWorld(string world)
    {
        if (world == "MO") return Persistence.unlockedJolv ? "" : Persistence.IsWorldComplete("MN") ? "ML" : "MN";
        if (Persistence.GetWorldAttempts(GCNS.worldData[world].index) > 0 || Persistence.IsWorldComplete(world)) return "";
        string requiredWorld = All[world].RequiredWorld;
        return requiredWorld.Length == 0 || GCNS.allWorlds.Contains(requiredWorld) ? requiredWorld : FindRequiredWorld(requiredWorld);
    }

    /// <summary>The text that tells players which world they must complete first.</summary>
    public static string DescribeRequirement(string world) => QelString.Get("levelSelect.completeFirst", ("world",
        All.ContainsKey(world) ? QelString.Get($"{world}-X.title") : QelString.Get("levelSelect.world", ("number", world))));
}
