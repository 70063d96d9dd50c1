namespace Tessaroon;

/// <summary>
/// The path of a hub, laid from a plan of characters, and the worlds beside it. Hubs find tiles by position or character, and
/// entrances by world.
/// </summary>
/// <remarks>
/// Characters of the plan: "o" is a tile, "1" to "9" lead into a story world, "v" shows where its speed trial will be, "E" is the
/// exit, "D" leads into the drawer with the puzzle rooms, and "C" into the last world with its story. All others are tiles that a
/// hub looks up, see <see cref="Marked"/>.
/// </remarks>
internal sealed class HubRoad
{
    private const string ExtraWorldEnding = "EX";
    /// <summary>Distance from the path to the middle of a world's window, and to the edge of its entrance.</summary>
    private const float WindowWay = 4.1f, EntranceWay = 1.5f;
    private static readonly Color ink = Color.Hex("43325F");
    private static readonly FrameSheet signs = Content.LoadDrawing("figures/signs")!;

    private readonly MapTiles tiles = new();
    private readonly Dictionary<char, List<scrFloor>> marked = [];
    private readonly Dictionary<string, scrFloor> gates = [], trials = [];
    /// <summary>Textures of tiles in daylight, by the colour of the tiles.</summary>
    private readonly Dictionary<Color, Texture> inks = [];
    /// <summary>For each world, the tile of the path in front of it.</summary>
    private readonly List<(string World, int X, int Y)> places = [];

    /// <summary>Colour of the strings on which worlds hang.</summary>
    public Color Thread { get; init; } = Palette.Cream.WithAlpha(0.5f);

    /// <summary>Above this row it is day: tiles are as dark as ink, with white edges.</summary>
    public float DayAbove { get; init; } = float.MaxValue;

    public scrFloor this[int x, int y] => tiles[x, y];
    public IEnumerable<scrFloor> All => tiles.All;

    /// <summary>The parent of all tiles.</summary>
    public Transform Parent => tiles.Parent;

    /// <summary>The tile that leads into a world; null for a world that this release lacks.</summary>
    public scrFloor? GateTo(string world) => gates.GetValueOrDefault(world);

    /// <summary>The tile into a world's speed trial, hidden until the world is won; null like <see cref="GateTo"/>.</summary>
    public scrFloor? TrialOf(string world) => trials.GetValueOrDefault(world);

    /// <summary>All tiles with this character, from top to bottom and from left to right.</summary>
    public IReadOnlyList<scrFloor> Marked(char sign) => marked.GetValueOrDefault(sign) ?? [];

    public void OnLanding(scrFloor tile, Action act) => tile.Object.Add(new ffxCallFunction { ue = act });

    /// <param name="left">The column of the first character.</param>
    /// <param name="top">The row of the first line.</param>
    /// <param name="plan">One character for each tile, and spaces where there is none.</param>
    /// <param name="extraBelow">Below this row, digits stand for the harder variants of the worlds.</param>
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
        foreach (scrFloor tile in tiles.All)
            if (tile.levelnumber == Portal.None) Paint(tile);
    }

    /// <summary>Colours a tile. Near a world, it takes on some of the world's colour.</summary>
    private void Paint(scrFloor tile)
    {
        Vector3 place = tile.Transform.Position;
        bool isDay = place.Y > DayAbove;
        Color color = isDay ? ink : Palette.Cream;
        foreach ((string world, int x, int y) in places)
            if (y == (int)place.Y) color = WorldColors.Tint(color, world, Math.Abs(x - (int)place.X), isDay);
        tile.SetTileColor(isDay ? Color.White : color);
        if (!isDay) return;
        if (!inks.TryGetValue(color, out Texture? edge)) inks[color] = edge = TilePictures.EdgeInk(color);
        tile.floorRenderer.Material.SetTexture("_MainTex", edge);
    }

    private void AddTile(int x, int y, char sign)
    {
        scrFloor tile = sign switch
        {
            'E' => AddWayOut(x, y),
            'C' => tiles.Gate(x, y, Portal.GoToLevel, TileIcons.Talk, Palette.Coral, "T5-X"),
            'D' => tiles.Gate(x, y, Portal.Puzzle1, TileIcons.Drawer, Palette.Gold),
            _ => tiles.Add(x, y),
        };
        if (!marked.TryGetValue(sign, out List<scrFloor>? alike)) marked[sign] = alike = [];
        alike.Add(tile);
    }

    private scrFloor AddWayOut(int x, int y)
    {
        scrFloor tile = tiles.Gate(x, y, Portal.PemmelDLCMapExit, TileIcons.WayOut, Palette.Sky);
        // Landing here doesn't leave the hub yet: the tile rises first.
        tile.isportal = false;
        var lift = new scrMenuMovingFloor();
        tile.Object.Add(lift);
        OnLanding(tile, lift.ExitPemmelWorld);
        return tile;
    }

    /// <summary>
    /// Adds a world and its entrances beside the path. The entrance of the speed trial is two tiles to the right of the usual
    /// one.
    /// </summary>
    private void AddWorld(string world, int x, int y, bool isBelow)
    {
        int lane = isBelow ? y + 1 : y - 1;
        places.Add((world, x, lane));
        scrFloor? entrance = null;
        if (!GCNS.worldData[world].doNotBuild)
        {
            entrance = gates[world] = tiles.Gate(x, y, Portal.GoToWorldBossIfReached,
                isBelow ? TileIcons.EnterBelow : TileIcons.Enter, Palette.Mint, world);
            scrFloor trial = trials[world] =
                tiles.Gate(x + 2, y, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
            trial.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        }
        scrPortal portal = PortalTemplate.Make(world, new Vector2(x, lane), new Vector2(x + 2, lane), entrance, isBelow);
        // The window fades while results are shown in front of it. The plate keeps the room from shining through.
        WorldParts.Picture(portal.sprPortal!.Transform, "Plate", signs.Find("plate"));
        if (isBelow) LeadDown(portal);
        else Swinging.HangUp(portal, gates.Count, Thread);
    }

    /// <summary>Draws a thread from the entrance to the window below it.</summary>
    private void LeadDown(scrPortal portal)
    {
        SpriteRenderer line = WorldParts.Picture(portal.Transform, "Thread", Blank.Sprite, layer: "Floor");
        (line.Fill, line.Size, line.Color) =
            (SpriteFill.Stretched, new Vector2(Swinging.StringWidth, WindowWay - EntranceWay), Thread);
        line.Transform.LocalPosition = new Vector3(0, -(WindowWay + EntranceWay) / 2, 0);
    }
}
