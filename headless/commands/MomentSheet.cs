/*
 * Gathers captioned pictures of the window and writes them to one image file as a grid. Each Add
 * stores a texture, and Save then loads a scene that Build composes from the stored textures, runs
 * a few frames with drawing on and saves the result. The grid is built during Save, so pictures
 * added afterwards are not in the file.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Arranges pictures of a run side by side, each with a caption below.</summary>
internal sealed class MomentSheet(int columns = 3)
{
    private const int MomentHeight = 240, CaptionHeight = 24, Gap = 1;

    private readonly List<(string Caption, Texture Picture)> moments = [];
    /// <summary>
    /// Width of a picture on the sheet, taken from the window's shape at the latest Add. It has to
    /// be kept, because the window has the sheet's own size by the time Build runs.
    /// </summary>
    private int momentWidth;

    public int Count => moments.Count;

    /// <summary>Adds the frame that was drawn last.</summary>
    public void Add(string caption) => Add(caption, Drawing.ReadPixels()!);

    /// <param name="pixels">The pixels of a picture as large as the window.</param>
    public void Add(string caption, byte[] pixels)
    {
        momentWidth = MomentHeight * Window.Width / Window.Height;
        moments.Add((caption, new Texture(Window.Width, Window.Height, pixels) { HasMipmaps = true }));
    }

    public void Save(string path, HeadlessHost host)
    {
        int rows = (moments.Count + columns - 1) / columns;
        Scenes.Register("Moments", Build);
        Window.NarrowestAspect = Window.WidestAspect = 0;
        // This must come before the scene is loaded, as Build takes the canvas size from the
        // window. Fewer moments than columns make a narrower sheet: 2 moments of width 426 need 2
        // * 427 = 854 pixels.
        Window.SetSize(Math.Min(columns, moments.Count) * (momentWidth + Gap), rows * (MomentHeight + CaptionHeight));
        Scenes.Load("Moments");
        host.Draws = true;
        for (int i = 0; i < 3; i++) host.RunFrame();
        host.SavePicture(path);
        Console.WriteLine(path);
    }

    private void Build()
    {
        new SceneObject("Camera").Add<Camera>().ClearColor = Palette.Ink;
        RectTransform root = SceneObject.Rect("Moments").RectTransform;
        root.Add<Canvas>().ReferenceSize = new Vector2(Window.Width, Window.Height);
        for (int i = 0; i < moments.Count; i++)
        {
            var place = new Vector2(i % columns * (momentWidth + Gap), -(i / columns) * (MomentHeight + CaptionHeight));
            var picture = SceneObject.Rect("Picture", root).Add<RawImage>();
            picture.Texture = moments[i].Picture;
            picture.RectTransform.Pin(new Vector2(0, 1), place, new Vector2(momentWidth, MomentHeight));
            var caption = SceneObject.Rect("Caption", root).Add<Text>();
            (caption.Content, caption.Size, caption.Font) = (moments[i].Caption, 16, Font.Bold);
            caption.Align = TextAlign.Left;
            // Subtracting (-4, 240) moves the caption 4 units right and to just below its picture.
            // The width shrinks by the same 4, so the right edges still line up.
            caption.RectTransform.Pin(new Vector2(0, 1), place - new Vector2(-4, MomentHeight), new Vector2(momentWidth - 4, CaptionHeight));
        }
    }
}
