namespace Tessaroon;

/// <summary>Shows its object to players who have entered a level but not completed the second world yet.</summary>
public sealed class NextSteps : SwitchedOffIf
{
    protected override bool IsUnwanted => scrController.SavedLevel == null || Persistence.IsWorldComplete("2");
}
