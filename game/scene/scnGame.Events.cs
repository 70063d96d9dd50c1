namespace Tessaroon;

/// <summary>Binds all events of a level to its tiles, with their repetitions and conditions.</summary>
public sealed partial class scnGame
{
    private const float DegreesPerBeat = 180;

    /// <summary>
    /// The last step of binding a level, once its tiles carry their looks and times; left out while the editor edits.
    /// </summary>
    private static void BindEffects(
        List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events, float bpm, float pitch)
    {
        var repeats = new EventRepeats(events);
        var conditions = new EventConditions(events);
        foreach (int tile in conditions.Tiles) floors[tile].hasConditionalChange = true;
        // Some events are only for players with reduced effects, others only for players with full effects.
        string otherPlayersOnly = Persistence.realVisualEffects == VisualEffects.Full ? "minVfxOnly" : "maxVfxOnly";
        foreach (LevelEvent evnt in events)
        {
            if (!evnt.active || evnt.GetBool(otherPlayersOnly)) continue;
            BindWithRepetitions(evnt, repeats.Of(evnt), conditions.Of(evnt), floors, bpm, pitch);
        }
        AddStartCamera(floors[0], levelData);
    }

    private static void BindWithRepetitions(
        LevelEvent evnt, EventRepeat repeat, bool[]? conditions, List<scrFloor> floors, float bpm, float pitch)
    {
        bool isSingle = EditorConstants.soloTypes.Contains(evnt.eventType) || evnt.eventType == LevelEventType.RepeatEvents;
        for (int i = 0; i <= repeat.Count; i++)
        {
            if (!FindRepetition(evnt, repeat, i, floors, out int tile, out float offsetDeg)) return;
            ffxPlusBase? effect = ApplyEvent(evnt, bpm, pitch, floors, offsetDeg, tile);
            if (effect == null) return;
            // A tile has one KillPlayer at most, and that one does nothing without a judgement to wait for.
            bool waits = conditions != null && (!isSingle || effect is ffxKillPlayer);
            if (waits) effect.conditionalInfo = conditions;
            if (waits || isSingle) return;
        }
    }

    /// <summary>Where a repetition lives and how much later it starts; false beyond the end of the path.</summary>
    private static bool FindRepetition(
        LevelEvent evnt, EventRepeat repeat, int i, List<scrFloor> floors, out int tile, out float offsetDeg)
    {
        tile = evnt.floor;
        offsetDeg = repeat.IntervalBeats * i * DegreesPerBeat;
        if (repeat.IntervalBeats > 0) return true;
        int target = evnt.floor + i;
        if (target >= floors.Count) return false;
        if (repeat.OnCurrentTile) tile = target;
        offsetDeg = repeat.OnCurrentTile ? 0 : (float)(floors[target].entryBeat - floors[evnt.floor].entryBeat) * DegreesPerBeat;
        return true;
    }

    /// <summary>The level's camera settings, as a move before everything else.</summary>
    private static void AddStartCamera(scrFloor first, LevelData levelData)
    {
        var start = first.Add<ffxCameraPlus>();
        first.AddFirstEffect(start);
        start.targetPos = levelData.camPosition * controller.tileSize;
        start.targetRot = levelData.camRotation;
        start.targetZoom = levelData.camZoom / 100;
        start.movementType = levelData.camRelativeTo;
        start.dontDisable = levelData.camEnabledOnLowVFX;
    }
}
