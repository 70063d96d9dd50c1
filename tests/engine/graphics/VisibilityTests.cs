/*
 * Checks which renderers end up in a camera's view, in what order, and when scripts hear of it.
 * The constructor makes one camera for each test, Add places one-unit sprites, and Frames runs the
 * engine so that changes take effect before the checks. Seen gives the names from the first view
 * in sorted order, while other tests read IsVisible or the counts kept by Watcher.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>What cameras see, and in which order. This is determined even in runs without graphics.</summary>
public class VisibilityTests : EngineTest
{
    private static readonly Sprite square = new(new Texture(100, 100, new byte[40000]));
    private readonly Camera camera;

    public VisibilityTests() => camera = new SceneObject("camera").Add<Camera>();

    [Fact]
    public void Renderers_are_sorted_by_layer_and_order_then_queue_distance_and_age_even_after_changes()
    {
        SortingLayers.Declare("back", "front");
        SpriteRenderer front = Add("front", layer: 1, order: -5);
        SpriteRenderer near = Add("near", z: -1), far = Add("far", z: 3), old = Add("old"), young = Add("young");
        SpriteRenderer low = Add("low", order: -70000), early = Add("early", z: -9);
        // This must not reach the other sprites' materials: with one queue for all, early would
        // come last, being nearest at z = -9.
        early.Material.RenderQueue = 2000;
        Frames(1);
        // Farther sprites come first, at z = 3, 0, 0, -1; old and young tie and keep the order of
        // their creation. front is last despite its order of -5, since the layer counts first.
        Assert.Equal(["low", "early", "far", "old", "young", "near", "front"], Seen());

        far.SortingOrder = 1;
        old.Transform.Position = new Vector3(0, 0, -2);
        // low now shares layer 1 with front. Its order of -70000 puts it before front's -5 but
        // must not move it back among layer 0.
        low.SortingLayer = 1;
        early.Material.RenderQueue = 3500;
        young.Object.Destroy();
        Add("newest");
        Frames(2);
        Assert.Equal(["newest", "near", "old", "early", "far", "low", "front"], Seen());
        Assert.False(near.Object.IsDestroyed || front.Object.IsDestroyed);
    }

    [Fact]
    public void Scripts_are_notified_when_a_camera_sees_them_and_when_none_does_any_more()
    {
        SpriteRenderer renderer = Add("thing");
        renderer.Add<Watcher>();
        Watcher watcher = renderer.Get<Watcher>()!;
        // Both counts are totals since the start, so a repeated notification shows up as well as a
        // missing one.
        void Expect(int visible, int invisible, bool isVisible)
        {
            Frames(1);
            Assert.Equal((visible, invisible, isVisible), (watcher.Visible, watcher.Invisible, renderer.IsVisible));
        }
        Expect(1, 0, true);
        Expect(1, 0, true);
        renderer.Transform.Position = new Vector3(20, 0, 0);
        Expect(1, 1, false);
        camera.Transform.Position = new Vector3(19, 0, 0);
        Expect(2, 1, true);
        renderer.Object.Layer = 3;
        // Clears only bit 3, the layer just given to the sprite, which is still within the
        // camera's reach.
        camera.LayerMask = ~(1 << 3);
        Expect(2, 2, false);
        Camera second = new SceneObject("second").Add<Camera>();
        second.Transform.Position = new Vector3(20, 0, 0);
        Expect(3, 2, true);
        second.Enabled = false;
        Expect(3, 3, false);
        camera.LayerMask = -1;
        Expect(4, 3, true);
        renderer.Enabled = false;
        Expect(4, 4, false);
    }

    [Theory]
    [InlineData(0, 9.3f, true)]
    [InlineData(0, 9.5f, false)]
    [InlineData(90, 9.3f, false)]
    public void The_view_rotates_with_the_camera(float angleDeg, float x, bool isVisible)
    {
        camera.Transform.EulerDeg = new Vector3(0, 0, angleDeg);
        // The sprite's near edge is half a unit closer: 8.8 for x = 9.3 is within the 8.9 that the
        // camera sees, 9.0 for x = 9.5 is not. Turned by 90 degrees, the view has its short side
        // along x.
        SpriteRenderer renderer = Add("edge", x: x);
        Frames(1);
        Assert.Equal(isVisible, renderer.IsVisible);
    }

    /// <summary>
    /// The camera is at z = -10. At z = 0 it sees 8.9 units to each side, and twice as many at twice the distance. The sprite is
    /// one unit wide.
    /// </summary>
    [Theory]
    [InlineData(9, 0, true)]
    [InlineData(15, 0, false)]
    [InlineData(15, 10, true)]
    [InlineData(9, -5, false)]
    [InlineData(0, -9, true)]
    [InlineData(0, -11, false)]
    public void With_perspective_the_view_begins_at_the_camera_and_widens_with_the_distance(float x, float z, bool isVisible)
    {
        (camera.FocusDistance, camera.Transform.Position) = (10, new Vector3(0, 0, -10));
        // At z = 10 the distance is 20 and the view reaches 17.8, so a sprite beginning at 14.5 is
        // seen. At z = -5 it reaches only 4.45, short of 8.5, and z = -11 is behind the camera.
        SpriteRenderer renderer = Add("edge", x: x, z: z);
        Frames(1);
        Assert.Equal(isVisible, renderer.IsVisible);
    }

    [Fact]
    public void Moving_a_parent_and_changing_a_mesh_update_the_visibility_of_renderers()
    {
        SceneObject parent = new("parent");
        SpriteRenderer child = Add("child");
        child.Transform.SetParent(parent.Transform);
        var mesh = new Mesh { Positions = [new(-1, 0, 0), new(1, 0, 0), new(0, 1, 0)], Triangles = [0, 1, 2] };
        var user = new SceneObject("user").Add<MeshRenderer>();
        user.Mesh = mesh;
        user.Transform.Position = new Vector3(0, 7, 0);
        Frames(1);
        Assert.Equal((true, false), (child.IsVisible, user.IsVisible));
        parent.Transform.Position = new Vector3(50, 0, 0);
        // Only the bounds change, not the positions. Around y = 7 they now reach from -2 to 16,
        // into the view, while the triangle from 7 to 8 was outside.
        mesh.Bounds = new Bounds(new Vector3(-9), new Vector3(9));
        Frames(1);
        Assert.Equal((false, true), (child.IsVisible, user.IsVisible));
    }

    [Fact]
    public void Renderers_stay_sorted_however_many_change_at_once()
    {
        var chance = new Random(7);
        List<SpriteRenderer> things = [.. Enumerable.Range(0, 40).Select(i => Add($"{i}", order: -5 * i))];
        for (int round = 0; round < 200; round++)
        {
            int first = chance.Next(things.Count), by = chance.Next(-7, 8);
            // Change all later sorting orders, as when a tile is inserted into a path.
            for (int i = first; i < things.Count; i++) things[i].SortingOrder += by;
            for (int i = 0; i < round % 4; i++) things[chance.Next(things.Count)].SortingOrder = chance.Next(-200, 50);
            if (round % 3 == 0) things.Insert(first, Add($"new {round}", order: things[first].SortingOrder + 1));
            if (round % 5 == 0)
            {
                // Additions come every third round and removals every fifth, so the list never
                // shrinks below its initial 40 and "first" stays a valid index.
                things[first].Object.Destroy(atOnce: true);
                things.RemoveAt(first);
            }
            Frames(1);
            // Layer, queue and distance are equal here, which leaves the order and then the age,
            // for which the Id stands.
            Assert.Equal(things.OrderBy(thing => thing.SortingOrder).ThenBy(thing => thing.Id).Select(thing => thing.Name), Seen());
        }
    }

    private static List<string> Seen() => Visibility.Views[0].Renderers.ToArray().Select(renderer => renderer.Name).ToList();

    private static SpriteRenderer Add(string name, int layer = 0, int order = 0, float x = 0, float z = 0)
    {
        var renderer = new SceneObject(name).Add<SpriteRenderer>();
        renderer.Sprite = square;
        renderer.SortingLayer = layer;
        renderer.SortingOrder = order;
        renderer.Transform.Position = new Vector3(x, 0, z);
        return renderer;
    }

    private sealed class Watcher : Component
    {
        public int Visible, Invisible;
        public override void OnVisible() => Visible++;
        public override void OnInvisible() => Invisible++;
    }
}
