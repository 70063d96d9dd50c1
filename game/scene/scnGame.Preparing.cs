namespace Tessaroon;

/// <summary>Decides before each run how every effect will start, and fills the scheduler.</summary>
public sealed partial class scnGame
{
    public void PrepVfx(int seqID) => PrepVfx(floors, seqID, events);

    /// <summary>Scenes of built-in levels have no events.</summary>
    public static void PrepVfx(List<scrFloor> floors, int seqID, IReadOnlyList<LevelEvent>? events)
    {
        scrVfxPlus scheduler = scrVfxPlus.instance;
        scheduler.Reset();
        foreach (scrFloor tile in floors) PrepareTrack(tile);
        if (events != null) AddImageBackgrounds(floors, events);
        foreach (scrFloor tile in floors) SortEffects(tile, scheduler.effects);
        if (seqID == 0) scheduler.ScrubToTime(0);
        else RearmCheckpointEffects(floors, seqID, scheduler.effects);
        // A run from the first tile starts in their order on the road what is due before the song, so a run from the middle does too.
        scheduler.effects =
        [
            .. scheduler.effects
                .OrderBy(static effect => Math.Max(0, effect.startTime) - effect.startEffectOffset)
                .ThenBy(static effect => effect.floor.seqID),
        ];
    }

    /// <summary>Takes in the effects that a built-in level's scene placed by hand.</summary>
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

    /// <summary>An effect placed by hand learns its time. Scripts call it for what they hang onto the tiles of a level file.</summary>
    public static void TakeIn(ffxPlusBase effect)
    {
        effect.SetStartTime(conductor.bpm, effect.degreeOffset);
        effect.floor.AddEffect(effect);
    }

    /// <summary>The nine sets of effects that wait for a judgement on the tile, in the order of the conditions.</summary>
    public static IReadOnlyList<HashSet<ffxPlusBase>> GetFloorConditionalEvents(scrFloor floor) => floor.waitingEffects;

    private static void PrepareTrack(scrFloor tile)
    {
        tile.Get<ffxChangeTrack>()?.PrepFloor();
        tile.startPos = tile.Transform.Position;
        if (tile.opacityVal != 1) tile.SetOpacity(tile.opacityVal);
    }

    /// <summary>Each effect waits for a judgement, for a key or hitbox, for a landing, or for its time.</summary>
    private static void SortEffects(scrFloor tile, List<ffxPlusBase> scheduled)
    {
        IReadOnlyList<HashSet<ffxPlusBase>>? sets = tile.hasConditionalChange ? GetFloorConditionalEvents(tile) : null;
        if (sets != null)
            foreach (HashSet<ffxPlusBase> set in sets) set.Clear();
        // By index: preparing an effect may claim others of the tile.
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

    /// <summary>A run from the middle starts with what the last checkpoint before it would have done.</summary>
    private static void RearmCheckpointEffects(List<scrFloor> floors, int seqID, List<ffxPlusBase> scheduled)
    {
        int last = Math.Min(seqID, floors.Count - 1);
        while (last >= 0 && !(floors[last].hasConditionalChange && floors[last].onCheckpointEffects.Count > 0)) last--;
        if (last < 0) return;
        // The editor shows the way to the tile as well.
        double latest = isLevelEditor ? controller.SongStartFor(floors[seqID], controller.beginsOnTile) : double.MaxValue;
        foreach (ffxPlusBase effect in floors[last].onCheckpointEffects)
        {
            effect.startTime = Math.Min(effect.startTime, latest);
            effect.triggered = false;
            scheduled.Add(effect);
        }
    }

    /// <summary>The track's colours and animations hold from one marked tile to the next.</summary>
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
