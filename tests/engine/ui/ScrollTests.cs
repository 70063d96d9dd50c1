/*
 * Checks a scroll view whose content is a virtual list, with a scrollbar beside it. The
 * constructor connects the three and gives the list 20,000 rows. The list calls Make when it needs
 * another row object and Name to fill one with an index, so the tests can read the visible indices
 * from the names in Shown and the number of created objects from made. Point queues input and runs
 * a frame, which updates the view, bar and rows.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class ScrollTests : EngineTest
{
    private readonly ScrollView view;
    private readonly VirtualList list;
    private readonly Scrollbar bar;
    /// <summary>
    /// Counts the calls of Make, which tells created rows from reused ones.
    /// </summary>
    private int made;

    /// <summary>Creates a scroll view of 200 x 100 at the lower left corner of the screen, with rows 20 high.</summary>
    public ScrollTests()
    {
        SceneObject canvas = SceneObject.MakeRect("canvas");
        canvas.Add<Canvas>();
        RectTransform window = Rect("window", canvas.Transform, Vector2.Zero, new Vector2(200, 100));
        window.Add<Image>();
        window.Add<Clip>();
        view = window.Add<ScrollView>();
        view.Content = Rect("content", window, Vector2.UnitY, new Vector2(200, 0));
        RectTransform track = Rect("bar", canvas.Transform, Vector2.Zero, new Vector2(10, 100));
        track.AnchoredPosition = new Vector2(200, 0);
        track.Add<Image>();
        bar = track.Add<Scrollbar>();
        bar.Handle = Rect("handle", track, Vector2.Zero, Vector2.Zero);
        view.VerticalBar = bar;
        // The properties are set before the list is added to the object, so it has its view and
        // callbacks from the start.
        list = (VirtualList)window.Object.Add(new VirtualList { View = view, RowHeight = 20, CreateRow = Make, FillRow = Name });
        list.Count = 20_000;
        Frames(1);
    }

    private static RectTransform Rect(string name, Transform parent, Vector2 pin, Vector2 size)
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.Pin(pin, Vector2.Zero, size);
        return rect;
    }

    private RectTransform Make(Transform parent)
    {
        made++;
        return SceneObject.MakeRect("", parent).RectTransform;
    }

    private static void Name(RectTransform row, int index) => row.Object.Name = index.ToString();
    private string[] Shown => list.VisibleRows.Select(static row => row.Name).ToArray();

    private static void Point(float x, float y, KeyCode? down = null, float wheel = 0)
    {
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(x, y)));
        if (down is { } key) Input.Queue(new InputEvent(InputEventKind.KeyDown, key));
        if (wheel != 0) Input.Queue(new InputEvent(InputEventKind.Wheel, Value: new Vector2(0, wheel)));
        Frames(1);
    }

    [Fact]
    public void Only_visible_rows_exist_and_rows_that_are_scrolled_out_are_reused()
    {
        Assert.Equal(["0", "1", "2", "3", "4"], Shown);
        view.Offset = new Vector2(0, 30);
        Frames(1);
        // An offset of 30 shows the range from 30 to 130, which touches six rows: half of row 1 up
        // to half of row 6.
        Assert.Equal(["1", "2", "3", "4", "5", "6"], Shown);
        list.ScrollIntoView(15_000);
        Frames(1);
        // The view scrolls just far enough to have row 15,000 at its lower edge.
        Assert.Equal(["14996", "14997", "14998", "14999", "15000"], Shown);
        Assert.Equal(-15_000 * 20, list.VisibleRows[4].AnchoredPosition.Y);
        list.Count = 2;
        Frames(1);
        // Two rows are 40 high and fit into the view, so it returns to the start.
        Assert.Equal(["0", "1"], Shown);
        // No more than six rows were visible at once, so six objects served all positions.
        Assert.Equal(6, made);
    }

    [Fact]
    public void Content_scrolls_with_the_wheel_the_scrollbar_or_by_dragging_and_stops_at_its_ends()
    {
        Point(50, 50, wheel: 1);
        Assert.Equal(0, view.Offset.Y);
        Point(50, 50, wheel: -2);
        // Two steps down scroll by 80, which is 40 per step. The step up before had no effect at
        // the upper end.
        Assert.Equal(80, view.Offset.Y);
        Point(50, 50, KeyCode.Mouse0);
        Point(50, 60);
        Point(50, 90);
        // The first move of 10 starts the drag without scrolling. Then the content follows the
        // pointer from 60 to 90, and 80 + 30 = 110.
        Assert.Equal(110, view.Offset.Y);
        Input.Queue(new InputEvent(InputEventKind.KeyUp, KeyCode.Mouse0));
        Point(205, 50);
        Point(205, 50, KeyCode.Mouse0);
        Assert.Equal(0.5f, view.VerticalNormalizedPosition, 0.01f);
        Point(205, -500);
        // The pointer is far below the bar, but the position stops at 0, which is the lower end.
        Assert.Equal(0, view.VerticalNormalizedPosition);
        Assert.Equal("19999", Shown[^1]);
        list.Count = 3;
        Frames(1);
        // Three rows need 60 of the 100 units, so there is nothing to scroll and the bar hides.
        Assert.False(bar.Object.ActiveSelf);
    }
}
