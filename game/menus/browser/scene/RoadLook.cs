namespace Tessaroon;

/// <summary>Makes a tile that a scene has placed a square of paper road; its size hangs on the controller, which comes later.</summary>
internal sealed class RoadLook : QuorBase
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
