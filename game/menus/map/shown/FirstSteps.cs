namespace Tessaroon;

/// <summary>Hides how one walks over the map from whoever has walked into a level already.</summary>
public sealed class FirstSteps : SwitchedOffIf
{
    protected override bool IsUnwanted => scrController.SavedLevel != null || GCS.FOOL_JOKER;
}
