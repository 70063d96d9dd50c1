namespace Tessaroon;

/// <summary>The screen on which planets change their colours.</summary>
public sealed class MobileMenuColorScreen : MobileMenuScreen
{
    public override void Instantiate()
    {
        base.Instantiate();
        transform = ColorsTemplate.Make().Transform;
    }
}
