namespace Tessaroon;

/// <summary>
/// The level's background picture: as large as the view, at its own size, or tiled. If it loops, it jumps by whole pictures, so
/// that it never leaves the view.
/// </summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrCustomBackgroundSprite : QuorBase
{
    /// <summary>
    /// Materials for a single picture and for tiles. A single picture must not show the colours of the opposite edge at an edge;
    /// tiles need them there to join without gaps.
    /// </summary>
    private static readonly Material singleMaterial = new("Sprites/Tile"), tiledMaterial = new("Sprites/Default");

    public SpriteRenderer displayedSprite = null!;
    /// <summary>The picture from the level's settings. Events can show others.</summary>
    public TextureManager.CustomSprite? baseSprite;
    /// <summary>Copies around the picture, shown when it loops without being tiled.</summary>
    public SpriteRenderer[] loopSprites = [];
    /// <summary>Offset of each copy, in sizes of the picture.</summary>
    public Vector2[] loopCoords = [];
    public bool looping = true;
    public bool tiled;
    public bool fitScreen = true;
    /// <summary>Whether the picture turns with the camera.</summary>
    public bool lockRot;
    public scrParallax parallax = null!;
    /// <summary>In units of the world.</summary>
    public Vector2 imgSize;
    public TextureManager imgHolder = null!;
    public Camera gameCam = null!;

    public override void OnCreate()
    {
        displayedSprite = Get<SpriteRenderer>()!;
        parallax = Get<scrParallax>()!;
        gameCam = controller.camy.Get<Camera>()!;
        imgHolder = scnGame.instance.imgHolder;
    }

    public override void LateUpdate()
    {
        if (displayedSprite.Sprite == null) return;
        Transform.Rotation = lockRot ? gameCam.Transform.Rotation : Quaternion.Identity;
        Vector2 viewSize = 2 * gameCam.HalfView;
        Vector2 step = tiled ? UpdateTiledSize(viewSize) : UpdatePictureSizes(fitScreen ? viewSize : imgSize);
        if (looping) FollowCamera(step * Vector2.Abs(Transform.LocalScale.xy()));
        else ResetPosition();
    }

    /// <summary>Shows a picture; null clears the background.</summary>
    public void SetCustomBG(TextureManager.CustomSprite? sprite, Color color, bool tiledToggle, bool loopingToggle,
        bool fitScreenToggle, float scale, bool lockRotToggle, bool smoothing)
    {
        Transform.Position = Vector3.Zero;
        Sprite? picture = sprite?.GetSprite(smoothing ? TextureManager.ImageOptions.Smooth : TextureManager.ImageOptions.None);
        Show(displayedSprite, picture, color);
        foreach (SpriteRenderer copy in loopSprites) Show(copy, picture, color);
        if (picture != null) imgSize = picture.Size;
        parallax.dontalter_x = parallax.dontalter_y = false;
        lockRot = lockRotToggle;
        ToggleTiledAndLooping(tiledToggle, loopingToggle, fitScreenToggle);
        SetScale(scale);
    }

    public void ClearCustomBG() => SetCustomBG(null, Color.White, false, true, true, 1, false, true);

    public void ToggleTiledAndLooping(bool tiledToggle, bool loopingToggle, bool fitScreenToggle)
    {
        tiled = tiledToggle;
        looping = loopingToggle;
        fitScreen = fitScreenToggle;
        displayedSprite.Fill = tiled ? SpriteFill.Repeated : SpriteFill.Stretched;
        displayedSprite.SharedMaterial = tiled ? tiledMaterial : singleMaterial;
        foreach (SpriteRenderer copy in loopSprites)
        {
            copy.Fill = SpriteFill.Stretched;
            copy.SharedMaterial = singleMaterial;
            copy.Object.SetActive(!tiled && looping);
        }
    }

    public void SetScale(float scale) => Transform.LocalScale = new Vector3(scale, scale, 1);

    private static void Show(SpriteRenderer renderer, Sprite? picture, Color color)
    {
        renderer.Sprite = picture;
        renderer.Color = color;
    }

    /// <summary>
    /// Uses an even number of tiles on each axis, so that the pattern doesn't shift when zooming changes their number. Returns
    /// the size of a jump.
    /// </summary>
    private Vector2 UpdateTiledSize(Vector2 viewSize)
    {
        var area = new Vector2(RoundUpToEven(viewSize.X / imgSize.X), RoundUpToEven(viewSize.Y / imgSize.Y)) * imgSize;
        displayedSprite.Size = looping ? 3 * area : area;
        return area;
    }

    private Vector2 UpdatePictureSizes(Vector2 size)
    {
        displayedSprite.Size = size;
        for (int i = 0; looping && i < loopSprites.Length; i++)
        {
            loopSprites[i].Transform.LocalPosition = new Vector3(size * loopCoords[i], 0);
            loopSprites[i].Size = size;
        }
        return size;
    }

    private static float RoundUpToEven(float count) => 2 * MathF.Ceiling(MathF.Ceiling(count) / 2);

    /// <summary>
    /// Moves the picture by whole steps once the camera is more than half a step away. Steps follow the picture's own axes,
    /// because its copies only line up along these.
    /// </summary>
    private void FollowCamera(Vector2 step)
    {
        parallax.dontalter_x = Numbers.IsNear(parallax.multiplier_x, 0);
        parallax.dontalter_y = Numbers.IsNear(parallax.multiplier_y, 0);
        Quaternion rotation = Transform.Rotation;
        Vector2 cameraOffset = Vector2.Transform((gameCam.Transform.Position - Transform.Position).xy(), Quaternion.Inverse(rotation));
        Vector2 jump = Vector2.Transform(new Vector2(RoundToSteps(cameraOffset.X, step.X), RoundToSteps(cameraOffset.Y, step.Y)), rotation);
        if (jump == Vector2.Zero) return;
        // Move the picture along axes that the parallax doesn't control. For the others, shift the parallax's reference point.
        Transform.Position += new Vector3(parallax.dontalter_x ? jump.X : 0, parallax.dontalter_y ? jump.Y : 0, 0);
        parallax.posCamAtStart -= new Vector3(
            parallax.dontalter_x ? 0 : jump.X / parallax.multiplier_x, parallax.dontalter_y ? 0 : jump.Y / parallax.multiplier_y,
            0);
        parallax.SetTrans();
    }

    /// <summary>Returns to the normal position immediately, because a picture that looped until now may be far away.</summary>
    private void ResetPosition()
    {
        parallax.posCamAtStart = Vector3.Zero;
        parallax.SetTrans();
    }

    private static float RoundToSteps(float distance, float step) => step > 0 ? MathF.Round(distance / step) * step : 0;
}
