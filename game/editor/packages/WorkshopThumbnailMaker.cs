namespace Tessaroon;

/// <summary>
/// Draws the thumbnail of a published level: its preview picture, its colour at the lower edge, and a tag if it needs the story
/// expansion. The objects for this are in the editor's scene, but only drawn on request.
/// </summary>
public sealed class WorkshopThumbnailMaker : QuorBase
{
    private const int Width = 1280, Height = 720;
    private const float PixelsPerUnit = 100, HalfHeight = Height / 2 / PixelsPerUnit;

    public SpriteRenderer portalQuad = null!, gradient = null!, zephraneTag = null!;
    public Camera cam = null!;

    public override void OnCreate()
    {
        cam = Object.Add<Camera>();
        cam.Size = HalfHeight;
        cam.Clear = ClearMode.Color;
        cam.ClearColor = Palette.Ink;
        cam.LayerMask = Layers.Mask(Layers.Thumbnail);
        // The camera never draws to the screen, only to the file.
        (cam.Enabled, cam.Target) = (false, new RenderTexture(Width, Height, "Thumbnail"));
        portalQuad = MakeRenderer("Picture", 0);
        gradient = MakeRenderer("Colour", 1);
        gradient.Sprite = new Sprite(MakeGradientTexture(), PixelsPerUnit);
        gradient.Transform.LocalScale = new Vector3(Width, 1, 1);
        zephraneTag = MakeRenderer("Tag", 2);
        zephraneTag.Sprite = Content.FindSprite("icons/finish");
        zephraneTag.Transform.LocalPosition = new Vector3(HalfHeight, HalfHeight - 1, 1);
    }

    /// <summary>Draws the thumbnail, and returns the path of its file, which replaces an earlier one.</summary>
    public string MakeThumbnail(Texture portalImage, Color backgroundColor, DLCManager[] requiredDLC)
    {
        portalQuad.Sprite = new Sprite(portalImage, PixelsPerUnit);
        float coverScale = Math.Max((float)Width / portalImage.Width, (float)Height / portalImage.Height);
        portalQuad.Transform.LocalScale = new Vector3(coverScale, coverScale, 1);
        gradient.Color = backgroundColor.WithAlpha(1);
        zephraneTag.Enabled = requiredDLC.Contains(ZephraneManager.instance);
        Drawing.Render(cam);
        string path = Path.Combine(TemporaryFiles.Folder, "thumbnail.png");
        cam.Target!.SaveAsPNG(path, isOpaque: true);
        return path;
    }

    private SpriteRenderer MakeRenderer(string name, int order)
    {
        var renderer = new SceneObject(name, Transform) { Layer = Layers.Thumbnail }.Add<SpriteRenderer>();
        renderer.Transform.LocalPosition = new Vector3(0, 0, 1);
        renderer.SortingOrder = order;
        return renderer;
    }

    /// <summary>A column that fades from the lower edge up.</summary>
    private static Texture MakeGradientTexture()
    {
        var pixels = new byte[Height * 4];
        for (int row = 0; row < Height; row++)
        {
            pixels.AsSpan(row * 4, 3).Fill(byte.MaxValue);
            float fraction = 1 - (float)row / Height;
            pixels[row * 4 + 3] = (byte)(220 * fraction * fraction);
        }
        return new Texture(1, Height, pixels, "Rising");
    }
}
