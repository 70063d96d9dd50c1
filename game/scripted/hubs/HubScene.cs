namespace Tessaroon;

/// <summary>Builds the story's hubs: the stage that planets need, and then what the hub itself lays out.</summary>
internal sealed class HubScene : QuorBase
{
    private StoryHub hub = null!;

    public static void Register() => Scenes.Register(GCNS.scenePemmelMenu1, static () => Build(new scnPemmelMenu1()));

    private static void Build(StoryHub hub)
    {
        // First, so that all others know where they are.
        new SceneObject("Hub") { Tag = "Beat" }.Add(hub);
        PlayStage stage = PlayStage.Build(isLevel: false);
        hub.camera = stage.Camera;
        stage.Controller.tileShape = TileShape.Short;
        new SceneObject("Places").Add(new HubScene { hub = hub });
    }

    public override void OnCreate()
    {
        StoryRoad.TakeSong();
        conductor.song.IsLooping = true;
        hub.LayOut();
    }
}
