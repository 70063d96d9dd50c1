/*
 * Checks effects that draw the picture through a texture by reading back one pixel of what was
 * drawn. StartWith plays a level past the effect on tile 3 with drawing switched on, then each
 * test changes what is on the screen and reads CornerPixel again.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Effects for which background and path are drawn into a texture, below the interface.</summary>
public sealed class PictureTextureTests() : PlayTest(hasPictures: true)
{
    [Theory]
    [InlineData("HallOfMirrors")]
    [InlineData("SetFrameRate")]
    public void The_interface_leaves_no_trails_after_the_window_was_resized(string effect)
    {
        StartWith(effect);
        Window.SetSize(800, 450);
        RectTransform cover = SceneObject.MakeRect("Cover", scrUIController.instance!.canvas.Transform).RectTransform;
        cover.Stretch();
        cover.Add<Image>();
        Frames(2);
        Assert.Equal([255, 255, 255, 255], CornerPixel());
        cover.Object.Destroy();
        Frames(2);
        Assert.Equal([0x30, 0x50, 0x80, 255], CornerPixel());
    }

    [Fact]
    public void With_a_low_frame_rate_each_picture_stays_until_the_next_is_due()
    {
        StartWith("SetFrameRate", """, "frameRate": 2""");
        Controller.camy.UpdateCustomFrameRateScreen();
        Controller.camy.Bgcamstatic.ClearColor = Color.White;
        // A frameRate of 2 must hold the old picture for these two frames, although the camera's
        // clear colour is already white.
        Frames(2);
        Assert.Equal([0x30, 0x50, 0x80, 255], CornerPixel());
        RunUntil(static () => Controller.currentSeqID == 6);
        Assert.Equal([255, 255, 255, 255], CornerPixel());
    }

    /// <summary>Plays beyond the effect, in front of a plain background.</summary>
    private void StartWith(string effect, string members = "")
    {
        // The members text has to begin with a comma because it is spliced in behind another
        // member. The background's alpha of 40 does not reach the pixels, which are expected to be
        // opaque.
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0", $$"""{"floor": 3, "eventType": "{{effect}}", "enabled": true{{members}}}""",
            settings: """, "backgroundColor": "30508040", "showDefaultBGIfNoImage": false""");
        QelC.auto = true;
        Start();
        RunUntil(static () => Controller.currentSeqID == 2);
        Host.Draws = true;
        RunUntil(static () => Controller.currentSeqID == 4);
    }

    /// <summary>
    /// The last four bytes are one pixel: red, green, blue, alpha.
    /// </summary>
    private static byte[] CornerPixel() => Drawing.ReadPixels()![^4..];
}
