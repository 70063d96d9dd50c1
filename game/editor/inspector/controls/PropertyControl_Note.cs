namespace Tessaroon;

/// <summary>A remark in place of a value.</summary>
public sealed class PropertyControl_Note : PropertyControl
{
    public Text noteText = null!;

    public override void Setup()
    {
        noteText = Widgets.Label(Area, KitLook.LabelSize, TextAlign.TopLeft, Font.Regular);
        (noteText.Color, noteText.FitsHeight, noteText.Content) = (Palette.Dim, true, QelString.Get(propertyInfo.noteKey!));
    }

    public override void Show(LevelEvent evnt) { }
}
