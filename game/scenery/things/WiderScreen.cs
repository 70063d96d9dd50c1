namespace Tessaroon;

/// <summary>Stretches a strip in windows that are wider than 16:9.</summary>
public sealed class WiderScreen : Component
{
    private const float DefaultAspect = 16 / 9f;

    private float stretch = 1;

    public override void OnCreate() => Update();

    /// <summary>Other scripts scale the object too, so only the change since the last frame is applied.</summary>
    public override void Update()
    {
        float newStretch = Math.Max(Window.Aspect / DefaultAspect, 1);
        if (newStretch == stretch) return;
        Transform.LocalScale *= new Vector3(newStretch / stretch, 1, 1);
        stretch = newStretch;
    }
}
