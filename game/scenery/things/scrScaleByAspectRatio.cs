namespace Tessaroon;

/// <summary>Shrinks its object in windows that are narrower than the reference aspect ratio.</summary>
public sealed class scrScaleByAspectRatio : QuorBase
{
    public float referenceAspectRatio = 16 / 9f;
    public Vector2 baseScale;

    public override void OnCreate() => baseScale = new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);

    public override void Update()
    {
        float ratio = Window.Aspect / referenceAspectRatio;
        if (ratio < 1) Transform.LocalScale = new Vector3(baseScale * ratio, 0);
    }
}
