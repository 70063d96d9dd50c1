namespace Tessaroon;

/// <summary>A field of several lines; the text is stored just as it is typed.</summary>
public sealed class PropertyControl_LongText : PropertyControl
{
    private const int Lines = 3;

    public TextField inputField = null!;

    public override float Height => KitLook.ControlHeight + (Lines - 1) * KitFields.LineHeight;
    public override string text { get => inputField.Value; set => inputField.Value = value; }

    public event Action<string>? onEndEdit { add => inputField.Ended += value; remove => inputField.Ended -= value; }

    public override void Setup()
    {
        inputField = KitFields.Make(Area, isMultiline: true);
        inputField.Ended += typed => Store(typed);
        selectables.Add(inputField);
    }
}
