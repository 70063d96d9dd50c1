namespace Tessaroon;

/// <summary>A pig that can't be dragged. While it is held, it is a little smaller.</summary>
public sealed class MobileMenuGrabbablePig : MobileMenuGrabbable
{
    public override void Move(Vector2 pos) { }
}
