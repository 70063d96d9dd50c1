namespace Tessaroon;

/// <summary>
/// An object of the phone menu that a finger can hold. By default, it can be pulled away and flies back when it is released.
/// Needs a shape on the same object.
/// </summary>
public abstract class MobileMenuGrabbable : Component
{
    private const float ReturnSeconds = 0.5f;

    /// <summary>Relative to its parent.</summary>
    public Vector2 originalPosition;
    /// <summary>If false, touches drag the view instead.</summary>
    public bool grabbable = true;
    public Tween? returnTween;

    public override void Start() => originalPosition = Transform.LocalPosition.xy();

    /// <summary>False if the object can't be held.</summary>
    public virtual bool Grab()
    {
        scrSfx.instance.PlaySfx(SfxSound.PlanetCatch, MixerGroup.InterfaceParent);
        returnTween?.Kill();
        return true;
    }

    public virtual void Move(Vector2 pos) => Transform.Position = new Vector3(pos, 0);

    public virtual void Ungrab()
    {
        scrSfx.instance.PlaySfx(SfxSound.PlanetRelease, MixerGroup.InterfaceParent);
        returnTween = Transform.MoveLocallyTo(new Vector3(originalPosition, 0), ReturnSeconds, Ease.OutSine);
    }
}
