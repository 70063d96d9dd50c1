namespace Tessaroon;

/// <summary>A field of several lines; the text is stored just as it is typed.</summary>
public class PropertyControl_LongText : PropertyControl
{
    public TextField inputField = null!;

    /// <summary>Makes the row as high as two normal ones.</summary>
    public override float Height => 2 * KitStyle.ControlHeight + KitStyle.LabelHeight;
    public override string text { get => inputField.Value; set => inputField.Value = value; }

    public event Action<string>? onEndEdit { add => inputField.ChangeCompleted += value; remove => inputField.ChangeCompleted -= value; }

    public override void Setup()
    {
        inputField = KitFields.Make(MakeFieldArea(), isMultiline: true);
        inputField.ChangeCompleted += typed => Store(typed);
        selectables.Add(inputField);
    }

    protected virtual RectTransform MakeFieldArea() => Area;
}
