namespace Tessaroon;

/// <summary>Shows a note instead of a value. The height of the row depends on the length of the localised text.</summary>
public sealed class PropertyControl_Note : PropertyControl
{
    private const float Width = InspectorStyle.Width - InspectorStyle.LeftMargin - InspectorStyle.RightMargin;

    public Text noteText = null!;

    public override void Setup()
    {
        RectTransform page = Widgets.Area(Area, "Page", Vector2.UnitY, Vector2.Zero, new Vector2(Width, 0));
        noteText = Widgets.Label(page, KitStyle.LabelSize, TextAlign.TopLeft, Font.Regular);
        (noteText.Color, noteText.Content) = (Palette.Dim, QelString.Get(propertyInfo.noteKey!));
        float height = noteText.LineCount * noteText.PreferredSize.Y;
        propertyTransform.SizeDelta = new Vector2(0, KitStyle.LabelHeight + height + KitStyle.Gap);
    }

    public override void Show(LevelEvent evnt) { }
}
