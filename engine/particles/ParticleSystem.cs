using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Many small sprites that are born, fly and fade by common rules. Settings may change at any time; those named Start
/// count for particles born from then on.
/// </summary>
public sealed partial class ParticleSystem : Renderer, IQuadSource
{
    /// <summary>Of all systems together: a level may have hundreds, and so many still move within a frame.</summary>
    private const int MostTogether = 100_000;

    private static readonly Material usual = new("Interface/Quads");
    private static int countTogether;

    /// <summary>None draws plain discs.</summary>
    public Sprite? Sprite { get; set; }
    /// <summary>Columns and rows of pictures in the sprite; each particle shows one of them.</summary>
    public (int Columns, int Rows) Sheet { get; set; } = (1, 1);

    public MinMaxGradient StartColor { get; set; } = new(Color.White);
    public MinMaxCurve StartSize { get; set; } = 0.1f;
    public MinMaxCurve StartSeconds { get; set; } = 1;
    public MinMaxCurve StartTurnDeg { get; set; }
    /// <summary>Away from the middle of the shape; from a point in all directions. Units of the world a second.</summary>
    public MinMaxCurve StartSpeed { get; set; }

    public MinMaxCurve PerSecond { get; set; } = 10;
    /// <summary>Also so many for each unit of the system's way, for trails that are as dense at any speed.</summary>
    public float PerUnit { get; set; }
    public List<ParticleBurst> Bursts { get; } = [];
    public int MaxParticles { get; set; } = 1000;
    /// <summary>The length of a round: bursts and the colours of a start gradient run along it.</summary>
    public float Seconds { get; set; } = 5;
    public bool Loops { get; set; } = true;

    public EmitterShape Shape { get; set; }
    public float ShapeRadius { get; set; } = 1;
    /// <summary>Of a circle: from 1, all of its disc, to 0, only its edge.</summary>
    public float ShapeThickness { get; set; } = 1;
    public Vector2 ShapeScale { get; set; } = Vector2.One;
    public float ArcDeg { get; set; } = 360;
    public ParticleArcMode ArcMode { get; set; }

    public MinMaxCurve VelocityX { get; set; }
    public MinMaxCurve VelocityY { get; set; }
    /// <summary>Downwards, in units of the world for each second twice.</summary>
    public float Gravity { get; set; }
    /// <summary>How fast motion dies away: at 1, a third is left after a second.</summary>
    public MinMaxCurve Drag { get; set; }
    public MinMaxCurve TurnSpeedDeg { get; set; }
    /// <summary>Multiplies the start size.</summary>
    public MinMaxCurve SizeOverLife { get; set; } = 1;
    /// <summary>Multiplies the start colour.</summary>
    public MinMaxGradient ColorOverLife { get; set; } = new(Color.White);

    /// <summary>Born particles stay where they are when the system moves.</summary>
    public bool IsInWorldSpace { get; set; }
    public bool IsOnRealTime { get; set; }
    public float SimulationSpeed { get; set; } = 1;
    /// <summary>0 gives another pattern each time it starts.</summary>
    public int Seed { get; set; }
    public bool PlaysOnStart { get; set; } = true;

    [field: NotCopied] public bool IsEmitting { get; private set; }
    [field: NotCopied] public bool IsPaused { get; private set; }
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

    /// <summary>Since the start, in seconds of its own speed.</summary>
    [field: NotCopied] public float Time { get; set; }

    protected override Material UsualMaterial => usual;

    /// <summary>Starts, or goes on after a pause, together with the systems below it.</summary>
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

    /// <summary>Ends the emission; what lives flies on.</summary>
    public void StopEmitting() => IsEmitting = false;

    public void Clear() => Count = 0;

    /// <summary>So many more at once, whether it emits or not.</summary>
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
}
