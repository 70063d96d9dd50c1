namespace Tessaroon;

/// <summary>Turns the rings and halos around a planet, neighbours in opposite directions.</summary>
public sealed class PalettePlanet : Component
{
    /// <summary>In degrees a second.</summary>
    public float ringRotationSpeed, haloRotationSpeed;
    public Transform outerRing = null!, innerRing = null!, outerHalo = null!, middleHalo = null!, innerHalo = null!;

    public override void Update()
    {
        Turn(outerRing, ringRotationSpeed);
        Turn(innerRing, -ringRotationSpeed);
        Turn(outerHalo, haloRotationSpeed);
        Turn(middleHalo, -haloRotationSpeed);
        Turn(innerHalo, haloRotationSpeed);
    }

    private static void Turn(Transform part, float speedDeg) => part.LocalRotation *= Rotations.AboutZDeg(speedDeg * Time.Delta);
}
