namespace Tessaroon;

/// <summary>The toast's bar at the left edge, with an icon and a text.</summary>
public static class NotificationTemplate
{
    private const int SortingOrder = 31000;
    private const float CornerRadius = 28;
    private const float Width = 808;
    /// <summary>Distance from the bottom of the screen: below titles, but above the text in the corner.</summary>
    private const float BottomMargin = 120;

    public static Notification Make()
    {
        Notification toast = null!;
        World.Construct(() =>
        {
            SceneObject root = SceneObject.MakeRect("Notification");
            var canvas = root.Add<Canvas>();
            canvas.ReferenceSize = new Vector2(2560, 1440);
            canvas.SortingOrder = SortingOrder;
            toast = root.Add<Notification>();
            toast.bar = Widgets.Area(root.Transform, "Bar", Vector2.Zero, new Vector2(0, BottomMargin), new Vector2(Width, 128));
            // The plate begins beyond the screen's edge, so that only its other end is round.
            RectTransform plateArea = Widgets.StretchedArea(toast.bar, "Plate");
            plateArea.OffsetMin = new Vector2(-CornerRadius, 0);
            Image plate = Widgets.Plate(plateArea, Palette.Panel, CornerRadius);
            // The border separates the toast from panels of the same colour behind it.
            (plate.BorderWidth, plate.BorderColor) = (3, Palette.Line);
            toast.button = toast.bar.Add<Button>();
            toast.button.Graphic = plate;
            toast.icon = Widgets.Icon(Widgets.Area(toast.bar, "Icon", new Vector2(0, 0.5f), new Vector2(42, 0), new Vector2(68)),
                "warning", Color.White);
            RectTransform textArea = Widgets.StretchedArea(toast.bar, "Text");
            textArea.OffsetMin = new Vector2(140, 8);
            textArea.OffsetMax = new Vector2(-32, -8);
            toast.text = Widgets.Label(textArea, 34, TextAlign.Left, Font.SemiBold);
            toast.text.MinFontSize = 24;
        });
        return toast;
    }
}
