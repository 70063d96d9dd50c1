namespace Tessaroon;

/// <summary>
/// A path in the style of the showcase mode: with banners, above lava, and between two other paths that light up with it. One of
/// these consists of sprite tiles, the other of <see cref="FloorMeshOld"/> tiles.
/// </summary>
public sealed class ShowcaseStage : QuorBase
{
    private const float SecondRoadY = 3.2f, OldRoadY = -2.4f, LavaY = -3.6f;
    private static readonly FrameSheet board = Content.LoadDrawing("figures/board")!;
    private static readonly Color lava = Color.Hex("C8442E");

    public override void OnCreate()
    {
        scrVfx vfx = scrVfx.instance;
        (vfx.overrideTileSprites, vfx.overrideStyle, vfx.unlitTile) = (true, TileOverrideStyle.RandomChoice, board.Find("square"));
        vfx.arrLitTiles = [board.Find("dark")!, board.Find("light")!];
        var manager = new WendrelManager
        {
            levelNameBackground = Banner("Level name", 0.8f, "levelSelect.zephrane"),
            countdownBackground = Banner("Countdown", 0.68f, "status.getReady"),
            lavaFloors = [Lava(0, 1), Lava(-0.4f, 0.5f)],
            path = [.. lm.listFloors.Select(Beside)], pathGenerator = LayOldRoad(), floorGlow = Coloured(Palette.Gold),
        };
        new SceneObject("Showcase").Add(manager);
        AddGlow();
    }

    /// <summary>Adds a red glow that slowly follows the planets.</summary>
    private static void AddGlow()
    {
        SpriteRenderer glow = WorldParts.Shape(null, "Heat", new Material("Shapes/Glow"), 0, "Bg");
        (glow.Color, glow.Transform.LocalScale) = (lava.WithAlpha(0.5f), new Vector3(7));
        glow.Object.Add(new scrCamera3D { speed = 0.02f });
    }

    /// <summary>Lays the path of old tiles, each below a tile of the real path.</summary>
    private static PathGeneratorOld LayOldRoad()
    {
        var holder = new SceneObject("Old road");
        holder.Add<PathMaker>();
        var road = new PathGeneratorOld
        {
            length = controller.tileSize, material = Coloured(Palette.Cream),
            angles = [.. lm.listFloors.Skip(1).Select(static floor =>
            {
                Vector3 way = floor.Transform.Position - floor.prevfloor!.Transform.Position;
                return MathF.Atan2(way.Y, way.X) * Rotations.RadToDeg;
            })],
        };
        holder.Transform.Position = lm.listFloors[0].Transform.Position + new Vector3(-road.length, OldRoadY, 0);
        return (PathGeneratorOld)holder.Add(road);
    }

    private static Material Coloured(Color color)
    {
        var material = new Material("Sprites/Default");
        material.SetColor("_Color", color);
        return material;
    }

    private static Image Banner(string name, float height, string text)
    {
        var size = new Vector2(446, 60);
        RectTransform area = Widgets.Area(uiController.Transform, name, new Vector2(1, height), new Vector2(size.X, 0), size);
        Image plate = Widgets.Plate(area, Palette.Panel);
        Widgets.Label(Widgets.Filling(area, "Text"), 26, TextAlign.Centre).Content = QelString.Get(text);
        return plate;
    }

    private static scrFloor Beside(scrFloor floor)
    {
        Vector3 place = floor.Transform.Position + new Vector3(0, SecondRoadY, 0);
        scrFloor tile = TileTemplates.SpriteTile("Showcase tile", place, null, board.Find("square")!);
        TileTemplates.MakeSquare(tile, TrackStyle.Standard);
        (tile.usedCustomFloorIcon, tile.floorIcon, tile.isLandable) = (true, FloorIcon.ForceNone, false);
        conductor.onBeats.Add(tile);
        return tile;
    }

    private static SpriteRenderer Lava(float lift, float alpha)
    {
        SpriteRenderer stream = WorldParts.Picture(null, "Lava", Blank.Sprite, 1, "Bg");
        (stream.Fill, stream.Size, stream.Color) = (SpriteFill.Stretched, new Vector2(400, 1.2f), lava.WithAlpha(alpha));
        stream.Transform.Position = new Vector3(0, LavaY + lift, 0);
        return stream;
    }
}
