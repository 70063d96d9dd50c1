namespace Tessaroon;

/// <summary>
/// Fades a figure of several layers as one picture: faded one by one, they would show through each other. While the figure is
/// partly transparent, a separate camera draws the layers into a texture, which is shown instead.
/// </summary>
public sealed class FlattenedLayers : Component
{
    public const int MaxTextureSize = 2048;
    /// <summary>Lets the camera draw before all cameras that show the world.</summary>
    private const float CameraDepth = -100;

    private IReadOnlyList<SpriteRenderer> layers = [];
    private float radius, opacity = 1;
    private int originalLayer;
    private Camera camera = null!;
    private SpriteRenderer flattenedRenderer = null!;

    /// <param name="radius">Maximum distance of the layers from the figure's origin, in its own units.</param>
    public static FlattenedLayers AddTo(SceneObject figure, IReadOnlyList<SpriteRenderer> layers, float radius)
    {
        SceneObject holder = WorldParts.Holder(figure.Transform, "Photo", Vector2.Zero);
        SpriteRenderer backmostLayer = layers.MinBy(static layer => layer.SortingOrder)!;
        var flattenedRenderer = WorldParts.Picture(holder.Transform, "Print", null, backmostLayer.SortingOrder, backmostLayer.SortingLayerName);
        var camera = new SceneObject("Camera", holder.Transform).Add<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        camera.LayerMask = Layers.Mask(Layers.OffscreenFigure);
        camera.Clear = ClearMode.Color;
        camera.ClearColor = Color.Clear;
        camera.Depth = CameraDepth;
        camera.Enabled = false;
        flattenedRenderer.Enabled = false;
        return (FlattenedLayers)figure.Add(new FlattenedLayers
        {
            layers = layers, radius = radius, originalLayer = figure.Layer, camera = camera, flattenedRenderer = flattenedRenderer,
        });
    }

    public float Opacity
    {
        get => opacity;
        set
        {
            opacity = value;
            bool isFading = opacity is > 0 and < 1;
            if (isFading != camera.Enabled) SetFlattened(isFading);
            foreach (SpriteRenderer layer in layers) layer.Enabled = opacity > 0;
            flattenedRenderer.Color = Color.White.WithAlpha(opacity);
        }
    }

    /// <summary>Draws the figure only into this texture from now on. The caller shows the texture, and can fade it.</summary>
    public void RenderInto(RenderTexture texture)
    {
        SetFlattened(true);
        camera.Target?.Destroy();
        camera.Target = texture;
        flattenedRenderer.Enabled = false;
    }

    /// <summary>The camera isn't needed while the texture isn't shown.</summary>
    public void SetCameraEnabled(bool isEnabled) => camera.Enabled = isEnabled;

    /// <summary>
    /// Adapts the camera to the figure's size, which may change at any time, for example with the zoom of the view.
    /// </summary>
    public override void LateUpdate() => camera.Size = radius * Transform.WorldScale.Y;

    public override void OnDestroy() => camera.Target?.Destroy();

    /// <summary>
    /// Shows the layers themselves, or a texture of them that is as sharp as they are on the screen, up to
    /// <see cref="MaxTextureSize"/>.
    /// </summary>
    private void SetFlattened(bool isFlattened)
    {
        camera.Enabled = flattenedRenderer.Enabled = isFlattened;
        foreach (SpriteRenderer layer in layers) layer.Object.Layer = isFlattened ? Layers.OffscreenFigure : originalLayer;
        camera.Target?.Destroy();
        camera.Target = null;
        flattenedRenderer.Sprite = null;
        if (!isFlattened) return;
        float pixelsPerUnit = Window.Height / (2 * scrCamera.instance.camobj.Size) * Transform.WorldScale.Y;
        int pixels = Math.Clamp((int)MathF.Ceiling(2 * radius * pixelsPerUnit), 1, MaxTextureSize);
        camera.Target = new RenderTexture(pixels, pixels, "Photo");
        flattenedRenderer.Sprite = new Sprite(camera.Target, pixels / (2 * radius));
    }
}
