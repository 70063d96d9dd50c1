/*
 * Draws a green square under masks that cover it completely and counts the green pixels that
 * remain on the screen. The level is drawn twice, with masks and without, because a count of zero
 * proves something only if the same square is visible once masking is off.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public sealed class MaskedDecorationTests() : PlayTest(hasPictures: true)
{
    /// <summary>
    /// A single mask has the size of the picture. If there are seven, only the last one covers the picture, because the shader reads
    /// the sixth and seventh from a combined texture, which ends at the picture's edge.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(7, 200)]
    public void A_completely_masked_picture_leaves_no_outline(int maskCount, int lastMaskScale)
    {
        const int side = 200;
        byte[] white = new byte[side * side * 4];
        white.AsSpan().Fill(255);
        Pictures.Save(Path.Combine(Folder, "square.png"), side, side, white);
        // Only the last mask is large enough to cover the picture, the earlier ones have a tenth
        // of its size. All share the picture's position and rotation.
        IEnumerable<string> masks = Enumerable.Range(1, maskCount)
            .Select(i => Square("Mask", "\"maskingTarget\": \"it\"", i == maskCount ? lastMaskScale : 10));
        LoadNew("0, 0, 0", settings: ", \"backgroundColor\": \"000000\", \"showDefaultBGIfNoImage\": false",
            decorations: string.Join(", ", [Square("VisibleOutsideMask", "\"tag\": \"it\""), .. masks]));
        // Waits for the transition panel to go, as the pixels are read from the finished screen.
        RunUntil(static () => !scrUIController.instance!.transitionPanel.Object.IsActive);
        Host.Draws = true;

        Assert.Equal(0, CountGreenPixels());
        foreach (scrVisualDecoration each in scrDecorationManager.instance.allDecorations.Cast<scrVisualDecoration>())
            each.SetMaskingType(MaskingType.None);
        Assert.InRange(CountGreenPixels(), 10_000, 200_000);
    }

    /// <summary>
    /// The turn by 20 degrees makes the edges cross pixels at a slant, where a thin outline would
    /// show.
    /// </summary>
    private static string Square(string masking, string members, int scale = 100) =>
        $$"""
        {"eventType": "AddDecoration", "decorationImage": "square.png", "relativeTo": "Global", "position": [-3, 2], "parallax": [0, 0],
        "rotation": 20, "scale": [{{scale}}, {{scale}}], "color": "00ff00", "maskingType": "{{masking}}", {{members}}}
        """;

    private int CountGreenPixels()
    {
        const int visibleDifference = 10;
        Frames(1);
        byte[] pixels = Drawing.ReadPixels()!;
        int count = 0;
        // A pixel has four bytes with green as the second. It counts if green exceeds both red and
        // blue by more than 10, so black, grey and white don't.
        for (int i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 1] > Math.Max(pixels[i], pixels[i + 2]) + visibleDifference) count++;
        return count;
    }
}
