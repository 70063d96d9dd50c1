namespace Tessaroon;

/// <summary>
/// Branches that hang over the lake. They pass faster than the path, as if nearer to the viewer, and sway once every two bars.
/// </summary>
public sealed class Leaves : StoryPiece
{
    private const float Width = 35.2f, NearShare = 1.2f, Sway = 0.08f, SwayBeats = 12;

    [Part] private List<Transform> leaves = null!;

    private PassingRow row = null!;

    public override void SetUp() => row = new PassingRow(leaves, Width, NearShare);

    public override void Update() => row.Pass(level.camy.Transform.Position.X, Sway * MathF.Sin((float)songBeat * 2 * MathF.PI / SwayBeats));
}
