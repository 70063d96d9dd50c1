namespace Tessaroon;

/// <summary>Hides "continue" while there is nothing to go on with.</summary>
public sealed class scrMenuContinueDisable : QuorBase
{
    public override void OnCreate()
    {
        if (scrController.SavedLevel == null || GCS.FOOL_JOKER) Object.SetActive(false);
    }
}
