namespace Tessaroon;

/// <summary>Hides its object until a world is complete, or until the player's overall progress reaches a stage.</summary>
public sealed class scrDisableIfWorldNotComplete : SwitchedOffIf
{
    /// <summary>The world's index from 0, or the stage as a negative number.</summary>
    public int world;

    protected override bool ShouldHide =>
        world >= 0 ? !Persistence.IsWorldComplete(world) : Persistence.GetOverallProgressStage() < -world;
}
