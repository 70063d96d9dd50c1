namespace Tessaroon;

/// <summary>
/// The road of a hub, laid after a plan of signs, with the worlds that hang beside it. Hubs and their cutscenes find the tiles
/// here by their places.
/// </summary>
/// <remarks>
/// The signs: "o" a tile, "1" to "5" into a story world and "v" its speed trial, "E" the way out, "D" the drawer, "C" the last
/// world with its talking, all others tiles with a meaning of their own, see <see cref="Marked"/>.
/// </remarks>
internal sealed class HubRoad
{
    private const string ExtraWorldEnding = "EX";

    private readonly MapTiles tiles = new();
    private readonly Dictionary<char, List<scrFloor>> marked = [];
    private readonly Dictionary<string, scrFloor> gates = [], trials = [];

    /// <summary>Of the strings on which worlds hang.</summary>
    public Color Thread { get; init; } = Palette.Cream.WithAlpha(0.5f);

    public scrFloor this[int x, int y] => tiles[x, y];
    public IEnumerable<scrFloor> All => tiles.All;

    /// <summary>Holds all tiles.</summary>
    public Transform Parent => tiles.Parent;

    /// <summary>The tile that leads into a world; null for a world that this release lacks.</summary>
    public scrFloor? GateTo(string world) => gates.GetValueOrDefault(world);

    /// <summary>The tile into a world's speed trial, which hides until the world is won; null as above.</summary>
    public scrFloor? TrialOf(string world) => trials.GetValueOrDefault(world);

    /// <summary>From the top, and from left to right.</summary>
    public IReadOnlyList<scrFloor> Marked(char sign) => marked.GetValueOrDefault(sign) ?? [];

    public void OnLanding(scrFloor tile, Action act) => tile.Object.Add(new ffxCallFunction { ue = act });

    /// <param name="left">The column of the first sign.</param>
    /// <param name="top">The row of the first line.</param>
    /// <param name="plan">A sign a tile.</param>
    /// <param name="extraBelow">Worlds below this row are the harder ones.</param>
    public void Lay(int left, int top, string plan, int? extraBelow = null)
    {
        string[] rows = plan.Split('\n');
        char SignAt(int row, int column) =>
            row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length ? rows[row][column] : ' ';
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
            {
                (int x, int y, char sign) = (left + column, top - row, rows[row][column]);
                if (sign is ' ' or 'v') continue;
                if (!char.IsDigit(sign)) AddTile(x, y, sign);
                else AddWorld($"T{sign}{(y < extraBelow ? ExtraWorldEnding : "")}", x, y, SignAt(row - 1, column) != ' ');
            }
    }

    private void AddTile(int x, int y, char sign)
    {
        scrFloor tile = sign switch
        {
            'E' => tiles.Gate(x, y, Portal.PemmelDLCMapExit, TileIcons.WayOut, Palette.Sky),
            'C' => tiles.Gate(x, y, Portal.GoToLevel, TileIcons.Talk, Palette.Coral, "T5-X"),
            'D' => tiles.Gate(x, y, Portal.Puzzle1, TileIcons.Drawer, Palette.Gold),
            _ => tiles.Add(x, y),
        };
        if (!marked.TryGetValue(sign, out List<scrFloor>? alike)) marked[sign] = alike = [];
        alike.Add(tile);
    }

    /// <summary>The gate stands beside the lane, two tiles before that of the speed trial.</summary>
    private void AddWorld(string world, int x, int y, bool isBelow)
    {
        int lane = isBelow ? y + 1 : y - 1;
        scrFloor? entrance = null;
        if (!GCNS.worldData[world].doNotBuild)
        {
            entrance = gates[world] = tiles.Gate(x, y, Portal.GoToWorldBossIfReached, TileIcons.Enter, Palette.Mint, world);
            scrFloor trial = trials[world] =
                tiles.Gate(x + 2, y, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
            trial.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        }
        scrPortal portal = PortalTemplate.Make(world, new Vector2(x, lane), new Vector2(x + 2, lane), entrance, isBelow);
        if (!isBelow) Swinging.HangUp(portal, gates.Count, Thread);
    }
}
