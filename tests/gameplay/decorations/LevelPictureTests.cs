/*
 * Checks how level pictures are read from files, shared between names, shrunk and freed. Every
 * test writes its own pictures to a temporary folder and reads them back, mostly through one
 * texture manager that belongs to the test. Sprites and textures made from the same file share its
 * pixels, while the memory limit has to be calculated from the list of paths before the pictures
 * are added.
 */
using Tessaroon.Engine;
using Tessaroon.Tests.Engine;
using static Tessaroon.TextureManager;

namespace Tessaroon.Tests.Gameplay;

public sealed class LevelPictureTests : EngineTest
{
    private readonly string folder = Directory.CreateTempSubdirectory("pictures").FullName;
    private readonly TextureManager pictures = new();

    public override void Dispose()
    {
        // Frees pictures even if they are still in use, before their folder is deleted.
        pictures.Unload(onlyIfUnused: false);
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void A_picture_file_with_several_names_is_read_once_and_freed_with_the_last_one()
    {
        if (OperatingSystem.IsWindows()) return;
        string file = Save("a.png", 2, 2), link = Path.Combine(folder, "link.png");
        // File and link now have different write times of their own, so sharing can't depend on
        // these being equal.
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-1));
        File.CreateSymbolicLink(link, file);
        CustomSprite sprite = pictures.AddSprite("a.png", file, out _)!, other = pictures.AddSprite("./a.png", link, out _)!;
        CustomTexture texture = pictures.AddTexture("a.png", out _, file)!;
        Assert.Same(sprite.file, other.file);
        Assert.Same(sprite.file, texture.file);
        Texture hard = sprite.GetSprite(ImageOptions.None)!.Texture, smooth = other.GetSprite(ImageOptions.Smooth)!.Texture;
        Assert.Equal((false, true), (hard.IsSmooth, smooth.IsSmooth));
        Assert.Same(hard.Pixels, smooth.Pixels);

        // Only the sprite of this name goes. The other sprite and the texture still hold the file,
        // so its pixels must stay until everything is unloaded.
        pictures.UnloadSprite("a.png");
        Assert.Equal((true, false, false), (hard.IsDestroyed, smooth.IsDestroyed, texture.file.isReleased));
        pictures.Unload(onlyIfUnused: false);
        Assert.True(texture.file.isReleased);
        Assert.NotSame(texture.file, pictures.AddSprite("a.png", file, out _)!.file);
    }

    /// <summary>
    /// The level browser shows such pictures as icons, and graphics devices don't accept pictures without a width.
    /// </summary>
    [Theory]
    [InlineData(1, 3000, 1, 100)]
    [InlineData(3000, 1, 100, 1)]
    public async Task Shrinking_a_long_thin_picture_leaves_at_least_one_pixel_per_side(int width, int height, int smallWidth, int smallHeight)
    {
        // The longer side shrinks from 3000 to 100, a thirtieth. The same factor would leave the
        // other side with 1 / 30 of a pixel, which must become 1 and not 0.
        Texture? small = await LoadInBackground(Save("thin.png", width, height), 100);
        Assert.Equal((smallWidth, smallHeight), (small!.Width, small.Height));
    }

    [Fact]
    public void If_pictures_exceed_the_memory_limit_the_largest_are_read_smaller_but_keep_their_size()
    {
        string small = Save("small.png", 300, 200), large = Save("large.png", 8000, 4000);
        string[] others = [.. Enumerable.Range(0, 3).Select(i => Path.Combine(folder, $"{i}.png"))];
        foreach (string other in others) File.Copy(large, other);
        // The large path is given twice, but there are only four large files, of 8000 * 4000 = 32
        // million pixels each. Halved to 16 million each, they come to 64 million together.
        pictures.CalculatePixelLimit([small, large, large, .. others]);
        Sprite sprite = pictures.AddSprite("large", large, out _)!.GetSprite(ImageOptions.None)!;
        Assert.InRange((long)sprite.Texture.Width * sprite.Texture.Height, 15_900_000, 16_000_000);
        // The size stays 8000 / 100 = 80 units although the texture has fewer pixels. The
        // tolerances allow for sides rounded to whole pixels.
        Assert.Equal(80, sprite.Size.X, 0.01f);
        Assert.Equal(40, sprite.Size.Y, 0.02f);
        Assert.Equal(300, pictures.AddSprite("small", small, out _)!.baseTexture!.Width);
    }

    private string Save(string name, int width, int height)
    {
        string path = Path.Combine(folder, name);
        Pictures.Save(path, width, height, new byte[width * height * 4]);
        return path;
    }
}
