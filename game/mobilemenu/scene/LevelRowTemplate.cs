namespace Tessaroon;

/// <summary>The buttons of a world's levels in the phone menu.</summary>
internal static class LevelRowTemplate
{
    private static readonly Vector2 middle = new(0.5f), buttonSize = new(135), glowSize = new(160);

    public static RectTransform MakeRow(RectTransform container, string world)
    {
        RectTransform row = Widgets.StretchedArea(container, $"Levels {world}");
        var layout = row.Add<Layout>();
        (layout.Align, layout.Gap) = (TextAlign.Centre, 36);
        return row;
    }

    /// <summary>Creates a button. Its children are the glow, and the face with the number.</summary>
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
        button.Graphic = face;
        button.Colors = KitStyle.TintColors;
        button.TakesFocus = false;
        return area;
    }

    /// <summary>The picture for a world's last level, which is the one in the world's portal.</summary>
    public static Sprite? LoadBossPicture(string world) => Content.FindSprite($"portals/{GCNS.OriginalOf(world)}");
}
