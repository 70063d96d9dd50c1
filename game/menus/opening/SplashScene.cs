namespace Tessaroon;

/// <summary>The first scene of the program, which normally ends after one frame.</summary>
public static class SplashScene
{
    public static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.ClearColor = Palette.Ink;
        new SceneObject("Splash").Add<scnSplash>();
    }
}
