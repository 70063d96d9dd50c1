namespace Tessaroon;

/// <summary>Builds the objects around the browser's column: the entrance to a level, and the ends of the column.</summary>
internal static class EndTemplates
{
    private const int ChainLinkCount = 6;
    /// <summary>
    /// Accent colour of tiles that lead to another part of the list, and of the gate to the player's own levels.
    /// </summary>
    public static readonly Color Violet = Color.Hex("8A5CFF");

    /// <summary>The entrance to the selected level, one step beside the planet's tile.</summary>
    public static scrFloor Entrance(float x, scnCLS browser)
    {
        scrFloor floor = Tile("Entrance", null, new Vector3(x, 0, 0), scnCLS.OpenEntranceColor, null, Color.White);
        browser.entranceSign = AddIcon(floor, "chevron-right", Color.Hex("2FAE82"));
        browser.entrancePadlock = AddIcon(floor, "editor/list/locked", Palette.Panel);
        browser.entrancePadlock.Object.SetActive(false);
        floor.isLandable = false;
        floor.Object.Add(new EntranceTile());
        floor.Object.Add(new ffxCallFunction { ue = browser.EnterLevel });
        return floor;
    }

    public static SceneObject Gem(Transform column, bool down)
    {
        string icon = down ? "chevron-down" : "chevron-up";
        scrFloor floor = Tile(
            down ? "Gem Top" : "Gem Bottom", column, column.Position, Color.Hex("D9C8FF"), icon, Violet);
        floor.Object.Tag = scrMenuMovingFloor.FloorTag;
        floor.Object.Add(new scrMenuMovingFloor());
        floor.Object.Add(new clsGem { down = down });
        return floor.Object;
    }

    /// <summary>Links that fade out beyond an end of the column, as if it hung on a chain. Planets can't land on them.</summary>
    public static SceneObject Chain(Transform column, bool up)
    {
        var chain = new SceneObject(up ? "Chain Top" : "Chain Bottom", column);
        for (int i = 0; i < ChainLinkCount; i++)
        {
            SpriteRenderer link = WorldParts.Shape(chain.Transform, "Link", discMaterial);
            link.Color = Palette.Line.WithAlpha(1 - (float)i / ChainLinkCount);
            link.Transform.LocalScale = new Vector3(0.12f);
            link.Transform.LocalPosition = new Vector3(0, (up ? 1 : -1) * (0.75f + 0.3f * i), 0);
        }
        return chain;
    }

    /// <summary>A square tile, with an icon if one is given.</summary>
    public static scrFloor Tile(string name, Transform? parent, Vector3 position, Color color, string? icon, Color iconColor)
    {
        scrFloor floor = TileTemplates.MakeMeshTile(name, position, parent);
        floor.Object.Add(new ColoredTile { color = color });
        if (icon != null) AddIcon(floor, icon, iconColor);
        return floor;
    }

    private static Image AddIcon(scrFloor floor, string icon, Color color) =>
        Widgets.Icon(WorldTexts.Area("Icon", floor.Transform, Vector2.Zero, new Vector2(36)), icon, color);

    private static readonly Material discMaterial = new("Shapes/Disc");
}
