namespace Tessaroon;

/// <summary>Goes on from the loading scene to the one that was asked for.</summary>
public sealed class scrLoader : QuorBase
{
    /// <summary>From a place that is not there the way leads back to the map.</summary>
    public override void Start() =>
        LoadScene(GCS.sceneToLoad != null && Scenes.IsRegistered(GCS.sceneToLoad) ? GCS.sceneToLoad : GCNS.sceneLevelSelect);
}
