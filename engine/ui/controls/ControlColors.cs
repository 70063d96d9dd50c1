namespace Tessaroon.Engine;

/// <summary>The colours that a control's graphics are multiplied with in each state.</summary>
public sealed record ControlColors
{
    public Color Normal { get; init; } = Color.White;
    public Color Highlighted { get; init; } = new(0.92f, 0.92f, 0.92f);
    public Color Pressed { get; init; } = new(0.75f, 0.75f, 0.75f);
    public Color Selected { get; init; } = new(0.92f, 0.92f, 0.92f);
    public Color Disabled { get; init; } = new(0.75f, 0.75f, 0.75f, 0.5f);
    public float Multiplier { get; init; } = 1;
    public float FadeSeconds { get; init; } = 0.1f;

    public Color LabelPressed { get; init; } = Color.White;
    public Color LabelDisabled { get; init; } = Color.White;

    /// <summary>0 leaves the border of the image as it is.</summary>
    public float BorderWidth { get; init; }
    public Color Border { get; init; } = Color.Clear;
    /// <summary>Colour of the border while the control has the focus, also under the pointer.</summary>
    public Color FocusBorder { get; init; } = Color.White;
}
