/*
 * Builds the decoration around an existing level path and hands it to a WendrelManager. OnCreate
 * sets the tile sprites in scrVfx, then creates banners, lava, a row of sprite tiles above the
 * path and a row of old tiles below it. Both rows are derived from lm.listFloors, so that list
 * must be filled before this runs. The sprite tiles also join conductor.onBeats, while the old
 * path is passed on as a whole through its PathGeneratorOld.
 */
namespace Tessaroon;

/// <summary>
/// A path in the style of the showcase mode: with banners, above lava, and between two other paths that light up with it. One of
/// these consists of sprite tiles, the other of <see cref="FloorMeshOld"/> tiles.
/// </summary>
public sealed class ShowcaseStage : QuorBase
{
    /// <summary>
    /// The first two are offsets from the tiles of the real path, but LavaY is a fixed height in
    /// the world.
    /// </summary>
    private const float SecondPathY = 3.2f, OldPathY = -2.4f, LavaY = -3.6f;
    private static readonly FrameSheet board = Content.LoadDrawing("figures/board")!;
    private static readonly Color lavaColor = Color.Hex("C8442E");

    public override void OnCreate()
    {
        scrVfx vfx = scrVfx.instance;
        vfx.overrideTileSprites = true;
        vfx.overrideStyle = TileOverrideStyle.RandomChoice;
        vfx.unlitTile = board.Find("square");
        vfx.arrLitTiles = [board.Find("dark")!, board.Find("light")!];
        var manager = new WendrelManager
        {
            levelNameBackground = AddBanner("Level name", 0.8f, "levelSelect.zephrane"),
            countdownBackground = AddBanner("Countdown", 0.68f, "status.getReady"),
            lavaFloors = [AddLava(0, 1), AddLava(-0.4f, 0.5f)],
            path = [.. lm.listFloors.Select(AddTileBeside)], pathGenerator = BuildOldPath(), floorGlow = MakeMaterial(Palette.Gold),
        };
        // Added only now, when the manager already holds all its parts.
        new SceneObject("Showcase").Add(manager);
        AddLavaGlow();
    }

    /// <summary>Adds a red glow that slowly follows the planets.</summary>
    private static void AddLavaGlow()
    {
        SpriteRenderer glow = WorldParts.Shape(null, "Heat", new Material("Shapes/Glow"), 0, "Bg");
        (glow.Color, glow.Transform.LocalScale) = (lavaColor.WithAlpha(0.5f), new Vector3(7));
        glow.Object.Add(new scrCamera3D { speed = 0.02f });
    }

    /// <summary>Lays the path of old tiles, each below a tile of the real path.</summary>
    private static PathGeneratorOld BuildOldPath()
    {
        var holder = new SceneObject("Old road");
        holder.Add<PathMaker>();
        var pathGenerator = new PathGeneratorOld
        {
            length = controller.tileSize, material = MakeMaterial(Palette.Cream),
            angles = [.. lm.listFloors.Skip(1).Select(static floor =>
            {
                Vector3 delta = floor.Transform.Position - floor.prevfloor!.Transform.Position;
                return MathF.Atan2(delta.Y, delta.X) * Rotations.RadToDeg;
            })],
        };
        // The generator takes one step before it places its first tile. Starting one length to the
        // left cancels this for a path that sets out to the right, so the first old tile ends up
        // straight below the first real one.
        holder.Transform.Position = lm.listFloors[0].Transform.Position + new Vector3(-pathGenerator.length, OldPathY, 0);
        return (PathGeneratorOld)holder.Add(pathGenerator);
    }

    private static Material MakeMaterial(Color color)
    {
        var material = new Material("Sprites/Default");
        material.SetColor("_Color", color);
        return material;
    }

    /// <summary>
    /// Returns the plate and not the label, since the manager's fields take the background. The
    /// text is a key that QelString looks up, and anchorY is a share of the screen height.
    /// </summary>
    private static Image AddBanner(string name, float anchorY, string text)
    {
        var size = new Vector2(446, 60);
        // Anchored to the right edge and shifted further right by the banner's own width.
        RectTransform area = Widgets.Area(uiController.Transform, name, new Vector2(1, anchorY), new Vector2(size.X, 0), size);
        Image plate = Widgets.Plate(area, Palette.Panel);
        Widgets.Label(Widgets.StretchedArea(area, "Text"), 26, TextAlign.Centre).Content = QelString.Get(text);
        return plate;
    }

    /// <summary>
    /// Copies only the position of the given tile, raised by SecondPathY. The new tile is marked as
    /// not landable and gets no icon, so it serves as decoration.
    /// </summary>
    private static scrFloor AddTileBeside(scrFloor floor)
    {
        Vector3 position = floor.Transform.Position + new Vector3(0, SecondPathY, 0);
        scrFloor tile = TileTemplates.MakeSpriteTile("Showcase tile", position, null, board.Find("square")!);
        TileTemplates.MakeSquare(tile, TrackStyle.Standard);
        tile.usedCustomFloorIcon = true;
        tile.floorIcon = FloorIcon.ForceNone;
        tile.isLandable = false;
        // Puts the tile on the conductor's beat list, beside whatever else is registered there.
        conductor.onBeats.Add(tile);
        return tile;
    }

    private static SpriteRenderer AddLava(float offsetY, float alpha)
    {
        SpriteRenderer stream = WorldParts.Picture(null, "Lava", WhiteSquare.Sprite, 1, "Bg");
        // Stretches the plain white square to the size below, which makes one long band; its
        // colour comes from the tint alone.
        stream.Fill = SpriteFill.Stretched;
        stream.Size = new Vector2(400, 1.2f);
        stream.Color = lavaColor.WithAlpha(alpha);
        stream.Transform.Position = new Vector3(0, LavaY + offsetY, 0);
        return stream;
    }
}
