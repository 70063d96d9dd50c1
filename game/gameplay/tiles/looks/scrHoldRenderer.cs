namespace Tessaroon;

/// <summary>
/// Draws the strip of a hold tile, which follows the orbit around its turns to the next tile, fills while the key is
/// held and empties when it is let go too early. The shader places the strip, so moving tiles rebuild no mesh.
/// </summary>
public sealed partial class scrHoldRenderer : QuorBase
{
    public scrFloor startFloor = null!;
    /// <summary>The tiles that the strip's start and end take width and opacity from.</summary>
    public scrFloor? headFloor;
    public scrFloor? tailFloor;
    public Mesh? m_mesh;
    public MeshRenderer? m_meshRenderer;
    public Bounds meshBounds;
    public Texture? tex;
    /// <summary>Builds the strip at the start from the object's own mesh.</summary>
    public bool autoGenerate;
    public Color touchColor;
    public float totalAngleLength;
    public int addedLoops;
    public float isCCWMult = 1;

    public void CreateMesh() { } // declared only
    public void UpdateMesh() { } // declared only
    public void UpdateColor(Color holdColor, float percentageToColor) { } // declared only
    public void UpdateColor(float percentageToColor) => UpdateColor(touchColor, percentageToColor);
    /// <summary>The hold ended as it should.</summary>
    public void Hit() { } // declared only
    /// <summary>The hold was let go: the strip empties.</summary>
    public void Unfill(bool withHoldTiming) { } // declared only
    /// <summary>Takes over the tile's direction after it was turned round.</summary>
    public void UpdateFoolDir() { } // declared only
}
