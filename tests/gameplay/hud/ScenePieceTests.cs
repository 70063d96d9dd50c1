/*
 * Builds small objects in the loaded Orrery scene, runs frames, and checks what their scripts did
 * to scales, angles, offsets and texts. xUnit makes a new instance for each test, so the
 * constructor loads the scene afresh before each one. Scripts act during frames, so every check
 * follows at least one Host.RunFrame. Piece and Words build the parts that the tests hand to the
 * scripts, and Words needs the loaded scene because it hangs its text on the canvas of
 * scrUIController.instance.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Tests small scripts that many scenes use.</summary>
public class ScenePieceTests : PlayTest
{
    public ScenePieceTests() => Load(Orrery);

    [Fact]
    public void Objects_can_scroll_shatter_and_adapt_to_the_cameras_zoom()
    {
        var locked = (scrLockToCamera)new SceneObject("Locked").Add(new scrLockToCamera { scaleMultiplier = new Vector2(2) });
        var strip = new SceneObject("Strip");
        strip.Add<SpriteRenderer>().Sprite = WhiteSquare.Sprite;
        var scroller = (scrScroller)strip.Add(new scrScroller { scrollspeed = -2, jumpOffset = 1 });
        var window = (Shatter)new SceneObject("Window").Add(new Shatter
        {
            pieceTransforms = [Piece(40), Piece(0), Piece(-40)], angle0 = 350, angle1 = 10, speed0 = 1, speed1 = 2,
            animDuration = 1,
        });
        Controller.camy.camobj.Size = 6;
        Host.RunFrame();
        Assert.Equal(new Vector3(Controller.camy.camobj.Size / 6, Controller.camy.camobj.Size / 6, 0),
            locked.Transform.LocalScale);
        // The middle piece proves that the range from 350 to 10 degrees is crossed upwards through
        // 360. A plain average would give it 180. Angles are kept in radians, hence the conversion
        // and rounding.
        Assert.Equal([350f, 360, 370], window.pieces.Select(static piece => MathF.Round(piece.angle * Rotations.RadToDeg)));
        for (int i = 0; i < 200; i++)
        {
            Host.RunFrame();
            // The offset falls towards -1 and then jumps. The extra 0.1 leaves room for the step
            // that passes the limit.
            Assert.InRange(scroller.curroffset, -1.1f, 0);
        }
    }

    /// <summary>Another script may scale the strip in the meantime.</summary>
    [Fact]
    public void A_strip_is_only_stretched_in_windows_that_are_wider_than_16_to_9()
    {
        var strip = new SceneObject("Strip").Add<WiderScreen>().Transform;
        Assert.Equal(1, WidthAt(1280));
        // 1680 / 720 is 2.3333, and divided by 16 / 9 that gives 1.3125.
        Assert.Equal(1.3125f, WidthAt(1680));
        strip.LocalScale *= 2;
        // The doubled scale is 2.625 here. At 4 to 3 the stretch must go while the foreign factor
        // of 2 stays, so the script may not simply write an absolute scale.
        Assert.Equal(2, WidthAt(960));

        float WidthAt(int width)
        {
            Window.SetSize(width, 720);
            Host.RunFrame();
            return MathF.Round(strip.LocalScale.X, 4);
        }
    }

    [Fact]
    public void Texts_are_localised_by_their_key_and_can_contain_links()
    {
        Text changed = Words("nothing"), linked = Words("See <a href=\"https://a.example\">this page</a>.");
        changed.Object.Add(new scrTextChanger { desktopText = "status.autoplay", format = "({s})" });
        linked.Add<TextHyperlinks>();
        Host.RunFrame();
        Assert.Equal($"({QelString.Get("status.autoplay")})", changed.Content);
        Assert.Equal("See this page.", linked.Plain);
        // In the plain text the link covers indices 4 to 12, so caret 6 lies inside "this". The
        // small offset moves the point off the caret's own position.
        Assert.Equal("https://a.example", linked.LinkAt(linked.RectTransform.ToWorld(new Vector3(linked.CaretPositionAt(6), 0))
            + new Vector3(2, 5, 0)));
    }

    private static Transform Piece(float z)
    {
        var piece = new SceneObject("Piece");
        piece.Add<SpriteRenderer>();
        piece.Transform.LocalPosition = new Vector3(0, 0, z);
        return piece.Transform;
    }

    private static Text Words(string content)
    {
        RectTransform area = Widgets.Area(scrUIController.instance!.canvas.Transform,
            "Words", Vector2.Zero, new Vector2(100), new Vector2(600, 60));
        Text text = Widgets.Label(area, 20, TextAlign.Left);
        text.Content = content;
        return text;
    }
}
