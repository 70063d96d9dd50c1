/*
 * Keeps an opacity slider and a colour picker in step: slider changes go into the picker's colour,
 * and LateUpdate copies that colour back.
 */
namespace Tessaroon;

/// <summary>The slider for the opacity in a colour picker.</summary>
public sealed class AlphaSlider : Component
{
    public CUIColorPicker cuiColorPicker = null!;
    /// <summary>Shows the colour with its opacity.</summary>
    public Image? result;
    public Slider slider = null!;
    public Image backgroundImage = null!;

    public override void OnCreate() => slider.Changed += _ => UpdateResultAlpha();
    public override void OnEnable() => result = cuiColorPicker.result?.Get<Image>();
    public override void LateUpdate() => UpdateAlphaSlider();

    /// <summary>
    /// The picker's setter also recalculates its hue, saturation and value.
    /// </summary>
    public void UpdateResultAlpha() => cuiColorPicker.Color = cuiColorPicker.Color.WithAlpha(slider.Value);

    public void UpdateAlphaSlider()
    {
        Color color = cuiColorPicker.Color;
        slider.Value = color.A;
        // Opaque, so the colour stays recognisable at low opacity.
        backgroundImage.Color = color.WithAlpha(1);
    }
}
