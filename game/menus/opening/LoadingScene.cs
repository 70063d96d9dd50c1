namespace Tessaroon;

/// <summary>Black between two scenes: the old one is gone before the new one is built.</summary>
public static class LoadingScene
{
    public static void Build()
    {
        new SceneObject("Camera").Add<Camera>();
        new SceneObject("Loader").Add<scrLoader>();
    }
}
