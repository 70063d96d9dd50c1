/*
 * Checks how layouts place and size their children, how texts get their height and how clips cut
 * off what lies outside them. Rect and Stretched build trees of rectangles below the canvas made
 * in the constructor, and a frame or a direct call of Arrange then computes the layout. PlaceOf
 * turns the result into a short string that can be compared with the expected numbers. The clip
 * tests examine the quads from Interface.WriteQuads, and IsOver asks whether the pointer hits
 * anything.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class LayoutTests : EngineTest
{
    private readonly SceneObject canvas = SceneObject.MakeRect("canvas");

    public LayoutTests() => canvas.Add<Canvas>();

    private static RectTransform Rect(Transform parent, float width, float height)
    {
        RectTransform rect = SceneObject.MakeRect("rect", parent).RectTransform;
        // Pinned to the upper left corner of the parent, because UnitY is (0, 1).
        rect.Pin(Vector2.UnitY, Vector2.Zero, new Vector2(width, height));
        return rect;
    }

    private static RectTransform Stretched(Transform parent, float height)
    {
        RectTransform rect = Rect(parent, 0, height);
        // The anchors now span the parent's width, and the width of 0 is added to that. In a row,
        // such children share the space that the others leave.
        rect.AnchorMax = Vector2.One;
        return rect;
    }

    /// <summary>Left, top, width and height as seen on the screen, whose upper left corner is the origin.</summary>
    private static string PlaceOf(RectTransform rect)
    {
        // Y grows upward in the world, so the upper left corner has the rectangle's lowest X and
        // highest Y, and its Y is subtracted from the screen's height of 720.
        Vector3 corner = rect.ToWorld(new Vector3(rect.Min.X, rect.Max.Y, 0));
        return FormattableString.Invariant($"{corner.X:0.#} {720 - corner.Y:0.#} {rect.Size.X:0.#} {rect.Size.Y:0.#}");
    }

    [Fact]
    public void Nested_rows_and_columns_distribute_their_space_and_fit_their_content()
    {
        var column = Rect(canvas.Transform, 300, 10).Add<Layout>();
        column.IsVertical = column.HasAutoHeight = column.FillsCrossAxis = true;
        // The edges are left, right, top and bottom, as the expected places below show.
        column.Padding = new Edges(10, 20, 5, 15);
        column.Gap = 4;
        RectTransform title = Rect(column.Transform, 0, 30);
        var row = Rect(column.Transform, 0, 0).Add<Layout>();
        row.HasAutoHeight = true;
        row.Gap = 6;
        RectTransform icon = Rect(row.Transform, 40, 40);
        RectTransform left = Stretched(row.Transform, 20), right = Stretched(row.Transform, 20);
        Frames(1);
        // The height is 5 + 30 + 4 + 40 + 15 = 94: padding, title, gap, row and padding. The row
        // is as high as its icon, its highest child.
        Assert.Equal("0 0 300 94", PlaceOf(column.Object.RectTransform));
        Assert.Equal("10 5 270 30", PlaceOf(title));
        Assert.Equal("10 39 270 40", PlaceOf(row.Object.RectTransform));
        Assert.Equal("10 39 40 40", PlaceOf(icon));
        // The row is 300 - 10 - 20 = 270 wide. Without the icon's 40 and two gaps of 6, 218 units
        // remain, 109 for each stretched child.
        Assert.Equal("56 39 109 20", PlaceOf(left));
        Assert.Equal("171 39 109 20", PlaceOf(right));

        icon.Object.SetActive(false);
        title.SizeDelta = new Vector2(0, 50);
        // Arranges the column at once, without a frame, and the row inside it too. The hidden icon
        // takes neither space nor a gap: (270 - 6) / 2 = 132. The height stays 94, as the title
        // grew by 20 and the row shrank by 20.
        column.Arrange();
        Assert.Equal("0 0 300 94", PlaceOf(column.Object.RectTransform));
        Assert.Equal("10 59 132 20", PlaceOf(left));
        left.Object.Destroy();
        column.Object.RectTransform.SizeDelta = new Vector2(400, 0);
        Frames(2);
        // The remaining child gets the whole inner width, 400 - 30 = 370.
        Assert.Equal("10 59 370 20", PlaceOf(right));
    }

    /// <summary>
    /// The children are centred in the direction that the alignment leaves open. Left gives a top
    /// of (100 - 20) / 2 = 40, and Bottom a left side of (300 - 50 - 10 - 50) / 2 = 95. Reversed,
    /// the first child is the rightmost one.
    /// </summary>
    [Theory]
    [InlineData(TextAlign.Left, false, "0 40 50 20", "60 40 50 20")]
    [InlineData(TextAlign.Right, true, "250 40 50 20", "190 40 50 20")]
    [InlineData(TextAlign.Bottom, false, "95 80 50 20", "155 80 50 20")]
    public void Alignment_and_direction_decide_where_children_are_placed(TextAlign align, bool isReversed, string first, string second)
    {
        var row = Rect(canvas.Transform, 300, 100).Add<Layout>();
        row.Align = align;
        row.IsReversed = isReversed;
        row.Gap = 10;
        RectTransform a = Rect(row.Transform, 50, 20), b = Rect(row.Transform, 50, 20);
        Frames(1);
        Assert.Equal((first, second), (PlaceOf(a), PlaceOf(b)));
    }

    [Fact]
    public void Text_gets_the_height_that_its_lines_need_at_the_given_width()
    {
        var column = Rect(canvas.Transform, 120, 0).Add<Layout>();
        column.IsVertical = column.HasAutoHeight = column.FillsCrossAxis = true;
        var text = Rect(column.Transform, 0, 0).Add<Text>();
        text.HasAutoHeight = true;
        text.Content = "one";
        Frames(1);
        // The column has no padding and a single child, so its height is that of the text.
        float oneLine = column.Object.RectTransform.Size.Y;
        text.Content = "so many words that they need more than a line";
        Frames(1);
        Assert.True(text.LineCount > 2);
        // Each size is rounded up to whole units.
        Assert.Equal(text.LineCount * oneLine, column.Object.RectTransform.Size.Y, (float)text.LineCount);
    }

    [Fact]
    public void Content_outside_a_clip_is_neither_drawn_nor_hit_by_the_pointer()
    {
        RectTransform view = Rect(canvas.Transform, 100, 100);
        view.Add<Clip>();
        var column = Rect(view, 100, 0).Add<Layout>();
        column.IsVertical = column.HasAutoHeight = true;
        for (int i = 0; i < 10; i++)
        {
            RectTransform row = Rect(column.Transform, 200, 40);
            row.Add<Image>();
        }
        Frames(1);
        var quads = new QuadList();
        Interface.WriteQuads(quads);
        // Rows begin at 0, 40 and 80 units from the top of the view, which is 100 high. The third
        // is cut off and the other seven are left out entirely.
        Assert.Equal(3, quads.QuadCount);
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (ref readonly QuadVertex corner in quads.Vertices)
            (low, high) = (Vector3.Min(low, corner.Position), Vector3.Max(high, corner.Position));
        Assert.Equal((0, 620, 100, 720), (MathF.Round(low.X), MathF.Round(low.Y), MathF.Round(high.X), MathF.Round(high.Y)));
        Assert.True(IsOver(50, 700));
        Assert.False(IsOver(150, 700));
        // This point is 110 units below the top, inside the third row but outside the view. With
        // the clip disabled, the same point hits the row.
        Assert.False(IsOver(50, 610));
        view.Get<Clip>()!.Enabled = false;
        Assert.True(IsOver(50, 610));
    }

    [Fact]
    public void A_rotated_picture_is_clipped_exactly()
    {
        RectTransform view = Rect(canvas.Transform, 100, 100);
        view.Add<Clip>();
        RectTransform turned = SceneObject.MakeRect("turned", view).RectTransform;
        turned.SizeDelta = new Vector2(120);
        turned.LocalEulerDeg = new Vector3(0, 0, 45);
        turned.Add<Image>().Sprite = new Sprite(new Texture(1, 1, [255, 255, 255, 255]));
        var quads = new QuadList();
        Interface.WriteQuads(quads);
        float area = 0;
        for (int i = 0; i < quads.QuadCount; i++)
        {
            Vector3 first = quads.GetQuad(i)[0].Position;
            // Splits the quad into two triangles that share its first corner. Z keeps its sign, so
            // a quad with the opposite winding would reduce the sum.
            for (int k = 1; k < 3; k++)
                area += Vector3.Cross(quads.GetQuad(i)[k].Position - first, quads.GetQuad(i)[k + 1].Position - first).Z / 2;
        }
        // The clip's area without its corners, which the rotated square, 169.7 across, doesn't reach.
        float corner = 100 - 120 / MathF.Sqrt(2);
        // Each missing corner is a right triangle with two sides of 100 - 84.85 = 15.15, so the
        // four together have an area of 2 * 15.15², about 459.
        Assert.Equal(10000 - 2 * corner * corner, area, 0.5f);
    }

    [Fact]
    public void Moving_a_child_does_not_arrange_its_layout_again_and_idle_frames_allocate_nothing()
    {
        var column = Rect(canvas.Transform, 300, 0).Add<Layout>();
        column.IsVertical = column.HasAutoHeight = true;
        RectTransform child = Rect(column.Transform, 50, 20);
        // The layout has to settle first. Otherwise a pending arrangement would undo the move
        // below, and the check for allocations would include the setup.
        Frames(3);
        child.AnchoredPosition += new Vector2(5, 0);
        Vector2 moved = child.AnchoredPosition;
        Frames(1);
        Assert.Equal(moved, child.AnchoredPosition);
        AssertAllocatesNothing(() => Frames(1));
    }

    private static bool IsOver(float x, float y)
    {
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(x, y)));
        Frames(1);
        return Interface.IsPointerTaken;
    }
}
