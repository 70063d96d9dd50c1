/*
 * Checks to which scene new objects belong and how World finds objects. Scenes are registered with
 * a function that builds them. The components Loader and Maker act in OnCreate, which lets a test
 * load a scene or create an object in the middle of building another.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class SceneTests : EngineTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Loading_a_scene_while_another_is_created_keeps_their_objects_apart(bool whileBuilding)
    {
        Scenes.Register("first", () =>
        {
            // The second scene is loaded either directly by the function that builds the first or
            // by a component of it. In both cases, the maker created afterwards must still end up
            // in the first scene.
            if (whileBuilding) Scenes.LoadAdditively("second");
            else new SceneObject("loader").Add<Loader>();
            new SceneObject("maker").Add<Maker>();
        });
        Scenes.Register("second", static () => new SceneObject("other maker").Add<Maker>());
        Scenes.Load("first");
        Frames(1);
        Assert.Equal("first", World.FindObject("made by maker")!.Scene.Name);
        Assert.Equal("second", World.FindObject("made by other maker")!.Scene.Name);
        Assert.Equal("first", Scenes.Active.Name);
    }

    [Fact]
    public void Objects_are_found_by_their_current_name_and_tag_the_oldest_active_one_first()
    {
        SceneObject oldest = new("thing") { Tag = "beat" }, second = new("other"), third = new("thing") { Tag = "beat" };
        // From here on, all three objects are called "thing". The search must go by age, not by
        // when an object got its name.
        second.Name = "thing";
        Assert.Same(oldest, World.FindObject("thing"));
        oldest.SetActive(false);
        Assert.Same(second, World.FindObject("thing"));
        // The oldest object has the tag too, but is inactive.
        Assert.Equal([third], World.FindObjectsWithTag("beat"));
        second.Destroy(atOnce: true);
        third.Tag = "";
        Assert.Same(third, World.FindObject("thing"));
        Assert.Empty(World.FindObjectsWithTag("beat"));
        Assert.Null(World.FindObject("other"));
    }

    private sealed class Loader : Component
    {
        public override void OnCreate() => Scenes.LoadAdditively("second");
    }

    private sealed class Maker : Component
    {
        public override void OnCreate() => new SceneObject($"made by {Name}");
    }
}
