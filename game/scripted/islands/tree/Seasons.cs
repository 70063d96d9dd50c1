namespace Tessaroon;

/// <summary>
/// The seasons side by side, each in its column. A new one comes in from the right in the bar before its verse; winter covers all
/// others until the thaw. With reduced effects or low quality it is always spring.
/// </summary>
public sealed class Seasons : StoryPiece
{
    private const float Height = 24, MaxWidth = 40, GroundHeight = 10;

    /// <summary>The fraction of the view that each season has from Beat on, after a change that takes Beats.</summary>
    private static readonly (float Beat, float Beats, float[] Fractions)[] widthChanges =
    [
        (0, 1, [1, 0, 0, 0]), (32, 4, [0.5f, 0.5f, 0, 0]), (64, 4, [0.33f, 0.33f, 0.34f, 0]), (96, 4, [0, 0, 0, 1]),
        (128, 4, [0.4f, 0.2f, 0.2f, 0.2f]), (136, 1, [0.2f, 0.4f, 0.2f, 0.2f]), (144, 1, [0.2f, 0.2f, 0.4f, 0.2f]),
        (152, 1, [0.2f, 0.2f, 0.2f, 0.4f]), (160, 1, [0.25f, 0.25f, 0.25f, 0.25f]),
    ];

    [Part] private List<SceneObject> column = null!, sky = null!, ground = null!;

    private SpriteRenderer[] columns = [];

    public override void SetUp()
    {
        columns = [.. column.Select(static one => WorldParts.Fill(one, new Vector2(MaxWidth, Height)))];
        foreach (SceneObject one in sky) WorldParts.Fill(one, new Vector2(MaxWidth, Height));
        foreach (SceneObject one in ground) WorldParts.Fill(one, new Vector2(MaxWidth, GroundHeight));
        Update();
    }

    public override void Update()
    {
        float width = 2 * 5 * Window.Aspect, left = -MaxWidth / 2, edge = -width / 2;
        for (int i = 0; i < columns.Length; i++)
        {
            edge += width * WidthFractionOf(i, songBeat);
            // The outermost seasons reach beyond the view.
            float right = i == columns.Length - 1 || edge >= width / 2 - 0.01f ? MaxWidth / 2 : edge <= -width / 2 + 0.01f ? -MaxWidth / 2 : edge;
            columns[i].Size = new Vector2(Math.Max(0.001f, right - left), Height);
            columns[i].Transform.LocalPosition = new Vector3((left + right) / 2, 0, 0);
            left = right;
        }
    }

    /// <summary>How much of the view a season has, from 0 to 1.</summary>
    public float WidthFractionOf(int season, double beat)
    {
        float fraction = widthChanges[0].Fractions[season];
        if (IsMotionReduced) return fraction;
        foreach ((float changedBeat, float beats, float[] fractions) in widthChanges)
            fraction += (fractions[season] - fraction) * Motion.SmoothStep(beat, changedBeat - beats, changedBeat);
        return fraction;
    }
}
