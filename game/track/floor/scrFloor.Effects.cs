namespace Tessaroon;

/// <summary>The tile's effects, and what else happens when planets land on it.</summary>
public sealed partial class scrFloor
{
    private LazyFields<TileEffects> effects;

    /// <summary>Degrees by which a landing turns the camera.</summary>
    public float rotatecamera { get => effects.Value.RotateCamera; set { if (value != rotatecamera) effects.Writable.RotateCamera = value; } }
    /// <summary>Effects of the tile. Those that are due at the same time start in this order.</summary>
    public IReadOnlyList<ffxPlusBase> plusEffects => effects.Value.Effects ?? (IReadOnlyList<ffxPlusBase>)[];
    public ffxSetHitsound? setHitsound { get => effects.Value.SetHitsound; set { if (value != setHitsound) effects.Writable.SetHitsound = value; } }
    /// <summary>Decorations that are notified when the planets reach the tile or start after it.</summary>
    public List<scrDecoration> targetDecorations => effects.Writable.Listeners ??= [];

    /// <summary>
    /// Called when a decoration is destroyed. Searches from the end, because the youngest decorations of a level are destroyed
    /// first.
    /// </summary>
    internal void RemoveTargetDecoration(scrDecoration decoration)
    {
        if (effects.Value.Listeners is { } listeners && listeners.LastIndexOf(decoration) is >= 0 and int index) listeners.RemoveAt(index);
    }

    public bool hasConditionalChange;
    /// <summary>Effects that wait for a judgement, a loss or a checkpoint; one set for each condition.</summary>
    public IReadOnlyList<HashSet<ffxPlusBase>> conditionalEffects => effects.Writable.ConditionalEffects ??= [[], [], [], [], [], [], [], [], []];
    public HashSet<ffxPlusBase> perfectEffects => conditionalEffects[0];
    public HashSet<ffxPlusBase> earlyPerfectEffects => conditionalEffects[1];
    public HashSet<ffxPlusBase> latePerfectEffects => conditionalEffects[2];
    public HashSet<ffxPlusBase> veryEarlyEffects => conditionalEffects[3];
    public HashSet<ffxPlusBase> veryLateEffects => conditionalEffects[4];
    public HashSet<ffxPlusBase> tooEarlyEffects => conditionalEffects[5];
    public HashSet<ffxPlusBase> tooLateEffects => conditionalEffects[6];
    public HashSet<ffxPlusBase> lossEffects => conditionalEffects[7];
    public HashSet<ffxPlusBase> onCheckpointEffects => conditionalEffects[8];

    public void AddEffect(ffxPlusBase effect) => (effects.Writable.Effects ??= []).Add(effect);

    /// <summary>Adds an effect that starts before all others of the tile that are due at the same time.</summary>
    public void PrependEffect(ffxPlusBase effect) => (effects.Writable.Effects ??= []).Insert(0, effect);

    public void RemoveEffects()
    {
        ReadOnlySpan<Component> components = Object.Components;
        for (int i = components.Length - 1; i >= 0; i--)
            if (components[i] is ffxPlusBase) components[i].Remove(atOnce: true);
        if (effects.Value.Effects != null) effects.Writable.Effects = null;
    }
}
