namespace Tessaroon;

/// <summary>
/// The path of a hub, laid from a plan of characters, and the worlds beside it. Hubs find tiles by position or character, and
/// entrances by world.
/// </summary>
/// <remarks>
/// Characters of the plan: "o" is a tile, "1" to "9" lead into a story world, "v" shows where its speed trial will be, "E" is the
/// exit, "D" leads into the drawer with the puzzle rooms, and "C" into the last world with its story. All others are tiles that a
/// hub looks up, see <see cref="FindAll"/>.
/// </remarks>
internal sealed class HubPath
{
    private const string ExtraWorldSuffix = "EX";
    /// <summary>Distance from the path to the middle of a world's window, and to the edge of its entrance.</summary>
    private const float PathToWindowDistance = 4.1f, PathToEntranceDistance = 1.5f;
    private static readonly Color daylightColor = Color.Hex("43325F");
    private static readonly FrameSheet signs = Content.LoadDrawing("figures/signs")!;

    private readonly MapTiles tiles = new();
    private readonly Dictionary<char, List<scrFloor>> tilesByCharacter = [];
    private readonly Dictionary<string, scrFloor> entrances = [], trialEntrances = [];
    /// <summary>Textures of tiles in daylight, by the colour of the tiles.</summary>
    private readonly Dictionary<Color, Texture> daylightTextures = [];
    /// <summary>For each world, the tile of the path in front of it.</summary>
    private readonly List<(string World, int X, int Y)> worldFrontTiles = [];

    /// <summary>Colour of the strings on which worlds hang.</summary>
    public Color StringColor { get; init; } = Palette.Cream.WithAlpha(0.5f);

    /// <summary>Above this row it is day: tiles are as dark as ink, with white edges.</summary>
    public float DaylightAboveY { get; init; } = float.MaxValue;

    public scrFloor this[int x, int y] => tiles[x, y];
    public IEnumerable<scrFloor> All => tiles.All;

    /// <summary>The parent of all tiles.</summary>
    public Transform Parent => tiles.Parent;

    /// <summary>The tile that leads into a world; null for a world that this release lacks.</summary>
    public scrFloor? EntranceTo(string world) => entrances.GetValueOrDefault(world);

    /// <summary>The tile into a world's speed trial, hidden until the world is won; null like <see cref="EntranceTo"/>.</summary>
    public scrFloor? TrialEntranceTo(string world) => trialEntrances.GetValueOrDefault(world);

    /// <summary>All tiles with this character, from top to bottom and from left to right.</summary>
    public IReadOnlyList<scrFloor> FindAll(char character) => tilesByCharacter.GetValueOrDefault(character) ?? [];

    public void AddLandingAction(scrFloor tile, Action action) => tile.Object.Add(new ffxCallFunction { ue = action });

    /// <param name="left">The column of the first character.</param>
    /// <param name="top">The row of the first line.</param>
    /// <param name="plan">One character for each tile, and spaces where there is none.</param>
    /// <param name="extraWorldsBelowY">Below this row, digits stand for the harder variants of the worlds.</param>
    public void AddTiles(int left, int top, string plan, int? extraWorldsBelowY = null)
    {
        string[] rows = plan.Split('\n');
        char CharacterAt(int row, int column) =>
            row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length ? rows[row][column] : ' ';
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
            {
                (int x, int y, char character) = (left + column, top - row, rows[row][column]);
                if (character is ' ' or 'v') continue;
                if (!char.IsDigit(character)) AddTile(x, y, character);
                else AddWorld($"T{character}{(y < extraWorldsBelowY ? ExtraWorldSuffix : "")}", x, y, CharacterAt(row - 1, column) != ' ');
            }
        foreach (scrFloor tile in tiles.All)
            if (tile.levelnumber == Portal.None) SetColor(tile);
    }

    /// <summary>Colours a tile. Near a world, it takes on some of the world's colour.</summary>
    private void SetColor(scrFloor tile)
    {
        Vector3 position = tile.Transform.Position;
        bool isDay = position.Y > DaylightAboveY;
        Color color = isDay ? daylightColor : Palette.Cream;
        foreach ((string world, int x, int y) in worldFrontTiles)
            if (y == (int)position.Y) color = WorldColors.Tint(color, world, Math.Abs(x - (int)position.X), isDay);
        tile.SetTileColor(isDay ? Color.White : color);
        if (!isDay) return;
        if (!daylightTextures.TryGetValue(color, out Texture? edge)) daylightTextures[color] = edge = TilePictures.MakeInkEdge(color);
        tile.floorRenderer.Material.SetTexture("_MainTex", edge);
    }

    private void AddTile(int x, int y, char character)
    {
        scrFloor tile = character switch
        {
            'E' => AddExit(x, y),
            'C' => tiles.AddGate(x, y, Portal.GoToLevel, TileIcons.Dialogue, Palette.Coral, "T5-X"),
            'D' => tiles.AddGate(x, y, Portal.Puzzle1, TileIcons.PuzzleDrawer, Palette.Gold),
            _ => tiles.Add(x, y),
        };
        if (!tilesByCharacter.TryGetValue(character, out List<scrFloor>? sameCharacter)) tilesByCharacter[character] = sameCharacter = [];
        sameCharacter.Add(tile);
    }

    private scrFloor AddExit(int x, int y)
    {
        scrFloor tile = tiles.AddGate(x, y, Portal.PemmelDLCMapExit, TileIcons.Exit, Palette.Sky);
        // Landing here doesn't leave the hub yet: the tile rises first.
        tile.isportal = false;
        var lift = new scrMenuMovingFloor();
        tile.Object.Add(lift);
        AddLandingAction(tile, lift.ExitPemmelWorld);
        return tile;
    }

    /// <summary>
    /// Adds a world and its entrances beside the path. The entrance of the speed trial is two tiles to the right of the usual
    /// one.
    /// </summary>
    private void AddWorld(string world, int x, int y, bool isBelow)
    {
        int lane = isBelow ? y + 1 : y - 1;
        worldFrontTiles.Add((world, x, lane));
        scrFloor? entrance = null;
        if (!GCNS.worldData[world].doNotBuild)
        {
            entrance = entrances[world] = tiles.AddGate(x, y, Portal.GoToWorldBossIfReached,
                isBelow ? TileIcons.EnterWorldBelow : TileIcons.EnterWorld, Palette.Mint, world);
            scrFloor trial = trialEntrances[world] =
                tiles.AddGate(x + 2, y, Portal.GoToLevelSpeedTrial, TileIcons.Faster, Palette.Coral, world + "-X");
            trial.Object.Add(new scrDisableIfWorldNotCompleteString { world = world });
        }
        scrPortal portal = PortalTemplate.Make(world, new Vector2(x, lane), new Vector2(x + 2, lane), entrance, isBelow);
        // The window fades while results are shown in front of it. The plate keeps the room from shining through.
        WorldParts.Picture(portal.sprPortal!.Transform, "Plate", signs.Find("plate"));
        if (isBelow) AddStringDown(portal);
        else Swinging.HangUp(portal, entrances.Count, StringColor);
    }

    /// <summary>Draws a string from the entrance to the window below it.</summary>
    private void AddStringDown(scrPortal portal)
    {
        SpriteRenderer line = WorldParts.Picture(portal.Transform, "Thread", WhiteSquare.Sprite, layer: "Floor");
        line.Fill = SpriteFill.Stretched;
        line.Size = new Vector2(Swinging.StringWidth, PathToWindowDistance - PathToEntranceDistance);
        line.Color = StringColor;
        line.Transform.LocalPosition = new Vector3(0, -(PathToWindowDistance + PathToEntranceDistance) / 2, 0);
    }
}
