namespace Tessaroon;

/// <summary>Stretches a strip on screens that are wider than usual.</summary>
public sealed class WiderScreen : Component
{
    private const float Usual = 16 / 9f;

    private float stretch = 1;

    public override void OnCreate() => Update();

    /// <summary>Others scale it too, so only what is new comes on top.</summary>
    public override void Update()
    {
        float needed = Math.Max(Window.Aspect / Usual, 1);
        if (needed == stretch) return;
        Transform.LocalScale *= new Vector3(needed / stretch, 1, 1);
        stretch = needed;
    }
}
