namespace Tessaroon;

/// <summary>It stays where it is and holds its breath.</summary>
public sealed class MobileMenuGrabbablePig : MobileMenuGrabbable
{
    public override void Move(Vector2 pos) { }
}
