/*
 * Builds the story entrance as a tile with portal particles, a notice to its left and two moon
 * signs. All of these are handed to one `scrZephraneEntrance`, whose `Enter` the tile calls
 * through its `ffxCallFunction`.
 */
namespace Tessaroon;

/// <summary>The way into the story: a tile beside the path, with a moon above it.</summary>
internal static class StoryGate
{
    public static void Add(MapTiles tiles, int x, int y)
    {
        scrFloor tile = tiles.Add(x, y, Color.Mix(Color.White, Palette.Gold, 0.35f));
        tile.Object.Add(new CustomTileIcon { icon = TileIcons.Portal });
        scrPortalParticles portal = TileTemplates.AddPortalParticles(tile);
        portal.color = Palette.Gold;
        Text notice = WorldTexts.AddTo(
            WorldTexts.Area("Notice", null, new Vector2(x - 2.2f, y), new Vector2(200, 50)), 14, Palette.Dim);
        // Made after the portal and the notice because it keeps references to both. The two signs
        // are separate objects at the same spot.
        var entrance = new scrZephraneEntrance
        {
            portalParticles = portal, logoEN = MakeSign(tile), logoCN = MakeSign(tile),
            disabledHolder = notice.Object, disabledHolderText = notice,
        };
        tile.Object.Add(entrance);
        tile.Object.Add(new ffxCallFunction { ue = entrance.Enter });
    }

    private static SpriteRenderer MakeSign(scrFloor tile)
    {
        SpriteRenderer moon = WorldParts.Picture(null, "Story Sign", null);
        Vorivi_Sprite sign = Vorivi_Sprite.AddTo(moon.Object, Content.LoadDrawing("figures/signs")!.GetFrames("story"));
        sign.animate = false;
        moon.Object.Add(new ChineseDLCLogo { spr = sign });
        // The label's offset counts from the moon, which is 1 above the tile, so -1.8 puts the
        // name 0.8 below the tile's centre.
        moon.Transform.Position = tile.Transform.Position + new Vector3(0, 1, 0);
        WorldTexts.Label(moon.Transform, new Vector2(0, -1.8f), "levelSelect.zephrane", width: 100);
        return moon;
    }
}
