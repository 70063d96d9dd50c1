namespace Tessaroon;

/// <summary>
/// Two rooms below the origin in which the planets change their looks: a path with coloured tiles on both sides.
/// </summary>
internal static class ChangingRooms
{
    private const int Left = -5, Right = 2, FirstY = -6, SecondY = -19;
    private const float RoomWidth = (Right + 1 - Left) / MapWriting.WorldUnitsPerTextUnit;

    private static readonly PlanetColor?[] firstColors =
    [
        PlanetColor.Orange, PlanetColor.Pink, PlanetColor.Purple, PlanetColor.Violet, PlanetColor.DefaultRed,
        PlanetColor.DefaultBlue, PlanetColor.LightBlue,
        PlanetColor.Crimson, PlanetColor.Rust, PlanetColor.Black, PlanetColor.White, PlanetColor.Green, PlanetColor.Grass,
        PlanetColor.Aqua, PlanetColor.Cyan,
    ];

    /// <summary>The null leaves a gap, which centres the tiles below the path.</summary>
    private static readonly PlanetColor?[] secondColors =
    [
        PlanetColor.Maroon, PlanetColor.Jester, PlanetColor.Gold, PlanetColor.Rainbow, PlanetColor.Overseer, PlanetColor.Teal,
        PlanetColor.Jungle, PlanetColor.Vine,
        null, PlanetColor.Stone, PlanetColor.Metal, PlanetColor.TransPink, PlanetColor.TransBlue,
    ];

    public static void Add(MapTiles tiles)
    {
        AddWalk(tiles, FirstY, firstColors);
        AddWalk(tiles, SecondY, secondColors);
        AddFace(tiles, 0, TileIcons.Face, isOn: true);
        AddFace(tiles, 1, TileIcons.NoFace, isOn: false);
        MapWriting.Label(null, new Vector2((Left + Right) / 2f, FirstY - 2.1f), "levelSelect.changingRoom", width: RoomWidth);
        MapWriting.Label(null, new Vector2((Left + Right) / 2f, SecondY - 2.1f), "levelSelect.changingRoom", width: RoomWidth);
        AddLift(tiles, Right + 1);
    }

    /// <summary>
    /// Adds a tree beside the second room. Players who drag it aside find a note with a word; typed on the map, it gives the
    /// planets costumes.
    /// </summary>
    /// <param name="screen">The root of the interface.</param>
    public static void AddTree(RectTransform screen)
    {
        Vector2 corner = Vector2.UnitX, middle = new(0.5f);
        RectTransform garden = Widgets.Area(screen, "Garden", corner, new Vector2(-70, 60), new Vector2(210, 220));
        garden.Add<InterfaceGroup>();
        garden.Object.Add(new ShownAtPlace { place = PositionState.ChangingRoom2 });
        RectTransform slip = Widgets.Area(garden, "Slip", middle, new Vector2(0, 38), new Vector2(104, 34));
        slip.LocalEulerDeg = new Vector3(0, 0, 7);
        Widgets.Plate(slip, Palette.Cream, cornerRadius: 3).TakesPointer = false;
        Text word = Widgets.Label(Widgets.Filling(slip, "Word"), 17, TextAlign.Centre, Font.SemiBold);
        (word.Color, word.Content) = (Palette.Ink, scnLevelSelect.CostumeWord);
        RectTransform tree = Widgets.Area(garden, "Tree", middle, Vector2.Zero, new Vector2(200, 210));
        (tree.Add<Image>().Sprite, tree.Get<Image>()!.KeepsAspect) = (Content.FindSprite("figures/tree/tree"), true);
        tree.Add<SecretTree>();
    }

    /// <summary>
    /// Adds the lift at the end of the path, which carries the planets from one room to the other, and its label.
    /// </summary>
    private static void AddLift(MapTiles tiles, int x)
    {
        scrFloor floor = tiles.Add(x, FirstY, Color.Hex("D9C8FF"));
        SceneObject lift = floor.Object;
        lift.Tag = scrMenuMovingFloor.FloorTag;
        lift.Add(new MapGate { icon = TileIcons.Lift });
        var movingFloor = new scrMenuMovingFloor();
        lift.Add(movingFloor);
        lift.Add(new scrGem
        {
            startPosition = End(FirstY), startIndex = (int)PositionState.ChangingRoom,
            endPosition = End(SecondY), endIndex = (int)PositionState.ChangingRoom2,
            rotate = false, moveDuration = 1, moveEase = Ease.InOutSine,
        });
        lift.Add(new ffxCallFunction { ue = () => movingFloor.RunAnimation(down: true) });
        // Place the label above the lift, next to the last colour, because the lower row of worlds begins on the right.
        Text label = MapWriting.Label(floor.Transform, new Vector2(0.25f, 0.72f), "levelSelect.moreColours", width: 96);
        label.Object.Add(new LiftLabel { lift = floor.Transform, below = (FirstY + SecondY) / 2f });

        Transform End(int y)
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
    private static void AddWalk(MapTiles tiles, int y, PlanetColor?[] colors)
    {
        for (int x = Left; x <= Right; x++)
            if (!tiles.Has(x, y)) tiles.Add(x, y);
        int next = 0;
        for (int side = 1; side >= -1; side -= 2)
            for (int x = Left; x <= Right && next < colors.Length; x++)
            {
                if (tiles.Has(x, y + side)) continue;
                if (colors[next++] is not { } color) continue;
                tiles.Add(x, y + side, QelUtils.GetColor(color).WithAlpha(1)).Object
                    .Add(new scrColorPlanet { planetColor = color });
            }
    }

    private static void AddFace(MapTiles tiles, int x, Sprite icon, bool isOn)
    {
        SceneObject tile = tiles.Add(x, SecondY - 1).Object;
        tile.Add(new scrSetEmojiMode { emojiMode = isOn });
        tile.Add(new MapGate { icon = icon });
    }
}
