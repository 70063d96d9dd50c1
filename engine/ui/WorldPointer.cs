using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The hit test for the world as shown in the last frame: finds the frontmost object under the pointer that reacts to it.
/// </summary>
internal static class WorldPointer
{
    private static readonly List<Shape> shapes = [];

    /// <param name="graphics">Receives the graphics under the pointer if the object is a canvas, the topmost last.</param>
    public static Component? Find(Vector2 pixel, List<Graphic> graphics, out Camera? camera)
    {
        for (int i = Visibility.Views.Count - 1; i >= 0; i--)
        {
            camera = Visibility.Views[i].Camera;
            if (!camera.FillsWindow) continue;
            Vector3 position = camera.WindowToWorld(pixel);
            ReadOnlySpan<Renderer> renderers = Visibility.Views[i].Renderers;
            for (int k = renderers.Length - 1; k >= 0; k--)
            {
                if (!renderers[k].TakesPointer || !renderers[k].IsAwake) continue;
                if (camera.HasPerspective) position = camera.WindowToWorld(pixel, renderers[k].Transform);
                if (HitTest(renderers[k], position, graphics) is { } hit) return hit;
            }
        }
        camera = null;
        return null;
    }

    private static Component? HitTest(Renderer renderer, Vector3 position, List<Graphic> graphics)
    {
        if (renderer is Canvas canvas)
        {
            CanvasTree.CollectHits(canvas, position, graphics);
            // Ignore graphics that don't react to the pointer: texts over the path of a level must not block clicks.
            graphics.RemoveAll(static graphic => graphic.Object.GetInParents<IPointerTarget>() == null);
            return graphics.Count > 0 ? graphics[^1] : null;
        }
        return IsHit(renderer, new Vector2(position.X, position.Y), position) ? renderer : null;
    }

    private static bool IsHit(Renderer renderer, Vector2 point, Vector3 position)
    {
        shapes.Clear();
        renderer.Object.GetAll(shapes);
        if (shapes.Count == 0) return renderer.IsHit(position);
        foreach (Shape shape in shapes)
            if (shape.IsAwake && shape.Contains(point)) return true;
        return false;
    }
}
