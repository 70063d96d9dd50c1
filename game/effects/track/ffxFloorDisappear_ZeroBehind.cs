namespace Tessaroon;

/// <summary>Lets a tile go at once where the player's settings leave out the animation in which it would.</summary>
public sealed class ffxFloorDisappear_ZeroBehind : ffxPlusBase
{
    public ffxFloorDisappearPlus? parent;

    public override void StartEffect()
    {
        if (parent is { hifiEffect: true } && ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) parent.StartEffect();
    }
}
