namespace Tessaroon;

/// <summary>Lets a key start the tagged effects of its tile (SetInputEvent events).</summary>
public sealed class ffxSetInputEventPlus : ffxPlusBase
{
    public InputEventTarget target;
    public InputEventState state;
    /// <summary>The event tag of what it starts.</summary>
    public string? tag;
    /// <summary>A press that fires it is no hit.</summary>
    public bool ignoreInput;
    public HashSet<ffxPlusBase> inputEvents = [];
    public bool initialized;

    public override void StartEffect() { } // declared only
}
