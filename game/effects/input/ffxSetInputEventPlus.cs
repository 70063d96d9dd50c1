namespace Tessaroon;

/// <summary>Lets a key start tagged effects of its tile, until another effect takes that key (SetInputEvent).</summary>
public sealed class ffxSetInputEventPlus : ffxPlusBase
{
    public InputEventTarget target;
    public InputEventState state;
    /// <summary>The event tag of what it starts; nothing without one.</summary>
    public string? tag;
    /// <summary>A press that fires it is no hit.</summary>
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
        // Most effects have no tag, and a new event names none: it would take them all from their time.
        if (string.IsNullOrEmpty(tag)) return;
        // Repetitions of one event start the same effects: thousands of them share one set.
        if (floor.plusEffects.FirstOrDefault(IsRepeated) is ffxSetInputEventPlus first && first != this)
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

    private bool IsRepeated(ffxPlusBase effect) =>
        effect is ffxSetInputEventPlus { initialized: true } && sourceLevelEvent != null
            && effect.sourceLevelEvent == sourceLevelEvent;

    public override void StartEffect() => ctrl.inputEventFfx[(int)state][(int)target] = this;
}
