/*
 * Activates an object and tweens its local rotation, as a quaternion in Fast mode and as Euler
 * angles in the others.
 */
namespace Tessaroon;

/// <summary>Turns an object of the scene when the planet lands.</summary>
public sealed class ffxSpriteRotate : ffxPlusBase
{
    public SceneObject? spriteObject;
    public Vector3 angleDegrees;
    /// <summary>In seconds. Negative values are in beats.</summary>
    public float time;
    public SpriteRotateMode rotateMode;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        // At low quality the object isn't even activated.
        if (!spriteObject.Exists() || ctrl.visualQuality == VisualQuality.Low) return;
        spriteObject.SetActive(true);
        Transform transform = spriteObject.Transform;
        // With beats of 0.5 seconds, a time of -2 lasts 1 second.
        float seconds = time < 0 ? -time * beatSeconds : time;
        if (rotateMode == SpriteRotateMode.Fast)
        {
            Quaternion end = Rotations.FromEulerDeg(angleDegrees);
            Tweens.To(() => transform.LocalRotation, value => transform.LocalRotation = value, end, seconds).WithTarget(transform);
            return;
        }
        // From 30 degrees, an angle of 90 ends at 120 if Added, otherwise at 90.
        Tweens.To(() => transform.LocalEulerDeg, value => transform.LocalEulerDeg = value, angleDegrees, seconds)
            .Relative(rotateMode == SpriteRotateMode.Added).WithTarget(transform);
    }
}
