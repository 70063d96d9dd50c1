namespace Tessaroon;

/// <summary>What happens when the planets reach the tile.</summary>
public sealed partial class scrFloor
{
    /// <summary>Turns the camera on landing, in degrees.</summary>
    public float rotatecamera;
    /// <summary>In the order in which the level binds them.</summary>
    public readonly List<ffxPlusBase> plusEffects = [];
    public ffxSetHitsound? setHitsound;
    /// <summary>Told when the tile lights up.</summary>
    public List<scrDecoration> targetDecorations => listeners ??= [];

    private List<scrDecoration>? listeners;

    /// <summary>The sets below hold effects that wait for a judgement, a loss or a checkpoint; few tiles have any.</summary>
    public bool hasConditionalChange;
    public HashSet<ffxPlusBase> perfectEffects => field ??= [];
    public HashSet<ffxPlusBase> earlyPerfectEffects => field ??= [];
    public HashSet<ffxPlusBase> latePerfectEffects => field ??= [];
    public HashSet<ffxPlusBase> veryEarlyEffects => field ??= [];
    public HashSet<ffxPlusBase> veryLateEffects => field ??= [];
    public HashSet<ffxPlusBase> tooEarlyEffects => field ??= [];
    public HashSet<ffxPlusBase> tooLateEffects => field ??= [];
    public HashSet<ffxPlusBase> lossEffects => field ??= [];
    public HashSet<ffxPlusBase> onCheckpointEffects => field ??= [];

    public void RemoveEffects()
    {
        IReadOnlyList<Component> components = Object.Components;
        for (int i = components.Count - 1; i >= 0; i--)
            if (components[i] is ffxPlusBase) components[i].Remove(atOnce: true);
        plusEffects.Clear();
    }

    /// <summary>The checkpoint set stays: the game scene empties it before it fills it anew.</summary>
    private void ClearJudgementEffects()
    {
        if (!hasConditionalChange) return;
        perfectEffects.Clear();
        earlyPerfectEffects.Clear();
        latePerfectEffects.Clear();
        veryEarlyEffects.Clear();
        veryLateEffects.Clear();
        tooEarlyEffects.Clear();
        tooLateEffects.Clear();
        lossEffects.Clear();
    }
}
