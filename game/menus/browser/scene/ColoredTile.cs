/*
 * Shapes and colours the scrFloor on its own object in OnCreate, so the colour must be set before
 * the component is added.
 */
namespace Tessaroon;

/// <summary>Makes its tile a coloured square.</summary>
internal sealed class ColoredTile : Component
{
    public Color color = Palette.Cream;

    public override void OnCreate()
    {
        scrFloor floor = Get<scrFloor>()!;
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(color);
        floor.dontChangeMySprite = floor.disableGlow = true;
    }
}
