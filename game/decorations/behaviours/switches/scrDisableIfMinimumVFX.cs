namespace Tessaroon;

/// <summary>Not for players who want few effects.</summary>
public sealed class scrDisableIfMinimumVFX : QuorBase
{
    public override void OnCreate()
    {
        if (controller.visualEffects == VisualEffects.Minimum) Object.SetActive(false);
    }
}
