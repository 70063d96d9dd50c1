/*
 * Raises and frames the pan of paint in use, and lets it sink when the next one takes over. SetUp
 * gives each pan its sprites and notes its resting height. Update then works out height and frame
 * opacity from that height and the song's beat through LiftAt, so nothing adds up from one frame
 * to the next.
 */
namespace Tessaroon;

/// <summary>Eight pans of paint below the path, one for each chord. The pan that the brush uses is raised and framed.</summary>
public sealed class PaintBox : StoryPiece
{
    private const float LiftHeight = 0.22f, LiftBeats = 0.5f, PanScale = 2.222f;
    private static readonly Vector2 boxSize = new(40, 10);
    /// <summary>
    /// The added entry names pan -1, which matches no index, so after the last beat the raised pan
    /// sinks and none follows.
    /// </summary>
    private static readonly (double Beat, int Pan)[] changes = [.. PaintBoxScore.PanChanges, (PaintBoxScore.LastBeat, -1)];

    [Part] private SceneObject box = null!;
    [Part] private List<Transform> pan = null!;

    private readonly List<SpriteRenderer> frames = [];
    private float[] restY = [];

    public override void SetUp()
    {
        WorldParts.Fill(box, boxSize);
        restY = [.. pan.Select(static one => one.LocalPosition.Y)];
        for (int i = 0; i < pan.Count; i++)
        {
            pan[i].LocalScale = new Vector3(PanScale);
            AddSprite(pan[i], "pan", 11).Color = PaintColors.Pans[i];
            AddSprite(pan[i], "gloss", 12);
            frames.Add(AddSprite(pan[i], "lit", 13));
        }
    }

    public override void Update()
    {
        for (int i = 0; i < pan.Count; i++)
        {
            float lift = LiftAt(i, songBeat);
            pan[i].LocalPosition = pan[i].LocalPosition with { Y = restY[i] + LiftHeight * lift };
            frames[i].Color = Color.White.WithAlpha(lift);
        }
    }

    /// <summary>
    /// Halfway through a change from pan 2 to pan 5, the blend gives pan 2 a lift of 1 + (0 - 1) *
    /// 0.5 = 0.5 and pan 5 the same.
    /// </summary>
    private static float LiftAt(int pan, double beat)
    {
        float lift = 0;
        foreach ((double from, int usedPan) in changes)
        {
            // Stopping here relies on the changes being in ascending order of beat.
            if (from > beat) break;
            lift += ((usedPan == pan ? 1 : 0) - lift) * Motion.SmoothStep(beat, from, from + LiftBeats);
        }
        return lift;
    }

    private static SpriteRenderer AddSprite(Transform pan, string frame, int order) =>
        WorldParts.Picture(pan, frame, Content.FindSprite($"figures/paint-box/{frame}"), order, "Bg");
}
