namespace Tessaroon;

/// <summary>Hides its object until a world is complete, or a stage of the whole game is reached.</summary>
public sealed class scrDisableIfWorldNotComplete : QuorBase
{
    /// <summary>The world's number from 0; a stage is written with a minus.</summary>
    public int world;

    public override void Start()
    {
        bool isReached = world >= 0 ? Persistence.IsWorldComplete(world) : Persistence.GetOverallProgressStage() >= -world;
        if (!isReached) Object.SetActive(false);
    }
}
