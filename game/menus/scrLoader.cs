namespace Tessaroon;

/// <summary>Goes on from the loading scene to the one that was asked for.</summary>
public sealed class scrLoader : QuorBase
{
    public override void Start()
    {
        if (GCS.sceneToLoad != null) LoadScene(GCS.sceneToLoad);
    }
}
