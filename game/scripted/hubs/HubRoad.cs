namespace Tessaroon;

/// <summary>
/// The road of a hub, laid after a plan of signs, with the worlds that hang beside it. Hubs and their cutscenes find the tiles
/// here by their places.
/// </summary>
/// <remarks>
/// The signs: "o" a tile, "1" to "9" into a story world and "v" its speed trial, "E" the way out, "D" the drawer, "C" the last
/// world with its talking, all others tiles with a meaning of their own, see <see cref="Marked"/>.
/// </remarks>
internal sealed class HubRoad
{
    private const string ExtraWorldEnding = "EX";
    /// <summary>From the lane to the middle of a world's window, and to the edge of its entrance.</summary>
    private const float WindowWay = 4.1f, EntranceWay = 1.5f;
    private static readonly Color ink = Color.Hex("43325F");
    private static readonly FrameSheet signs = Content.LoadDrawing("figures/signs")!;

    private readonly MapTiles tiles = new();
    private readonly Dictionary<char, List<scrFloor>> marked = [];
    private readonly Dictionary<string, scrFloor> gates = [], trials = [];
    /// <summary>Equal tiles share one.</summary>
    private readonly Dictionary<Color, Texture> inks = [];
    /// <summary>The tiles of the lane before each world.</summary>
    private readonly List<(string World, int X, int Y)> places = [];

    /// <summary>Of the strings on which worlds hang.</summary>
    public Color Thread { get; init; } = Palette.Cream.WithAlpha(0.5f);

    /// <summary>Above this row it is day, and the road is ink.</summary>
    public float DayAbove { get; init; } = float.MaxValue;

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
        foreach (scrFloor tile in tiles.All)
            if (tile.levelnumber == Portal.None) Paint(tile);
    }

    /// <summary>In the colours of the worlds that hang along its lane.</summary>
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
        // It leads out only when it is above.
        tile.isportal = false;
        var lift = new scrMenuMovingFloor();
        tile.Object.Add(lift);
        OnLanding(tile, lift.ExitPemmelWorld);
        return tile;
    }

    /// <summary>The gate stands beside the lane, two tiles before that of the speed trial.</summary>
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
        // Its numbers are read before it: the window fades then, and the room would shine through.
        WorldParts.Picture(portal.sprPortal!.Transform, "Plate", signs.Find("plate"));
        if (isBelow) LeadDown(portal);
        else Swinging.HangUp(portal, gates.Count, Thread);
    }

    /// <summary>A thread from the entrance to the window below it.</summary>
    private void LeadDown(scrPortal portal)
    {
        SpriteRenderer line = WorldParts.Picture(portal.Transform, "Thread", Blank.Sprite, layer: "Floor");
        (line.Fill, line.Size, line.Color) =
            (SpriteFill.Stretched, new Vector2(Swinging.StringWidth, WindowWay - EntranceWay), Thread);
        line.Transform.LocalPosition = new Vector3(0, -(WindowWay + EntranceWay) / 2, 0);
    }
}
