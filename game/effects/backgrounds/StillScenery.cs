namespace Tessaroon;

/// <summary>
/// A finale's scenery as one picture, for machines on which things around the road are too much. It covers the view and stands still; its file
/// lies beside the level. Levels without one keep the plain sky.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class StillScenery : QuorBase
{
    public const string FileName = "lofi-bg.png";

    public SpriteRenderer picture = null!;
    /// <summary>Which draws it.</summary>
    public Camera view = null!;

    public void Show(string levelFile)
    {
        bool isWanted = isOfficialLevel && controller is { isbosslevel: true, visualQuality: VisualQuality.Low };
        string name = $"{Path.GetRelativePath(Content.Root, Path.GetDirectoryName(levelFile)!).Replace('\\', '/')}/{FileName}";
        picture.Sprite = isWanted && Content.Exists(name) ? Content.LoadSprite(name) : null;
    }

    public override void LateUpdate()
    {
        if (picture.Sprite is not { } sprite) return;
        Vector2 shares = 2 * view.HalfView / sprite.Size;
        Transform.LocalScale = new Vector3(new Vector2(MathF.Max(shares.X, shares.Y)), 1);
    }
}
