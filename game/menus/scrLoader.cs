namespace Tessaroon;

/// <summary>Goes on from the loading scene to the one that was asked for.</summary>
public sealed class scrLoader : QuorBase
{
    public override void Start()
    {
        if (GCS.sceneToLoad != null && Scenes.IsRegistered(GCS.sceneToLoad)) LoadScene(GCS.sceneToLoad);
        else BeginAgain();
    }

    /// <summary>The menus are not there yet: whoever leaves a level for them begins it anew.</summary>
    private static void BeginAgain()
    {
        GCS.checkpointNum = 0;
        GCS.customLevelIndex = 0;
        LoadScene(GCNS.sceneGame);
    }
}
