/*
 * Samples a gradient into a texture one pixel high for the raw image to show; nothing here watches
 * the gradient, so whoever replaces or edits it must call UpdateGradient afterwards.
 */
namespace Tessaroon;

/// <summary>Shows a gradient as a strip from left to right.</summary>
public sealed class GradientGenerator : Component
{
    private const int Width = 600;

    public RawImage image = null!;
    public Gradient gradient = new();
    /// <summary>
    /// Created with the component rather than in OnCreate, so UpdateGradient can already run before
    /// OnCreate.
    /// </summary>
    private readonly Texture _texture = new(Width, 1, new byte[4 * Width], "Gradient") { IsSmooth = false };

    public static GradientGenerator Make(RectTransform area)
    {
        var image = area.Add<RawImage>();
        image.TakesPointer = false;
        return (GradientGenerator)area.Object.Add(new GradientGenerator { image = image });
    }

    public override void OnCreate()
    {
        image.Texture = _texture;
        UpdateGradient();
    }

    public override void OnDestroy() => _texture.Destroy();

    /// <summary>Draws the gradient again. Call it after each change.</summary>
    public void UpdateGradient()
    {
        byte[] pixels = _texture.Pixels!;
        for (int i = 0; i < Width; i++)
        {
            // Dividing by Width samples the left edge of each pixel: 300 gives 0.5 and the last,
            // 599, about 0.998, so time 1 itself is not reached.
            Color color = gradient.Evaluate((float)i / Width);
            (pixels[4 * i], pixels[4 * i + 1]) = (QelUtils.ToByte(color.R), QelUtils.ToByte(color.G));
            (pixels[4 * i + 2], pixels[4 * i + 3]) = (QelUtils.ToByte(color.B), QelUtils.ToByte(color.A));
        }
        _texture.Pixels = pixels;
    }
}
