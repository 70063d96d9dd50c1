namespace Tessaroon;

/// <summary>Landing here records where a restart resumes.</summary>
public sealed class ffxCheckpoint : ffxPlusBase
{
    /// <summary>Tiles from this one to the one that becomes the checkpoint.</summary>
    public int checkpointTileOffset;
    /// <summary>The controller looks for an earlier tile from which to replay effects; set in built-in scenes.</summary>
    public bool scrubFourBack;

    public override bool runOnHit => true;

    public override void StartEffect() { } // declared only
}
