namespace Tessaroon;

/// <summary>
/// Two rooms below the origin in which the planets change their looks: a path with coloured tiles on both sides.
/// </summary>
internal static class ChangingRooms
{
    private const int LeftX = -5, RightX = 2, FirstRoomY = -6, SecondRoomY = -19;
    private const float RoomWidth = (RightX + 1 - LeftX) / WorldTexts.WorldUnitsPerTextUnit;

    private static readonly PlanetColor?[] firstRoomColors =
    [
        PlanetColor.Orange, PlanetColor.Pink, PlanetColor.Purple, PlanetColor.Violet, PlanetColor.DefaultRed,
        PlanetColor.DefaultBlue, PlanetColor.LightBlue,
        PlanetColor.Crimson, PlanetColor.Rust, PlanetColor.Black, PlanetColor.White, PlanetColor.Green, PlanetColor.Grass,
        PlanetColor.Aqua, PlanetColor.Cyan,
    ];

    /// <summary>The null leaves a gap, which centres the tiles below the path.</summary>
    private static readonly PlanetColor?[] secondRoomColors =
    [
        PlanetColor.Maroon, PlanetColor.Jester, PlanetColor.Gold, PlanetColor.Rainbow, PlanetColor.Overseer, PlanetColor.Teal,
        PlanetColor.Jungle, PlanetColor.Vine,
        null, PlanetColor.Stone, PlanetColor.Metal, PlanetColor.TransPink, PlanetColor.TransBlue,
    ];

    public static void Add(MapTiles tiles)
    {
        AddColorPath(tiles, FirstRoomY, firstRoomColors);
        AddColorPath(tiles, SecondRoomY, secondRoomColors);
        AddFaceTile(tiles, 0, TileIcons.Face, showsFaces: true);
        AddFaceTile(tiles, 1, TileIcons.NoFace, showsFaces: false);
        WorldTexts.Label(null, new Vector2((LeftX + RightX) / 2f, FirstRoomY - 2.1f), "levelSelect.changingRoom", width: RoomWidth);
        WorldTexts.Label(null, new Vector2((LeftX + RightX) / 2f, SecondRoomY - 2.1f), "levelSelect.changingRoom", width: RoomWidth);
        AddLift(tiles, RightX + 1);
    }

    /// <summary>
    /// Adds a tree beside the second room. Players who drag it aside find a note with a word; typed on the map, it gives the
    /// planets costumes.
    /// </summary>
    /// <param name="screen">The root of the interface.</param>
    public static void AddTree(RectTransform screen)
    {
        Vector2 corner = Vector2.UnitX, middle = new(0.5f);
        RectTransform treeArea = Widgets.Area(screen, "Garden", corner, new Vector2(-70, 60), new Vector2(210, 220));
        treeArea.Add<InterfaceGroup>();
        treeArea.Object.Add(new ShownInArea { area = PositionState.ChangingRoom2 });
        RectTransform paper = Widgets.Area(treeArea, "Slip", middle, new Vector2(0, 38), new Vector2(104, 34));
        paper.LocalEulerDeg = new Vector3(0, 0, 7);
        Widgets.Plate(paper, Palette.Cream, cornerRadius: 3).TakesPointer = false;
        Text wordText = Widgets.Label(Widgets.StretchedArea(paper, "Word"), 17, TextAlign.Centre, Font.SemiBold);
        (wordText.Color, wordText.Content) = (Palette.Ink, scnLevelSelect.CostumeCode);
        RectTransform tree = Widgets.Area(treeArea, "Tree", middle, Vector2.Zero, new Vector2(200, 210));
        (tree.Add<Image>().Sprite, tree.Get<Image>()!.KeepsAspect) = (Content.FindSprite("figures/tree/tree"), true);
        tree.Add<SecretTree>();
    }

    /// <summary>
    /// Adds the lift at the end of the path, which carries the planets from one room to the other, and its label.
    /// </summary>
    private static void AddLift(MapTiles tiles, int x)
    {
        scrFloor floor = tiles.Add(x, FirstRoomY, Color.Hex("D9C8FF"));
        SceneObject lift = floor.Object;
        lift.Tag = scrMenuMovingFloor.FloorTag;
        lift.Add(new CustomTileIcon { icon = TileIcons.Lift });
        var movingFloor = new scrMenuMovingFloor();
        lift.Add(movingFloor);
        lift.Add(new scrGem
        {
            startPosition = MakeEndPoint(FirstRoomY), startIndex = (int)PositionState.ChangingRoom,
            endPosition = MakeEndPoint(SecondRoomY), endIndex = (int)PositionState.ChangingRoom2,
            rotate = false, moveDuration = 1, moveEase = Ease.InOutSine,
        });
        lift.Add(new ffxCallFunction { ue = () => movingFloor.RunAnimation(down: true) });
        // Place the label above the lift, next to the last colour, because the lower row of worlds begins on the right.
        Text label = WorldTexts.Label(floor.Transform, new Vector2(0.25f, 0.72f), "levelSelect.moreColours", width: 96);
        label.Object.Add(new LiftLabel { lift = floor.Transform, lowerRoomMaxY = (FirstRoomY + SecondRoomY) / 2f });

        Transform MakeEndPoint(int y)
        {
            Transform end = new SceneObject("Lift End").Transform;
            end.Position = new Vector3(x, y, 0);
            return end;
        }
    }

    /// <summary>
    /// Adds a path with coloured tiles on both sides, first above and then below it, each time from left to right. Places that
    /// already have a tile are skipped.
    /// </summary>
    private static void AddColorPath(MapTiles tiles, int y, PlanetColor?[] colors)
    {
        for (int x = LeftX; x <= RightX; x++)
            if (!tiles.Contains(x, y)) tiles.Add(x, y);
        int colorIndex = 0;
        for (int side = 1; side >= -1; side -= 2)
            for (int x = LeftX; x <= RightX && colorIndex < colors.Length; x++)
            {
                if (tiles.Contains(x, y + side)) continue;
                if (colors[colorIndex++] is not { } color) continue;
                tiles.Add(x, y + side, QelUtils.GetColor(color).WithAlpha(1)).Object
                    .Add(new scrColorPlanet { planetColor = color });
            }
    }

    private static void AddFaceTile(MapTiles tiles, int x, Sprite icon, bool showsFaces)
    {
        SceneObject tile = tiles.Add(x, SecondRoomY - 1).Object;
        tile.Add(new scrSetEmojiMode { emojiMode = showsFaces });
        tile.Add(new CustomTileIcon { icon = icon });
    }
}
