namespace Tessaroon;

/// <summary>Before the first beat the planets spin two turns and settle.</summary>
public sealed class IntroSpin : StoryPiece
{
    private const float StartBeat = -4, EndBeat = -0.5f;

    public override void RegisterActions() => mu(-8, AdjustPlanetAngle, 1);

    /// <summary>The angle only depends on the beat. So without a count-in, no spin is left over for the first tiles.</summary>
    public void AdjustPlanetAngle()
    {
        float remaining = 1 - Numbers.Clamp01(((float)songBeat - StartBeat) / (EndBeat - StartBeat));
        controller.chosenPlanet.cosmeticAngle = 4 * MathF.PI * MathF.Pow(remaining, 4);
    }
}
