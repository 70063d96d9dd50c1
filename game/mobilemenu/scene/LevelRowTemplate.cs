namespace Tessaroon;

/// <summary>The buttons of a world's levels in the phone's menu.</summary>
internal static class LevelRowTemplate
{
    private static readonly Vector2 middle = new(0.5f), buttonSize = new(135), glowSize = new(160);

    public static RectTransform MakeRow(RectTransform container, string world)
    {
        RectTransform row = Widgets.Filling(container, $"Levels {world}");
        var places = row.Add<Layout>();
        (places.Align, places.Gap) = (TextAlign.Centre, 36);
        return row;
    }

    /// <summary>First the light behind it, then its face, and the number on that.</summary>
    public static RectTransform MakeButton(RectTransform row)
    {
        RectTransform area = Widgets.Area(row, "Level", middle, Vector2.Zero, buttonSize);
        Image glow = Widgets.Area(area, "Glow", middle, Vector2.Zero, glowSize).Add<Image>();
        (glow.Color, glow.TakesPointer) = (Color.White.WithAlpha(0), false);
        Image face = Widgets.Area(area, "Face", middle, Vector2.Zero, buttonSize).Add<Image>();
        face.KeepsAspect = true;
        Text number = Widgets.Label(
            Widgets.Area(face.RectTransform, "Number", middle, Vector2.Zero, buttonSize), 52, TextAlign.Centre);
        number.Color = Palette.Ink;
        var button = area.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (face, KitLook.Shades, false);
        return area;
    }

    /// <summary>A world's last level shows the window into it.</summary>
    public static Sprite? BossPicture(string world) => Content.FindSprite($"portals/{GCNS.OriginalOf(world)}");
}
