namespace Tessaroon;

public sealed partial class scnGame
{
    /// <summary>
    /// Adds the effects that show background pictures. An event with a picture has two effects. The first is created with all
    /// others: it sets the colour and removes the previous picture. The second is added here, so that it starts after the first
    /// and its picture stays.
    /// </summary>
    private static void AddImageBackgrounds(List<scrFloor> floors, IReadOnlyList<LevelEvent> events)
    {
        var repeats = new EventRepeats(events);
        var conditions = new EventConditions(events);
        foreach (LevelEvent evnt in events)
        {
            if (!evnt.active || evnt["bgImage"] is not string { Length: > 0 }) continue;
            EventRepeat repeat = repeats.RepeatFor(evnt);
            bool[]? conditionFlags = conditions.ConditionFlagsFor(evnt);
            for (int i = 0; i <= repeat.Count && TryFindRepetition(evnt, repeat, i, floors, out int tile, out float offsetDeg); i++)
            {
                var effect = floors[tile].Add<ffxCustomBackgroundPlus>();
                effect.SetStartTime(conductor.bpm, evnt.GetFloat("angleOffset") + offsetDeg);
                effect.DecodeWithImage(evnt);
                floors[tile].AddEffect(effect);
                BindToEvent(effect, evnt);
                if (conditionFlags == null) continue;
                effect.conditionalInfo = conditionFlags;
                break;
            }
        }
    }
}
