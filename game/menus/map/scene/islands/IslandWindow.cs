using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A world's window on an island: smaller than those above the road, with the level's name in place of a board. The island opens
/// it when its tile is stepped on.
/// </summary>
internal static class IslandWindow
{
    /// <summary>Windows come in two sizes.</summary>
    public const float Small = 0.68f, Large = 1;
    public const float Radius = 1.39f;
    private const float TitleGap = 0.26f, LightsGap = 0.3f;

    /// <param name="world">A key of the world table.</param>
    /// <param name="jump">The tile before the island's portal.</param>
    /// <param name="place">The middle of the window.</param>
    /// <param name="size"><see cref="Small"/> or <see cref="Large"/>.</param>
    public static scrPortal Make(string world, Vector2 jump, Vector2 place, float size)
    {
        scrPortal portal = PortalTemplate.Make(world, jump, jump, entrance: null);
        Vector2 local = place - jump;
        Transform window = portal.sprPortal!.Transform.Parent!;
        window.LocalPosition = new Vector3(local, 0);
        window.LocalScale = new Vector3(size);
        portal.xtraDecoration = AddHalo(window);
        PlaceSign(portal.sign, local, Radius * size);
        MapWriting.Label(portal.Transform, local + new Vector2(0, Radius * size + TitleGap), $"{world}-X.title", width: 170);
        return portal;
    }

    /// <summary>Grey, with a lock and a word on how to open it.</summary>
    public static void Close(scrPortal portal, string requires)
    {
        portal.LockWorld(true, speedTrial: false);
        Vector3 window = portal.sprPortal!.Transform.Parent!.LocalPosition;
        RectTransform board =
            MapWriting.Board("Requires", portal.Transform, window.xy() - new Vector2(0, 0.62f), new Vector2(120, 40));
        board.Get<Canvas>()!.SortingOrder = 5;
        Text text = MapWriting.Write(board, 12, Palette.Dim);
        text.Content = IslandWorld.AskFor(requires);
        QelString.SetLocalizedFont(text);
    }

    /// <summary>The lights hang below the window, the world's key stands over its title.</summary>
    private static void PlaceSign(PortalSign sign, Vector2 window, float radius)
    {
        sign.Transform.Parent!.LocalPosition = new Vector3(window + new Vector2(0, LightsGap - radius), 0);
        sign.sign.Sprite = null;
        (sign.worldName.Size, sign.worldName.Color) = (12, Palette.Dim);
        sign.worldName.Transform.LocalPosition = new Vector3(0, 2 * (radius + TitleGap) - LightsGap, 0);
    }

    private static SpriteRenderer AddHalo(Transform window)
    {
        SpriteRenderer halo = WorldParts.Picture(window, "Halo", TilePictures.Glow, -1);
        halo.Transform.LocalScale = new Vector3(4);
        return halo;
    }
}
