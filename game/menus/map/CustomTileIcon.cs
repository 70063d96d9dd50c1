namespace Tessaroon;

/// <summary>Gives a tile its own icon. If the tile is a portal, this icon replaces the usual one.</summary>
public sealed class CustomTileIcon : Component
{
    public Sprite icon = null!;

    public override void Start() => Get<scrFloor>()!.SetIconSprite(icon);
}
