/*
 * Checks the sky's stars and orbits by placing the camera by hand, calling LateUpdate directly and
 * comparing their positions before and after, without starting the level.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class ParallaxSkyTests : PlayTest
{
    [Fact]
    public void Stars_and_orbits_move_with_parallax_and_turn_opposite_to_the_camera_and_stars_wrap_around()
    {
        ParallaxSky sky = SkyOf("1-1");
        Vector3[] before = Places(sky, at: new Vector2(0, 0), turnDeg: 0);
        Vector3 orbits = sky.orbits.Position;
        Vector3[] after = Places(sky, at: new Vector2(100, -50), turnDeg: 90);
        for (int i = 0; i < before.Length; i++)
        {
            // When the view turns left, the sky turns right on the screen.
            var straight = new Vector2(-after[i].Y, after[i].X);
            // Stars shift by 0.08 of the camera's way, here (8, -4) for (100, -50), against its
            // direction. Dividing by the field size must leave whole numbers, since a star that
            // wraps jumps by whole fields.
            Vector2 fields = (straight - before[i].xy() + new Vector2(8, -4)) / ParallaxSky.StarFieldSize;
            Assert.Equal(MathF.Round(fields.X), fields.X, 2);
            Assert.Equal(MathF.Round(fields.Y), fields.Y, 2);
            Assert.InRange(MathF.Max(MathF.Abs(after[i].X), MathF.Abs(after[i].Y)), 0, ParallaxSky.StarFieldSize / 2 + 0.01f);
        }
        var straightOrbits = new Vector2(-sky.orbits.Position.Y, sky.orbits.Position.X);
        // Orbits shift by 0.04, half as much as the stars, and do not wrap here, so the distance
        // itself must be 0.
        Assert.Equal(0, Vector2.Distance(orbits.xy() - new Vector2(4, -2), straightOrbits), 1e-4);
        sky = SkyOf("1-2");
        Places(sky, at: new Vector2(0, 0), turnDeg: 0);
        // Where the orbits lie also depends on the level.
        Assert.NotEqual(orbits, sky.orbits.Position);
    }

    private ParallaxSky SkyOf(string level)
    {
        Load(level);
        return World.Find<ParallaxSky>()!;
    }

    private static Vector3[] Places(ParallaxSky sky, Vector2 at, float turnDeg)
    {
        Transform camera = Controller.camy.Transform;
        camera.Position = new Vector3(at, camera.Position.Z);
        camera.EulerDeg = new Vector3(0, 0, turnDeg);
        sky.LateUpdate();
        return [.. sky.stars.Children.Select(star => star.Position)];
    }
}
