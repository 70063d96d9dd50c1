namespace Tessaroon;

/// <summary>Writes into the scrolling text how far the planets turn on the current tile.</summary>
public sealed class ffxSetOptionsText : WindowEffect
{
    public scrOptionsExperiencingText? experiencingText;

    public override void StartEffect()
    {
        if (IsLowQuality || ctrl.currFloor.OrNull() is not { } tile || tile.seqID > lm.listFloors.Count - 2) return;
        experiencingText.OrNull()?.SetAngleText(MathF.Round(float.RadiansToDegrees((float)tile.angleLength)));
    }
}
