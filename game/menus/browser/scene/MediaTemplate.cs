namespace Tessaroon;

/// <summary>A small button for a web page of the artist.</summary>
internal static class MediaTemplate
{
    public const float Size = 28, Gap = 8;

    public static Button Button(RectTransform row, string icon)
    {
        RectTransform area = SceneObject.MakeRect(icon, row).RectTransform;
        area.SizeDelta = new Vector2(Size);
        Button button = Widgets.IconButton(area, "media/" + icon);
        button.TakesFocus = false;
        return button;
    }
}
