/*
 * Moves the crown, the grass and the falling particles, all as functions of the beat and the
 * camera's X. SetUp makes a fixed set of particles for each season's column and keeps their
 * starting positions, which are never changed. Update derives each particle's place from that
 * start and the total distance fallen, and wraps it, so the same particles are used throughout and
 * none is created or removed during the song.
 */
namespace Tessaroon;

/// <summary>The tree's crown sways once a bar; petals, seeds, leaves and snow fall from it on the off-beats.</summary>
public sealed class Crown : StoryPiece
{
    private const int ParticlesPerSeason = 28;
    private const float SwayDeg = 1.1f, SwayDistance = 0.12f, BeatsPerBar = 4;
    /// <summary>
    /// About how far things fall on each off-beat, and the area in which they fall: height, middle, and fading edge.
    /// </summary>
    private const float FallPerOffbeat = 0.42f, FallAreaHeight = 7.4f, FallAreaCentreY = -0.6f, FadeLength = 0.7f;
    private const float FallAreaWidth = 26, ParticleParallax = 0.3f, GrassParallax = 1.2f, GrassRowWidth = 53.22f;

    /// <summary>
    /// Indexed by season, so the order must match that of the columns, and there must be a frame
    /// for each column.
    /// </summary>
    private static readonly string[] particleFrames = ["petal", "seed", "leaf", "flake"];

    [Part] private List<Transform> crown = null!, grass = null!;
    [Part] private List<SceneObject> column = null!;

    private readonly List<(SpriteRenderer Renderer, Vector2 Position)> particles = [];
    private ParallaxRow grassRow = null!;

    public override void SetUp()
    {
        grassRow = new ParallaxRow(grass, GrassRowWidth, GrassParallax);
        for (int season = 0; season < column.Count; season++)
            for (int i = 0; i < ParticlesPerSeason; i++) particles.Add((MakeParticle(season, i), StartPosition(season, i)));
    }

    public override void Update()
    {
        float sway = MathF.Sin((float)songBeat * 2 * MathF.PI / BeatsPerBar), cameraX = controller.camy.Transform.Position.X;
        foreach (Transform one in crown)
        {
            one.LocalEulerDeg = new Vector3(0, 0, SwayDeg * sway);
            // The position is set outright, so crown parts rest at their parent's origin. On beat
            // 1 the sway is 1: a turn of 1.1 degrees and a shift of -0.12.
            one.LocalPosition = new Vector3(-SwayDistance * sway, 0, 0);
        }
        grassRow.Scroll(cameraX);
        // The added half beat moves the steps from the beats to the off-beats.
        float fallDistance = FallPerOffbeat * Motion.EasedSteps(songBeat + 0.5);
        for (int i = 0; i < particles.Count; i++)
        {
            (SpriteRenderer renderer, Vector2 position) = particles[i];
            // Fall speeds differ by a factor of 1, 1.15 or 1.3. The unwrapped fallenY also drives
            // the drift and tilt below.
            float fallenY = position.Y - fallDistance * (1 + i % 3 * 0.15f), height = Motion.Wrap(fallenY, FallAreaHeight);
            // Fully transparent at the top and bottom edges, which hides the jump when the height
            // wraps. At a height of 3.35, alpha is (3.7 - 3.35) / 0.7 = 0.5.
            renderer.Color = Color.White.WithAlpha(Math.Min(1, (FallAreaHeight / 2 - MathF.Abs(height)) / FadeLength));
            renderer.Transform.LocalPosition = new Vector3(
                Motion.Wrap(position.X - ParticleParallax * cameraX + 0.25f * MathF.Sin(fallenY * 1.7f + i), FallAreaWidth),
                FallAreaCentreY + height, 0);
            renderer.Transform.LocalEulerDeg = new Vector3(0, 0, 80 * MathF.Sin(fallenY + i));
        }
    }

    private SpriteRenderer MakeParticle(int season, int index)
    {
        SpriteRenderer particle = WorldParts.Picture(level.scenery.Transform, particleFrames[season],
            Content.FindSprite($"figures/hollow-tree/{particleFrames[season]}"), 10, "Bg");
        // Masking by the season's column hides the particle wherever that season isn't shown.
        particle.Mask = column[season].Get<SpriteRenderer>();
        particle.Transform.LocalScale = new Vector3(1.6f + index % 3 * 0.4f);
        return particle;
    }

    /// <summary>Spreads the falling things evenly, but not in rows.</summary>
    private static Vector2 StartPosition(int season, int index) =>
        new(FallAreaWidth * index / ParticlesPerSeason + season, FallAreaHeight * (index * 0.618f % 1));
}
