namespace Tessaroon;

/// <summary>Tells in running letters how far the planets turn on their tile.</summary>
public sealed class ffxSetOptionsText : WindowEffect
{
    public scrOptionsExperiencingText? experiencingText;

    public override void StartEffect()
    {
        if (IsLow || ctrl.currFloor.OrNull() is not { } tile || tile.seqID > lm.listFloors.Count - 2) return;
        experiencingText.OrNull()?.SetAngleText(MathF.Round(float.RadiansToDegrees((float)tile.angleLength)));
    }
}
