namespace Tessaroon;

/// <summary>
/// Fades a figure of several layers as one picture: faded one by one, they would show through each other. While the figure is
/// partly transparent, a separate camera draws the layers into a texture, which is shown instead.
/// </summary>
public sealed class LayersAsOne : Component
{
    public const int MostPixels = 2048;
    /// <summary>Lets the camera draw before all cameras that show the world.</summary>
    private const float CameraDepth = -100;

    private IReadOnlyList<SpriteRenderer> layers = [];
    private float reach, opacity = 1;
    private int usualLayer;
    private Camera camera = null!;
    private SpriteRenderer photo = null!;

    /// <param name="reach">Maximum distance of the layers from the figure's origin, in its own units.</param>
    public static LayersAsOne AddTo(SceneObject figure, IReadOnlyList<SpriteRenderer> layers, float reach)
    {
        SceneObject place = WorldParts.Holder(figure.Transform, "Photo", Vector2.Zero);
        SpriteRenderer back = layers.MinBy(static layer => layer.SortingOrder)!;
        var photo = WorldParts.Picture(place.Transform, "Print", null, back.SortingOrder, back.SortingLayerName);
        var camera = new SceneObject("Camera", place.Transform).Add<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        (camera.LayerMask, camera.Clear, camera.ClearColor) = (Layers.Mask(Layers.Photo), ClearMode.Color, Color.Clear);
        (camera.Depth, camera.Enabled, photo.Enabled) = (CameraDepth, false, false);
        return (LayersAsOne)figure.Add(new LayersAsOne { layers = layers, reach = reach, usualLayer = figure.Layer, camera = camera, photo = photo });
    }

    public float Opacity
    {
        get => opacity;
        set
        {
            opacity = value;
            bool isFading = opacity is > 0 and < 1;
            if (isFading != camera.Enabled) ShowPhoto(isFading);
            foreach (SpriteRenderer layer in layers) layer.Enabled = opacity > 0;
            photo.Color = Color.White.WithAlpha(opacity);
        }
    }

    /// <summary>Draws the figure only into this texture from now on. The caller shows the texture, and can fade it.</summary>
    public void SitFor(RenderTexture print)
    {
        ShowPhoto(true);
        camera.Target?.Destroy();
        camera.Target = print;
        photo.Enabled = false;
    }

    /// <summary>Turns the camera on or off. It isn't needed while the texture isn't shown.</summary>
    public void WatchModel(bool isWatched) => camera.Enabled = isWatched;

    /// <summary>
    /// Adapts the camera to the figure's size, which may change at any time, for example with the zoom of the view.
    /// </summary>
    public override void LateUpdate() => camera.Size = reach * Transform.WorldScale.Y;

    public override void OnDestroy() => camera.Target?.Destroy();

    /// <summary>
    /// Shows the layers themselves, or a texture of them that is as sharp as they are on the screen, up to
    /// <see cref="MostPixels"/>.
    /// </summary>
    private void ShowPhoto(bool isShown)
    {
        camera.Enabled = photo.Enabled = isShown;
        foreach (SpriteRenderer layer in layers) layer.Object.Layer = isShown ? Layers.Photo : usualLayer;
        camera.Target?.Destroy();
        camera.Target = null;
        photo.Sprite = null;
        if (!isShown) return;
        float pixelsPerUnit = Window.Height / (2 * scrCamera.instance.camobj.Size) * Transform.WorldScale.Y;
        int pixels = Math.Clamp((int)MathF.Ceiling(2 * reach * pixelsPerUnit), 1, MostPixels);
        camera.Target = new RenderTexture(pixels, pixels, "Photo");
        photo.Sprite = new Sprite(camera.Target, pixels / (2 * reach));
    }
}
