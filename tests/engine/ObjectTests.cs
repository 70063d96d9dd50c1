/*
 * Checks the life cycle of scene objects and their components, and how objects are copied,
 * reparented and used as owners of routines. Recorder components and the routine Work add a line
 * to the shared list calls whenever the engine runs them, and the tests compare that list with the
 * expected order. Some entries appear as soon as a method is called and others once Frames has
 * run, and several tests check exactly this difference.
 */
using System.Collections;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class ObjectTests : EngineTest
{
    /// <summary>
    /// Static, so that the nested components and static iterators can write to it. It outlives a
    /// test, so the constructor, which xUnit runs before each one, has to empty it.
    /// </summary>
    private static readonly List<string> calls = [];

    public ObjectTests() => calls.Clear();

    [Fact]
    public void Callbacks_run_in_a_fixed_order_once_the_object_is_active()
    {
        var parent = new SceneObject("parent");
        // The parent is inactive before the child gets its component, so even OnCreate is held
        // back.
        parent.SetActive(false);
        var child = new SceneObject("child", parent.Transform);
        child.Add<Recorder>();
        Frames(1);
        Assert.Empty(calls);

        // Activation calls OnCreate and OnEnable at once, whereas Start waits for the next frame.
        parent.SetActive(true);
        Assert.Equal(["create child", "enable child"], calls);
        Frames(1);
        // Destroy takes effect at the end of the next frame. The child therefore gets one more
        // Update and LateUpdate before it is disabled and destroyed.
        parent.Destroy();
        Assert.True(child.Exists());
        Frames(1);
        Assert.False(child.Exists());
        Assert.Equal(["create child", "enable child", "start child", "update child", "late child",
            "update child", "late child", "disable child", "destroy child"], calls);
    }

    [Fact]
    public void Updates_run_in_declared_order_and_new_components_wait_for_the_next_frame()
    {
        // Added first on purpose: if the order of creation decided, "late" would be updated before
        // "first". c[7..] cuts off "update ".
        new SceneObject("late").Add<Recorder>();
        new SceneObject("first").Add<EarlyRecorder>();
        Frames(1);
        Assert.Equal(["first", "late"], calls.Where(c => c.StartsWith("update")).Select(c => c[7..]));

        calls.Clear();
        new SceneObject("spawner").Add<Spawner>();
        // The spawner adds the recorder during this frame's updates, too late for it to be updated
        // in the same frame.
        Frames(1);
        Assert.DoesNotContain("update spawned", calls);
        Frames(1);
        Assert.Contains("update spawned", calls);
    }

    [Fact]
    public void Copies_refer_to_their_own_children_and_share_outside_objects()
    {
        var original = new SceneObject("original");
        var arm = new SceneObject("arm", original.Transform);
        arm.Transform.LocalPosition = new Vector3(1, 2, 3);
        Linked linked = original.Add<Linked>();
        linked.arm = arm;
        linked.outside = new SceneObject("outside");
        linked.arms = [arm.Transform];

        Linked copy = original.Copy().Get<Linked>()!;
        // References into the copied hierarchy, including those in lists, are redirected to the
        // copy's own objects. A reference to an object outside it stays as it is.
        Assert.NotSame(arm, copy.arm);
        Assert.Same(copy.Object.FindChild("arm"), copy.arm);
        Assert.Same(copy.arm!.Transform, copy.arms[0]);
        Assert.Same(linked.outside, copy.outside);
        Assert.Equal(new Vector3(1, 2, 3), copy.arm.Transform.Position);
    }

    [Fact]
    public void Reparenting_keeps_world_position_and_rotation()
    {
        var parent = new SceneObject("parent")
        {
            Transform = { LocalPosition = new(3, 4, 0), LocalEulerDeg = new(0, 0, 90), LocalScale = new(2) },
        };
        var child = new SceneObject("child") { Transform = { LocalPosition = new(1, 1, 0), LocalEulerDeg = new(0, 0, 30) } };
        child.Transform.SetParent(parent.Transform);
        AssertNear(new Vector3(1, 1, 0), child.Transform.Position);
        // The world angle stays 30°, so below a parent turned by 90° the local one is -60°, given
        // as 300°.
        AssertNear(new Vector3(0, 0, 300), child.Transform.LocalEulerDeg);
        parent.Transform.LocalPosition += Vector3.UnitX;
        AssertNear(new Vector3(2, 1, 0), child.Transform.Position);
    }

    [Fact]
    public void Routines_wait_as_requested_and_clean_up_when_their_owner_is_destroyed()
    {
        Recorder owner = new SceneObject("owner").Add<Recorder>();
        // StartRoutine runs the routine up to its first yield before it returns, so "begin" is
        // there without a frame.
        Routine routine = owner.StartRoutine(Work(owner));
        Assert.Equal(["begin"], calls.Where(IsOwn));
        Frames(1);
        Assert.Equal(["begin", "a frame later"], calls.Where(IsOwn));
        Frames(4);
        Assert.Equal("after 0.3 s", calls.Last(IsOwn));
        // By now the routine waits for a condition that never comes true. Only the destruction of
        // its owner can end it, and this must still run the finally block.
        owner.Object.Destroy(atOnce: true);
        Frames(1);
        Assert.Equal("cleaned", calls.Last(IsOwn));
        Assert.True(routine.IsDone);

        // Leaves out the callbacks of the Recorder itself, whose entries end with the object's
        // name "owner".
        static bool IsOwn(string call) => !call.Contains("owner");
    }

    private static IEnumerator Work(Component owner)
    {
        try
        {
            calls.Add("begin");
            yield return null;
            calls.Add("a frame later");
            // A yielded iterator has to finish before this one goes on, so the next entry follows
            // the 0.25 s of Inner.
            yield return Inner();
            calls.Add("after 0.3 s");
            yield return Wait.Until(() => false);
        }
        finally
        {
            calls.Add("cleaned");
        }
    }

    private static IEnumerator Inner()
    {
        yield return Wait.Seconds(0.25f);
    }

    /// <summary>
    /// Allows for the rounding errors of rotating and scaling.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"expected {expected}, got {actual}");

    private class Recorder : Component
    {
        public override void OnCreate() => calls.Add($"create {Name}");
        public override void OnEnable() => calls.Add($"enable {Name}");
        public override void Start() => calls.Add($"start {Name}");
        public override void Update() => calls.Add($"update {Name}");
        public override void LateUpdate() => calls.Add($"late {Name}");
        public override void OnDisable() => calls.Add($"disable {Name}");
        public override void OnDestroy() => calls.Add($"destroy {Name}");
    }

    /// <summary>
    /// Lower numbers run earlier, so this comes before the plain Recorder, which declares no order.
    /// </summary>
    [FrameOrder(-5)]
    private sealed class EarlyRecorder : Recorder;

    private sealed class Spawner : Component
    {
        private bool hasSpawned;

        public override void Update()
        {
            // Spawns once; otherwise each further frame would add another recorder.
            if (hasSpawned) return;
            hasSpawned = true;
            new SceneObject("spawned").Add<Recorder>();
        }
    }

    private sealed class Linked : Component
    {
        public SceneObject? arm;
        public SceneObject? outside;
        public List<Transform> arms = [];
    }
}
