namespace Tessaroon;

/// <summary>Room for what the scene puts there.</summary>
public sealed class MobileMenuBlankScreen : MobileMenuScreen
{
    public override void Instantiate()
    {
        base.Instantiate();
        transform = new SceneObject("Blank Screen").Transform;
    }
}
