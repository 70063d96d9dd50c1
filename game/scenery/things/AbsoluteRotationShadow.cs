namespace Tessaroon;

/// <summary>Keeps the shadow of a text falling in the same direction while the text rotates.</summary>
public sealed class AbsoluteRotationShadow : Component
{
    public Vector2 origDistance;
    private Text text = null!;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        origDistance = text.ShadowOffset;
    }

    public override void LateUpdate() => text.ShadowOffset = origDistance.RotateDeg(-Transform.EulerDeg.Z);
}
