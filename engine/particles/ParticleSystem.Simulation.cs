using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Birth, flight and end of the particles, once a frame after everything has moved.</summary>
[LateOrder(90)]
public sealed partial class ParticleSystem
{
    /// <summary>The step of a run that is fast-forwarded.</summary>
    private const float FixedStep = 1f / 30;
    /// <summary>Where particles live for minutes the steps are longer instead.</summary>
    private const int MostSteps = 300;
    /// <summary>A system that comes so far within a frame was put elsewhere, and draws no trail there.</summary>
    private const float JumpUnits = 4;

    [NotCopied] private Particle[] particles = [];
    [NotCopied] private uint random;
    [NotCopied] private float owed;
    [NotCopied] private Vector3 lastPlace;
    [NotCopied] private bool hasLastPlace;

    public override void LateUpdate()
    {
        if (IsPaused || (!IsEmitting && Count == 0)) return;
        Advance((IsOnRealTime ? Engine.Time.RealDelta : Engine.Time.Delta) * SimulationSpeed);
        // They fly out of the box that cameras know, though the system stands still.
        Sight.MarkChanged(this);
    }

    /// <summary>Begins anew and jumps to a time, with the systems below it.</summary>
    public void Simulate(float seconds)
    {
        ForEachBelow(system => system.RunTo(seconds));
    }

    private void RunTo(float seconds)
    {
        Restart();
        IsEmitting = true;
        // Nothing is left of what was born earlier than the longest life ago.
        float span = MathF.Min(seconds, StartSeconds.Highest + FixedStep);
        int steps = (int)Math.Clamp(MathF.Ceiling(span / FixedStep), 1, MostSteps);
        Time = seconds - span;
        for (int i = 0; i < steps; i++) Advance(span / steps);
    }

    private void Restart()
    {
        Count = 0;
        Time = owed = 0;
        hasLastPlace = false;
        random = 0;
        EnsureSeed();
    }

    private void EnsureSeed()
    {
        if (random == 0) random = Seed != 0 ? (uint)Seed * 2654435761 | 1 : (uint)Chance.Range(1, 1 << 30);
    }

    private void Advance(float seconds)
    {
        if (seconds <= 0) return;
        Age(seconds);
        Vector3 place = Transform.Position;
        if (!hasLastPlace) lastPlace = place;
        hasLastPlace = true;
        float before = Time;
        Time += seconds;
        if (IsEmitting) EmitSince(before, seconds, place);
        lastPlace = place;
    }

    private void Age(float seconds)
    {
        for (int i = 0; i < Count;)
        {
            if (Move(ref particles[i], seconds)) i++;
            else particles[i] = particles[--Count];
        }
    }

    /// <summary>False at the end of its life.</summary>
    private bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (particle.Age >= particle.Lifetime) return false;
        float share = particle.Age / particle.Lifetime;
        particle.Velocity.Y -= Gravity * seconds;
        float drag = Drag.At(share, particle.Pick(1));
        if (drag != 0) particle.Momentum *= MathF.Exp(-drag * seconds);
        var own = new Vector2(VelocityX.At(share, particle.Pick(2)), VelocityY.At(share, particle.Pick(3)));
        particle.Position += (particle.Velocity + own) * (particle.Momentum * seconds);
        particle.TurnDeg += TurnSpeedDeg.At(share, particle.Pick(4)) * seconds;
        return true;
    }

    private void EmitSince(float before, float seconds, Vector3 place)
    {
        foreach (ParticleBurst burst in Bursts)
        {
            if (!Passes(burst.AtSeconds, before)) continue;
            for (int i = 0; i < burst.Count && HasRoom; i++) Emit(place, 0, (float)i / burst.Count);
        }
        if (!Loops && Time >= Seconds)
        {
            seconds = MathF.Max(0, Seconds - before);
            IsEmitting = false;
        }
        owed += PerSecond.At(0, Random()) * seconds;
        if (PerUnit > 0 && Vector3.Distance(lastPlace, place) is < JumpUnits and var way) owed += PerUnit * way;
        float due = MathF.Floor(owed);
        owed -= due;
        // What finds no room is not waited for: a rate may be huge.
        for (int i = 1; i <= due && HasRoom; i++)
        {
            // Spread over the frame and the way, so that a fast emitter leaves an even trail.
            float share = i / due;
            Emit(Vector3.Lerp(lastPlace, place, share), (1 - share) * seconds, Random());
        }
    }

    /// <summary>Whether the moment of a round lay within the last step.</summary>
    private bool Passes(float at, float before)
    {
        if (!Loops || Seconds <= 0) return at >= before && at < Time;
        return MathF.Floor((Time - at) / Seconds - 1e-6f) > MathF.Floor((before - at) / Seconds - 1e-6f);
    }

    private bool HasRoom => Count < MaxParticles && countTogether < MostTogether;

    private void Emit(Vector3 place, float age, float arcShare)
    {
        if (Count == particles.Length) Array.Resize(ref particles, Math.Max(16, Math.Min(2 * Count, MaxParticles)));
        var particle = new Particle { Momentum = 1, Seed = NextRandom() };
        particle.Lifetime = StartSeconds.At(0, particle.Pick(10));
        if (particle.Lifetime <= 0) return;
        float round = Seconds > 0 ? Time / Seconds % 1 : 0;
        particle.Size = StartSize.At(round, particle.Pick(11));
        particle.TurnDeg = StartTurnDeg.At(round, particle.Pick(12));
        particle.Color = StartColor.Evaluate(round, particle.Pick(13));
        (Vector2 offset, Vector2 direction) = PlaceInShape(arcShare);
        particle.Velocity = direction * StartSpeed.At(round, particle.Pick(14));
        if (IsInWorldSpace)
        {
            Matrix4x4 toWorld = Transform.LocalToWorld;
            offset = Vector2.TransformNormal(offset, toWorld) + new Vector2(place.X, place.Y);
            particle.Velocity = Vector2.TransformNormal(particle.Velocity, toWorld);
        }
        particle.Position = offset;
        if (age > 0 && !Move(ref particle, age)) return;
        particles[Count++] = particle;
    }

    private (Vector2 Offset, Vector2 Direction) PlaceInShape(float arcShare)
    {
        if (Shape == EmitterShape.Rectangle)
        {
            var place = new Vector2(Random() - 0.5f, Random() - 0.5f) * ShapeScale;
            return (place, Vector2.UnitY);
        }
        float share = ArcMode switch
        {
            ParticleArcMode.Loop => Time % 1,
            ParticleArcMode.PingPong => 1 - MathF.Abs(Time % 2 - 1),
            ParticleArcMode.BurstSpread => arcShare,
            _ => Random(),
        };
        (float sin, float cos) = MathF.SinCos(share * ArcDeg * (MathF.PI / 180));
        var direction = new Vector2(cos, sin);
        if (Shape != EmitterShape.Circle) return (default, direction);
        float hole = 1 - ShapeThickness;
        // As many on every part of the area.
        float distance = MathF.Sqrt(float.Lerp(hole * hole, 1, Random()));
        return (direction * ShapeScale * (ShapeRadius * distance), direction);
    }

    private float Random() => (NextRandom() >> 8) / (float)(1 << 24);

    private uint NextRandom()
    {
        random ^= random << 13;
        random ^= random >> 17;
        random ^= random << 5;
        return random;
    }
}
