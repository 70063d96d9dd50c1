namespace Tessaroon;

/// <summary>For those who have played a level, and do not know their way around yet.</summary>
public sealed class NextSteps : SwitchedOffIf
{
    protected override bool IsUnwanted => scrController.SavedLevel == null || Persistence.IsWorldComplete("2");
}
