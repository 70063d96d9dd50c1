namespace Tessaroon;

/// <summary>
/// Covers a tile that holds a single step. The biscuit cracks when a planet lands on it, and breaks once the planet has left.
/// </summary>
public sealed class Biscuit : QuorBase
{
    private const float PartWay = 0.15f, PartDeg = 20, FallWay = 1.2f, FallSeconds = 1.2f, CrumbSeconds = 1, FadeSeconds = 0.5f;

    private static readonly FrameSheet drawing = Content.LoadDrawing("figures/loose-tile")!;

    public required scrFloor tile;
    private SpriteRenderer picture = null!;

    public override void OnCreate() => picture = WorldParts.Picture(Transform, "Biscuit", drawing.Find("whole"));

    public void Crack()
    {
        picture.Sprite = drawing.Find("cracked");
        new SceneObject("Flash", picture.Transform).Add<TileFlash>();
    }

    public override void Update()
    {
        if (tile.isLandable) return;
        Enabled = false;
        picture.Object.SetActive(false);
        // The tile falls like any other that holds a single step. Hide it, and let the two halves fall in its place.
        tile.SetColor(Color.Clear);
        Fall("half-left", -1);
        Fall("half-right", 1);
        SpriteRenderer crumbs = Leave("crumbs");
        crumbs.FadeTo(0, FadeSeconds).WithDelay(CrumbSeconds).OnComplete(() => crumbs.Object.Destroy());
    }

    private void Fall(string half, int side)
    {
        SpriteRenderer piece = Leave(half);
        Transform place = piece.Transform;
        place.MoveTo(place.Position + new Vector3(side * PartWay, -FallWay, 0), FallSeconds, Ease.InCubic);
        place.TurnBy(-side * PartDeg, FallSeconds, Ease.OutCubic);
        place.ScaleTo(0.5f, FallSeconds, Ease.InCubic);
        piece.FadeTo(0, FallSeconds, Ease.InCubic).OnComplete(() => piece.Object.Destroy());
    }

    private SpriteRenderer Leave(string frame)
    {
        SpriteRenderer piece = WorldParts.Picture(null, frame, drawing.Find(frame));
        piece.Transform.Position = tile.startPos;
        return piece;
    }
}
