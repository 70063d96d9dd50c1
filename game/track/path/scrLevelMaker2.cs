namespace Tessaroon;

/// <summary>The look settings of the level maker's tiles, set by the scene.</summary>
public sealed class scrLevelMaker2 : Component
{
    /// <summary>Whether the tiles have the shape <see cref="TileShape.Long"/>.</summary>
    public bool BigTiles;
    public Color tilecolor = Color.White;
    public Texture? holdTex;
    /// <summary>A second reference to the level maker's tiles.</summary>
    public List<scrFloor>? listFloorClone;
}
