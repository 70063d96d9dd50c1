namespace Tessaroon;

/// <summary>
/// Covers a tile that holds a single step. The biscuit cracks when a planet lands on it, and breaks once the planet has left.
/// </summary>
public sealed class Biscuit : QuorBase
{
    private const float SplitDistance = 0.15f, SplitDeg = 20, FallDistance = 1.2f, FallSeconds = 1.2f, CrumbSeconds = 1, FadeSeconds = 0.5f;

    private static readonly FrameSheet sheet = Content.LoadDrawing("figures/loose-tile")!;

    public required scrFloor tile;
    private SpriteRenderer renderer = null!;

    public override void OnCreate() => renderer = WorldParts.Picture(Transform, "Biscuit", sheet.Find("whole"));

    public void Crack()
    {
        renderer.Sprite = sheet.Find("cracked");
        new SceneObject("Flash", renderer.Transform).Add<TileFlash>();
    }

    public override void Update()
    {
        if (tile.isLandable) return;
        Enabled = false;
        renderer.Object.SetActive(false);
        // The tile falls like any other that holds a single step. Hide it, and let the two halves fall in its place.
        tile.SetColor(Color.Clear);
        Fall("half-left", -1);
        Fall("half-right", 1);
        SpriteRenderer crumbs = AddPiece("crumbs");
        crumbs.FadeTo(0, FadeSeconds).WithDelay(CrumbSeconds).OnComplete(() => crumbs.Object.Destroy());
    }

    private void Fall(string frame, int side)
    {
        SpriteRenderer piece = AddPiece(frame);
        Transform pieceTransform = piece.Transform;
        pieceTransform.MoveTo(pieceTransform.Position + new Vector3(side * SplitDistance, -FallDistance, 0), FallSeconds, Ease.InCubic);
        pieceTransform.TurnBy(-side * SplitDeg, FallSeconds, Ease.OutCubic);
        pieceTransform.ScaleTo(0.5f, FallSeconds, Ease.InCubic);
        piece.FadeTo(0, FallSeconds, Ease.InCubic).OnComplete(() => piece.Object.Destroy());
    }

    private SpriteRenderer AddPiece(string frame)
    {
        SpriteRenderer piece = WorldParts.Picture(null, frame, sheet.Find(frame));
        piece.Transform.Position = tile.startPos;
        return piece;
    }
}
