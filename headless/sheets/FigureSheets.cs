using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Drawings of figures, to check how they look: `./probe shot Figures 1=figures.png` shows those in the scene plan "figures",
/// `FigureFrames` the frames of the drawings in `content/figures`, without its subfolders.
/// </summary>
internal static class FigureSheets
{
    /// <summary>View height and gap in world units.</summary>
    private const float ViewHeight = 14.4f, MaxScale = 0.75f, Gap = 0.15f;

    public static void Register()
    {
        Scenes.Register("Figures", static () =>
        {
            SetUpCamera();
            OverseerIdle.Make(ScenePlan.Load("figures").Find("overseer")!);
        });
        Scenes.Register("FigureFrames", DrawFrames);
    }

    /// <summary>
    /// Draws the frames in rows as wide as the screen, each small enough for its cell. Their names are printed row by row,
    /// because they would be illegible in the picture.
    /// </summary>
    private static void DrawFrames()
    {
        SetUpCamera();
        (string Name, Sprite Sprite)[] frames = [.. Content.NamesIn("figures").SelectMany(static drawing =>
            Content.LoadDrawing($"figures/{drawing}") is { } sheet ? sheet.Names.Select(name => ($"figures/{drawing}/{name}", sheet.Find(name)!)) : [])];
        // Use one column more than would fill the screen, because the last row needs its full height even if it is short.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(frames.Length * Window.Aspect)) + 1;
        float cell = ViewHeight * Window.Aspect / columns;
        foreach ((string Name, Sprite)[] row in frames.Chunk(columns)) Console.WriteLine(string.Join("  ", row.Select(static frame => frame.Name)));
        for (int i = 0; i < frames.Length; i++)
        {
            SpriteRenderer renderer = new SceneObject($"Frame {i}").Add<SpriteRenderer>();
            renderer.Sprite = frames[i].Sprite with { Pivot = new Vector2(0.5f) };
            var position = new Vector2(i % columns - (columns - 1) / 2f, (columns / Window.Aspect - 1) / 2f - i / columns);
            renderer.Transform.Position = new Vector3(position * cell, 0);
            Vector2 size = frames[i].Sprite.Size;
            renderer.Transform.LocalScale = new Vector3(MathF.Min(MaxScale, (cell - Gap) / MathF.Max(size.X, size.Y)));
        }
    }

    private static void SetUpCamera()
    {
        var camera = new SceneObject("Sheet Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.ClearColor = Color.Hex("12142A");
        camera.Size = ViewHeight / 2;
    }
}
