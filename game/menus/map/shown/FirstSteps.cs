namespace Tessaroon;

/// <summary>
/// Hides the explanation of how to walk once the player has entered a level or completed the first world, and on April's joke
/// map.
/// </summary>
public sealed class FirstSteps : SwitchedOffIf
{
    protected override bool IsUnwanted => scrController.SavedLevel != null || Persistence.IsWorldComplete("1") || GCS.FOOL_JOKER;
}
