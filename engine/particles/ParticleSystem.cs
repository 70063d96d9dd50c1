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
    private const int MaxTotalCount = 100_000;

    private static readonly Material defaultMaterial = new("Interface/Quads");
    private static int totalCount;

    /// <summary>The picture of a particle; null for plain discs.</summary>
    public Sprite? Sprite { get; set; }
    /// <summary>Columns and rows of pictures in the sprite. Each particle shows a random one of them.</summary>
    public (int Columns, int Rows) Sheet { get; set; } = (1, 1);

    public MinMaxGradient StartColor { get; set; } = new(Color.White);
    public MinMaxCurve StartSize { get; set; } = 0.1f;
    public MinMaxCurve StartLifetimeSeconds { get; set; } = 1;
    public MinMaxCurve StartTurnDeg { get; set; }
    /// <summary>Units per second, scaled with the object: upwards from a rectangle, otherwise outwards from the centre.</summary>
    public MinMaxCurve StartSpeed { get; set; }

    public MinMaxCurve ParticlesPerSecond { get; set; } = 10;
    /// <summary>
    /// Additional particles for each unit that the system moves, for trails that are equally dense at any speed.
    /// </summary>
    public float ParticlesPerUnit { get; set; }
    public List<ParticleBurst> Bursts { get; } = [];
    public int MaxParticles { get; set; } = 1000;
    /// <summary>
    /// The length of a round. Bursts are repeated in each round, and start values that change over time begin again.
    /// </summary>
    public float DurationSeconds { get; set; } = 5;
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

    private const float SkipStepSeconds = 1f / 30;
    /// <summary>
    /// Most steps when skipping ahead. If particles live longer than ten seconds, the steps get longer instead.
    /// </summary>
    private const int MaxSkipSteps = 300;
    /// <summary>
    /// A system that moves this far within a frame was repositioned, so <see cref="ParticlesPerUnit"/> doesn't apply.
    /// </summary>
    private const float TeleportDistance = 4;

    [NotCopied] private Particle[] particles = [];
    [NotCopied] private uint randomState;
    [NotCopied] private float pendingParticles;
    [NotCopied] private Vector3 lastPosition;
    [NotCopied] private bool hasLastPosition;

    [field: NotCopied]
    public int Count
    {
        get;
        private set
        {
            totalCount += value - field;
            field = value;
        }
    }

    protected override Material DefaultMaterial => defaultMaterial;

    /// <summary>Starts or resumes this system and those of its children. Existing particles continue to fly.</summary>
    public void Play()
    {
        ForEachInHierarchy(static system =>
        {
            if (!system.IsPaused && !system.IsEmitting) system.Restart();
            system.IsEmitting = true;
            system.IsPaused = false;
        });
    }

    public void Pause() => ForEachInHierarchy(static system => system.IsPaused = true);

    /// <summary>Stops creating particles; existing ones continue to fly, even if the system was paused.</summary>
    public void StopEmitting() => IsEmitting = IsPaused = false;

    public void Clear() => Count = 0;

    /// <summary>Creates particles immediately, whether or not the system is emitting.</summary>
    public void Burst(int count)
    {
        EnsureSeed();
        for (int i = 0; i < count && CanAddParticle; i++) Emit(Transform.Position, 0, count > 1 ? (float)i / count : 0);
    }

    public override void Start()
    {
        if (PlaysOnStart && !IsEmitting) Play();
    }

    public override void OnDestroy() => Clear();

    private void ForEachInHierarchy(Action<ParticleSystem> action) => ForEach(Transform, action);

    private static void ForEach(Transform node, Action<ParticleSystem> action)
    {
        if (node.Object.Get<ParticleSystem>() is { } system) action(system);
        foreach (Transform child in node.Children) ForEach(child, action);
    }

    public override Bounds Bounds
    {
        get
        {
            if (Count == 0) return new Bounds(Transform.Position, Transform.Position);
            Vector2 min = particles[0].Position, max = min;
            float maxSize = 0;
            for (int i = 0; i < Count; i++)
            {
                min = Vector2.Min(min, particles[i].Position);
                max = Vector2.Max(max, particles[i].Position);
                maxSize = MathF.Max(maxSize, particles[i].Size);
            }
            var margin = new Vector2(maxSize * SizeOverLife.Highest * (IsInWorldSpace ? WorldScale : 1));
            var box = new Bounds(new Vector3(min - margin, 0), new Vector3(max + margin, 0));
            return IsInWorldSpace ? box : box.TransformedBy(Transform.LocalToWorld);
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
            float lifeProgress = particle.Age / particle.Lifetime;
            Color color = particle.Color * ColorOverLife.Evaluate(lifeProgress, particle.RandomFor(20));
            float halfSize = particle.Size * scale * SizeOverLife.Evaluate(lifeProgress, particle.RandomFor(21)) / 2;
            if (color.A <= 0 || halfSize <= 0) continue;
            (float sin, float cos) = MathF.SinCos(particle.TurnDeg * (MathF.PI / 180));
            Vector2 right = Vector2.TransformNormal(new Vector2(cos, sin) * halfSize, toWorld);
            Vector2 up = Vector2.TransformNormal(new Vector2(-sin, cos) * halfSize, toWorld);
            Vector2 centre = Vector2.Transform(particle.Position, toWorld);
            Span<QuadVertex> corners = quads.Add(texture, SharedMaterial);
            (Vector2 uvMin, Vector2 uvMax, Vector4 shape, QuadKind kind) = texture == null ? DiscQuad : PictureQuad(texture, particle);
            corners[0] = Corner(centre - right - up, uvMin);
            corners[1] = Corner(centre + right - up, new Vector2(uvMax.X, uvMin.Y));
            corners[2] = Corner(centre + right + up, uvMax);
            corners[3] = Corner(centre - right + up, new Vector2(uvMin.X, uvMax.Y));

            QuadVertex Corner(Vector2 position, Vector2 uv) =>
                new() { Position = new Vector3(position, depth), Uv = uv, Color = color, Shape = shape, Kind = (float)kind };
        }
    }

    private static (Vector2, Vector2, Vector4, QuadKind) DiscQuad =>
        (-Vector2.One, Vector2.One, new Vector4(1, 1, 1, 0), QuadKind.Box);

    private (Vector2, Vector2, Vector4, QuadKind) PictureQuad(Texture texture, in Particle particle)
    {
        var size = new Vector2(texture.Width, texture.Height);
        Vector2 cell = Sprite!.SizeInPixels / new Vector2(Sheet.Columns, Sheet.Rows);
        int column = (int)(particle.RandomFor(22) * Sheet.Columns), row = (int)(particle.RandomFor(23) * Sheet.Rows);
        Vector2 min = Sprite.Min + cell * new Vector2(column, row);
        return (min / size, (min + cell) / size, default, QuadKind.Picture);
    }

    public override void LateUpdate()
    {
        if (IsPaused || (!IsEmitting && Count == 0)) return;
        Advance((IsOnRealTime ? Engine.Time.RealDelta : Engine.Time.Delta) * SimulationSpeed);
        // Particles leave the bounds that cameras know, even if the system itself doesn't move.
        Visibility.MarkChanged(this);
    }

    /// <summary>Restarts this system and those of its children, and skips to a time.</summary>
    public void RestartHierarchyAt(float seconds)
    {
        ForEachInHierarchy(system => system.RestartAt(seconds));
    }

    /// <summary>Skips ahead by some seconds.</summary>
    /// <param name="emits">Pass false if all particles born meanwhile would be gone before they could be seen.</param>
    public void Skip(float seconds, bool emits = true)
    {
        // Particles born longer ago than the longest lifetime are gone, so only simulate that long.
        float simulatedSeconds = emits ? MathF.Min(seconds, StartLifetimeSeconds.Highest + SkipStepSeconds) : 0;
        int steps = (int)Math.Clamp(MathF.Ceiling(simulatedSeconds / SkipStepSeconds), 1, MaxSkipSteps);
        UpdateParticles(seconds - simulatedSeconds);
        Time += seconds - simulatedSeconds;
        for (int i = 0; i < steps; i++) Advance(simulatedSeconds / steps);
    }

    private void RestartAt(float seconds)
    {
        Clear();
        Restart();
        IsEmitting = true;
        Skip(seconds);
    }

    private void Restart()
    {
        Time = pendingParticles = 0;
        hasLastPosition = false;
        randomState = 0;
        EnsureSeed();
    }

    private void EnsureSeed()
    {
        if (randomState == 0) randomState = Seed != 0 ? (uint)Seed * 2654435761 | 1 : (uint)Chance.Range(1, 1 << 30);
    }

    private void Advance(float seconds)
    {
        if (seconds <= 0) return;
        UpdateParticles(seconds);
        Vector3 position = Transform.Position;
        if (!hasLastPosition) lastPosition = position;
        hasLastPosition = true;
        float previousTime = Time;
        Time += seconds;
        if (IsEmitting) EmitSince(previousTime, seconds, position);
        lastPosition = position;
    }

    private void UpdateParticles(float seconds)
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
        float lifeProgress = particle.Age / particle.Lifetime;
        particle.Velocity.Y -= Gravity * seconds;
        float drag = Drag.Evaluate(lifeProgress, particle.RandomFor(1));
        if (drag != 0) particle.SpeedFactor *= MathF.Exp(-drag * seconds);
        var addedVelocity = new Vector2(VelocityX.Evaluate(lifeProgress, particle.RandomFor(2)),
            VelocityY.Evaluate(lifeProgress, particle.RandomFor(3)));
        particle.Position += (particle.Velocity + addedVelocity) * (particle.SpeedFactor * seconds);
        particle.TurnDeg += TurnSpeedDeg.Evaluate(lifeProgress, particle.RandomFor(4)) * seconds;
        return true;
    }

    private void EmitSince(float previousTime, float seconds, Vector3 position)
    {
        foreach (ParticleBurst burst in Bursts)
        {
            if (!HasPassedSince(burst.AtSeconds, previousTime)) continue;
            for (int i = 0; i < burst.Count && CanAddParticle; i++) Emit(position, 0, (float)i / burst.Count);
        }
        if (!Loops && Time >= DurationSeconds)
        {
            seconds = MathF.Max(0, DurationSeconds - previousTime);
            IsEmitting = false;
        }
        pendingParticles += ParticlesPerSecond.Evaluate(0, Random()) * seconds;
        if (ParticlesPerUnit > 0 && Vector3.Distance(lastPosition, position) is < TeleportDistance and var distance)
            pendingParticles += ParticlesPerUnit * distance;
        float dueCount = MathF.Floor(pendingParticles);
        pendingParticles -= dueCount;
        // Particles that exceed the limit are dropped, not delayed, because the rate may be huge.
        for (int i = 1; i <= dueCount && CanAddParticle; i++)
        {
            // Spread the particles over the frame's time and distance, so that a fast emitter leaves an even trail.
            float fraction = i / dueCount;
            Emit(Vector3.Lerp(lastPosition, position, fraction), (1 - fraction) * seconds, Random());
        }
    }

    /// <summary>Whether this moment of a round was within the last step.</summary>
    private bool HasPassedSince(float time, float previousTime)
    {
        if (!Loops || DurationSeconds <= 0) return time >= previousTime && time < Time;
        return MathF.Floor((Time - time) / DurationSeconds - 1e-6f) > MathF.Floor((previousTime - time) / DurationSeconds - 1e-6f);
    }

    private bool CanAddParticle => Count < MaxParticles && totalCount < MaxTotalCount;

    private void Emit(Vector3 position, float age, float arcFraction)
    {
        if (Count == particles.Length) Array.Resize(ref particles, Math.Max(16, Math.Min(2 * Count, MaxParticles)));
        var particle = new Particle { SpeedFactor = 1, Seed = NextRandom() };
        particle.Lifetime = StartLifetimeSeconds.Evaluate(0, particle.RandomFor(10));
        if (particle.Lifetime <= 0) return;
        float roundProgress = DurationSeconds > 0 ? Time / DurationSeconds % 1 : 0;
        particle.Size = StartSize.Evaluate(roundProgress, particle.RandomFor(11));
        particle.TurnDeg = StartTurnDeg.Evaluate(roundProgress, particle.RandomFor(12));
        particle.Color = StartColor.Evaluate(roundProgress, particle.RandomFor(13));
        (Vector2 offset, Vector2 direction) = PointInShape(arcFraction);
        particle.Velocity = direction * StartSpeed.Evaluate(roundProgress, particle.RandomFor(14));
        if (IsInWorldSpace)
        {
            Matrix4x4 toWorld = Transform.LocalToWorld;
            offset = Vector2.TransformNormal(offset, toWorld) + new Vector2(position.X, position.Y);
            particle.Velocity = Vector2.TransformNormal(particle.Velocity, toWorld);
        }
        particle.Position = offset;
        if (age > 0 && !Move(ref particle, age)) return;
        particles[Count++] = particle;
    }

    private (Vector2 Offset, Vector2 Direction) PointInShape(float arcFraction)
    {
        if (Shape == EmitterShape.Rectangle)
        {
            var offset = new Vector2(Random() - 0.5f, Random() - 0.5f) * ShapeScale;
            return (offset, Vector2.UnitY);
        }
        float fraction = ArcMode switch
        {
            ParticleArcMode.Loop => Time % 1,
            ParticleArcMode.PingPong => 1 - MathF.Abs(Time % 2 - 1),
            ParticleArcMode.BurstSpread => arcFraction,
            _ => Random(),
        };
        (float sin, float cos) = MathF.SinCos(fraction * ArcDeg * (MathF.PI / 180));
        var direction = new Vector2(cos, sin);
        if (Shape != EmitterShape.Circle) return (default, direction);
        float innerRadius = 1 - ShapeThickness;
        // Distribute the particles evenly over the area.
        float distance = MathF.Sqrt(float.Lerp(innerRadius * innerRadius, 1, Random()));
        return (direction * ShapeScale * (ShapeRadius * distance), direction);
    }

    private float Random() => (NextRandom() >> 8) / (float)(1 << 24);

    private uint NextRandom()
    {
        randomState ^= randomState << 13;
        randomState ^= randomState >> 17;
        randomState ^= randomState << 5;
        return randomState;
    }
}
