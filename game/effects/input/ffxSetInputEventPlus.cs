namespace Tessaroon;

/// <summary>
/// Makes pressing or releasing a key start tagged effects of this tile, until another effect takes its place (SetInputEvent
/// events).
/// </summary>
public sealed class ffxSetInputEventPlus : ffxPlusBase
{
    public InputEventTarget target;
    public InputEventState state;
    /// <summary>Event tag of the effects that the key starts. Without a tag, it starts none.</summary>
    public string? tag;
    /// <summary>Whether a press of the key doesn't count as a hit.</summary>
    public bool ignoreInput;
    public HashSet<ffxPlusBase> inputEvents = [];
    public bool initialized;

    public override void Decode(LevelEvent evnt)
    {
        target = evnt.Get<InputEventTarget>("target");
        state = evnt.Get<InputEventState>("state");
        tag = evnt.GetString("targetEventTag");
        ignoreInput = evnt.GetBool("ignoreInput");
    }

    public override void PrepVfx()
    {
        if (initialized) return;
        initialized = true;
        // New events have no tag. They must not claim all effects without a tag, which start at their own time.
        if (string.IsNullOrEmpty(tag)) return;
        // Repetitions of an event on the same tile start the same effects. There may be thousands of them, so they share one set.
        if (floor.plusEffects.FirstOrDefault(IsEarlierRepetition) is ffxSetInputEventPlus first && first != this)
        {
            inputEvents = first.inputEvents;
            return;
        }
        foreach (ffxPlusBase effect in floor.plusEffects)
        {
            if (effect.sourceLevelEvent?["eventTag"] is not string tags || !tags.Split(' ').Contains(tag)) continue;
            effect.triggered = effect.runManually = true;
            inputEvents.Add(effect);
        }
    }

    private bool IsEarlierRepetition(ffxPlusBase effect) =>
        effect is ffxSetInputEventPlus { initialized: true } && sourceLevelEvent != null
            && effect.sourceLevelEvent == sourceLevelEvent;

    public override void StartEffect() => ctrl.inputEventFfx[(int)state][(int)target] = this;
}
