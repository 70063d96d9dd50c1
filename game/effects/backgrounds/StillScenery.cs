namespace Tessaroon;

/// <summary>
/// The scenery of a finale as one still picture that covers the view, for slower machines (low visual quality). The file, if
/// there is one, is in the level's folder.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class StillScenery : QuorBase
{
    public const string FileName = "lofi-bg.png";

    public SpriteRenderer picture = null!;
    public Camera camera = null!;

    /// <param name="levelFile">Empty if the level in the editor has no file yet.</param>
    public void Show(string? levelFile) => picture.Sprite =
        isOfficialLevel && controller is { isbosslevel: true, visualQuality: VisualQuality.Low } && FindPictureInLevelFolder(levelFile) is { } name
            ? Content.LoadSprite(name) : null;

    private static string? FindPictureInLevelFolder(string? levelFile)
    {
        if (Path.GetDirectoryName(levelFile) is not { } folder) return null;
        string name = $"{Path.GetRelativePath(Content.Root, folder).Replace('\\', '/')}/{FileName}";
        return Content.Exists(name) ? name : null;
    }

    public override void LateUpdate()
    {
        if (picture.Sprite is not { } sprite) return;
        Vector2 scales = 2 * camera.HalfView / sprite.Size;
        Transform.LocalScale = new Vector3(new Vector2(MathF.Max(scales.X, scales.Y)), 1);
    }
}
