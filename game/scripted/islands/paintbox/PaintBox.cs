namespace Tessaroon;

/// <summary>Eight pans of paint below the path, one for each chord. The pan that the brush uses is raised and framed.</summary>
public sealed class PaintBox : StoryPiece
{
    private const float Lift = 0.22f, LiftBeats = 0.5f, Size = 2.222f;
    private static readonly Vector2 boxSize = new(40, 10);
    private static readonly (double Beat, int Pan)[] changes = [.. PaintBoxScore.Changes, (PaintBoxScore.LastBeat, -1)];

    [Part] private SceneObject box = null!;
    [Part] private List<Transform> pan = null!;

    private readonly List<SpriteRenderer> frames = [];
    private float[] heights = [];

    public override void SetUp()
    {
        WorldParts.Fill(box, boxSize);
        heights = [.. pan.Select(static one => one.LocalPosition.Y)];
        for (int i = 0; i < pan.Count; i++)
        {
            pan[i].LocalScale = new Vector3(Size);
            Look(pan[i], "pan", 11).Color = PaintColors.Pans[i];
            Look(pan[i], "gloss", 12);
            frames.Add(Look(pan[i], "lit", 13));
        }
    }

    public override void Update()
    {
        for (int i = 0; i < pan.Count; i++)
        {
            float lifted = LiftedAt(i, songBeat);
            pan[i].LocalPosition = pan[i].LocalPosition with { Y = heights[i] + Lift * lifted };
            frames[i].Color = Color.White.WithAlpha(lifted);
        }
    }

    private static float LiftedAt(int pan, double beat)
    {
        float lifted = 0;
        foreach ((double from, int taken) in changes)
        {
            if (from > beat) break;
            lifted += ((taken == pan ? 1 : 0) - lifted) * Motion.Share(beat, from, from + LiftBeats);
        }
        return lifted;
    }

    private static SpriteRenderer Look(Transform pan, string frame, int order) =>
        WorldParts.Picture(pan, frame, Content.FindSprite($"figures/paint-box/{frame}"), order, "Bg");
}
