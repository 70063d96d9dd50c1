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
        (cam.Size, cam.Clear, cam.ClearColor, cam.LayerMask) =
            (HalfHeight, ClearMode.Color, Palette.Ink, Layers.Mask(Layers.Thumbnail));
        // The camera never draws to the screen, only to the file.
        (cam.Enabled, cam.Target) = (false, new RenderTexture(Width, Height, "Thumbnail"));
        portalQuad = Part("Picture", 0);
        gradient = Part("Colour", 1);
        gradient.Sprite = new Sprite(Rising(), PixelsPerUnit);
        gradient.Transform.LocalScale = new Vector3(Width, 1, 1);
        zephraneTag = Part("Tag", 2);
        zephraneTag.Sprite = Content.FindSprite("icons/finish");
        zephraneTag.Transform.LocalPosition = new Vector3(HalfHeight, HalfHeight - 1, 1);
    }

    /// <summary>Draws the thumbnail, and returns the path of its file, which replaces an earlier one.</summary>
    public string MakeThumbnail(Texture portalImage, Color backgroundColor, DLCManager[] requiredDLC)
    {
        portalQuad.Sprite = new Sprite(portalImage, PixelsPerUnit);
        float cover = Math.Max((float)Width / portalImage.Width, (float)Height / portalImage.Height);
        portalQuad.Transform.LocalScale = new Vector3(cover, cover, 1);
        gradient.Color = backgroundColor.WithAlpha(1);
        zephraneTag.Enabled = requiredDLC.Contains(ZephraneManager.instance);
        Drawing.Render(cam);
        string path = Path.Combine(TemporaryFiles.Folder, "thumbnail.png");
        cam.Target!.SaveAsPNG(path, isOpaque: true);
        return path;
    }

    private SpriteRenderer Part(string name, int order)
    {
        var part = new SceneObject(name, Transform) { Layer = Layers.Thumbnail }.Add<SpriteRenderer>();
        part.Transform.LocalPosition = new Vector3(0, 0, 1);
        part.SortingOrder = order;
        return part;
    }

    /// <summary>A column that fades from the lower edge up.</summary>
    private static Texture Rising()
    {
        var pixels = new byte[Height * 4];
        for (int row = 0; row < Height; row++)
        {
            pixels.AsSpan(row * 4, 3).Fill(byte.MaxValue);
            float share = 1 - (float)row / Height;
            pixels[row * 4 + 3] = (byte)(220 * share * share);
        }
        return new Texture(1, Height, pixels, "Rising");
    }
}
