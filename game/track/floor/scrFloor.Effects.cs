namespace Tessaroon;

/// <summary>The tile's effects, and what else happens when planets land on it.</summary>
public sealed partial class scrFloor
{
    private Rare<TileEffects> answers;

    /// <summary>Degrees by which a landing turns the camera.</summary>
    public float rotatecamera { get => answers.Now.RotateCamera; set { if (value != rotatecamera) answers.Own.RotateCamera = value; } }
    /// <summary>Effects of the tile. Those that are due at the same time start in this order.</summary>
    public IReadOnlyList<ffxPlusBase> plusEffects => answers.Now.Effects ?? (IReadOnlyList<ffxPlusBase>)[];
    public ffxSetHitsound? setHitsound { get => answers.Now.SetHitsound; set { if (value != setHitsound) answers.Own.SetHitsound = value; } }
    /// <summary>Decorations that are notified when the planets reach the tile or start after it.</summary>
    public List<scrDecoration> targetDecorations => answers.Own.Listeners ??= [];

    /// <summary>
    /// Called when a decoration is destroyed. Searches from the end, because the youngest decorations of a level are destroyed
    /// first.
    /// </summary>
    internal void ForgetDecoration(scrDecoration decoration)
    {
        if (answers.Now.Listeners is { } listeners && listeners.LastIndexOf(decoration) is >= 0 and int place) listeners.RemoveAt(place);
    }

    public bool hasConditionalChange;
    /// <summary>Effects that wait for a judgement, a loss or a checkpoint; one set for each condition.</summary>
    public IReadOnlyList<HashSet<ffxPlusBase>> waitingEffects => answers.Own.Waiting ??= [[], [], [], [], [], [], [], [], []];
    public HashSet<ffxPlusBase> perfectEffects => waitingEffects[0];
    public HashSet<ffxPlusBase> earlyPerfectEffects => waitingEffects[1];
    public HashSet<ffxPlusBase> latePerfectEffects => waitingEffects[2];
    public HashSet<ffxPlusBase> veryEarlyEffects => waitingEffects[3];
    public HashSet<ffxPlusBase> veryLateEffects => waitingEffects[4];
    public HashSet<ffxPlusBase> tooEarlyEffects => waitingEffects[5];
    public HashSet<ffxPlusBase> tooLateEffects => waitingEffects[6];
    public HashSet<ffxPlusBase> lossEffects => waitingEffects[7];
    public HashSet<ffxPlusBase> onCheckpointEffects => waitingEffects[8];

    public void AddEffect(ffxPlusBase effect) => (answers.Own.Effects ??= []).Add(effect);

    /// <summary>Adds an effect that starts before all others of the tile that are due at the same time.</summary>
    public void AddFirstEffect(ffxPlusBase effect) => (answers.Own.Effects ??= []).Insert(0, effect);

    public void RemoveEffects()
    {
        ReadOnlySpan<Component> components = Object.Components;
        for (int i = components.Length - 1; i >= 0; i--)
            if (components[i] is ffxPlusBase) components[i].Remove(atOnce: true);
        if (answers.Now.Effects != null) answers.Own.Effects = null;
    }
}
