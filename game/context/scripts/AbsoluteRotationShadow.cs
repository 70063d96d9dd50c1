namespace Tessaroon;

/// <summary>Lets a turned text throw its shadow by its own angle.</summary>
public sealed class AbsoluteRotationShadow : Component
{
    private Text text = null!;
    private Vector2 origDistance;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        origDistance = text.ShadowOffset;
    }

    public override void LateUpdate()
    {
        (float sin, float cos) = MathF.SinCos(Transform.EulerDeg.Z * MathF.PI / 180);
        text.ShadowOffset = new Vector2(origDistance.X * cos, origDistance.Y * sin);
    }
}
