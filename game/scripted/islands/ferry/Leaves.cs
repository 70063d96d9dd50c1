namespace Tessaroon;

/// <summary>
/// Branches that hang over the lake. They pass faster than the path, as if nearer to the viewer, and sway once every two bars.
/// </summary>
public sealed class Leaves : StoryPiece
{
    private const float RowWidth = 35.2f, Parallax = 1.2f, SwayDistance = 0.08f, SwayBeats = 12;

    [Part] private List<Transform> leaves = null!;

    private ParallaxRow row = null!;

    public override void SetUp() => row = new ParallaxRow(leaves, RowWidth, Parallax);

    public override void Update() =>
        row.Scroll(level.camy.Transform.Position.X, SwayDistance * MathF.Sin((float)songBeat * 2 * MathF.PI / SwayBeats));
}
