/*
 * Checks which object in the world gets pointer events, and how a nine-part sprite is cut. Point
 * queues a mouse position given in world units with a button event, and then runs a frame. Objects
 * made by Sprite carry a Listener that writes each event to the shared list heard, so a test
 * compares the whole sequence at its end. The constructor adds the camera that the conversion to
 * pixels relies on.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>The window of 1280 x 720 shows 16 x 9 units around the world's origin: 80 pixels a unit.</summary>
public class WorldPointerTests : EngineTest
{
    private readonly List<string> heard = [];

    public WorldPointerTests() => new SceneObject("camera").Add<Camera>().Size = 4.5f;

    /// <summary>
    /// World position (0, 0) is pixel (640, 360), and (3, 2) is (880, 520). Pressing again without
    /// a release keeps the button held, so a second call with isDown at another place is a drag. A
    /// release without a press serves as a plain move.
    /// </summary>
    private void Point(float x, float y, bool isDown)
    {
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(640 + 80 * x, 360 + 80 * y)));
        Input.Queue(new InputEvent(isDown ? InputEventKind.KeyDown : InputEventKind.KeyUp, KeyCode.Mouse0));
        Frames(1);
    }

    private SpriteRenderer Sprite(string name, Sprite sprite, int order)
    {
        var thing = new SceneObject(name);
        // Replaces the listener's own list, so that events of different objects end up in one
        // order.
        thing.Add<Listener>().Heard = heard;
        SpriteRenderer renderer = thing.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder, renderer.TakesPointer) = (sprite, order, true);
        return renderer;
    }

    /// <summary>Two units wide and one high; the left half is transparent.</summary>
    private static Sprite HalfASprite() => new(new Texture(2, 1, [0, 0, 0, 0, 255, 255, 255, 255]), 1);

    [Fact]
    public void The_pointer_hits_and_drags_the_frontmost_sprite_that_is_opaque_at_its_position()
    {
        Sprite("back", new Sprite(new Texture(2, 2, new byte[16].Select(static _ => (byte)255).ToArray()), 1), 0);
        Sprite("front", HalfASprite(), 1);
        Frames(1);
        Point(0.5f, 0, isDown: true);
        Point(0.5f, 0, isDown: false);
        // The front sprite is transparent here, so the pointer leaves it and reaches the back one.
        Point(-0.5f, 0, isDown: true);
        Point(3, 2, isDown: true);
        // The button goes up away from the sprite that was pressed, so no click follows.
        Point(3, 2, isDown: false);
        Assert.Equal(
        [
            "front enter", "front down", "front click", "front exit", "back enter", "back down", "back exit", "back drag 3 2",
        ], heard);
        Assert.False(Interface.IsPointerTaken);
    }

    [Fact]
    public void With_perspective_the_pointer_hits_objects_where_they_are_seen()
    {
        Camera camera = World.Find<Camera>()!;
        (camera.FocusDistance, camera.Transform.Position) = (10, new Vector3(0, 0, -10));
        // The sprite is 20 from the camera, twice the focus distance, so it appears at half size
        // and at x = 3 instead of 6. Its opaque half is seen from 3 to 3.5.
        Sprite("far", HalfASprite(), 0).Transform.Position = new Vector3(6, 0, 10);
        Frames(1);
        Assert.Equal(new Vector2(640 + 80 * 3, 360), ScreenInspector.WorldToPixel(new Vector3(6, 0, 10)));
        Point(6.2f, 0, isDown: true);
        Point(6.2f, 0, isDown: false);
        Assert.Empty(heard);
        Point(3.2f, 0, isDown: true);
        // Seen at (3.5, 1), but the drag is reported at the sprite's depth: (7, 2).
        Point(3.5f, 1, isDown: true);
        Assert.Equal(["far enter", "far down", "far exit", "far drag 7 2"], heard);
    }

    [Fact]
    public void Shapes_enlarge_the_clickable_area_and_buttons_on_a_canvas_in_the_world_work()
    {
        SpriteRenderer handle = Sprite("handle", HalfASprite(), 0);
        handle.Transform.Position = new Vector3(-4, 0, 0);
        // The circle reaches from -5.5 to -2.5, the sprite only from -5 to -3. The press at -5.4
        // can therefore hit only the circle.
        handle.Object.Add<CircleShape>().Radius = 1.5f;
        SceneObject board = SceneObject.MakeRect("board");
        board.RectTransform.SizeDelta = new Vector2(200, 100);
        // 200 x 100 at a scale of 0.01 make 2 x 1 units around x = 4, so (4.9, 0.4) is just inside
        // the corner.
        board.Transform.LocalScale = new Vector3(0.01f);
        board.Transform.Position = new Vector3(4, 0, 0);
        board.Add<Canvas>().IsInWorld = true;
        board.Add<Image>();
        Frames(1);
        Point(4.9f, 0.4f, isDown: false);
        // An image alone doesn't take the pointer; the button added next does.
        Assert.False(Interface.IsPointerTaken);
        board.Add<Button>().Clicked += () => heard.Add("button");
        Point(-5.4f, 0, isDown: true);
        Point(-5.4f, 0, isDown: false);
        Point(4.9f, 0.4f, isDown: true);
        Point(4.9f, 0.4f, isDown: false);
        Assert.Equal(["handle enter", "handle down", "handle click", "handle exit", "button"], heard);
        AssertAllocatesNothing(static () => Frames(20));
    }

    [Fact]
    public void The_border_of_a_nine_part_sprite_keeps_its_size_if_there_is_room()
    {
        // Across, the borders of 2 and 3 fit into 105 and keep their size. Upwards, 2 + 3 = 5
        // don't fit into 4, so both shrink by 4 / 5 and the lower cut is at 1.6.
        var parts = new NineSlice(new Sprite(new Texture(10, 10, new byte[400]), 1) { Border = new Vector4(2, 2, 3, 3) },
            Vector2.Zero, new Vector2(105, 4), 1);
        Assert.Equal([0, 2, 102, 105], Enumerable.Range(0, 4).Select(cut => (int)parts.PositionOfCut(cut).X));
        Assert.Equal(1.6f, parts.PositionOfCut(1).Y, 4);
        // x = 52 is the middle of the stretched part, hence pixel 2 + 5 / 2 = 4.5. Height 0.8 is
        // half of the shrunk border, hence pixel 1.
        Assert.Equal(new Vector2(4.5f, 1), parts.PixelAt(new Vector2(52, 0.8f)));
    }

    private sealed class Listener : Component, IPointerTarget
    {
        public List<string> Heard { get; set; } = [];

        void IPointerTarget.OnPointerEnter(PointerEvent pointer) => Heard.Add($"{Name} enter");
        void IPointerTarget.OnPointerExit(PointerEvent pointer) => Heard.Add($"{Name} exit");
        bool IPointerTarget.OnPointerDown(PointerEvent pointer) => Hear("down");
        bool IPointerTarget.OnPointerClick(PointerEvent pointer) => Hear("click");
        /// <summary>
        /// Agrees to the drag without noting it, so the expected lists contain only the drag events
        /// that follow.
        /// </summary>
        bool IPointerTarget.OnDragBegin(PointerEvent pointer) => true;
        void IPointerTarget.OnDrag(PointerEvent pointer) =>
            Hear($"drag {MathF.Round(pointer.WorldPosition.X)} {MathF.Round(pointer.WorldPosition.Y)}");

        private bool Hear(string what)
        {
            Heard.Add($"{Name} {what}");
            return true;
        }
    }
}
