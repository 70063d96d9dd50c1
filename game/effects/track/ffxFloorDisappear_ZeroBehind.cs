namespace Tessaroon;

/// <summary>Starts the tile's disappearing animation at low visual quality, if the scheduler leaves it out there.</summary>
public sealed class ffxFloorDisappear_ZeroBehind : ffxPlusBase
{
    public ffxFloorDisappearPlus? parent;

    public override void StartEffect()
    {
        if (parent is { hifiEffect: true } && ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) parent.StartEffect();
    }
}
