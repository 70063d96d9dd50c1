namespace Tessaroon;

/// <summary>Hides how one walks over the map from whoever has walked into a level already, or has won the first world.</summary>
public sealed class FirstSteps : SwitchedOffIf
{
    protected override bool IsUnwanted => scrController.SavedLevel != null || Persistence.IsWorldComplete("1") || GCS.FOOL_JOKER;
}
