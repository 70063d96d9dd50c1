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

    public bool hasConditionalChange;
    /// <summary>Those that wait for a judgement, a loss or a checkpoint, by condition; made when first asked for.</summary>
    public IReadOnlyList<HashSet<ffxPlusBase>> waitingEffects => field ??= [[], [], [], [], [], [], [], [], []];
    public HashSet<ffxPlusBase> perfectEffects => waitingEffects[0];
    public HashSet<ffxPlusBase> earlyPerfectEffects => waitingEffects[1];
    public HashSet<ffxPlusBase> latePerfectEffects => waitingEffects[2];
    public HashSet<ffxPlusBase> veryEarlyEffects => waitingEffects[3];
    public HashSet<ffxPlusBase> veryLateEffects => waitingEffects[4];
    public HashSet<ffxPlusBase> tooEarlyEffects => waitingEffects[5];
    public HashSet<ffxPlusBase> tooLateEffects => waitingEffects[6];
    public HashSet<ffxPlusBase> lossEffects => waitingEffects[7];
    public HashSet<ffxPlusBase> onCheckpointEffects => waitingEffects[8];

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
        foreach (HashSet<ffxPlusBase> effects in waitingEffects)
            if (effects != onCheckpointEffects) effects.Clear();
    }
}
