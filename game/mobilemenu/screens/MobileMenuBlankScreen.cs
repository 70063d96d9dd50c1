namespace Tessaroon;

/// <summary>An empty screen, on which the scene can place objects.</summary>
public sealed class MobileMenuBlankScreen : MobileMenuScreen
{
    public override void Instantiate()
    {
        base.Instantiate();
        transform = new SceneObject("Blank Screen").Transform;
    }
}
