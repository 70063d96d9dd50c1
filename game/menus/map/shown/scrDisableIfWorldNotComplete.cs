namespace Tessaroon;

/// <summary>Hides its object until a world is complete, or a stage of the whole game is reached.</summary>
public sealed class scrDisableIfWorldNotComplete : SwitchedOffIf
{
    /// <summary>The world's number from 0; a stage is written with a minus.</summary>
    public int world;

    protected override bool IsUnwanted =>
        world >= 0 ? !Persistence.IsWorldComplete(world) : Persistence.GetOverallProgressStage() < -world;
}
