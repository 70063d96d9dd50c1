/*
 * Checks how a picture is fitted into a window: centred, undistorted, with bars where the shapes
 * differ. Both tests set the static size or limits of Window first and then compare the result of
 * Viewport.FitInto, which depends on them.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public sealed class ViewportTests : EngineTest
{
    /// <summary>
    /// The smaller of the two scales wins. For 1024 x 768 in 1920 x 1080 that is 1080 / 768 =
    /// 1.40625, so the picture is 1440 wide and (1920 - 1440) / 2 = 240 remain on each side.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1920, 1080, 0, 0, 1920, 1080)]
    [InlineData(1024, 768, 1920, 1080, 240, 0, 1440, 1080)]
    [InlineData(1920, 1080, 1280, 1024, 0, 152, 1280, 720)]
    public void The_picture_is_scaled_without_distortion_and_pointer_positions_are_converted(
        int width, int height, int screenWidth, int screenHeight, int x, int y, int shownWidth, int shownHeight)
    {
        (Window.Width, Window.Height) = (width, height);
        Viewport shown = Viewport.FitInto(screenWidth, screenHeight);
        Assert.Equal(new Viewport(new Vector2(x, y), new Vector2(shownWidth, shownHeight)), shown);
        // Heights run down in the window but up in the picture, so the top left corner becomes (0,
        // height).
        Assert.Equal(new Vector2(0, height), shown.ToPicture(shown.TopLeft));
        Assert.Equal(new Vector2(width, 0), shown.ToPicture(shown.TopLeft + shown.Size));
        Assert.Equal(shown.TopLeft + shown.Size / 2, shown.ToWindow(new Vector2(width, height) / 2));
    }

    /// <summary>A phone held upright, a very wide window, and one with exactly the maximum aspect ratio.</summary>
    [Theory]
    [InlineData(720, 1280, 0, 370, 720, 540)]
    [InlineData(3440, 1370, 76, 0, 3288, 1370)]
    [InlineData(1920, 800, 0, 0, 1920, 800)]
    public void Black_bars_keep_the_picture_within_its_aspect_ratio_limits(
        int windowWidth, int windowHeight, int x, int y, int width, int height)
    {
        using var host = new HeadlessHost();
        (Window.MinAspect, Window.MaxAspect) = (4 / 3f, 2.4f);
        // The limits take effect in the next frame. 720 / (4 / 3) = 540 is the least wide shape
        // allowed, and 1370 × 2.4 = 3288 the widest.
        Window.SetSize(windowWidth, windowHeight);
        host.RunFrame();
        (Window.MinAspect, Window.MaxAspect) = (0, 0);
        Assert.Equal((width, height), (Window.Width, Window.Height));
        Assert.Equal(new Viewport(new Vector2(x, y), new Vector2(width, height)), Viewport.FitInto(windowWidth, windowHeight));
    }
}
