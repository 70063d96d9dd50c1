namespace Tessaroon;

/// <summary>Gives a tile that leads elsewhere an icon of its own, in place of the usual portal's.</summary>
public sealed class MapGate : Component
{
    public Sprite icon = null!;

    public override void Start() => Get<scrFloor>()!.SetIconSprite(icon);
}
