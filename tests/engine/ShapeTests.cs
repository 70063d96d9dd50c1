/*
 * Checks the geometry of shapes and the queries that find them. Make creates an object with one
 * shape, and At counts the shapes at a point, using the list that the other queries fill too. As
 * World changes during a test, the queries must follow at once, without a frame in between.
 * Further tests watch the memory: destroyed objects must be released, and repeated queries must
 * not allocate.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class ShapeTests : EngineTest
{
    /// <summary>
    /// A query replaces the content of this list. If it only added to it, the counts of At would
    /// grow from call to call.
    /// </summary>
    private readonly List<Shape> found = [];

    private static T Make<T>(float x = 0, float y = 0) where T : Shape, new()
    {
        var place = new SceneObject(typeof(T).Name);
        place.Transform.Position = new Vector3(x, y, 0);
        return place.Add<T>();
    }

    private int At(float x, float y)
    {
        Shapes.At(new Vector2(x, y), found);
        return found.Count;
    }

    [Fact]
    public void Shapes_have_exact_edges_even_if_rotated_scaled_or_concave()
    {
        BoxShape box = Make<BoxShape>();
        box.Size = new Vector2(2, 1);
        // The long side now points to the upper right. The point (0.7, 0.7) is 0.99 from the
        // centre along this side, just within its half length of 1. The point (0.7, -0.7) is 0.99
        // away along the short side, which ends at 0.5, so the gap is 0.49: a radius of 0.5
        // touches the box and 0.48 doesn't.
        box.Transform.LocalEulerDeg = new Vector3(0, 0, 45);
        Assert.True(box.Contains(new Vector2(0.7f, 0.7f)));
        Assert.False(box.Contains(new Vector2(0.7f, -0.7f)));
        Assert.True(box.TouchesCircle(new Vector2(0.7f, -0.7f), 0.5f));
        Assert.False(box.TouchesCircle(new Vector2(0.7f, -0.7f), 0.48f));

        CapsuleShape capsule = Make<CapsuleShape>();
        capsule.Size = new Vector2(1, 3);
        // The capsule is now 2 wide and 6 high, with round ends of radius 1 around (0, 2) and (0,
        // -2). The point (0.8, 2.8) is 1.13 from the upper centre and thus outside, though a box
        // of this size would contain it.
        capsule.Transform.LocalScale = new Vector3(2, 2, 1);
        Assert.True(capsule.Contains(new Vector2(0, 2.99f)));
        Assert.True(capsule.Contains(new Vector2(0.99f, 2)));
        Assert.False(capsule.Contains(new Vector2(0.8f, 2.8f)));

        CircleShape circle = Make<CircleShape>();
        // An uneven scale doesn't make an ellipse. The circle reaches 1.99 along x, but not the
        // point (1.5, 1.5), which is 2.12 away.
        circle.Transform.LocalScale = new Vector3(2, 4, 1);
        Assert.True(circle.Contains(new Vector2(1.99f, 0)));
        Assert.False(circle.Contains(new Vector2(1.5f, 1.5f)));

        PolygonShape hollow = Make<PolygonShape>();
        hollow.Points = [new(0, 0), new(4, 0), new(4, 4), new(3, 4), new(3, 1), new(0, 1)];
        // The offset moves the points to the right, so (4.5, 3) is tested as (3.5, 3), in the
        // upright arm, and (2, 3) as (1, 3), in the empty corner of the bounding box.
        hollow.Offset = new Vector2(1, 0);
        Assert.True(hollow.Contains(new Vector2(4.5f, 3)));
        Assert.False(hollow.Contains(new Vector2(2, 3)));
    }

    [Fact]
    public void Changes_to_a_shape_take_effect_immediately()
    {
        CircleShape circle = Make<CircleShape>(100, 0);
        Assert.Equal(1, At(100, 0));
        circle.Transform.Position = new Vector3(-50, 0, 0);
        Assert.Equal(0, At(100, 0));
        Assert.Equal(1, At(-50, 0));
        circle.Radius = 30;
        // This point is 25 from the centre, so only the new radius reaches it.
        Assert.Equal(1, At(-75, 0));
        circle.Enabled = false;
        Assert.Equal(0, At(-50, 0));
        circle.Enabled = true;
        Assert.Equal(1, At(-50, 0));
        var parent = new SceneObject("parent");
        circle.Transform.SetParent(parent.Transform);
        // The circle itself isn't touched here; it moves because its parent does.
        parent.Transform.Position = new Vector3(0, 500, 0);
        Assert.Equal(1, At(-50, 500));
        circle.Object.Destroy(atOnce: true);
        Assert.Equal(0, At(-50, 500));
    }

    [Fact]
    public void Queries_return_shapes_in_order_of_creation_and_can_be_limited_to_layers()
    {
        Shape[] shapes = [Make<BoxShape>(), Make<CircleShape>(0.2f), Make<BoxShape>(0, 0.2f), Make<CircleShape>(30)];
        // Moving the first shape must not put it behind the others in the results.
        shapes[0].Transform.Position += Vector3.UnitX * 0.1f;
        Shapes.InCircle(Vector2.Zero, 0.3f, found);
        Assert.Equal(shapes[..3], found);
        shapes[1].Object.Layer = 5;
        // The mask has one bit for each layer. The third shape overlaps too, but is on another
        // layer.
        Shapes.Overlapping(shapes[0], found, layerMask: 1 << 5);
        Assert.Equal([shapes[1]], found);
    }

    [Fact]
    public void Boxes_overlap_even_if_no_corner_is_inside_the_other()
    {
        BoxShape wide = Make<BoxShape>(), tall = Make<BoxShape>(), far = Make<BoxShape>(10);
        wide.Size = new Vector2(4, 1);
        tall.Size = new Vector2(1, 4);
        Assert.Equal(0, wide.DistanceTo(tall));
        // The wide box ends at x = 2 and the far one, of size 1, begins at 9.5.
        Assert.Equal(7.5f, wide.DistanceTo(far), 4);
    }

    [Fact]
    public void Destroyed_objects_can_be_garbage_collected()
    {
        WeakReference gone = MakeAndDestroy();
        Frames(1);
        GC.Collect();
        Assert.False(gone.IsAlive);

        // The object is created in a method of its own that isn't inlined, as a leftover reference
        // on the stack of the test could keep it alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference MakeAndDestroy()
        {
            SceneObject thing = Make<CircleShape>().Object;
            thing.Destroy(atOnce: true);
            return new WeakReference(thing);
        }
    }

    [Fact]
    public void Queries_among_thousands_of_shapes_allocate_nothing()
    {
        // Fills a grid of 50 columns and 40 rows with a spacing of 2.
        var shapes = Enumerable.Range(0, 2000).Select(i => Make<CircleShape>(i % 50 * 2, i / 50 * 2)).ToArray();
        void Query()
        {
            for (int i = 0; i < 100; i++)
            {
                shapes[i].Transform.Position += new Vector3(0.01f, 0, 0);
                Shapes.InCircle(new Vector2(i, i), 0.3f, found);
            }
        }
        // The first call may still allocate, for example to let the lists grow. The shapes move in
        // each call, so the cost of updating them is measured too.
        Query();
        AssertAllocatesNothing(Query);
    }
}
