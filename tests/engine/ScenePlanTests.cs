/*
 * Checks how a text plan becomes the objects of a scene, how a script gets its parts from them,
 * and how drawings become sprites. The constructor builds a small content folder and makes it
 * Content.Root, so the tests load "hall" and "things/lamp" from there. To test live changes, they
 * rewrite a file with a later time and let five frames pass, in which the engine notices it. Note
 * collects warnings and errors, and the tests compare these word for word.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>Uses a temporary content folder with the plan of a scene and a drawing that has two frames.</summary>
public sealed class ScenePlanTests : EngineTest
{
    private const string Plan = """
        # name   picture         place
        hall     -               10 0     scale 2
          lamp   things/lamp     1 2      order 3  tags light,warm  turn 90
          lamp2  things/lamp/lit 3 2      tags light  color ff0000  hidden
        sea      -               0 0      depth 30  camera Far
          boat   -               1 0      depth -5  outside lamp
            flag things/lamp     0 0
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;
    private readonly List<string> complaints = [];

    public ScenePlanTests()
    {
        // Sprites need their shader even without graphics, for its render queue. A missing one would be cached for all tests.
        foreach (string file in new[] { "shaders/Sprites/Default.glsl", "shaders/Parts/Visible.inc" })
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.Copy(Content.PathOf(file), Path.Combine(folder, file));
        }
        // The shaders are copied before this, while PathOf still finds the real content.
        Content.Root = folder;
        // Gives the camera name in the plan's sea line a layer; boat and flag are expected to
        // inherit the 4.
        ScenePlan.CameraLayers = new Dictionary<string, int> { ["Far"] = 4 };
        Log.Written += Note;
        Directory.CreateDirectory(Path.Combine(folder, "things"));
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        // A hundred units of the drawing are one unit of the scene, and y points up there instead
        // of down. The frame "dark-0" spans 20 by 40 units, or 0.2 by 0.4. In "lit", it is twice
        // as wide and moved by (50, -20), so it reaches from (0.3, 0.2) to (0.7, 0.6).
        File.WriteAllText(DrawingPath, """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="-100 -180 200 200">
              <defs id="frames">
                <g id="dark-0"><path d="M-10-40H10V0H-10Z" fill="#102030"/></g>
                <g id="lit"><use href="#dark-0" transform="translate(50 -20) scale(2 1)"/></g>
              </defs>
              <use href="#dark-0"/>
            </svg>
            """);
        WritePlan(Plan);
    }

    private string DrawingPath => Path.Combine(folder, "things/lamp.svg");

    private string PlanPath => Path.Combine(folder, "scenes/hall.txt");

    public override void Dispose()
    {
        base.Dispose();
        // The event is static. Without this, it would keep the test's object alive and add the
        // messages of later tests to its list.
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Frames_keep_the_origin_of_their_drawing_whether_painted_or_cached()
    {
        DrawingCache.Folder = Path.Combine(folder, "painted");
        // The first run paints the drawing, the second finds it in the cache folder.
        for (int run = 0; run < 2; run++)
        {
            FrameSheet lamp = Content.LoadDrawing("things/lamp")!;
            Assert.Equal(["dark-0", "lit"], lamp.Names);
            Assert.Equal(lamp.Find("dark-0"), Assert.Single(lamp.GetFrames("dark")));
            AssertRect(lamp.Find("lit")!, new Vector2(0.3f, 0.2f), new Vector2(0.7f, 0.6f));
            AssertRect(lamp.FullDrawing, new Vector2(-0.1f, 0), new Vector2(0.1f, 0.4f));
            Vector2 middle = lamp.FullDrawing.Min + lamp.FullDrawing.SizeInPixels / 2;
            // Pixels are stored row by row with four bytes each. The middle of the drawing lies
            // within the shape, so it must have the fill colour at full opacity.
            int at = 4 * ((int)middle.Y * lamp.FullDrawing.Texture.Width + (int)middle.X);
            Assert.Equal([0x10, 0x20, 0x30, 255], lamp.FullDrawing.Texture.Pixels![at..(at + 4)]);
            Assert.Single(Directory.GetFiles(DrawingCache.Folder));
            // The drawing gets a new time but keeps its content, and the folder must still hold a
            // single file after the second run.
            File.SetLastWriteTimeUtc(DrawingPath, DateTime.UtcNow.AddSeconds(run + 1));
        }
    }

    /// <summary>The player's progress is saved on the same disk and needs the space.</summary>
    [Fact]
    public void Painted_drawings_are_not_cached_if_the_disk_is_nearly_full()
    {
        DrawingCache.Folder = Path.Combine(folder, "painted");
        long usual = DiskSpace.MinFreeBytes;
        // No disk has this much free space, so every disk counts as nearly full.
        DiskSpace.MinFreeBytes = long.MaxValue;
        FrameSheet? lamp = Content.LoadDrawing("things/lamp");
        // Restored before the assertions, as a failed one would leave the static value to other
        // tests.
        DiskSpace.MinFreeBytes = usual;
        Assert.NotNull(lamp);
        Assert.False(Directory.Exists(DrawingCache.Folder));
    }

    [Fact]
    public void Many_large_frames_fit_on_a_sheet_that_older_graphics_chips_support()
    {
        const int frames = 30;
        // Frames differ in height, and frame 7 is three times as wide as the others. They are
        // painted with two pixels per unit: frame 3 has 500 by 330 units and so 1000 by 660
        // pixels. In a single row, the thirty frames would take 29 * 1000 + 3000 = 32,000 pixels,
        // so they have to be arranged in several rows to stay within 8192.
        File.WriteAllText(DrawingPath, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1500 600"><defs id="frames">
            {string.Concat(Enumerable.Range(0, frames).Select(static i => $"<g id=\"f{i}\"><path d=\"M0 0H{(i == 7 ? 1500 : 500)}V{300 + 10 * i}H0Z\"/></g>"))}
            </defs></svg>
            """);
        FrameSheet sheet = Content.LoadDrawing("things/lamp")!;
        Sprite[] all = [.. sheet.Names.Select(name => sheet.Find(name)!)];
        Assert.Equal(frames, all.Length);
        Assert.InRange(Math.Max(all[0].Texture.Width, all[0].Texture.Height), 3000, 8192);
        foreach ((int i, Sprite frame) in all.Index())
        {
            Assert.Equal(new Vector2(i == 7 ? 3000 : 1000, 600 + 20 * i), frame.SizeInPixels);
            // Two rectangles overlap if each begins before the other ends, both in x and in y. The
            // pattern with var always matches and just names the two corners.
            Assert.DoesNotContain(all[..i], other => (frame.Min, other.Min) is var (a, b)
                && a.X < b.X + other.SizeInPixels.X && b.X < a.X + frame.SizeInPixels.X && a.Y < b.Y + other.SizeInPixels.Y
                && b.Y < a.Y + frame.SizeInPixels.Y);
        }
    }

    [Fact]
    public void Objects_follow_the_plan_and_parts_that_a_script_needs_but_the_plan_lacks_are_logged()
    {
        ScenePlan plan = ScenePlan.Load("hall");
        SceneObject lamp = plan.Find("lamp")!;
        // The hall is at (10, 0) with a scale of 2, so the lamp's (1, 2) becomes (10 + 2 * 1, 0 +
        // 2 * 2).
        Assert.Equal(new Vector3(12, 4, 0), lamp.Transform.Position);
        // Of the tags "light,warm", the first one is the object's Tag.
        Assert.Equal((3, "light"), (lamp.Get<SpriteRenderer>()!.SortingOrder, lamp.Tag));
        Assert.Equal(90, lamp.Transform.EulerDeg.Z, 2);
        Assert.False(plan.Find("lamp2")!.IsActive);
        // Depths add up from parent to child: 30 - 5 = 25.
        Assert.Equal((new Vector3(1, 0, 25), 4), (plan.Find("boat")!.Transform.Position, plan.Find("boat")!.Layer));
        SpriteRenderer flag = plan.Find("flag")!.Get<SpriteRenderer>()!;
        // The plan gives the mask to boat, which has no picture itself, so it must reach the
        // sprite of its child.
        Assert.Equal((4, lamp.Get<SpriteRenderer>(), true), (flag.Object.Layer, flag.Mask, flag.IsOutsideMask));

        var script = new Script();
        plan.AssignParts(script);
        Assert.Same(lamp.Get<SpriteRenderer>(), script.lamp);
        // The hidden lamp2 counts too, as parts are also looked up among inactive objects.
        Assert.Equal(2, script.lights.Count);
        string complaint = Assert.Single(complaints);
        Assert.EndsWith("needs: \"door\" (empty for now), a Camera on \"hall\", anything tagged \"cold\"", complaint);

        // Once the plan has a door, the script gets it without another call of AssignParts.
        WritePlan(Plan + "\ndoor  -  6 0\n", later: true);
        Frames(5);
        Assert.Equal(6, script.door!.Transform.Position.X);
    }

    [Fact]
    public void Changes_to_a_plan_apply_while_the_scene_runs_and_leave_other_objects_alone()
    {
        ScenePlan plan = ScenePlan.Load("hall");
        SceneObject hall = plan.Find("hall")!, lamp = plan.Find("lamp")!;
        // Stands for a move during the game. The lamp's line stays the same in the new plan, so
        // reloading must not put the lamp back.
        lamp.Transform.LocalPosition = new Vector3(7, 7, 0);
        // Moves the hall, replaces lamp2 by another object, and adds a line that lacks its second
        // coordinate. This line must not keep the others from being applied.
        WritePlan(Plan.Replace("10 0 ", "20 0 ").Replace("lamp2", "other") + "\nbroken  -  1\n", later: true);
        Frames(5);
        Assert.Same(hall, plan.Find("hall"));
        Assert.Equal(20, hall.Transform.Position.X);
        Assert.Equal(7, lamp.Transform.LocalPosition.X);
        Assert.Null(plan.Find("lamp2"));
        Assert.NotNull(plan.Find("other"));
        Assert.EndsWith("line 8: something is missing after \"broken\"; the line is left out", Assert.Single(complaints));

    }

    [Fact]
    public void The_previous_version_stays_if_a_plan_or_drawing_is_saved_with_a_mistake()
    {
        ScenePlan plan = ScenePlan.Load("hall");
        SceneObject lamp = plan.Find("lamp")!;
        WritePlan(Plan.Replace("order 3", "odrer 3"), later: true);
        Frames(5);
        // An empty plan must neither remove the objects nor log anything, as the single complaint
        // below is about the misspelled word.
        WritePlan("", later: true);
        Frames(5);
        Assert.Same(lamp, plan.Find("lamp"));
        Assert.EndsWith("line 3: nothing is called \"odrer\" here; \"lamp\" stays as it was", Assert.Single(complaints));

        SpriteRenderer shown = lamp.Get<SpriteRenderer>()!;
        Sprite before = shown.Sprite!;
        string drawing = File.ReadAllText(DrawingPath);
        // Without its last ten characters, the drawing lacks the closing tag and the end of the
        // element before it, so it isn't valid XML.
        WriteDrawing(drawing[..^10]);
        Assert.Same(before, shown.Sprite);
        Assert.Contains("lamp.svg", complaints[^1]);
        // The text includes "transform", so only the reference within "lit" is misspelled.
        WriteDrawing(drawing.Replace("#dark-0\" transform", "#drak-0\" transform"));
        Assert.EndsWith("(nothing in it is called \"drak-0\")", complaints[^1]);
        // The shape grows from 20 to 60 units in width, which makes the sprite three times as
        // wide.
        WriteDrawing(drawing.Replace("M-10-40H10V0H-10Z", "M-30-40H30V0H-30Z"));
        Assert.Equal(3 * before.Size.X, shown.Sprite!.Size.X, 0.02f);
        Assert.Same(shown.Sprite, Content.LatestVersionOf(before));
    }

    private void WriteDrawing(string svg)
    {
        DateTime before = File.GetLastWriteTimeUtc(DrawingPath);
        File.WriteAllText(DrawingPath, svg);
        // Counts from the file's previous time rather than from now, so that each version is newer
        // than the last even if a test writes several in quick succession.
        File.SetLastWriteTimeUtc(DrawingPath, before.AddSeconds(20));
        Frames(5);
    }

    private static void AssertRect(Sprite sprite, Vector2 min, Vector2 max)
    {
        // The pivot is a fraction of the sprite's size, so this is the lower left corner as seen
        // from the origin. The tolerance is about one unit of the drawing.
        Vector2 from = -sprite.Size * sprite.Pivot;
        Assert.InRange(Vector2.Distance(min, from), 0, 0.011f);
        Assert.InRange(Vector2.Distance(max, from + sprite.Size), 0, 0.011f);
    }

    private void WritePlan(string text, bool later = false)
    {
        File.WriteAllText(PlanPath, text);
        // Without a clearly later time, a plan rewritten moments after it was loaded might look
        // unchanged.
        if (later) File.SetLastWriteTimeUtc(PlanPath, DateTime.UtcNow.AddSeconds(5));
    }

    private void Note(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Warning) complaints.Add(entry.Text);
    }

    /// <summary>
    /// Covers the ways to ask for a part. Without a name in the attribute, the field's name counts.
    /// A single part is looked up by the name of its object, a list by tag. The fields door, view
    /// and cold ask for things that the plan lacks.
    /// </summary>
    private sealed class Script
    {
        [Part] public SpriteRenderer? lamp = null;
        [Part("light")] public List<SceneObject> lights = [];
        [Part] public SceneObject? door = null;
        [Part("hall")] public Camera? view = null;
        [Part] public List<SpriteRenderer> cold = [];
    }
}
