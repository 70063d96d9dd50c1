namespace Tessaroon;

/// <summary>Before the first beat the planets spin two turns and settle.</summary>
public sealed class IntroSpin : StoryPiece
{
    private float angle = 4 * MathF.PI;

    public override void WriteBeats()
    {
        mu(-8, AdjustPlanetAngle, 1);
        mb(-4, PlanetTween, -1);
    }

    public void PlanetTween()
    {
        angle = 4 * MathF.PI;
        Tweens.To(() => angle, value => angle = value, 0, beats(3.5f)).WithEase(Ease.OutQuart).WithTarget(level);
    }

    public void AdjustPlanetAngle() => controller.chosenPlanet.cosmeticAngle = angle;
}
