/*
 * Turns by degreesPerSecond times the frame's duration, so the speed doesn't depend on the frame
 * rate: 30 gives a full turn in 12 seconds.
 */
namespace Tessaroon;

/// <summary>Rotates its object steadily.</summary>
public sealed class scrRotate : Component
{
    public float degreesPerSecond;

    public override void Update() => Transform.LocalRotation *= Rotations.AboutZDeg(degreesPerSecond * Time.Delta);
}
