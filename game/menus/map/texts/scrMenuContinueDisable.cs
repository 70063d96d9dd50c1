namespace Tessaroon;

/// <summary>Hides the level's name beside "continue" if there is no level to continue, and on April's joke map.</summary>
public sealed class scrMenuContinueDisable : QuorBase
{
    public override void OnCreate()
    {
        if (scrController.SavedLevel == null || GCS.FOOL_JOKER) Object.SetActive(false);
    }
}
