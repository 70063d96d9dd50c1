namespace Tessaroon;

/// <summary>The base of effects that make a switch of a map's tile: it shows an icon and never glows.</summary>
public abstract class MenuTileEffect : ffxPlusBase
{
    public override void OnCreate()
    {
        base.OnCreate();
        floor.disableGlow = true;
        floor.PutOutGlows();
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
