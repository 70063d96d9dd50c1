/*
 * Checks that filtered decorations share a limited number of pixels without changing their shown
 * size, and that a filtered picture can be removed. Each test saves its picture files before it
 * loads a level that names them, then switches drawing on and lets three frames pass before it
 * expects the filtered copies.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public sealed class FilteredDecorationTests() : PlayTest(hasPictures: true)
{
    /// <summary>Each decoration keeps its own filtered copy, and even small level files may contain thousands of them.</summary>
    [Fact]
    public void Large_filtered_pictures_get_fewer_pixels_if_there_are_many_but_keep_their_size()
    {
        // At full size the thirty large pictures alone would take 30 * 1000 * 1000 = 30 million
        // pixels, more than the 24.1 million allowed below, so the test passes only if they are
        // reduced.
        const int side = 1000, smallSide = 100, count = 30;
        Save("large.png", side);
        Save("small.png", smallSide);
        Persistence.enableProEvents = true;
        LoadNew("0, 0, 0",
            decorations: string.Join(", ", [.. Enumerable.Repeat(Decoration("large.png"), count), Decoration("small.png")]));
        SpriteRenderer[] shown =
            [.. scrDecorationManager.instance.allDecorations.Select(static each => ((scrVisualDecoration)each).spriteRenderer)];
        Vector2[] before = Sizes();
        Host.Draws = true;
        Frames(3);

        Assert.All(shown, static renderer => Assert.IsType<RenderTexture>(renderer.Sprite!.Texture));
        Assert.InRange(shown.Sum(static renderer => renderer.Sprite!.Texture.Width * renderer.Sprite.Texture.Height),
            10_000_000, 24_100_000);
        Assert.Equal(smallSide, shown[^1].Sprite!.Texture.Width);
        Assert.Equal(before, Sizes());

        // Reads the current sprite of each renderer, so the second call measures the filtered
        // copies. Rounding to hundredths of a unit hides tiny differences from the smaller
        // textures.
        Vector2[] Sizes() => Array.ConvertAll(shown, static renderer => Vector2.Round(renderer.Sprite!.Size * 100));
    }

    [Fact]
    public void An_event_can_remove_a_filtered_picture()
    {
        Save("picture.png", 100);
        Persistence.enableProEvents = true;
        LoadNew("0, 0, 0", decorations: Decoration("picture.png"));
        var decoration = (scrVisualDecoration)scrDecorationManager.instance.allDecorations.Single();
        Host.Draws = true;
        Frames(3);
        Assert.IsType<RenderTexture>(decoration.spriteRenderer.Sprite!.Texture);
        // The filtered copy exists by now, and the frames that follow must not bring it back.
        decoration.SetSprite(null, TextureManager.ImageOptions.None);
        Frames(3);
        Assert.Null(decoration.spriteRenderer.Sprite);
    }

    private void Save(string name, int side) => Pictures.Save(Path.Combine(Folder, name), side, side, new byte[side * side * 4]);

    private static string Decoration(string picture) =>
        $$$"""
        {"eventType": "AddDecoration", "decorationImage": "{{{picture}}}", "parallax": [0, 0], "components": "\"ScreenFilter_Sepia\": {}"}
        """;
}
