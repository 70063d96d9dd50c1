namespace Tessaroon;

/// <summary>Creates the effects of a level's events, with their repetitions and conditions.</summary>
public sealed partial class scnGame
{
    private const float DegreesPerBeat = 180;

    /// <summary>Called last, when the tiles' times and looks are known, and not while a level is being edited.</summary>
    private static void CreateEffects(
        List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events, float bpm, float pitch)
    {
        var repeats = new EventRepeats(events);
        var conditions = new EventConditions(events);
        foreach (int tile in conditions.Tiles) floors[tile].hasConditionalChange = true;
        // Some events are only for players with reduced effects, others only for players with full effects.
        string excludingProperty = Persistence.realVisualEffects == VisualEffects.Full ? "minVfxOnly" : "maxVfxOnly";
        foreach (LevelEvent evnt in events)
        {
            if (!evnt.active || evnt.GetBool(excludingProperty)) continue;
            CreateWithRepetitions(evnt, repeats.RepeatFor(evnt), conditions.ConditionFlagsFor(evnt), floors, bpm, pitch);
        }
        AddInitialCameraMove(floors[0], levelData);
    }

    private static void CreateWithRepetitions(
        LevelEvent evnt, EventRepeat repeat, bool[]? conditions, List<scrFloor> floors, float bpm, float pitch)
    {
        bool isSingle = EditorConstants.soloTypes.Contains(evnt.eventType) || evnt.eventType == LevelEventType.RepeatEvents;
        for (int i = 0; i <= repeat.Count; i++)
        {
            if (!TryFindRepetition(evnt, repeat, i, floors, out int tile, out float offsetDeg)) return;
            ffxPlusBase? effect = ApplyEvent(evnt, bpm, pitch, floors, offsetDeg, tile);
            if (effect == null) return;
            // Events that a tile can only have once ignore conditions, except for KillPlayer, which does nothing without one.
            bool isConditional = conditions != null && (!isSingle || effect is ffxKillPlayer);
            if (isConditional) effect.conditionalInfo = conditions;
            if (isConditional && effect is ffxAddComponent { component: { } added }) added.conditionalInfo = conditions;
            if (isConditional || isSingle) return;
        }
    }

    /// <summary>
    /// Finds the tile that a repetition belongs to, and how much later it starts. False if the path is too short for it.
    /// </summary>
    private static bool TryFindRepetition(
        LevelEvent evnt, EventRepeat repeat, int i, List<scrFloor> floors, out int tile, out float offsetDeg)
    {
        tile = evnt.floor;
        offsetDeg = repeat.IntervalBeats * i * DegreesPerBeat;
        if (repeat.IntervalBeats > 0) return true;
        int target = evnt.floor + i;
        if (target >= floors.Count) return false;
        if (repeat.IsAttachedToEachTile) tile = target;
        offsetDeg = repeat.IsAttachedToEachTile ? 0 : (float)(floors[target].entryBeat - floors[evnt.floor].entryBeat) * DegreesPerBeat;
        return true;
    }

    /// <summary>Adds a camera movement for the level's camera settings, before all other effects of the first tile.</summary>
    private static void AddInitialCameraMove(scrFloor first, LevelData levelData)
    {
        var start = first.Add<ffxCameraPlus>();
        first.PrependEffect(start);
        start.targetPos = levelData.camPosition * controller.tileSize;
        start.targetRot = levelData.camRotation;
        start.targetZoom = levelData.camZoom / 100;
        start.movementType = levelData.camRelativeTo;
        start.dontDisable = levelData.camEnabledOnLowVFX;
    }
}
