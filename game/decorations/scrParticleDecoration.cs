namespace Tessaroon;

/// <summary>A particle system that a level places (AddParticle events).</summary>
public sealed class scrParticleDecoration : scrDecoration
{
    public ParticleSystem particleSystem = null!;
    /// <summary>Colours of new particles.</summary>
    public MinMaxGradient colorGradient;
    /// <summary>Whether the particles start by themselves, in the first frame.</summary>
    public bool autoPlay;
    /// <summary>Whether the particles were set up and have not been fast-forwarded since.</summary>
    public bool atStart;
    /// <summary>Multiplied by the song's pitch.</summary>
    public float simulationSpeed = 1;
    /// <summary>Time in the song up to which the particles have been fast-forwarded.</summary>
    private double seekTime;
    /// <summary>
    /// Whether a burst is frozen until the player takes over, after a start in the middle of the song. Systems that still emit in
    /// a loop, such as rain, keep running.
    /// </summary>
    private bool waitsForPlayer;

    // While a level is edited, its particles only fly if the player starts them in the inspector. A line shows where they appear.
    private const int CirclePointCount = 32;
    private static readonly Color emitterOutlineColor = Palette.Sky.WithAlpha(0.6f);

    private DecorationOutline? emitterOutline;

    public override string gameObjectName => sourceLevelEvent["decorationImage"] as string ?? "";
    public override string decorationName => gameObjectName is { Length: > 0 } name ? name : QelString.Get("editor.particle");

    /// <summary>The scale applies to the area in which particles appear.</summary>
    protected override Vector2 RootScale => Vector2.One;

    public override void SetVisible(bool visible) => particleSystem.Object.SetActive(visible);
    public override float GetAlpha() => 1;
    public override void SetDepth(int depth) => Sort(particleSystem, depth);
    public override void ApplyColor() => particleSystem.StartColor = colorGradient;
    public override Vector2 GetDecorationWorldSize() => scaleVec * Transform.LocalScale.xy();

    public override void SetScale(Vector2 scale)
    {
        base.SetScale(scale);
        particleSystem.ShapeScale = scale;
    }

    public void SetSprite(TextureManager.CustomSprite? sprite) =>
        particleSystem.Sprite = sprite?.GetSprite(TextureManager.ImageOptions.None);

    public override void Update()
    {
        if (atStart)
        {
            if (autoPlay && !controller.paused) particleSystem.Play();
            autoPlay = false;
        }
        waitsForPlayer &= controller.currentState < States.PlayerControl && !(particleSystem.IsEmitting && particleSystem.Loops);
        particleSystem.SimulationSpeed = waitsForPlayer ? 0 : simulationSpeed * conductor.song.Pitch;
    }

    /// <summary>Fast-forwards the particles to a moment of the song, for a run that starts later in it.</summary>
    internal void FastForwardTo(double songTime, double seekEnd)
    {
        if (atStart && autoPlay) particleSystem.Play();
        atStart = false;
        if (songTime <= seekTime) return;
        // Hidden particles haven't moved.
        if (particleSystem.Object.IsActive) FastForward(songTime - seekTime, remainingSongSeconds: seekEnd - songTime);
        seekTime = songTime;
        waitsForPlayer = !conductor.hasSongStarted;
    }

    /// <summary>Called before an effect shows the particles. If they were hidden, they haven't moved so far.</summary>
    internal void PrepareToShow(double songTime)
    {
        if (!particleSystem.Object.IsActive) seekTime = songTime;
    }

    private void FastForward(double songSeconds, double remainingSongSeconds)
    {
        // Particles in world space appear where the decoration is.
        UpdatePosition();
        bool lastsToEnd = remainingSongSeconds * simulationSpeed <= particleSystem.StartLifetimeSeconds.Highest;
        particleSystem.Skip((float)songSeconds * simulationSpeed, emits: lastsToEnd);
    }

    /// <summary>
    /// Shows the particles of an event in a preview, which isn't one of the level's decorations, so that effects don't change it.
    /// </summary>
    public void ShowPreview(LevelEvent ev)
    {
        sourceLevelEvent = ev;
        manager = scrDecorationManager.instance;
        SetScale(ev.GetVector2("scale") / 100);
        SetUpAppearance(ev);
        atStart = false;
    }

    /// <summary>Applies the particle settings of the event, some of them only on a restart.</summary>
    /// <param name="restart">
    /// Whether to stop emitting and remove all particles first; otherwise particles that fly continue.
    /// </param>
    public void ResetParticle(LevelEvent ev, bool restart)
    {
        if (restart) Rewind(ev);
        colorGradient = ev.GetMinMaxGradient("color");
        ApplyColor();
        simulationSpeed = ev.GetFloat("simulationSpeed") / 100;
        ApplyEmission(ev);
        ApplyChangesOverLife(ev);
    }

    protected override void SetUpAppearance(LevelEvent ev)
    {
        atStart = true;
        seekTime = 0;
        waitsForPlayer = false;
        autoPlay = ev.GetBool("autoPlay");
        SetSprite(manager.FindImage(gameObjectName));
        ResetParticle(ev, restart: true);
    }

    private void Rewind(LevelEvent ev)
    {
        particleSystem.StopEmitting();
        particleSystem.Clear();
        particleSystem.Time = 0;
        particleSystem.Seed = ev.GetInt("randomSeed");
        particleSystem.DurationSeconds = ev.GetFloat("playDuration");
    }

    private void ApplyEmission(LevelEvent ev)
    {
        particleSystem.Loops = ev.GetBool("loop");
        particleSystem.MaxParticles = ev.GetInt("maxParticles");
        particleSystem.ParticlesPerSecond = QelUtils.ToRandomCurve(ev.GetFloatPair("emissionRate"));
        particleSystem.StartLifetimeSeconds = QelUtils.ToRandomCurve(ev.GetFloatPair("particleLifetime"));
        particleSystem.StartSize = QelUtils.ToRandomCurve(ev.GetFloatPair("particleSize"), 0.01f);
        particleSystem.StartTurnDeg = QelUtils.ToRandomCurve(ev.GetFloatPair("startRotation"));
        particleSystem.Shape = ShapeOf(ev.Get<ParticleShape>("shapeType"));
        particleSystem.ShapeRadius = ev.GetFloat("shapeRadius") * controller.tileSize;
        particleSystem.ArcDeg = ev.GetFloat("arc");
        particleSystem.ArcMode = ev.Get<ParticleArcMode>("arcMode");
        particleSystem.IsInWorldSpace = ev.Get<ParticleSimulationSpace>("simulationSpace") == ParticleSimulationSpace.World;
        Vector2 tiling = ev.GetVector2("randomTextureTiling");
        particleSystem.Sheet = (Math.Max(1, (int)tiling.X), Math.Max(1, (int)tiling.Y));
    }

    private void ApplyChangesOverLife(LevelEvent ev)
    {
        (Vector2 minVelocity, Vector2 maxVelocity) = ev.Get<(Vector2, Vector2)>("velocity");
        particleSystem.VelocityX = QelUtils.ToRandomCurve((minVelocity.X, maxVelocity.X), controller.tileSize);
        particleSystem.VelocityY = QelUtils.ToRandomCurve((minVelocity.Y, maxVelocity.Y), controller.tileSize);
        particleSystem.Drag = QelUtils.ToLinearCurve(ev.GetFloatPair("velocityLimitOverLifetime"), 0.01f);
        particleSystem.TurnSpeedDeg = TurnSpeedDeg(ev);
        particleSystem.SizeOverLife = ev.IsUsed("sizeOverLifetime")
            ? QelUtils.ToLinearCurve(ev.GetFloatPair("sizeOverLifetime"), 0.01f) : 1;
        particleSystem.ColorOverLife = ev.IsUsed("colorOverLifetime") ? ev.GetMinMaxGradient("colorOverLifetime") : Color.White;
    }

    /// <summary>Rotation speed in degrees; level files use radians a second.</summary>
    internal static MinMaxCurve TurnSpeedDeg(LevelEvent ev) =>
        QelUtils.ToRandomCurve(ev.GetFloatPair("rotationOverTime"), 180 / MathF.PI);

    internal static EmitterShape ShapeOf(ParticleShape shape) =>
        shape == ParticleShape.Circle ? EmitterShape.Circle : EmitterShape.Rectangle;

    protected override Vector2 ClickSize => scaleVec;

    private Vector2[] EmitterCorners
    {
        get
        {
            if (particleSystem.Shape != EmitterShape.Circle) return DecorationOutline.BoxCorners(scaleVec);
            var corners = new Vector2[CirclePointCount];
            for (int i = 0; i < CirclePointCount; i++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * i / CirclePointCount);
                corners[i] = new Vector2(cos, sin) * scaleVec * particleSystem.ShapeRadius;
            }
            return corners;
        }
    }

    public override void SetCollider(bool enable)
    {
        base.SetCollider(enable);
        if (enable) emitterOutline = emitterOutline.OrNull() ?? DecorationOutline.Make(childTransform);
        if (!emitterOutline.Exists()) return;
        emitterOutline.Object.SetActive(enable);
        if (enable) emitterOutline.Follow(childTransform, EmitterCorners, emitterOutlineColor);
    }
}
