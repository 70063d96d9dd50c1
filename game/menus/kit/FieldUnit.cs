namespace Tessaroon;

/// <summary>The unit at the end of a field gives way to a number that needs its room.</summary>
public sealed class FieldUnit : Component
{
    private const float Gap = 4;

    public TextField Field = null!;
    public Text Unit = null!;

    public override void LateUpdate() => Unit.Enabled = Field.Letters.PreferredSize.X + Gap + Unit.PreferredSize.X
        <= Unit.RectTransform.Size.X;
}
