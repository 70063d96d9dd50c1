/*
 * Checks how many particles a system emits, where they are, how they age and what limits them. The
 * constructor prepares a system that emits nothing by itself, so a test switches on just what it
 * examines, lets time pass with Frames and reads Count. Where place, colour or size matter, Drawn
 * has the system write its quads and recovers the values from their corners.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class ParticleTests : EngineTest
{
    private readonly ParticleSystem system;
    private readonly QuadList quads = new();

    public ParticleTests()
    {
        // One second of life and a size of 2 are the basis of the numbers expected below.
        system = new SceneObject("system").Add<ParticleSystem>();
        system.PlaysOnStart = false;
        system.StartLifetimeSeconds = 1;
        system.ParticlesPerSecond = 0;
        system.StartSize = 2;
    }

    /// <summary>Centre, colour and size of each particle as it is drawn.</summary>
    private (Vector2 Place, Color Color, float Size)[] Drawn()
    {
        // The list is reused, and quads from an earlier call would otherwise be counted again.
        quads.Clear();
        ((IQuadSource)system).WriteQuads(quads);
        QuadVertex[] corners = quads.Vertices.ToArray();
        return Enumerable.Range(0, quads.QuadCount).Select(i =>
        {
            // A quad has four consecutive vertices. Corners 0 and 2 are opposite, so their
            // midpoint is the centre; corners 0 and 1 share an edge, whose length is the size.
            Vector3 middle = (corners[4 * i].Position + corners[4 * i + 2].Position) / 2;
            return (new Vector2(middle.X, middle.Y), corners[4 * i].Color,
                Vector3.Distance(corners[4 * i].Position, corners[4 * i + 1].Position));
        }).ToArray();
    }

    [Fact]
    public void Particles_are_emitted_at_the_set_rate_up_to_the_limit_and_outlive_a_stop()
    {
        system.ParticlesPerSecond = 50;
        system.Play();
        Frames(5, 0.1);
        // 50 per second for 0.5 s make 25. Three more frames would make 40, but the limit stops
        // them at 30.
        Assert.Equal(25, system.Count);
        system.MaxParticles = 30;
        Frames(3, 0.1);
        Assert.Equal(30, system.Count);
        system.StopEmitting();
        Frames(1, 0.1);
        Assert.Equal(30, system.Count);
        // After another second even the youngest particle has outlived its lifetime of 1 s.
        Frames(10, 0.1);
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void All_particle_systems_together_are_limited_to_100000_particles()
    {
        ParticleSystem[] others = [.. Enumerable.Range(0, 300).Select(_ => new SceneObject("other").Add<ParticleSystem>())];
        foreach (ParticleSystem other in others)
        {
            other.MaxParticles = 10_000;
            other.Burst(10_000);
        }
        Assert.Equal(100_000, others.Sum(static other => other.Count));
        // Destroying the others has to give back their share of the common limit, or the burst
        // below would get no particles.
        foreach (ParticleSystem other in others) other.Object.Destroy(atOnce: true);
        system.Burst(10);
        Assert.Equal(10, system.Count);
    }

    [Fact]
    public void Trails_are_equally_dense_at_any_speed_and_jumps_leave_none()
    {
        system.ParticlesPerUnit = 10;
        system.IsInWorldSpace = true;
        system.Play();
        // Gives the system a known position from which the first move is measured.
        Frames(1, 0.01);
        // Ten particles per unit make 5 for a way of 0.5 and 20 for 2, although both take one
        // frame. A way of 50 in a single frame counts as a jump and leaves nothing.
        foreach ((float way, int born) in new[] { (0.5f, 5), (2f, 20), (0f, 0), (50f, 0) })
        {
            int before = system.Count;
            system.Transform.Position += new Vector3(way, 0, 0);
            Frames(1, 0.01);
            Assert.Equal(born, system.Count - before);
        }
    }

    [Fact]
    public void Bursts_occur_once_per_round_and_a_system_that_does_not_loop_stops_after_one()
    {
        // No particle dies during the test, so Count is the number ever emitted.
        system.StartLifetimeSeconds = 100;
        system.DurationSeconds = 1;
        system.Bursts.Add(new ParticleBurst(0, 3));
        system.Bursts.Add(new ParticleBurst(0.5f, 4));
        system.Play();
        Frames(4, 0.1);
        Assert.Equal(3, system.Count);
        Frames(14, 0.1);
        // After 1.8 s two rounds have emitted 3 + 4 each. The system without a loop ends at 7,
        // however long it runs on.
        Assert.Equal(14, system.Count);
        system.Clear();
        system.StopEmitting();
        system.Loops = false;
        system.Play();
        Frames(30, 0.1);
        Assert.Equal(7, system.Count);
        Assert.False(system.IsEmitting);
    }

    [Fact]
    public void Stopping_a_paused_system_ends_its_pause_and_the_next_start_begins_a_new_round()
    {
        system.Loops = false;
        system.Bursts.Add(new ParticleBurst(0, 3));
        system.Play();
        Frames(5, 0.1);
        system.Pause();
        system.StopEmitting();
        // The particles are 0.5 s old when paused. They can only reach their end after 1 s if
        // StopEmitting has also lifted the pause.
        Frames(6, 0.1);
        Assert.Equal(0, system.Count);
        system.Play();
        Frames(1, 0.1);
        // The burst at time 0 occurs again, which shows that the round began anew and did not
        // continue.
        Assert.Equal(3, system.Count);
    }

    [Fact]
    public void Particles_fly_fall_shrink_and_fade_over_their_lifetime()
    {
        system.VelocityX = 4;
        system.Gravity = 2;
        system.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        var fade = new Gradient();
        fade.SetKeys([new(Color.White, 0)], [new(1, 0), new(0, 1)]);
        system.ColorOverLife = new MinMaxGradient(fade);
        system.Burst(1);
        Frames(50, 0.01);
        (Vector2 place, Color color, float size) = Assert.Single(Drawn());
        // Half of the lifetime has passed: x is 4 * 0.5 = 2, y is about -2 * 0.5² / 2 = -0.25, and
        // size and opacity are halved. The range for y allows for the error of moving in steps.
        Assert.Equal(2, place.X, 2);
        Assert.InRange(place.Y, -0.27f, -0.23f);
        Assert.Equal(1, size, 2);
        Assert.Equal(0.5, color.A, 2);
    }

    [Fact]
    public void Particles_in_world_space_form_an_even_trail_and_others_move_with_their_system()
    {
        system.IsInWorldSpace = true;
        system.ParticlesPerSecond = 40;
        system.Play();
        Frames(1, 0.1);
        system.Clear();
        system.Transform.Position = new Vector3(8, 0, 0);
        Frames(1, 0.1);
        // 40 per second make 4 particles in 0.1 s, spread evenly over the way from 0 to 8 instead
        // of all appearing at its end.
        Assert.Equal([2f, 4f, 6f, 8f], Drawn().Select(particle => particle.Place.X).Order());
        system.IsInWorldSpace = false;
        system.Clear();
        system.Burst(1);
        system.Transform.Position = new Vector3(20, 0, 0);
        // No frame runs after the move, so the particle follows merely because its place is
        // relative to the system.
        Assert.Equal(20, Drawn()[0].Place.X);
    }

    [Fact]
    public void A_circle_without_thickness_emits_along_its_edge()
    {
        (system.Shape, system.ShapeRadius, system.ShapeThickness) = (EmitterShape.Circle, 3, 0);
        system.ArcMode = ParticleArcMode.BurstSpread;
        system.Burst(4);
        // Four particles are spread over the circle in steps of 90°, from the right and
        // counterclockwise. Rounding removes the tiny errors of sine and cosine.
        Assert.Equal([(3, 0), (0, 3), (-3, 0), (0, -3)],
            Drawn().Select(static dot => ((int)MathF.Round(dot.Place.X), (int)MathF.Round(dot.Place.Y))));
    }

    [Fact]
    public void Equal_seeds_give_equal_patterns_and_seed_0_gives_a_random_one()
    {
        system.Shape = EmitterShape.Circle;
        system.ParticlesPerSecond = 30;
        Vector2[] Run(int seed)
        {
            system.Seed = seed;
            // Starts anew as if the system had already run for 20 s. With 30 per second and 1 s of
            // life about 30 particles are then alive, one more or less at the edges.
            system.RestartHierarchyAt(20);
            return Drawn().Select(particle => particle.Place).ToArray();
        }
        Vector2[] first = Run(7);
        Assert.InRange(first.Length, 29, 31);
        Assert.Equal(first, Run(7));
        Assert.NotEqual(first, Run(8));
        Assert.All(first, place => Assert.True(place.Length() <= 1));
        Assert.NotEqual(Run(0), Run(0));
    }

    [Fact]
    public void Huge_rates_and_bursts_stay_within_the_particle_limit()
    {
        system.MaxParticles = 30;
        system.StartLifetimeSeconds = 3600;
        // Even 0.1 s at this rate would give more particles than an int can count, so the number
        // has to be limited before it is converted or looped over.
        system.ParticlesPerSecond = 1e30f;
        system.Burst(int.MaxValue);
        Assert.Equal(30, system.Count);
        system.RestartHierarchyAt(1e9f);
        Frames(3, 0.1);
        Assert.Equal(30, system.Count);
    }

    [Fact]
    public void Systems_on_real_time_run_in_a_pause_and_hundreds_of_particles_allocate_nothing()
    {
        system.Burst(1);
        Time.Scale = 0;
        // Two seconds of real time pass while scaled time stands still, so the particle, which
        // lives for 1 s, must not age.
        Frames(20, 0.1);
        Assert.Equal(1, system.Count);
        system.IsOnRealTime = true;
        Frames(20, 0.1);
        Assert.Equal(0, system.Count);

        system.ParticlesPerSecond = 500;
        system.Play();
        // Two seconds are twice the lifetime, so the number of particles has settled at about 500.
        // Together with the call of Drawn this lets the buffers grow before allocations are
        // measured.
        Frames(100, 0.02);
        Drawn();
        AssertAllocatesNothing(() =>
        {
            for (int i = 0; i < 50; i++)
            {
                // Called directly and not through a frame, so that only the work of this system is
                // measured.
                system.LateUpdate();
                quads.Clear();
                ((IQuadSource)system).WriteQuads(quads);
            }
        });
        Assert.InRange(quads.QuadCount, 480, 510);
    }
}
