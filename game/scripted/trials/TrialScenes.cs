namespace Tessaroon;

/// <summary>
/// Scenes for developers, to try out how tiles are laid and bent, and to film the story: `./play --scene TrailerScene1`.
/// </summary>
public static class TrialScenes
{
    public static void Register()
    {
        Scenes.Register(nameof(PathGenerator2), static () => BuildScene(new PathGenerator2(), new Vector2(6, 2), 9));
        Scenes.Register(nameof(SampleMesh), static () => BuildScene(new SampleMesh(), default, 1.5f));
        Scenes.Register(nameof(WeldingTest), static () => BuildScene(new WeldingTest(), new Vector2(0, -0.5f), 2.5f));
        Scenes.Register(nameof(RotateTest), static () =>
        {
            BuildScene(new RotateTest(), default, 1.5f);
            WorldParts.Shape(World.Find<RotateTest>()!.Transform, "Disc", new Material("Shapes/Disc"), 0).Transform.LocalScale = new Vector3(0.4f);
        });
        Scenes.Register("Showcase", static () => BuildLevel(40, new ShowcaseStage()));
        Scenes.Register(nameof(MeshTestBG), static () => BuildLevel(48, new MeshTestBG()));
        Scenes.Register(nameof(TestRoom), static () => BuildLevel(24, new TestRoom()));
        Scenes.Register(nameof(TrailerScene1), static () => BuildLevel(60, new TrailerScene1()));
        Scenes.Register(nameof(TrailerScene2), static () => BuildLevel(24, new TrailerScene2()));
        Scenes.Register(nameof(TrailerScene3), static () => BuildLevel(24, new TrailerScene3()));
    }

    private static void BuildLevel(int tiles, QuorBase script) => StoryScenes.BuildStage(tiles).Interface.Object.Add(script);

    /// <summary>Builds a scene with a camera and the component to try out.</summary>
    private static void BuildScene(Component trial, Vector2 centre, float halfHeight)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(centre, -10);
        (camera.ClearColor, camera.Size) = (Palette.Ink, halfHeight);
        SceneObject root = new("Trial");
        root.Add(trial);
        root.Add<MapExit>();
    }

    /// <summary>Returns to the map on Escape, which nothing else does in these scenes.</summary>
    private sealed class MapExit : QuorBase
    {
        public override void Update()
        {
            if (Input.WentDown(KeyCode.Escape)) GoToLevelSelect();
        }
    }
}
