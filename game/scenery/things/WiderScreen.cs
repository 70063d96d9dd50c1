namespace Tessaroon;

/// <summary>Stretches a strip on screens that are wider than usual.</summary>
public sealed class WiderScreen : Component
{
    private const float Usual = 16 / 9f;

    public override void OnCreate()
    {
        if (Window.Aspect > 1.78f) Transform.LocalScale *= new Vector3(Window.Aspect / Usual, 1, 1);
    }
}
