/*
 * Collects window-sized pictures with captions, then lays them out as a grid in a separate scene
 * and saves that as one image. Add turns pixels into a texture and keeps it in a list; Save sizes
 * the window for the grid and loads the scene, which Build fills from the list. Save replaces the
 * window size, so it belongs after the last Add.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Arranges pictures of a run side by side, each with a caption below.</summary>
internal sealed class ContactSheet(int columns = 3)
{
    private const int PictureHeight = 240, CaptionHeight = 24, Gap = 1;

    private readonly List<(string Caption, Texture Picture)> pictures = [];
    private int pictureWidth;

    public int Count => pictures.Count;

    /// <summary>Adds the frame that was drawn last.</summary>
    public void Add(string caption) => Add(caption, Drawing.ReadPixels()!);

    /// <param name="pixels">The pixels of a picture as large as the window.</param>
    public void Add(string caption, byte[] pixels)
    {
        // Computed now because Save resizes the window. The division rounds down, so 1280x720
        // gives 240 * 1280 / 720 = 426. The last call decides the width of all pictures.
        pictureWidth = PictureHeight * Window.Width / Window.Height;
        pictures.Add((caption, new Texture(Window.Width, Window.Height, pixels) { HasMipmaps = true }));
    }

    public void Save(string path, HeadlessHost host)
    {
        // Rounds up to count an incomplete last row: 7 pictures in 3 columns give (7 + 2) / 3 = 3.
        int rows = (pictures.Count + columns - 1) / columns;
        Scenes.Register("Moments", Build);
        Window.MinAspect = Window.MaxAspect = 0;
        Window.SetSize(Math.Min(columns, pictures.Count) * (pictureWidth + Gap), rows * (PictureHeight + CaptionHeight));
        Scenes.Load("Moments");
        host.Draws = true;
        for (int i = 0; i < 3; i++) host.RunFrame();
        host.SaveScreenshot(path);
        Console.WriteLine(path);
    }

    private void Build()
    {
        new SceneObject("Camera").Add<Camera>().ClearColor = Palette.Ink;
        RectTransform root = SceneObject.MakeRect("Moments").RectTransform;
        root.Add<Canvas>().ReferenceSize = new Vector2(Window.Width, Window.Height);
        for (int i = 0; i < pictures.Count; i++)
        {
            // Lower rows have a more negative y: with 3 columns and a width of 426, index 4 lands
            // at (427, -264).
            var position = new Vector2(i % columns * (pictureWidth + Gap), -(i / columns) * (PictureHeight + CaptionHeight));
            var picture = SceneObject.MakeRect("Picture", root).Add<RawImage>();
            picture.Texture = pictures[i].Picture;
            picture.RectTransform.Pin(new Vector2(0, 1), position, new Vector2(pictureWidth, PictureHeight));
            var caption = SceneObject.MakeRect("Caption", root).Add<Text>();
            caption.Content = pictures[i].Caption;
            caption.Size = 16;
            caption.Font = Font.Bold;
            caption.Align = TextAlign.Left;
            caption.RectTransform.Pin(new Vector2(0, 1), position - new Vector2(-4, PictureHeight), new Vector2(pictureWidth - 4, CaptionHeight));
        }
    }
}
