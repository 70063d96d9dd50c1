namespace Tessaroon;

/// <summary>Turns an object of the scene by an angle.</summary>
public sealed class ffxRotateObjPlus : ffxPlusBase
{
    public Transform? objRot;
    public float targetAngle;

    public override void StartEffect()
    {
        if (!objRot.Exists()) return;
        Transform turned = objRot;
        float start = turned.EulerDeg.Z, added = 0;
        Tweens.To(() => added, value =>
        {
            added = value;
            turned.LocalEulerDeg = new Vector3(0, 0, start + added);
        }, targetAngle, duration).WithEase(ease).WithTarget(turned);
    }
}
