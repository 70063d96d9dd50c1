/*
 * Tweens a plain number from 0 to targetAngle and adds it to the starting Z angle, so 720 gives
 * two full turns.
 */
namespace Tessaroon;

/// <summary>Turns an object of the scene by an angle.</summary>
public sealed class ffxRotateObjPlus : ffxPlusBase
{
    public Transform? objRot;
    public float targetAngle;

    public override void StartEffect()
    {
        if (!objRot.Exists()) return;
        Transform transform = objRot;
        float startAngle = transform.EulerDeg.Z, addedAngle = 0;
        Tweens.To(() => addedAngle, value =>
        {
            addedAngle = value;
            // Each step also sets the local X and Y angles to 0.
            transform.LocalEulerDeg = new Vector3(0, 0, startAngle + addedAngle);
        }, targetAngle, duration).WithEase(ease).WithTarget(transform);
    }
}
