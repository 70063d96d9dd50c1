namespace Tessaroon;

/// <summary>Moves its object slowly towards the pivot planet.</summary>
public sealed class scrCamera3D : QuorBase
{
    /// <summary>Share of the remaining distance that is covered in each frame, at 60 frames a second.</summary>
    public float speed = 0.005f;

    public override void Update()
    {
        float fraction = 1 - Numbers.FactorFrom60Fps(1 - speed, Time.Delta);
        Transform.Position = Vector3.Lerp(Transform.Position, controller.chosenPlanet.Transform.Position, fraction);
    }
}
