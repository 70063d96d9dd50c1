/*
 * Checks that the renderer can combine many objects into few draw calls. Run fills the view with
 * tiles that share four meshes from Polygon, draws frames and then reads the counts of the last
 * one. Only the number of draw calls has a limit, while the frame time is just printed.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Draws thousands of tiles, each with its own values and a shared mesh, which must only take a few draw calls.
/// </summary>
internal sealed class ManyTiles : IBenchmark
{
    public string Name => "tiles";

    public void Run(Meter meter)
    {
        using var host = new HeadlessHost(canDraw: true);
        // Needs the GL context, so it comes after the host that can draw.
        var gl = GL.GetApi(static name => SDL.SDL3.SDL_GL_GetProcAddress(name));
        new SceneObject("camera").Add<Camera>().Size = 30;
        Mesh[] meshes = [Polygon(16), Polygon(24), Polygon(32), Polygon(40)];
        for (int i = 0; i < 4000; i++)
        {
            var tile = new SceneObject("tile").Add<MeshRenderer>();
            tile.Mesh = meshes[i % 4];
            // Gives each tile its own order, from 20,000 down to 5, the reverse of creation.
            // Neighbours in this order have different meshes, so the tiles can't simply be drawn
            // mesh by mesh.
            tile.SortingOrder = 5 * (4000 - i);
            tile.Material.SetColor("_Color", Color.FromHsv(i / 4000f, 0.4f, 1));
            // Fills a grid of 100 by 40 around the origin. The tiles are 1 apart with a radius of
            // 0.45, so they don't overlap.
            tile.Transform.Position = new Vector3(i % 100 - 49.5f, i / 100 - 19.5f, 0);
        }
        double frameMs = Meter.MedianMs(100, () =>
        {
            host.RunFrame();
            // Makes the time include the work of the GPU.
            gl.Finish();
        });
        Console.WriteLine($"4,000 tiles in view: {frameMs:0.00} ms a frame, {Drawing.LastFrameCounts.StateChanges} state changes");
        meter.Check("draw calls", Drawing.LastFrameCounts.DrawCalls, "calls", 2);
    }

    /// <summary>
    /// Makes a regular polygon as a fan of triangles around corner 0, which needs at least 3
    /// corners.
    /// </summary>
    private static Mesh Polygon(int corners)
    {
        var mesh = new Mesh("tile") { Positions = new Vector3[corners], Triangles = new int[3 * (corners - 2)] };
        for (int i = 0; i < corners; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / corners);
            mesh.Positions[i] = new Vector3(cos, sin, 0) * 0.45f;
            // Starts with corner 2, which writes (0, 1, 2) to indices 0 to 2. Corner 3 writes (0,
            // 2, 3) to indices 3 to 5, and with 16 corners the last one fills 39 to 41, the end of
            // the array.
            if (i > 1) (mesh.Triangles[3 * i - 6], mesh.Triangles[3 * i - 5], mesh.Triangles[3 * i - 4]) = (0, i - 1, i);
        }
        // Has to follow the loop, because the bounds come from the finished positions.
        mesh.RecalculateBounds();
        mesh.Upload();
        return mesh;
    }
}
