using static Tessaroon.EventNumbers;

namespace Tessaroon;

/// <summary>
/// Applies the events that change how tiles are played, such as twirls, speed changes, holds and pauses. Runs before the entry
/// times are calculated, because they depend on the results.
/// </summary>
internal sealed class CoreEvents
{
    private readonly StateSnapshots<CoreState> snapshots = new();

    public void ClearSnapshots() => snapshots.Clear();
    public void RenumberTiles(PathEdit edit) => snapshots.RenumberTiles(edit);

    /// <summary>Updates the changed tiles and all later ones that they affect. Returns the range of updated tiles.</summary>
    public TileInterval Apply(List<scrFloor> floors, double levelBpm, EventsByTile events, TileInterval changed)
    {
        // Start one tile earlier: a tile may also set the number of planets of a midspin before it.
        int i = snapshots.Resume(changed.First - 1, new CoreState(), out CoreState state);
        var updated = new TileInterval { First = i };
        for (; i < floors.Count; i++)
        {
            if (snapshots.SaveAndCompare(i, state) && i > changed.Last + 1) break;
            floors[i].ResetEvents();
            Apply(floors[i], levelBpm, events[i], ref state);
        }
        if (i == floors.Count) snapshots.RemoveRemaining();
        updated.Last = i - 1;
        return updated;
    }

    private static void Apply(scrFloor floor, double levelBpm, List<LevelEvent>? ownEvents, ref CoreState state)
    {
        floor.extraBeats = 0;
        bool hasSpeed = false;
        if (ownEvents != null)
            foreach (LevelEvent levelEvent in ownEvents)
            {
                hasSpeed |= levelEvent.eventType == LevelEventType.SetSpeed;
                ApplyCoreEvent(floor, levelEvent, ref state);
            }
        floor.speed = hasSpeed ? ApplySpeedEvents(floor, ownEvents!, levelBpm, ref state) : state.speed;
        floor.radiusScale = state.radiusScale;
        floor.numPlanets = state.planets;
        floor.lengthMult = state.lengthMult;
        floor.widthMult = state.widthMult;
        floor.isCCW = state.isCCW;
    }

    private static void ApplyCoreEvent(scrFloor floor, LevelEvent levelEvent, ref CoreState state)
    {
        switch (levelEvent.eventType)
        {
            case LevelEventType.Twirl:
                state.isCCW = !state.isCCW;
                floor.isSwirl = true;
                break;
            case LevelEventType.Checkpoint:
                floor.Add<ffxCheckpoint>();
                break;
            case LevelEventType.Hold:
                floor.holdLength = floor.nextfloor.Exists() ? Math.Max(-1, levelEvent.GetInt("duration")) : -1;
                if (!floor.nextfloor.Exists())
                    Log.Warning($"Tile {floor.seqID} is the last one and cannot be held: its hold is left out");
                break;
            case LevelEventType.MultiPlanet:
                state.planets = GetPlanetCountAndUpdateMidspin(floor, levelEvent);
                break;
            case LevelEventType.FreeRoam:
                ApplyFreeRoam(floor, levelEvent);
                break;
            case LevelEventType.Pause:
                ApplyPause(floor, levelEvent);
                break;
            case LevelEventType.ScaleRadius:
                state.radiusScale = FactorFromPercent(levelEvent, "scale");
                break;
            case LevelEventType.Multitap:
                floor.tapsNeeded = levelEvent.GetInt("taps");
                break;
            case LevelEventType.TileDimensions:
                state.lengthMult = FactorFromPercent(levelEvent, "length");
                state.widthMult = FactorFromPercent(levelEvent, "width");
                if (state.widthMult <= 0 || state.lengthMult <= 0)
                    Log.Warning($"From tile {floor.seqID} on tiles have no size: they are played unseen");
                break;
        }
    }

    /// <summary>Returns the number of planets that the event sets, and also sets it on a midspin just before the tile.</summary>
    public static int GetPlanetCountAndUpdateMidspin(scrFloor floor, LevelEvent levelEvent)
    {
        int planets = PlanetCountOf(levelEvent);
        if (floor.prevfloor is { midSpin: true } midspin) midspin.numPlanets = planets;
        return planets;
    }

    /// <summary>
    /// The number of planets that the event sets. The editor offers two or three. In the game's own levels, an event with three
    /// planets can also set "ring", for up to eight.
    /// </summary>
    public static int PlanetCountOf(LevelEvent levelEvent) => levelEvent.GetInt("planets") >= 3 ? Math.Clamp(levelEvent.GetInt("ring"), 3, 8) : 2;

    /// <summary>
    /// Whether the event opens a field. A field lasts at least one beat and can't open on the last tile. On midspins it needs a
    /// longer duration, because the planet doesn't turn there.
    /// </summary>
    public static bool OpensFreeRoamField(scrFloor floor, LevelEvent levelEvent) =>
        floor.nextfloor.Exists() && levelEvent.GetInt("duration") >= (floor.midSpin ? 3 : 2);

    private static void ApplyFreeRoam(scrFloor floor, LevelEvent levelEvent)
    {
        if (!OpensFreeRoamField(floor, levelEvent)) return;
        floor.extraBeats += levelEvent.GetInt("duration") - 1;
        floor.countdownTicks = levelEvent.GetInt("countdownTicks");
        ApplyAngleCorrection(floor, levelEvent);
        ApplyFreeRoamSounds(floor, levelEvent);
    }

    private static void ApplyPause(scrFloor floor, LevelEvent levelEvent)
    {
        if (!floor.nextfloor.Exists() || floor.midSpin) return;
        floor.extraBeats += levelEvent.GetFloat("duration");
        floor.countdownTicks = levelEvent.GetInt("countdownTicks");
        if (Math.Abs(scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW) - scrMisc.TwoPi) <= 1e-4)
            floor.extraBeats += 1;
        ApplyAngleCorrection(floor, levelEvent);
    }

    private static void ApplyAngleCorrection(scrFloor floor, LevelEvent levelEvent)
    {
        if (levelEvent["angleCorrectionDir"] is { } direction) floor.angleCorrectionType = (int)direction;
    }

    public static void ApplyFreeRoamSounds(scrFloor floor, LevelEvent levelEvent)
    {
        if (levelEvent["hitsoundOnBeats"] is HitSound onBeats) floor.freeroamSoundOnBeat = onBeats;
        if (levelEvent["hitsoundOffBeats"] is HitSound offBeats) floor.freeroamSoundOffBeat = offBeats;
    }

    /// <summary>
    /// The speed of a tile with SetSpeed events. If the speed changes on the way, this is the constant speed at which the planet
    /// takes the same time. Later tiles start with the speed of the last change.
    /// </summary>
    private static float ApplySpeedEvents(scrFloor floor, List<LevelEvent> ownEvents, double levelBpm, ref CoreState state)
    {
        const double minSeconds = 1e-9;
        List<LevelEvent> changes = ownEvents.FindAll(static levelEvent => levelEvent.eventType == LevelEventType.SetSpeed);
        List<float> offsets = changes.Select(static change => NumberOf(change, "angleOffset")).Distinct().Order().ToList();
        double turnDeg = scrMisc.ApproximatelyFloor(floor.entryangle, floor.exitangle)
            ? 360
            : (float)scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !state.isCCW) * Rotations.RadToDeg;
        double seconds = 60 / (levelBpm * state.speed) * (offsets[0] / 180.0);
        bool changesDuringTurn = false;
        for (int i = 0; i < offsets.Count; i++)
        {
            double end = i + 1 < offsets.Count ? offsets[i + 1] : turnDeg;
            double bpm = BpmAt(changes, offsets[i], levelBpm * state.speed, floor);
            seconds += 60 / bpm * ((end - offsets[i]) / 180);
            changesDuringTurn |= 0 < offsets[i] && offsets[i] <= turnDeg;
            state.speed = (float)(bpm / levelBpm);
        }
        // If the last speed change lies beyond the end of the tile's turn, its share of the time is negative, and the sum may be
        // 0 or less. In that case, or if no change lies within the turn, use the speed of the last change.
        return changesDuringTurn && seconds > minSeconds ? (float)(turnDeg / 180 * (60 / seconds) / levelBpm) : state.speed;
    }

    /// <summary>
    /// The tempo after the changes at this angle offset, applied in order. Values of 0 or less are ignored, because they would
    /// stop or reverse time.
    /// </summary>
    private static double BpmAt(List<LevelEvent> changes, float angleOffsetDeg, double previousBpm, scrFloor floor)
    {
        double bpm = previousBpm;
        foreach (LevelEvent change in changes)
        {
            if (NumberOf(change, "angleOffset") != angleOffsetDeg) continue;
            bool isBpm = change["speedType"] is not SpeedType.Multiplier;
            float value = NumberOf(change, isBpm ? "beatsPerMinute" : "bpmMultiplier");
            if (value > 0) bpm = isBpm ? value : bpm * value;
            else Log.Warning($"Tile {floor.seqID} sets a speed of {value}: it keeps {bpm} beats a minute");
        }
        return bpm;
    }

    /// <summary>Values that apply to all following tiles until an event changes them.</summary>
    private struct CoreState()
    {
        public bool isCCW;
        public float speed = 1;
        public int planets = 2;
        public float radiusScale = 1, lengthMult = 1, widthMult = 1;
    }
}
