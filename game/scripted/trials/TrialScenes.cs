namespace Tessaroon;

/// <summary>
/// Scenes for developers, to try out how tiles are laid and bent, and to film the story: `./play --scene TrailerScene1`.
/// </summary>
public static class TrialScenes
{
    public static void Register()
    {
        Scenes.Register(nameof(PathGenerator2), static () => BuildTable(new PathGenerator2(), new Vector2(6, 2), 9));
        Scenes.Register(nameof(SampleMesh), static () => BuildTable(new SampleMesh(), default, 1.5f));
        Scenes.Register(nameof(WeldingTest), static () => BuildTable(new WeldingTest(), new Vector2(0, -0.5f), 2.5f));
        Scenes.Register(nameof(RotateTest), static () =>
        {
            BuildTable(new RotateTest(), default, 1.5f);
            WorldParts.Shape(World.Find<RotateTest>()!.Transform, "Disc", new Material("Shapes/Disc"), 0).Transform.LocalScale = new Vector3(0.4f);
        });
        Scenes.Register("Showcase", static () => BuildRoad(40, new ShowcaseStage()));
        Scenes.Register(nameof(MeshTestBG), static () => BuildRoad(48, new MeshTestBG()));
        Scenes.Register(nameof(TestRoom), static () => BuildRoad(24, new TestRoom()));
        Scenes.Register(nameof(TrailerScene1), static () => BuildRoad(60, new TrailerScene1()));
        Scenes.Register(nameof(TrailerScene2), static () => BuildRoad(24, new TrailerScene2()));
        Scenes.Register(nameof(TrailerScene3), static () => BuildRoad(24, new TrailerScene3()));
    }

    private static void BuildRoad(int tiles, QuorBase script) => StoryScenes.BuildStage(tiles).Interface.Object.Add(script);

    /// <summary>Builds a scene with a camera and the component to try out.</summary>
    private static void BuildTable(Component trial, Vector2 middle, float halfHeight)
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(middle, -10);
        (camera.ClearColor, camera.Size) = (Palette.Ink, halfHeight);
        SceneObject table = new("Trial");
        table.Add(trial);
        table.Add<WayToMap>();
    }

    /// <summary>Returns to the map on Escape, which nothing else does in these scenes.</summary>
    private sealed class WayToMap : QuorBase
    {
        public override void Update()
        {
            if (Input.WentDown(KeyCode.Escape)) GoToLevelSelect();
        }
    }
}
