namespace Tessaroon;

/// <summary>A gradient as a strip; a click on it opens the <see cref="GradientEditor"/>.</summary>
public sealed class GradientField : Component
{
    private const float Padding = 5;

    public GradientGenerator gradientGenerator = null!;
    public Button popupButton = null!;
    /// <summary>Edited in place; call <see cref="Apply"/> after setting another gradient.</summary>
    public Gradient value = new();
    /// <summary>The window that a click opens; set by the owner of both.</summary>
    public GradientEditor? gradientEditor;

    /// <summary>Raised when the gradient editor closes.</summary>
    public event Action<Gradient>? valueChanged;

    public static GradientField Make(RectTransform area)
    {
        Widgets.Plate(area, Color.White, KitStyle.CornerRadius);
        RectTransform strip = Widgets.StretchedArea(area, "Gradient", Padding);
        var button = area.Add<Button>();
        button.Colors = Widgets.ButtonColors;
        return (GradientField)area.Object.Add(
            new GradientField { gradientGenerator = GradientGenerator.Make(strip), popupButton = button });
    }

    public override void OnCreate()
    {
        popupButton.Clicked += Open;
        Apply();
    }

    public void Apply()
    {
        gradientGenerator.gradient = value;
        gradientGenerator.UpdateGradient();
    }

    private void Open()
    {
        if (gradientEditor == null) return;
        gradientEditor.value = value;
        gradientEditor.onChange = () =>
        {
            Apply();
            valueChanged?.Invoke(value);
        };
        gradientEditor.Show(Object.RectTransform);
    }
}
