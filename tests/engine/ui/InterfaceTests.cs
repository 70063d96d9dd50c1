/*
 * Checks how the interface draws its graphics, finds the one under the pointer and passes clicks
 * to buttons. The constructor makes a canvas, and Box puts images on it, by default with buttons
 * whose handlers add their names to the clicks list. Point and Click queue input events and run
 * the frames that process them, after which the tests read clicks or Interface.IsPointerTaken. The
 * drawing tests call Interface.WriteQuads themselves and measure the quads, without running a
 * frame.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class InterfaceTests : EngineTest
{
    private readonly SceneObject canvas = SceneObject.MakeRect("canvas");
    /// <summary>
    /// Holds the names of clicked boxes in order, so that one comparison checks which buttons
    /// reacted, how often and in which sequence. xUnit creates a new instance for each test, so the
    /// list starts empty.
    /// </summary>
    private readonly List<string> clicks = [];

    public InterfaceTests() => canvas.Add<Canvas>();

    /// <summary>Creates a box between two points of the screen, which is 1280 x 720 pixels.</summary>
    private SceneObject Box(string name, Vector2 min, Vector2 max, bool isButton = true)
    {
        SceneObject box = SceneObject.MakeRect(name, canvas.Transform);
        // Pinned to (0, 0), the box has its lower left corner at min, because Y grows upward from
        // the bottom of the screen.
        box.RectTransform.Pin(Vector2.Zero, min, max - min);
        box.Add<Image>();
        if (isButton) box.Add<Button>().Clicked += () => clicks.Add(name);
        return box;
    }

    private static void Point(Vector2 place, KeyCode? down = null, KeyCode? up = null)
    {
        // The move is queued before the keys, so that a press or release happens at the new place.
        // If both keys are given, they arrive within the same frame.
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: place));
        if (down is { } pressed) Input.Queue(new InputEvent(InputEventKind.KeyDown, pressed));
        if (up is { } released) Input.Queue(new InputEvent(InputEventKind.KeyUp, released));
        Frames(1);
    }

    private static void Click(float x, float y)
    {
        Point(new Vector2(x, y), down: KeyCode.Mouse0);
        Point(new Vector2(x, y), up: KeyCode.Mouse0);
    }

    [Fact]
    public void Clicks_reach_the_topmost_graphic_that_takes_the_pointer()
    {
        Box("below", new(100, 100), new(300, 200));
        SceneObject above = Box("above", new(200, 100), new(400, 200));
        // The point (250, 150) lies in both boxes, which overlap from X 200 to 300. The second
        // click there must fall through to the lower box, and the one at (700, 700) hits nothing.
        Click(250, 150);
        above.Get<Image>()!.TakesPointer = false;
        Click(250, 150);
        Click(700, 700);
        Assert.Equal(["above", "below"], clicks);
        Assert.False(Interface.IsPointerTaken);
        Point(new(150, 150));
        Assert.True(Interface.IsPointerTaken);
    }

    [Fact]
    public void Buttons_ignore_presses_begun_elsewhere_and_clicks_while_blocked_or_disabled()
    {
        SceneObject box = Box("box", new(100, 100), new(300, 200));
        // The press happens outside the box and only the release inside it, which must not count
        // as a click.
        Point(new(500, 500), down: KeyCode.Mouse0);
        Point(new(150, 150), up: KeyCode.Mouse0);
        Assert.Empty(clicks);
        InterfaceGroup group = canvas.Add<InterfaceGroup>();
        // A group on the canvas switches off the pointer for the box below it, so the pointer
        // isn't even reported as taken.
        group.TakesPointer = false;
        Click(150, 150);
        Assert.Empty(clicks);
        Assert.False(Interface.IsPointerTaken);
        group.TakesPointer = true;
        box.Get<Button>()!.IsInteractable = false;
        Click(150, 150);
        Assert.Empty(clicks);
    }

    [Fact]
    public void A_canvas_with_a_higher_sorting_order_gets_the_clicks_instead_of_graphics_added_later()
    {
        SceneObject popup = Box("popup", new(100, 100), new(300, 200));
        // The popup gets a canvas of its own inside the outer one. Its sorting order has to
        // outweigh that "later" was added afterwards and covers the same area.
        popup.Add<Canvas>().SortingOrder = 30000;
        Box("later", new(100, 100), new(300, 200));
        Click(150, 150);
        popup.SetActive(false);
        Click(150, 150);
        Assert.Equal(["popup", "later"], clicks);
    }

    [Fact]
    public void A_press_and_release_between_two_frames_is_a_click()
    {
        Box("box", new(100, 100), new(300, 200));
        // Both key events are queued before a single frame runs, so the button can't rely on
        // seeing the key held at the end of a frame.
        Point(new(150, 150), KeyCode.Mouse0, KeyCode.Mouse0);
        Assert.Equal(["box"], clicks);
    }

    /// <summary>
    /// The scale is the window's height divided by 720, and the canvas is as wide as the window
    /// divided by that scale. For 2560 x 1080 this gives 1080 / 720 = 1.5 and 2560 / 1.5 = 1706.67
    /// units.
    /// </summary>
    [Theory]
    [InlineData(2560, 1440, 2, 1280)]
    [InlineData(2560, 1080, 1.5f, 2560 / 1.5f)]
    [InlineData(640, 360, 0.5f, 1280)]
    public void The_canvas_fills_any_window_and_scales_with_its_height(int width, int height, float scale, float canvasWidth)
    {
        (int oldWidth, int oldHeight) = (Window.Width, Window.Height);
        // The window's size is static and outlives this test, so it is restored even if an
        // assertion fails.
        try
        {
            (Window.Width, Window.Height) = (width, height);
            SceneObject corner = Box("corner", Vector2.Zero, new(10, 10));
            // Pinned to (1, 1) without an offset, the box has its position in the upper right
            // corner, which must be at (width, height) in window pixels.
            corner.RectTransform.Pin(Vector2.One, Vector2.Zero, new Vector2(10));
            Frames(1);
            Assert.Equal(scale, canvas.Transform.LocalScale.X, 4);
            Assert.Equal(canvasWidth, canvas.RectTransform.Size.X, 2);
            Assert.Equal(0, Vector3.Distance(new Vector3(width, height, 0), corner.Transform.Position), 0.01);
        }
        finally
        {
            (Window.Width, Window.Height) = (oldWidth, oldHeight);
        }
    }

    [Fact]
    public void Rectangles_follow_their_anchors_and_keep_their_offsets()
    {
        SceneObject parent = SceneObject.MakeRect("parent"), child = SceneObject.MakeRect("child", parent.Transform);
        parent.RectTransform.SizeDelta = new Vector2(400, 200);
        RectTransform rect = child.RectTransform;
        rect.AnchorMin = new Vector2(0, 0.5f);
        rect.AnchorMax = Vector2.One;
        rect.OffsetMin = new Vector2(10, 20);
        rect.OffsetMax = new Vector2(-30, -5);
        // The anchors span the full width and the upper half of the parent, 400 x 100. The offsets
        // take away 10 + 30 and 20 + 5, which leaves 360 x 75.
        Assert.Equal(new Vector2(360, 75), rect.Size);
        // The position is that of the child's centre, measured from the parent's centre: its left
        // edge is at -200 + 10 and its lower edge at 20, to which half its size is added.
        Assert.Equal(new Vector3(-200 + 10 + 180, 20 + 37.5f, 0), rect.LocalPosition);
        parent.RectTransform.SizeDelta = new Vector2(800, 200);
        Assert.Equal(new Vector2(760, 75), rect.Size);
        Assert.Equal(new Vector2(10, 20), rect.OffsetMin);
        // The lower left corner belongs to the rectangle but the upper right one doesn't, so
        // rectangles that share an edge don't both contain a point on it.
        Assert.True(rect.ContainsLocal(rect.Min));
        Assert.False(rect.ContainsLocal(rect.Max));
        rect.LocalPosition = new Vector3(1, 2, 3);
        Assert.Equal(new Vector3(1, 2, 3), rect.LocalPosition);
    }

    [Fact]
    public void Groups_fade_all_their_children_and_hidden_objects_are_not_drawn()
    {
        SceneObject box = Box("box", new(100, 100), new(300, 200), isButton: false);
        canvas.Add<InterfaceGroup>().Alpha = 0.5f;
        box.Add<InterfaceGroup>().Alpha = 0.5f;
        var quads = new QuadList();
        Interface.WriteQuads(quads);
        // The alphas of nested groups are multiplied: 0.5 * 0.5 = 0.25.
        Assert.Equal(0.25f, quads.Vertices[0].Color.A);
        box.SetActive(false);
        // The list is emptied first, so that quads of the first call can't be counted.
        quads.Clear();
        Interface.WriteQuads(quads);
        Assert.Equal(0, quads.QuadCount);
    }

    [Theory]
    [InlineData(0.25f, 0.25f)]
    [InlineData(0.4f, 0.4f)]
    [InlineData(0, 0)]
    public void A_partly_filled_image_covers_its_share_of_the_area(float share, float area)
    {
        Image image = Box("box", new(100, 100), new(200, 200), isButton: false).Get<Image>()!;
        image.Sprite = new Sprite(new Texture(1, 1, [255, 255, 255, 255]));
        image.FillAmount = share;
        var quads = new QuadList();
        Interface.WriteQuads(quads);
        float covered = 0;
        for (int i = 0; i < quads.QuadCount; i++)
        {
            ReadOnlySpan<QuadVertex> corners = quads.Vertices.Slice(4 * i, 4);
            // Adds the area of the triangle between the first three corners, so the sum is right
            // if the fourth corner adds no area of its own. The length of the cross product
            // ignores the winding. A share of 0.4 of this 100 x 100 image should give about 4000.
            covered += Vector3.Cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position)
                .Length() / 2;
        }
        // Within a square, the area of a sector isn't exactly proportional to its angle, but close to it.
        Assert.InRange(covered / 10000, area - 0.02f, area + 0.02f);
    }
}
