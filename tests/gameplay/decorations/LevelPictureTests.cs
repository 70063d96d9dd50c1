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
        pictures.Unload(onlyIfUnused: false);
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void A_file_named_in_many_ways_is_read_once_and_goes_with_the_last()
    {
        string file = Save("a.png", 2, 2), link = Path.Combine(folder, "link.png");
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-1));
        File.CreateSymbolicLink(link, file);
        CustomSprite sprite = pictures.AddSprite("a.png", file, out _)!, other = pictures.AddSprite("./a.png", link, out _)!;
        CustomTexture texture = pictures.AddTexture("a.png", out _, file)!;
        Assert.Same(sprite.file, other.file);
        Assert.Same(sprite.file, texture.file);
        Texture hard = sprite.GetSprite(ImageOptions.None)!.Texture, smooth = other.GetSprite(ImageOptions.Smooth)!.Texture;
        Assert.Equal((false, true), (hard.IsSmooth, smooth.IsSmooth));
        Assert.Same(hard.Pixels, smooth.Pixels);

        pictures.UnloadSprite("a.png");
        Assert.Equal((true, false, false), (hard.IsDestroyed, smooth.IsDestroyed, texture.file.isGone));
        pictures.Unload(onlyIfUnused: false);
        Assert.True(texture.file.isGone);
        Assert.NotSame(texture.file, pictures.AddSprite("a.png", file, out _)!.file);
    }

    /// <summary>The browser shows them as icons, and a device takes no picture without a width.</summary>
    [Theory]
    [InlineData(1, 3000, 1, 100)]
    [InlineData(3000, 1, 100, 1)]
    public async Task A_long_thin_picture_keeps_a_side_of_one_pixel(int width, int height, int smallWidth, int smallHeight)
    {
        Texture? small = await LoadMeanwhile(Save("thin.png", width, height), 100);
        Assert.Equal((smallWidth, smallHeight), (small!.Width, small.Height));
    }

    [Fact]
    public void Where_there_is_no_room_for_all_the_largest_pictures_are_read_smaller_and_shown_as_large()
    {
        string small = Save("small.png", 300, 200), large = Save("large.png", 8000, 4000);
        string[] others = [.. Enumerable.Range(0, 3).Select(i => Path.Combine(folder, $"{i}.png"))];
        foreach (string other in others) File.Copy(large, other);
        pictures.ShareRoom([small, large, large, .. others]);
        Sprite sprite = pictures.AddSprite("large", large, out _)!.GetSprite(ImageOptions.None)!;
        Assert.InRange((long)sprite.Texture.Width * sprite.Texture.Height, 15_900_000, 16_000_000);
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
