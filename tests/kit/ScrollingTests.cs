/*
 * Checks scrolling with the wheel and a pool that reuses list rows. The constructor places the
 * pointer over the view, so wheel events reach it. A notch moves a target by 50 pixels, and the
 * content approaches that target over several frames, which is why tests compare both
 * targetPosition and the actual Position. Turning the wheel down has a negative sign and increases
 * both.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class ScrollingTests : KitTest
{
    private readonly SmoothScrollRect scroll;

    /// <summary>Creates a view 100 pixels high on content of 5000, in the lower left corner of the screen.</summary>
    public ScrollingTests()
    {
        scroll = SmoothScrollRect.Make(Area(0, 0, 200, 100), wheelStep: 50);
        scroll.contentRect.SizeDelta = new Vector2(0, 5000);
        Frames(1);
        Point(50, 50);
    }

    private float Position => scroll.contentRect.AnchoredPosition.Y;

    [Fact]
    public void Wheel_notches_add_up_until_the_direction_changes()
    {
        // The content is already at the top, so turning up starts no movement.
        Wheel(1);
        Assert.Null(scroll.currentTween);
        for (int i = 0; i < 3; i++) Wheel(-1);
        Assert.Equal(150, scroll.targetPosition);
        Frames(10);
        Assert.Equal(150, Position);
        Wheel(-2);
        float halfWay = Position;
        // The target was 250, but a change of direction counts from where the content is now, one
        // notch back, and not from 250.
        Wheel(1);
        Assert.InRange(halfWay, 150, 250);
        Assert.Equal(halfWay - 50, scroll.targetPosition, 0.01f);
    }

    [Fact]
    public void The_list_already_moves_while_the_wheel_turns_in_each_frame()
    {
        // Five fifths of a notch add up to 50 pixels. The movement starts anew in each frame and
        // must still have covered 10 by the end.
        for (int i = 0; i < 5; i++) Wheel(-0.2f);
        Assert.InRange(Position, 10, 50);
    }

    [Fact]
    public void The_wheel_continues_from_a_dragged_position_and_the_bar_keeps_a_minimum_size()
    {
        scroll.scrollRect.Offset = new Vector2(0, 1000);
        Frames(1);
        Wheel(-1);
        Assert.Equal(1050, scroll.targetPosition);
        // The view shows 100 of 5000 pixels, a share of 0.02, which is raised to 0.05.
        Assert.Equal(0.05f, scroll.scrollRect.VerticalBar!.Size, 0.001f);
    }

    [Fact]
    public void Rows_that_were_returned_to_the_pool_are_reused()
    {
        var pool = SceneObject.MakeRect("pool", Root).Add<ListItemPool>();
        pool.itemPrefab = SceneObject.MakeRect("row", Root);
        pool.itemPrefab.RectTransform.Stretch();
        // Before Initialize the pool has no rows to give and returns null.
        Assert.Null(pool.GetPooledItem(Root, default));
        pool.Initialize();
        RectTransform row = pool.GetPooledItem(Root, new Vector2(7, -40))!;
        // The row takes the height that was asked for, but stretches to the width of its new
        // parent.
        Assert.Equal((-40, Root.Size.X, true), (row.AnchoredPosition.Y, row.Size.X, row.Object.IsActive));
        pool.SendItemBackToPool(row);
        Assert.Same(row, pool.GetPooledItem(Root, default));
        // Two requests with a return in between need just one row.
        Assert.Equal([row], pool.pooledItems);
    }
}
