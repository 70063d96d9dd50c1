namespace Tessaroon;

/// <summary>Landing here records where a restart resumes.</summary>
public sealed class ffxCheckpoint : ffxPlusBase
{
    private static readonly Color flash = new(1, 1, 1, 0.3f);

    /// <summary>Tiles from this one to the one that becomes the checkpoint.</summary>
    public int checkpointTileOffset;
    /// <summary>The controller looks for an earlier tile from which to replay effects; set in built-in scenes.</summary>
    public bool scrubFourBack;

    public override bool runOnHit => true;

    /// <summary>Runs that count as a whole have no checkpoints.</summary>
    private static bool AreOff => GCS.speedTrialMode || GCS.practiceMode || GCS.hitMarginLimit == HitMarginLimit.PurePerfectOnly;

    public override void OnCreate()
    {
        base.OnCreate();
        if (floor.floorIcon is FloorIcon.None or FloorIcon.Vfx) floor.floorIcon = AreOff ? FloorIcon.None : FloorIcon.Checkpoint;
    }

    /// <summary>The checkpoint lies on the path, and before its last tile.</summary>
    public override void Decode(LevelEvent evnt)
    {
        if (evnt["tileOffset"] is not int offset) return;
        offset = Math.Max(offset, -floor.seqID);
        checkpointTileOffset = Math.Min(offset, lm.listFloors.Count - 2 - floor.seqID);
    }

    public override void StartEffect()
    {
        int target = floor.seqID + checkpointTileOffset;
        if (AreOff || GCS.checkpointNum >= target) return;
        scrFlash.Flash(flash);
        GCS.checkpointNum = target;
        ctrl.mistakesManager.MarkCheckpoint(scrController.BeginningFor(target) - floor.seqID);
        floor.floorIcon = FloorIcon.Checkpoint;
        floor.UpdateIconSprite(true);
    }
}
