namespace Tessaroon;

/// <summary>A pig that can't be moved. While it is held, it holds its breath.</summary>
public sealed class MobileMenuGrabbablePig : MobileMenuGrabbable
{
    public override void Move(Vector2 pos) { }
}
