namespace Tessaroon;

/// <summary>Makes this tile, or the one at an offset from it, the checkpoint when the player lands here.</summary>
public sealed class ffxCheckpoint : ffxPlusBase
{
    private static readonly Color flashColor = new(1, 1, 1, 0.3f);

    /// <summary>Number of tiles from this one to the one that becomes the checkpoint.</summary>
    public int checkpointTileOffset;
    /// <summary>
    /// Whether a run from this checkpoint fast-forwards effects only to the start of the lead-in, some beats before the tile.
    /// </summary>
    public bool scrubFourBack;

    public override bool runOnHit => true;

    /// <summary>Whether checkpoints are off: in speed trials, in practice, and if only perfect presses count.</summary>
    private static bool AreCheckpointsOff => GCS.speedTrialMode || GCS.practiceMode || GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly;

    public override void OnCreate()
    {
        base.OnCreate();
        if (floor.floorIcon is FloorIcon.None or FloorIcon.Vfx) floor.floorIcon = AreCheckpointsOff ? FloorIcon.None : FloorIcon.Checkpoint;
    }

    /// <summary>Limits the offset, so that the checkpoint is on the path and before its last tile.</summary>
    public override void Decode(LevelEvent evnt)
    {
        if (evnt["tileOffset"] is not int offset) return;
        offset = Math.Max(offset, -floor.seqID);
        checkpointTileOffset = Math.Min(offset, lm.listFloors.Count - 2 - floor.seqID);
    }

    public override void StartEffect()
    {
        int target = floor.seqID + checkpointTileOffset;
        if (AreCheckpointsOff || GCS.checkpointNum >= target) return;
        scrFlash.Flash(flashColor);
        GCS.checkpointNum = target;
        ctrl.mistakesManager.MarkCheckpoint(scrController.StartTileFor(target) - floor.seqID);
        floor.floorIcon = FloorIcon.Checkpoint;
        floor.UpdateIconSprite(true);
    }
}
