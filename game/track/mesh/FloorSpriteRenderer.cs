namespace Tessaroon;

/// <summary>Draws a tile as a sprite that the tile chooses from its angles, as old levels ask for.</summary>
public sealed class FloorSpriteRenderer : FloorRenderer
{
    public SpriteRenderer spriteRenderer => (SpriteRenderer)renderer;

    public override Color color { get => spriteRenderer.Color; set => spriteRenderer.Color = value; }
    public override Sprite? sprite { get => spriteRenderer.Sprite; set => spriteRenderer.Sprite = value; }

    public override void SetAngle(float entryAngle, float exitAngle) { }
}
