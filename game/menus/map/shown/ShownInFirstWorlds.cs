namespace Tessaroon;

/// <summary>Shows its object to players who have entered a level but not completed the second world yet.</summary>
public sealed class ShownInFirstWorlds : SwitchedOffIf
{
    protected override bool ShouldHide => scrController.SavedLevel == null || Persistence.IsWorldComplete("2");
}
