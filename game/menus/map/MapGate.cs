namespace Tessaroon;

/// <summary>Gives a tile its own icon, also in place of the usual one for portals.</summary>
public sealed class MapGate : Component
{
    public Sprite icon = null!;

    public override void Start() => Get<scrFloor>()!.SetIconSprite(icon);
}
