namespace Tessaroon;

/// <summary>The tiles around the browser's column: the way into a level, and what closes the column above and below.</summary>
internal static class EndTemplates
{
    private const int Links = 6;

    /// <summary>Beside the tile on which the planet stands, one step away.</summary>
    public static scrFloor Entrance(float x, scnCLS browser)
    {
        scrFloor floor = Tile("Entrance", null, new Vector3(x, 0, 0), scnCLS.Open, "chevron-right", Color.Hex("2FAE82"));
        floor.isLandable = false;
        floor.Object.Add(new EntranceTile());
        floor.Object.Add(new ffxCallFunction { ue = browser.EnterLevel });
        return floor;
    }

    public static SceneObject Gem(Transform column, bool down)
    {
        string icon = down ? "chevron-down" : "chevron-up";
        scrFloor floor = Tile(
            down ? "Gem Top" : "Gem Bottom", column, column.Position, Color.Hex("D9C8FF"), icon, Color.Hex("8A5CFF"));
        floor.Object.Tag = scrMenuMovingFloor.FloorTag;
        floor.Object.Add(new scrMenuMovingFloor());
        floor.Object.Add(new clsGem { down = down });
        return floor.Object;
    }

    public static SceneObject WayOut(Transform column)
    {
        scrFloor floor = Tile("Exit Folder", column, column.Position, Color.Hex("D9C8FF"), "chevron-left", Color.Hex("8A5CFF"));
        floor.Object.Add(new clsExitFolder());
        return floor.Object;
    }

    /// <summary>Hangs the column between the edges of the screen; nothing to stand on.</summary>
    public static SceneObject Chain(Transform column, bool up)
    {
        var chain = new SceneObject(up ? "Chain Top" : "Chain Bottom", column);
        for (int i = 0; i < Links; i++)
        {
            SpriteRenderer link = WorldParts.Shape(chain.Transform, "Link", disc);
            link.Color = Palette.Line.WithAlpha(1 - (float)i / Links);
            link.Transform.LocalScale = new Vector3(0.12f);
            link.Transform.LocalPosition = new Vector3(0, (up ? 1 : -1) * (0.75f + 0.3f * i), 0);
        }
        return chain;
    }

    /// <summary>A square of road with an icon on it.</summary>
    public static scrFloor Tile(string name, Transform? parent, Vector3 place, Color color, string? icon, Color iconColor)
    {
        scrFloor floor = TileTemplates.MeshTile(name, place, parent);
        floor.Object.Add(new RoadLook { color = color });
        if (icon != null)
            Widgets.Icon(MapWriting.Board("Icon", floor.Transform, Vector2.Zero, new Vector2(40)), icon, iconColor);
        return floor;
    }

    private static readonly Material disc = new("Shapes/Disc");
}
