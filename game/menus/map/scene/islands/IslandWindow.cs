using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A world's window on an island, with the level's name instead of a board. The island opens it when the planet steps on the
/// world's tile.
/// </summary>
internal static class IslandWindow
{
    /// <summary>The two sizes of windows, relative to those of the main map.</summary>
    public const float SmallScale = 0.68f, LargeScale = 1;
    public const float Radius = 1.39f;
    private const float TitleGap = 0.26f, LightsGap = 0.3f;

    /// <param name="world">A key of the world table.</param>
    /// <param name="jumpPosition">The tile in front of the island's portal.</param>
    /// <param name="position">The middle of the window.</param>
    /// <param name="scale"><see cref="SmallScale"/> or <see cref="LargeScale"/>.</param>
    public static scrPortal Make(string world, Vector2 jumpPosition, Vector2 position, float scale)
    {
        scrPortal portal = PortalTemplate.Make(world, jumpPosition, jumpPosition, entrance: null);
        Vector2 localPosition = position - jumpPosition;
        Transform window = portal.sprPortal!.Transform.Parent!;
        window.LocalPosition = new Vector3(localPosition, 0);
        window.LocalScale = new Vector3(scale);
        portal.xtraDecoration = AddHalo(window);
        PlaceSign(portal.sign, localPosition, Radius * scale);
        WorldTexts.Label(portal.Transform, localPosition + new Vector2(0, Radius * scale + TitleGap), $"{world}-X.title", width: 170);
        return portal;
    }

    /// <summary>Makes the window grey, with a padlock and a text that says how to unlock it.</summary>
    public static void Lock(scrPortal portal, string requiredWorld)
    {
        portal.LockWorld(true, speedTrial: false);
        Vector3 windowPosition = portal.sprPortal!.Transform.Parent!.LocalPosition;
        RectTransform board =
            WorldTexts.Area("Requires", portal.Transform, windowPosition.xy() - new Vector2(0, 0.62f), new Vector2(120, 40));
        board.Get<Canvas>()!.SortingOrder = 5;
        Text text = WorldTexts.AddTo(board, 12, Palette.Dim);
        text.Content = IslandWorld.DescribeRequirement(requiredWorld);
        QelString.SetLocalizedFont(text);
    }

    /// <summary>
    /// Places the sign's lights below the window. The sign's text is placed above the title, but is empty on the map.
    /// </summary>
    private static void PlaceSign(PortalSign sign, Vector2 windowPosition, float radius)
    {
        sign.Transform.Parent!.LocalPosition = new Vector3(windowPosition + new Vector2(0, LightsGap - radius), 0);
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
