namespace Tessaroon;

/// <summary>Hides its object if the player has chosen reduced effects.</summary>
public sealed class scrDisableIfMinimumVFX : QuorBase
{
    public override void OnCreate()
    {
        if (controller.visualEffects == VisualEffects.Minimum) Object.SetActive(false);
    }
}
