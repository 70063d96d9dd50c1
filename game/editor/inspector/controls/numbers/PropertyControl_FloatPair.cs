namespace Tessaroon;

/// <summary>Edits two numbers, which can be typed or dragged: a range, or a value at the start and at the end.</summary>
public sealed class PropertyControl_FloatPair : PropertyControl_FloatPairBase
{
    public MinMaxControl control = null!;

    public override string text
    {
        get => $"({PropertyTexts.Of(control.start)}, {PropertyTexts.Of(control.end)})";
        set => Show(control, QelUtils.StringToFloatPair(value));
    }

    public override void Setup()
    {
        control = MakePair(Area);
        control.clamp = true;
        control.min = propertyInfo.floatPairMin;
        control.max = propertyInfo.floatPairMax;
    }

    public override void Show(LevelEvent evnt) => Show(control, evnt.GetFloatPair(propertyInfo.name));

    protected override object Value => (control.start, control.end);
}
