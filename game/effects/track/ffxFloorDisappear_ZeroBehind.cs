namespace Tessaroon;

/// <summary>Starts the tile's disappearing animation if the scheduler skips it because of low visual quality.</summary>
public sealed class ffxFloorDisappear_ZeroBehind : ffxPlusBase
{
    public ffxFloorDisappearPlus? parent;

    public override void StartEffect()
    {
        if (parent is { hifiEffect: true } && ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) parent.StartEffect();
    }
}
