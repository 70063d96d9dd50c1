namespace Tessaroon;

/// <summary>Goes on from the loading scene to the one that was asked for.</summary>
public sealed class scrLoader : QuorBase
{
    private const string FirstLevel = "1-1";

    public override void Start()
    {
        if (GCS.sceneToLoad != null && Scenes.IsRegistered(GCS.sceneToLoad)) LoadScene(GCS.sceneToLoad);
        else BeginAgain();
    }

    /// <summary>
    /// The menus are not there yet: whoever leaves a level for them begins it anew, and after the last one the world.
    /// </summary>
    private static void BeginAgain()
    {
        GCS.checkpointNum = 0;
        GCS.customLevelIndex = 0;
        if (GCS.internalLevelName != null) GCS.internalLevelName = FirstLevel;
        LoadScene(GCNS.sceneGame);
    }
}
