namespace Tessaroon;

/// <summary>The first moment of the program, over in a frame unless there is something to say.</summary>
public static class SplashScene
{
    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.ClearColor = Palette.Ink;
        new SceneObject("Splash").Add<scnSplash>();
    }
}
