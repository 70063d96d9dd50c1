/*
 * Times frames with 20,000 sprite renderers, first while nothing moves, then with a camera that is
 * moved before each frame. Both measurements use the same scene, so the difference between them is
 * the cost of the moving view.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>Measures sorting and culling, without drawing, in a level much larger than the screen.</summary>
internal sealed class StillRenderers : IBenchmark
{
    public string Name => "still";

    public void Run(Meter meter)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        Sprite sprite = new(new Texture(100, 100, new byte[40_000]));
        for (int i = 0; i < 20_000; i++)
        {
            var renderer = new SceneObject("still").Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            // Each renderer sorts before the one created earlier, so the order of creation is the
            // exact reverse of the sorted one.
            renderer.SortingOrder = -i;
            // Makes 100 rows of 200, spaced 1.5 apart: i = 201 lands at (1.5, 1.5), the last one
            // at (298.5, 148.5).
            renderer.Transform.Position = new Vector3(i % 200 * 1.5f, i / 200 * 1.5f, 0);
        }
        meter.Check("20,000 renderers, nothing moves", Meter.MedianMs(2000, static () => GameLoop.RunFrame(0.016)), "ms", 0.02);
        float x = 0;
        meter.Check("20,000 renderers, the camera moves", Meter.MedianMs(2000, () =>
        {
            camera.Transform.Position = new Vector3(x += 0.01f, 20, -10);
            GameLoop.RunFrame(0.016);
        }), "ms", 0.1);
    }
}
