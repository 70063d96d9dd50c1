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
        foreach (scrFloor tile in floors) PrepareTrack(tile);
        if (events != null) AddImageBackgrounds(floors, events);
        foreach (scrFloor tile in floors) SortEffects(tile, scheduler.effects);
        if (seqID == 0) scheduler.ScrubToTime(0);
        else RearmCheckpointEffects(floors, seqID, scheduler.effects);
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
        var track = new ffxChangeTrack { color1 = listFloors[0].floorRenderer.color, color2 = listFloors[0].floorRenderer.color };
        var effects = new List<ffxPlusBase>();
        foreach (scrFloor tile in listFloors)
        {
            effects.Clear();
            tile.Object.GetAll(effects);
            foreach (ffxPlusBase effect in effects)
            {
                TakeIn(effect);
                if (useComponentNotation) effect.duration *= 60 / (conductor.bpm * conductor.song.Pitch * tile.speed);
            }
            CarryTrack(tile, track);
        }
    }

    /// <summary>
    /// Calculates the start time of an effect that was added in code, and registers it with its tile. Scripts use this to add
    /// effects to the tiles of a level file.
    /// </summary>
    public static void TakeIn(ffxPlusBase effect)
    {
        effect.SetStartTime(conductor.bpm, effect.degreeOffset);
        effect.floor.AddEffect(effect);
    }

    /// <summary>
    /// The tile's effects that wait for a judgement, a loss or a checkpoint: nine sets, in the order of
    /// <see cref="ConditionalEventTags"/>.
    /// </summary>
    public static IReadOnlyList<HashSet<ffxPlusBase>> GetFloorConditionalEvents(scrFloor floor) => floor.waitingEffects;

    private static void PrepareTrack(scrFloor tile)
    {
        tile.Get<ffxChangeTrack>()?.PrepFloor();
        tile.startPos = tile.Transform.Position;
        if (tile.opacityVal != 1) tile.SetOpacity(tile.opacityVal);
    }

    /// <summary>
    /// Sorts the tile's effects by what starts them: a judgement, a key or hitbox, a landing, or the scheduler.
    /// </summary>
    private static void SortEffects(scrFloor tile, List<ffxPlusBase> scheduled)
    {
        IReadOnlyList<HashSet<ffxPlusBase>>? sets = tile.hasConditionalChange ? GetFloorConditionalEvents(tile) : null;
        if (sets != null)
            foreach (HashSet<ffxPlusBase> set in sets) set.Clear();
        // Preparing a SetInputEvent effect may let a key start other effects of the tile. The scheduler then ignores these.
        for (int i = 0; i < tile.plusEffects.Count; i++)
        {
            ffxPlusBase effect = tile.plusEffects[i];
            bool waits = false;
            for (int condition = 0; condition < effect.conditionalInfo!.Length; condition++)
            {
                if (!effect.conditionalInfo[condition]) continue;
                sets ??= GetFloorConditionalEvents(tile);
                sets[condition].Add(effect);
                waits = true;
            }
            if (waits) tile.hasConditionalChange = true;
            if (waits || effect.runManually) effect.triggered = true;
            else if (!effect.runOnHit) scheduled.Add(effect);
            effect.PrepVfx();
        }
    }

    /// <summary>
    /// For runs from the middle: schedules effects that wait for a checkpoint. Of the tiles up to the start, only the last one
    /// with such effects counts.
    /// </summary>
    private static void RearmCheckpointEffects(List<scrFloor> floors, int seqID, List<ffxPlusBase> scheduled)
    {
        int last = Math.Min(seqID, floors.Count - 1);
        while (last >= 0 && !(floors[last].hasConditionalChange && floors[last].onCheckpointEffects.Count > 0)) last--;
        if (last < 0) return;
        // In the editor, the song may start some beats before the tile, and the effects must start by then.
        double latest = isLevelEditor ? controller.SongStartFor(floors[seqID], controller.beginsOnTile) : double.MaxValue;
        foreach (ffxPlusBase effect in floors[last].onCheckpointEffects)
        {
            effect.startTime = Math.Min(effect.startTime, latest);
            effect.triggered = false;
            scheduled.Add(effect);
        }
    }

    /// <summary>Applies the track's colours and animations, which stay the same until the next tile that changes them.</summary>
    private static void CarryTrack(scrFloor tile, ffxChangeTrack carried)
    {
        if (tile.Get<ffxChangeTrack>() is { } marker)
        {
            Color present = tile.floorRenderer.color;
            carried.color1 = marker.color1.IsNear(Color.Clear) ? present : marker.color1;
            carried.color2 = marker.color2.IsNear(Color.Clear) ? present : marker.color2;
            carried.colorType = marker.colorType;
            carried.animationType = marker.animationType;
            carried.animationType2 = marker.animationType2;
        }
        else
        {
            marker = tile.Add<ffxChangeTrack>();
            marker.color1 = carried.color1;
            marker.color2 = carried.color2;
            marker.colorType = carried.colorType;
            marker.animationType = carried.animationType;
            marker.animationType2 = carried.animationType2;
        }
        bool takesSecond = carried.colorType == TrackColorType.Stripes && tile.seqID % 2 == 1;
        if (carried.colorType <= TrackColorType.Stripes) tile.SetTileColor(takesSecond ? carried.color2 : carried.color1);
    }
}
