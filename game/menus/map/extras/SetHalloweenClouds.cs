namespace Tessaroon;

/// <summary>Gives clouds another colour in the week of Halloween.</summary>
public sealed class SetHalloweenClouds : QuorBase
{
    public Color color;

    public override void OnCreate()
    {
        if (IsHalloweenWeek() && Get<ParticleSystem>() is { } clouds) clouds.StartColor = new MinMaxGradient(color);
    }
}
