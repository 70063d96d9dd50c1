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
        if (!spriteObject.Exists() || ctrl.visualQuality == VisualQuality.Low) return;
        spriteObject.SetActive(true);
        Transform place = spriteObject.Transform;
        float seconds = time < 0 ? -time * tileBeat : time;
        if (rotateMode == SpriteRotateMode.Fast)
        {
            Quaternion end = Rotations.FromEulerDeg(angleDegrees);
            Tweens.To(() => place.LocalRotation, value => place.LocalRotation = value, end, seconds).WithTarget(place);
            return;
        }
        Tweens.To(() => place.LocalEulerDeg, value => place.LocalEulerDeg = value, angleDegrees, seconds)
            .Relative(rotateMode == SpriteRotateMode.Added).WithTarget(place);
    }
}
