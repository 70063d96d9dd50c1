namespace Tessaroon;

/// <summary>From level events to effects on tiles.</summary>
public sealed partial class scnGame
{
    /// <summary>Makes the effect of one event; null for events that are no effects.</summary>
    public static ffxPlusBase? ApplyEvent(LevelEvent evnt, float bpm, float pitch, List<scrFloor> floors, float offset = 0, int? customFloorID = null) => null; // declared only

    /// <summary>
    /// Binds every active event to its tiles, with its repetitions and conditions, and puts the start camera on the first
    /// tile. The last step of <c>ApplyEventsToFloors</c>, left out while the editor edits.
    /// </summary>
    private static void BindEvents(List<scrFloor> floors, LevelData levelData, List<LevelEvent> events, float bpm, float pitch) { } // declared only

    public void PrepVfx(int seqID, bool isRestart) => PrepVfx(floors, seqID, events, isRestart);

    /// <summary>Decides how each effect will start and fills the scheduler.</summary>
    public static void PrepVfx(List<scrFloor> floors, int seqID, List<LevelEvent>? events, bool isRestart) { } // declared only

    /// <summary>Takes in the effects that a built-in level's scene placed by hand.</summary>
    public static void SetFxPlusFromComponents(List<scrFloor> listFloors, bool useComponentNotation) { } // declared only

    /// <summary>The nine sets of effects that wait for a judgement on the tile, in the order of the conditions.</summary>
    public static IReadOnlyList<HashSet<ffxPlusBase>> GetFloorConditionalEvents(scrFloor floor) =>
    [
        floor.perfectEffects, floor.earlyPerfectEffects, floor.latePerfectEffects, floor.veryEarlyEffects, floor.veryLateEffects,
        floor.tooEarlyEffects, floor.tooLateEffects, floor.lossEffects, floor.onCheckpointEffects,
    ];

    public static int IDFromTile((int offset, TileRelativeTo relativeTo) tile, int tileID, List<scrFloor> floors) => 0; // declared only
    public static (int offset, TileRelativeTo relativeTo) StringToTile(string sTile) => default; // declared only
}
