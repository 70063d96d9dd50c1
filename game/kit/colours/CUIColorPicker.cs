/*
 * Turns pointer drags into a colour, and a given colour into knob positions. Hue, Saturation,
 * Value and alpha are the working state; _color is calculated from them. Update changes them from
 * the pointer, SetColor from an RGB colour, and both finish with ApplySaturationAndValue, which
 * writes the colour, the result image and the knobs. Whenever Hue changes, ApplyHue must run
 * before it, because it prepares pureHue and the square's texture.
 */
namespace Tessaroon;

/// <summary>A colour picker: a square for saturation and value beside a bar for the hue.</summary>
public sealed class CUIColorPicker : Component
{
    private enum Step { Idle, DragHue, DragSquare }

    public RectTransform satvalGO = null!, satvalKnob = null!, hueGO = null!, hueKnob = null!;
    /// <summary>The object whose image shows the colour.</summary>
    public SceneObject? result;
    public AlphaSlider? alphaSlider;
    public Color[] hueColors =
    [
        new(1, 0, 0), new(1, 1, 0), new(0, 1, 0), new(0, 1, 1), new(0, 0, 1), new(1, 0, 1),
    ];
    /// <summary>The colour that is selected when the picker is enabled.</summary>
    public Color startColor = Color.White;

    /// <summary>
    /// Four bytes per pixel: 4 * 7 = 28 for the bar and 4 * 4 = 16 for the square.
    /// </summary>
    private readonly Texture hueTexture = new(1, 7, new byte[28], "Hues"), squareTexture = new(2, 2, new byte[16], "Shades");
    private Color _color, pureHue;
    /// <summary>
    /// The area where the press began. It is kept while the button is held, so a drag goes on when
    /// the pointer leaves the area.
    /// </summary>
    private Step _update;
    /// <summary>
    /// Kept apart because hue, saturation and value don't contain the opacity; a drag leaves it
    /// unchanged.
    /// </summary>
    private float alpha;

    /// <summary>0 to 6, one for each colour of the bar.</summary>
    public float Hue { get; private set; }
    public float Saturation { get; private set; }
    public float Value { get; private set; }

    public Color Color
    {
        get => _color;
        set => SetColor(value);
    }

    private Image? resultImage => result?.Get<Image>();

    public override void OnEnable()
    {
        // Enabling replaces the current colour, so a colour to be kept must be set afterwards or
        // be in startColor.
        SetColor(startColor);
        if (resultImage is { } image) image.Color = startColor;
        if (alphaSlider != null) alphaSlider.slider.Value = startColor.A;
    }

    public override void Update()
    {
        // Check for a new press first, because a tap may begin and end within one frame.
        if (Input.WentDown(KeyCode.Mouse0))
            _update = IsOver(hueGO) ? Step.DragHue : IsOver(satvalGO) ? Step.DragSquare : Step.Idle;
        else if (!Input.IsHeld(KeyCode.Mouse0)) _update = Step.Idle;
        if (_update == Step.DragHue)
        {
            Hue = PointerFractionIn(hueGO).Y * 6;
            ApplyHue();
        }
        else if (_update == Step.DragSquare) (Saturation, Value) = (PointerFractionIn(satvalGO).X, PointerFractionIn(satvalGO).Y);
        else return;
        ApplySaturationAndValue();
    }

    public void SetRandomColor() =>
        Color = new Color(Chance.Range(0, 999) / 1000f, Chance.Range(0, 999) / 1000f, Chance.Range(0, 999) / 1000f);

    private void SetColor(Color color)
    {
        // The first colour is repeated at the end, so that the bar blends from the sixth colour
        // back to it.
        SetPixels(hueTexture, [.. hueColors, hueColors[0]]);
        SetTexture(hueGO, hueTexture);
        SetTexture(satvalGO, squareTexture);
        float max = MathF.Max(color.R, MathF.Max(color.G, color.B));
        float range = max - MathF.Min(color.R, MathF.Min(color.G, color.B));
        // Grey has no range to divide by and gets hue 0. Adding 6 before the remainder keeps hues
        // just below red positive: (1, 0, 0.5) gives -0.5 + 6 = 5.5, and (1, 0.5, 0) gives 0.5.
        Hue = range == 0 ? 0
            : max == color.R ? ((color.G - color.B) / range + 6) % 6
            : max == color.G ? (color.B - color.R) / range + 2
            : (color.R - color.G) / range + 4;
        Saturation = max == 0 ? 0 : range / max;
        Value = max;
        alpha = color.A;
        ApplyHue();
        ApplySaturationAndValue();
        _update = Step.Idle;
    }

    private void ApplyHue()
    {
        // The pointer can give exactly 6 at the end of the bar. The clamp then makes this 5 and
        // the mix 1, which yields the first colour again.
        int from = Math.Clamp((int)Hue, 0, hueColors.Length - 1);
        pureHue = Color.Mix(hueColors[from], hueColors[(from + 1) % hueColors.Length], Math.Clamp(Hue - from, 0, 1));
        // Bottom row black, top row white and the pure hue. Blending between them gives the same
        // colours as the mix in ApplySaturationAndValue.
        SetPixels(squareTexture, Color.Black, Color.Black, Color.White, pureHue);
    }

    private void ApplySaturationAndValue()
    {
        // With red, saturation 0.5 and value 0.5, the inner mix gives (1, 0.5, 0.5) and the outer
        // one (0.5, 0.25, 0.25).
        Color color = Color.Mix(Color.Black, Color.Mix(Color.White, pureHue, Saturation), Value);
        _color = color.WithAlpha(alpha);
        if (resultImage is { } image) image.Color = _color;
        satvalKnob.AnchorMin = satvalKnob.AnchorMax = new Vector2(Saturation, Value);
        hueKnob.AnchorMin = hueKnob.AnchorMax = new Vector2(0.5f, Hue / 6);
    }

    private static void SetPixels(Texture texture, params ReadOnlySpan<Color> colors)
    {
        var pixels = new byte[4 * colors.Length];
        for (int i = 0; i < colors.Length; i++)
        {
            (pixels[4 * i], pixels[4 * i + 1]) = (QelUtils.ToByte(colors[i].R), QelUtils.ToByte(colors[i].G));
            (pixels[4 * i + 2], pixels[4 * i + 3]) = (QelUtils.ToByte(colors[i].B), 255);
        }
        texture.Pixels = pixels;
    }

    /// <summary>Shows the texture between the centres of its outer pixels: beyond these, colours don't blend.</summary>
    private static void SetTexture(RectTransform area, Texture texture)
    {
        RawImage image = area.Get<RawImage>()!;
        // The square shows 0.25 to 0.75 on both axes. The bar is one pixel wide and has nothing to
        // blend across, so it keeps its full width.
        var half = new Vector2(texture.Width > 1 ? 0.5f / texture.Width : 0, 0.5f / texture.Height);
        image.Texture = texture;
        image.UvMin = half;
        image.UvMax = Vector2.One - half;
    }

    private static bool IsOver(RectTransform area) => area.ContainsLocal(LocalPointerIn(area));

    /// <summary>
    /// Clamped, so a drag beyond the area stays at its edge.
    /// </summary>
    private static Vector2 PointerFractionIn(RectTransform area) =>
        Vector2.Clamp((LocalPointerIn(area) - area.Min) / area.Size, Vector2.Zero, Vector2.One);

    private static Vector2 LocalPointerIn(RectTransform area)
    {
        Vector3 position = area.ToLocal(new Vector3(Input.MousePosition, 0));
        return new Vector2(position.X, position.Y);
    }
}
