namespace Tessaroon;

/// <summary>Prepares the effects before each run, and gives those that start at a certain time to the scheduler.</summary>
public sealed partial class scnGame
{
    public void PrepVfx(int seqID) => PrepVfx(floors, seqID, events);

    /// <summary>Events are null in scenes without a level file.</summary>
    public static void PrepVfx(List<scrFloor> floors, int seqID, IReadOnlyList<LevelEvent>? events)
    {
        scrVfxPlus scheduler = scrVfxPlus.instance;
        scheduler.Reset();
        foreach (scrFloor tile in floors) PrepareTile(tile);
        if (events != null) AddImageBackgrounds(floors, events);
        foreach (scrFloor tile in floors) GroupEffectsByTrigger(tile, scheduler.effects);
        if (seqID == 0) scheduler.ScrubToTime(0);
        else
        {
            ScheduleCheckpointEffects(floors, seqID, scheduler.effects);
            ScheduleCameraMovesAfterFields(seqID, scheduler.effects);
        }
        // Effects that are due before the song starts run in the order of their tiles if a run starts on the first tile. Use the
        // same order for runs from the middle.
        scheduler.effects =
        [
            .. scheduler.effects
                .OrderBy(static effect => Math.Max(0, effect.startTime) - effect.startEffectOffset)
                .ThenBy(static effect => effect.floor.seqID),
        ];
    }

    /// <summary>For levels that are built into a scene: registers the effects that were added to their tiles.</summary>
    public static void SetFxPlusFromComponents(List<scrFloor> listFloors, bool useComponentNotation)
    {
        var currentStyle = new ffxChangeTrack { color1 = listFloors[0].floorRenderer.color, color2 = listFloors[0].floorRenderer.color };
        var effects = new List<ffxPlusBase>();
        foreach (scrFloor tile in listFloors)
        {
            effects.Clear();
            tile.Object.GetAll(effects);
            foreach (ffxPlusBase effect in effects)
            {
                RegisterEffectWithTile(effect);
                if (useComponentNotation) effect.duration *= 60 / (conductor.bpm * conductor.song.Pitch * tile.speed);
            }
            ApplyTrackStyle(tile, currentStyle);
        }
    }

    /// <summary>
    /// Calculates the start time of an effect that was added in code, and registers it with its tile. Scripts use this to add
    /// effects to the tiles of a level file.
    /// </summary>
    public static void RegisterEffectWithTile(ffxPlusBase effect)
    {
        effect.SetStartTime(conductor.bpm, effect.degreeOffset);
        effect.floor.AddEffect(effect);
    }

    /// <summary>
    /// The tile's effects that wait for a judgement, a loss or a checkpoint: nine sets, in the order of
    /// <see cref="ConditionalEventTags"/>.
    /// </summary>
    private static IReadOnlyList<HashSet<ffxPlusBase>> GetFloorConditionalEvents(scrFloor floor) => floor.conditionalEffects;

    private static void PrepareTile(scrFloor tile)
    {
        tile.Get<ffxChangeTrack>()?.PrepFloor();
        tile.startPos = tile.Transform.Position;
        if (tile.opacityVal != 1) tile.SetOpacity(tile.opacityVal);
    }

    /// <summary>
    /// Sorts the tile's effects by what starts them: a judgement, a key or hitbox, a landing, or the scheduler.
    /// </summary>
    private static void GroupEffectsByTrigger(scrFloor tile, List<ffxPlusBase> scheduled)
    {
        IReadOnlyList<HashSet<ffxPlusBase>>? conditionSets = tile.hasConditionalChange ? GetFloorConditionalEvents(tile) : null;
        if (conditionSets != null)
            foreach (HashSet<ffxPlusBase> set in conditionSets) set.Clear();
        // Preparing a SetInputEvent effect may let a key start other effects of the tile. The scheduler then ignores these.
        for (int i = 0; i < tile.plusEffects.Count; i++)
        {
            ffxPlusBase effect = tile.plusEffects[i];
            bool isConditional = false;
            for (int condition = 0; condition < effect.conditionalInfo!.Length; condition++)
            {
                if (!effect.conditionalInfo[condition]) continue;
                conditionSets ??= GetFloorConditionalEvents(tile);
                conditionSets[condition].Add(effect);
                isConditional = true;
            }
            if (isConditional) tile.hasConditionalChange = true;
            if (isConditional || effect.runManually) effect.triggered = true;
            else if (!effect.runOnHit) scheduled.Add(effect);
            effect.PrepVfx();
        }
    }

    /// <summary>
    /// For runs from the middle: schedules effects that wait for a checkpoint. Of the tiles up to the start, only the last one
    /// with such effects counts.
    /// </summary>
    private static void ScheduleCheckpointEffects(List<scrFloor> floors, int seqID, List<ffxPlusBase> scheduled)
    {
        int last = Math.Min(seqID, floors.Count - 1);
        while (last >= 0 && !(floors[last].hasConditionalChange && floors[last].onCheckpointEffects.Count > 0)) last--;
        if (last < 0) return;
        // In the editor, the song may start some beats before the tile, and the effects must start by then.
        double latestStart = isLevelEditor ? controller.SongStartFor(floors[seqID], controller.startsWithoutLeadIn) : double.MaxValue;
        foreach (ffxPlusBase effect in floors[last].onCheckpointEffects)
        {
            effect.startTime = Math.Min(effect.startTime, latestStart);
            effect.triggered = false;
            scheduled.Add(effect);
        }
    }

    /// <summary>
    /// For runs from the middle: schedules the camera moves that the ends of earlier free-roam fields would have made, see
    /// <see cref="scrController.MoveCameraToTile"/>.
    /// </summary>
    private static void ScheduleCameraMovesAfterFields(int seqID, List<ffxPlusBase> scheduled)
    {
        foreach (scrFloor field in lm.listFreeroamStartTiles)
        {
            if (field.seqID >= seqID || field.nextfloor is not { } next) continue;
            double beats = field.freeroamEndEarlyBeats, beatSeconds = 60 / conductor.bpm;
            var move = next.Add<ffxCameraPlus>();
            move.isSkippedWhileFollowing = true;
            move.startTime = next.entryTime - beats * beatSeconds / field.speed;
            move.duration = (float)(beats * beatSeconds / next.speed / 2 / conductor.song.Pitch);
            move.ease = field.freeroamEndEase;
            move.movementType = CamMovementType.Tile;
            move.rotationUsed = false;
            move.targetZoom = 1;
            scheduled.Add(move);
        }
    }

    /// <summary>Applies the track's colours and animations, which stay the same until the next tile that changes them.</summary>
    private static void ApplyTrackStyle(scrFloor tile, ffxChangeTrack currentStyle)
    {
        if (tile.Get<ffxChangeTrack>() is { } tileStyle)
        {
            Color currentColor = tile.floorRenderer.color;
            currentStyle.color1 = tileStyle.color1.IsNear(Color.Clear) ? currentColor : tileStyle.color1;
            currentStyle.color2 = tileStyle.color2.IsNear(Color.Clear) ? currentColor : tileStyle.color2;
            currentStyle.colorType = tileStyle.colorType;
            currentStyle.animationType = tileStyle.animationType;
            currentStyle.animationType2 = tileStyle.animationType2;
        }
        else
        {
            tileStyle = tile.Add<ffxChangeTrack>();
            tileStyle.color1 = currentStyle.color1;
            tileStyle.color2 = currentStyle.color2;
            tileStyle.colorType = currentStyle.colorType;
            tileStyle.animationType = currentStyle.animationType;
            tileStyle.animationType2 = currentStyle.animationType2;
        }
        bool usesSecondColor = currentStyle.colorType == TrackColorType.Stripes && tile.seqID % 2 == 1;
        if (currentStyle.colorType <= TrackColorType.Stripes) tile.SetTileColor(usesSecondColor ? currentStyle.color2 : currentStyle.color1);
    }
}
