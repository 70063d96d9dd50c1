namespace Tessaroon;

/// <summary>Rings and halos that turn about a planet, neighbours against each other.</summary>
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
