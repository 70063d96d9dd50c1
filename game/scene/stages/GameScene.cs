/*
 * Puts the scene together in one pass: the level script and the camera's parent come first,
 * because the stage needs that parent, and the backgrounds follow, because most of them need the
 * stage's static camera.
 */
namespace Tessaroon;

/// <summary>The scene that plays level files, from the press that starts a run to its results.</summary>
public static class GameScene
{
    public static void Build()
    {
        var scene = new SceneObject("Game").Add<scnGame>();
        scene.camParent = new SceneObject("Camera Parent").Transform;
        PlayStage stage = PlayStage.Build(scene.camParent);
        // The controller and the level script share this one background object.
        stage.Controller.background = scene.editorBG = BackgroundTemplate.Make(stage.Camera.Bgcamstatic);
        stage.Controller.lofiBackground = BackgroundTemplate.MakeStillScenery(stage.Camera.Bgcamstatic);
        scene.custBG = BackgroundTemplate.MakePicture();
        scene.decManager = new SceneObject("Decoration Container").Add<scrDecorationManager>();
        scene.videoBG = BackgroundTemplate.MakeVideo(stage.Camera.Bgcamstatic);
        stage.Controller.decorationManager = scene.decManager;
    }
}
