namespace Tessaroon;

/// <summary>Base class of effects that turn a tile of the map into a switch. Such a tile has an icon and never glows.</summary>
public abstract class MenuTileEffect : ffxPlusBase
{
    public override void OnCreate()
    {
        base.OnCreate();
        floor.disableGlow = true;
        floor.DisableGlows();
    }

    protected void ShowIcon(Sprite? icon, bool isMirrored = false)
    {
        floor.SetIconSprite(icon);
        floor.SetIconFlipped(isMirrored);
    }

    protected void ShowIcon(FloorIcon icon)
    {
        floor.floorIcon = icon;
        floor.UpdateIconSprite(true);
    }
}
