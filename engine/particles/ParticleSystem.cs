using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Many small sprites that are born, fly and fade by common rules. Settings may change at any time; those that begin with "Start"
/// only affect particles born afterwards.
/// </summary>
[LateOrder(90)]
public sealed class ParticleSystem : Renderer, IQuadSource
{
    /// <summary>
    /// Limit for all systems together, of which a level may have hundreds: as many as can be moved within a frame.
    /// </summary>
    private const int MostTogether = 100_000;

    private static readonly Material usual = new("Interface/Quads");
    private static int countTogether;

    /// <summary>The picture of a particle; null for plain discs.</summary>
    public Sprite? Sprite { get; set; }
    /// <summary>Columns and rows of pictures in the sprite. Each particle shows a random one of them.</summary>
    public (int Columns, int Rows) Sheet { get; set; } = (1, 1);

    public MinMaxGradient StartColor { get; set; } = new(Color.White);
    public MinMaxCurve StartSize { get; set; } = 0.1f;
    public MinMaxCurve StartSeconds { get; set; } = 1;
    public MinMaxCurve StartTurnDeg { get; set; }
    /// <summary>Units per second, scaled with the object: upwards from a rectangle, otherwise outwards from the centre.</summary>
    public MinMaxCurve StartSpeed { get; set; }

    public MinMaxCurve PerSecond { get; set; } = 10;
    /// <summary>
    /// Additional particles for each unit that the system moves, for trails that are equally dense at any speed.
    /// </summary>
    public float PerUnit { get; set; }
    public List<ParticleBurst> Bursts { get; } = [];
    public int MaxParticles { get; set; } = 1000;
    /// <summary>
    /// The length of a round. Bursts are repeated in each round, and start values that change over time begin again.
    /// </summary>
    public float Seconds { get; set; } = 5;
    public bool Loops { get; set; } = true;

    public EmitterShape Shape { get; set; }
    public float ShapeRadius { get; set; } = 1;
    /// <summary>How much of a circle particles are born in: 1 for the whole disc, 0 for its edge only.</summary>
    public float ShapeThickness { get; set; } = 1;
    public Vector2 ShapeScale { get; set; } = Vector2.One;
    public float ArcDeg { get; set; } = 360;
    public ParticleArcMode ArcMode { get; set; }

    public MinMaxCurve VelocityX { get; set; }
    public MinMaxCurve VelocityY { get; set; }
    /// <summary>Downward acceleration, in units per second squared; world units if <see cref="IsInWorldSpace"/>.</summary>
    public float Gravity { get; set; }
    /// <summary>How quickly particles slow down: at 1, about a third of the speed is left after a second.</summary>
    public MinMaxCurve Drag { get; set; }
    public MinMaxCurve TurnSpeedDeg { get; set; }
    /// <summary>Multiplies the start size.</summary>
    public MinMaxCurve SizeOverLife { get; set; } = 1;
    /// <summary>Multiplies the start colour.</summary>
    public MinMaxGradient ColorOverLife { get; set; } = new(Color.White);

    /// <summary>Whether existing particles stay where they are when the system moves.</summary>
    public bool IsInWorldSpace { get; set; }
    public bool IsOnRealTime { get; set; }
    public float SimulationSpeed { get; set; } = 1;
    /// <summary>Seed of the random values; 0 for a different pattern at each start.</summary>
    public int Seed { get; set; }
    public bool PlaysOnStart { get; set; } = true;

    [field: NotCopied] public bool IsEmitting { get; private set; }
    [field: NotCopied] public bool IsPaused { get; private set; }

    /// <summary>Seconds since the start, without pauses, at the system's <see cref="SimulationSpeed"/>.</summary>
    [field: NotCopied] public float Time { get; set; }

    /// <summary>Seconds per step when skipping ahead.</summary>
    private const float FixedStep = 1f / 30;
    /// <summary>
    /// Most steps when skipping ahead. If particles live longer than ten seconds, the steps get longer instead.
    /// </summary>
    private const int MostSteps = 300;
    /// <summary>A system that moves this far within a frame was repositioned, so <see cref="PerUnit"/> doesn't apply.</summary>
    private const float JumpUnits = 4;

    [NotCopied] private Particle[] particles = [];
    [NotCopied] private uint random;
    [NotCopied] private float owed;
    [NotCopied] private Vector3 lastPlace;
    [NotCopied] private bool hasLastPlace;

    [field: NotCopied]
    public int Count
    {
        get;
        private set
        {
            countTogether += value - field;
            field = value;
        }
    }

    protected override Material UsualMaterial => usual;

    /// <summary>Starts or resumes this system and those of its children. Existing particles continue to fly.</summary>
    public void Play()
    {
        ForEachBelow(static system =>
        {
            if (!system.IsPaused && !system.IsEmitting) system.Restart();
            system.IsEmitting = true;
            system.IsPaused = false;
        });
    }

    public void Pause() => ForEachBelow(static system => system.IsPaused = true);

    /// <summary>Stops creating particles; existing ones continue to fly, even if the system was paused.</summary>
    public void StopEmitting() => IsEmitting = IsPaused = false;

    public void Clear() => Count = 0;

    /// <summary>Creates particles immediately, whether or not the system is emitting.</summary>
    public void Burst(int count)
    {
        EnsureSeed();
        for (int i = 0; i < count && HasRoom; i++) Emit(Transform.Position, 0, count > 1 ? (float)i / count : 0);
    }

    public override void Start()
    {
        if (PlaysOnStart && !IsEmitting) Play();
    }

    public override void OnDestroy() => Clear();

    private void ForEachBelow(Action<ParticleSystem> action) => ForEach(Transform, action);

    private static void ForEach(Transform at, Action<ParticleSystem> action)
    {
        if (at.Object.Get<ParticleSystem>() is { } system) action(system);
        foreach (Transform child in at.Children) ForEach(child, action);
    }

    public override Bounds Bounds
    {
        get
        {
            if (Count == 0) return new Bounds(Transform.Position, Transform.Position);
            Vector2 min = particles[0].Position, max = min;
            float largest = 0;
            for (int i = 0; i < Count; i++)
            {
                min = Vector2.Min(min, particles[i].Position);
                max = Vector2.Max(max, particles[i].Position);
                largest = MathF.Max(largest, particles[i].Size);
            }
            var margin = new Vector2(largest * SizeOverLife.Highest * (IsInWorldSpace ? WorldScale : 1));
            var box = new Bounds(new Vector3(min - margin, 0), new Vector3(max + margin, 0));
            return IsInWorldSpace ? box : box.MovedBy(Transform.LocalToWorld);
        }
    }

    private float WorldScale => MathF.Abs(Transform.WorldScale.X);

    void IQuadSource.WriteQuads(QuadList quads)
    {
        Texture? texture = Sprite?.Texture.OrNull();
        Matrix4x4 toWorld = IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        float depth = Transform.Position.Z, scale = IsInWorldSpace ? WorldScale : 1;
        for (int i = 0; i < Count; i++)
        {
            ref readonly Particle particle = ref particles[i];
            float share = particle.Age / particle.Lifetime;
            Color color = particle.Color * ColorOverLife.Evaluate(share, particle.Pick(20));
            float half = particle.Size * scale * SizeOverLife.At(share, particle.Pick(21)) / 2;
            if (color.A <= 0 || half <= 0) continue;
            (float sin, float cos) = MathF.SinCos(particle.TurnDeg * (MathF.PI / 180));
            Vector2 right = Vector2.TransformNormal(new Vector2(cos, sin) * half, toWorld);
            Vector2 up = Vector2.TransformNormal(new Vector2(-sin, cos) * half, toWorld);
            Vector2 middle = Vector2.Transform(particle.Position, toWorld);
            Span<QuadVertex> corners = quads.Add(texture, SharedMaterial);
            (Vector2 uvMin, Vector2 uvMax, Vector4 shape, QuadKind kind) = texture == null ? Disc : Picture(texture, particle);
            corners[0] = Corner(middle - right - up, uvMin);
            corners[1] = Corner(middle + right - up, new Vector2(uvMax.X, uvMin.Y));
            corners[2] = Corner(middle + right + up, uvMax);
            corners[3] = Corner(middle - right + up, new Vector2(uvMin.X, uvMax.Y));

            QuadVertex Corner(Vector2 place, Vector2 uv) =>
                new() { Position = new Vector3(place, depth), Uv = uv, Color = color, Shape = shape, Kind = (float)kind };
        }
    }

    private static (Vector2, Vector2, Vector4, QuadKind) Disc =>
        (-Vector2.One, Vector2.One, new Vector4(1, 1, 1, 0), QuadKind.Box);

    private (Vector2, Vector2, Vector4, QuadKind) Picture(Texture texture, in Particle particle)
    {
        var size = new Vector2(texture.Width, texture.Height);
        Vector2 cell = Sprite!.PixelSize / new Vector2(Sheet.Columns, Sheet.Rows);
        int column = (int)(particle.Pick(22) * Sheet.Columns), row = (int)(particle.Pick(23) * Sheet.Rows);
        Vector2 min = Sprite.Min + cell * new Vector2(column, row);
        return (min / size, (min + cell) / size, default, QuadKind.Picture);
    }

    public override void LateUpdate()
    {
        if (IsPaused || (!IsEmitting && Count == 0)) return;
        Advance((IsOnRealTime ? Engine.Time.RealDelta : Engine.Time.Delta) * SimulationSpeed);
        // Particles leave the bounds that cameras know, even if the system itself doesn't move.
        Sight.MarkChanged(this);
    }

    /// <summary>Restarts this system and those of its children, and skips to a time.</summary>
    public void Simulate(float seconds)
    {
        ForEachBelow(system => system.RunTo(seconds));
    }

    /// <summary>Skips ahead by some seconds.</summary>
    /// <param name="emits">Pass false if all particles born meanwhile would be gone before they could be seen.</param>
    public void Skip(float seconds, bool emits = true)
    {
        // Particles born longer ago than the longest lifetime are gone, so only simulate that long.
        float span = emits ? MathF.Min(seconds, StartSeconds.Highest + FixedStep) : 0;
        int steps = (int)Math.Clamp(MathF.Ceiling(span / FixedStep), 1, MostSteps);
        Age(seconds - span);
        Time += seconds - span;
        for (int i = 0; i < steps; i++) Advance(span / steps);
    }

    private void RunTo(float seconds)
    {
        Clear();
        Restart();
        IsEmitting = true;
        Skip(seconds);
    }

    private void Restart()
    {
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

    /// <summary>Moves a particle. False if its life has ended.</summary>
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
        // Particles that exceed the limit are dropped, not delayed, because the rate may be huge.
        for (int i = 1; i <= due && HasRoom; i++)
        {
            // Spread the particles over the frame's time and distance, so that a fast emitter leaves an even trail.
            float share = i / due;
            Emit(Vector3.Lerp(lastPlace, place, share), (1 - share) * seconds, Random());
        }
    }

    /// <summary>Whether this moment of a round was within the last step.</summary>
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
        // Distribute the particles evenly over the area.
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
