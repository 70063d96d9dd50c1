namespace Tessaroon;

/// <summary>Lets the shadow of a text fall the same way however the text is turned.</summary>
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
