namespace Tessaroon;

/// <summary>The default background: a large tile and some shapes, for levels without a picture of their own.</summary>
public sealed class TutorialBackground : QuorBase
{
    public Transform? tile;
    public SpriteRenderer? tileRenderer;
    public BGShapeType bgShapeType;

    public void SetTileColor(Color color) { } // declared only
    public void SetShapeType(BGShapeType type) { } // declared only
    public void SetShapeColor(Color color) { } // declared only
}
