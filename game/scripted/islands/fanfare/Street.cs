/*
 * Moves three rows of scenery with the camera, each at its own parallax, and animates spectators
 * and flags from the song's beat. SetUp wraps the level's parts in rows and hangs ropes and flags
 * on the bunting; Update scrolls the rows on each call, but skips the flags before beat 0 or with
 * reduced effects.
 */
namespace Tessaroon;

/// <summary>
/// Houses along the parade, spectators who jump on every second beat, and flags that swing shortly after each beat. With reduced
/// effects, spectators and flags keep still.
/// </summary>
public sealed class Street : StoryPiece
{
    private const int FlagCount = 19;
    private const float HouseRowWidth = 36, CrowdRowWidth = 35.2f, HouseParallax = 0.3f, CrowdParallax = 1.2f, HalfRopeLength = 4.8f;
    /// <summary>
    /// Pigeons scrolls its birds with this value too, so that they stay in place on the paving.
    /// </summary>
    public const float GroundParallax = 0.75f;
    private const float FlagSwingDeg = 20, FlagSwingDelayBeats = 0.12f, JumpHeight = 0.16f;

    [Part] private SceneObject ground = null!, bunting = null!;
    [Part] private List<Transform> house = null!, paving = null!, crowd = null!;

    private readonly List<Transform> flags = [];
    private ParallaxRow houses = null!, stones = null!, people = null!;

    public override void SetUp()
    {
        WorldParts.Fill(ground, new Vector2(26, 5.3f));
        houses = new ParallaxRow(house, HouseRowWidth, HouseParallax);
        stones = new ParallaxRow(paving, CrowdRowWidth, GroundParallax);
        people = new ParallaxRow(crowd, CrowdRowWidth, CrowdParallax);
        FrameSheet drawing = Content.LoadDrawing("figures/band")!;
        List<Sprite> colors = drawing.GetFrames("flag");
        for (int i = -1; i <= 1; i++)
            WorldParts.Picture(bunting.Transform, "Rope", drawing.Find("rope"), 4, "Bg").Transform.LocalPosition =
                new Vector3(2 * HalfRopeLength * i, 0, 0);
        for (int i = 0; i < FlagCount; i++)
        {
            Transform flag = WorldParts.Picture(bunting.Transform, "Flag", colors[i % colors.Count], 5, "Bg").Transform;
            // Integer division gives 9, which puts the middle one of the 19 flags at 0 and the
            // outer ones at -9.9 and 9.9. An even count would shift the row off centre.
            float x = 1.1f * (i - FlagCount / 2);
            // The flags follow two sags per rope: the offset is 0 at multiples of 4.8 and lowest,
            // -0.21, midway between them.
            flag.LocalPosition = new Vector3(x, -0.21f * MathF.Abs(MathF.Sin(x / HalfRopeLength * MathF.PI)), 0);
            flags.Add(flag);
        }
    }

    public override void Update()
    {
        float cameraX = level.camy.Transform.Position.X, beat = (float)songBeat;
        houses.Scroll(cameraX);
        stones.Scroll(cameraX);
        bool isLively = beat >= 0 && !lowVfx;
        // Adding a beat moves the jumps from beats 0, 2, 4 to 1, 3, 5. The row has to scroll even
        // when nobody jumps, so this comes before the return.
        people.Scroll(cameraX, isLively ? JumpHeight * Motion.Pulse(beat + 1, everyBeats: 2) : 0);
        if (!isLively) return;
        for (int i = 0; i < flags.Count; i++)
            flags[i].LocalEulerDeg = new Vector3(0, 0, FlagSwingDeg * FlagSwing(beat - FlagSwingDelayBeats - 0.03f * i));
    }

    /// <summary>How far a flag swings after a beat, from -1 to 1: to one side, to the other, and back.</summary>
    private static float FlagSwing(float beat) => MathF.Sin(4 * MathF.PI * (beat - MathF.Floor(beat))) * Motion.Pulse(beat);
}
