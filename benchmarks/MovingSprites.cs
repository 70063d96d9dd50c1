/*
 * Times a frame of 10,000 moving sprites in the engine against BareSpriteLoop with the same
 * texture and count, and limits the ratio of the two to 1.15 instead of setting a fixed time. Run
 * builds the texture and the scene, then hands both kinds of frame to one MedianMs call. Each
 * Mover takes its position from BareSpriteLoop.PositionOf, so the engine's sprites follow the bare
 * loop's own formula.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using Tessaroon.Engine;
using Texture = Tessaroon.Engine.Texture;

namespace Tessaroon.Benchmarks;

/// <summary>Compares 10,000 moving sprites, as objects with transforms, with the simplest loop that draws the same.</summary>
internal sealed class MovingSprites : IBenchmark
{
    private const int Count = 10_000;

    public string Name => "sprites";

    public void Run(Meter meter)
    {
        using var host = new HeadlessHost(canDraw: true);
        var gl = GL.GetApi(static name => SDL.SDL3.SDL_GL_GetProcAddress(name));
        Texture texture = MakeDot();
        BuildScene(texture);
        // Declared after the host and therefore disposed before it, while the host still exists.
        using var bare = new BareSpriteLoop(gl, texture, Count);
        (double engineMs, double bareMs) = Meter.MedianMs(150, () =>
        {
            host.RunFrame();
            // Waits until the graphics commands are carried out; otherwise the time would cover
            // little more than queuing them.
            gl.Finish();
        }, bare.DrawFrame);
        (int calls, int changes) = (Drawing.LastFrameCounts.DrawCalls, Drawing.LastFrameCounts.StateChanges);
        Console.WriteLine($"engine: {engineMs:0.00} ms a frame, {calls} draw calls, {changes} state changes");
        Console.WriteLine($"bare instanced loop: {bareMs:0.00} ms a frame");
        meter.Check("engine / bare loop", engineMs / bareMs, "times", 1.15);
    }

    private static void BuildScene(Texture texture)
    {
        new SceneObject("camera").Add<Camera>().Size = 3.6f;
        var sprite = new Sprite(texture);
        for (int i = 0; i < Count; i++)
        {
            var renderer = new SceneObject("sprite").Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            renderer.Color = Color.FromHsv(i / (float)Count, 0.5f, 1);
            renderer.Add<Mover>().Seed = i;
        }
    }

    private static Texture MakeDot()
    {
        const int size = 24;
        var pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            float distance = new Vector2(i % size - 11.5f, i / size - 11.5f).Length();
            pixels[4 * i] = pixels[4 * i + 1] = pixels[4 * i + 2] = 255;
            // Alpha falls from 1 to 0 between 10.5 and 11.5 pixels from the centre, which smooths
            // the edge: at a distance of 11 it is 0.5, stored as 127.
            pixels[4 * i + 3] = (byte)(255 * Math.Clamp(11.5f - distance, 0, 1));
        }
        return new Texture(size, size, pixels);
    }

    private sealed class Mover : Component
    {
        public int Seed;
        /// <summary>
        /// Computed from the seed and the time, not added to the last position, so sprites can't
        /// drift away from the formula.
        /// </summary>
        public override void Update() => Transform.LocalPosition = new Vector3(BareSpriteLoop.PositionOf(Seed, (float)Time.Now), 0);
    }
}
