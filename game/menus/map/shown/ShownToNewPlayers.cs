namespace Tessaroon;

/// <summary>
/// Hides the explanation of how to walk once the player has entered a level or completed the first world, and on April's joke
/// map.
/// </summary>
public sealed class ShownToNewPlayers : SwitchedOffIf
{
    protected override bool ShouldHide => scrController.SavedLevel != null || Persistence.IsWorldComplete("1") || GCS.FOOL_JOKER;
}
