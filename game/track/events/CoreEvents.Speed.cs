using static Tessaroon.EventNumbers;

namespace Tessaroon;

// Changes of tempo, at a tile's entry or anywhere in its turn.
internal sealed partial class CoreEvents
{
    /// <summary>
    /// The one speed at which the planet covers the tile in the time that all its changes give it; from the next tile on the
    /// last change holds.
    /// </summary>
    private static float SpeedOn(scrFloor floor, List<LevelEvent> own, double levelBpm, ref CoreState state)
    {
        List<LevelEvent> changes = own.FindAll(static levelEvent => levelEvent.eventType == LevelEventType.SetSpeed);
        List<float> offsets = changes.Select(static change => NumberOf(change, "angleOffset")).Distinct().Order().ToList();
        double wholeDeg = scrMisc.ApproximatelyFloor(floor.entryangle, floor.exitangle)
            ? 360
            : (float)scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !state.isCCW) * Rotations.RadToDeg;
        double seconds = 60 / (levelBpm * state.speed) * (offsets[0] / 180.0);
        bool changesWithin = false;
        for (int i = 0; i < offsets.Count; i++)
        {
            double end = i + 1 < offsets.Count ? offsets[i + 1] : wholeDeg;
            double bpm = BpmAt(changes, offsets[i], levelBpm * state.speed, floor);
            seconds += 60 / bpm * ((end - offsets[i]) / 180);
            changesWithin |= 0 < offsets[i] && offsets[i] <= wholeDeg;
            state.speed = (float)(bpm / levelBpm);
        }
        return changesWithin ? (float)(wholeDeg / 180 * (60 / seconds) / levelBpm) : state.speed;
    }

    /// <summary>
    /// The last plain tempo at an angle counts, and all factors after it. What would stop or turn time changes nothing.
    /// </summary>
    private static double BpmAt(List<LevelEvent> changes, float offset, double bpmBefore, scrFloor floor)
    {
        double bpm = bpmBefore;
        foreach (LevelEvent change in changes)
        {
            if (NumberOf(change, "angleOffset") != offset) continue;
            bool isPlain = change["speedType"] is not SpeedType.Multiplier;
            float value = NumberOf(change, isPlain ? "beatsPerMinute" : "bpmMultiplier");
            if (value > 0) bpm = isPlain ? value : bpm * value;
            else Log.Warning($"Tile {floor.seqID} sets a speed of {value}: it keeps {bpm} beats a minute");
        }
        return bpm;
    }
}
