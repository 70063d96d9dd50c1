namespace Tessaroon;

/// <summary>
/// Wall and ground of a school yard in the evening. They scroll past, because hare and dormouse move along with the planets.
/// Except with reduced effects or low quality, signs that forbid skipping hang askew once the pig has landed, and later the chalk
/// drawings on the wall skip as well.
/// </summary>
public sealed class SchoolYard : StoryPiece
{
    private const float Width = 40, WallRow = 35.2f, WallShare = 0.3f, GroundRow = 30, GroundShare = 0.75f;
    private const float HopHeight = 0.4f, HopBeats = 0.3f, AskewDeg = -21, SwingDeg = 30, SwingBeats = 6;

    private readonly RopeTurns turns;

    [Part] private SceneObject sky = null!, ground = null!;
    [Part] private List<Transform> wall = null!, court = null!, chalk = null!, sign = null!;

    private PassingRow walls = null!, courts = null!, drawings = null!, signs = null!;

    internal SchoolYard(RopeTurns turns) => this.turns = turns;

    public override void SetUp()
    {
        WorldParts.Fill(sky, new Vector2(Width, 12));
        WorldParts.Fill(ground, new Vector2(Width, 8));
        walls = new PassingRow(wall, WallRow, WallShare);
        drawings = new PassingRow(chalk, WallRow, WallShare);
        signs = new PassingRow(sign, WallRow, WallShare);
        courts = new PassingRow(court, GroundRow, GroundShare);
    }

    public override void Update()
    {
        float way = level.camy.Transform.Position.X, beat = turns.Beat;
        walls.Pass(way);
        signs.Pass(way);
        courts.Pass(way);
        drawings.Pass(way, !IsCalm && beat > RopeStory.Threes ? HopHeight * HopOver(turns.All.At(beat)) : 0);
        float hung = beat - RopeStory.PigLands, swings = MathF.Max(0, 1 - hung / SwingBeats);
        float deg = IsCalm || hung < 0 ? 0 : AskewDeg + SwingDeg * swings * swings * MathF.Sin(MathF.PI * hung);
        foreach (Transform one in sign) one.LocalEulerDeg = new Vector3(0, 0, deg);
    }

    /// <summary>Height of a hop over the rope: 1 at a stroke, 0 a little before and after it.</summary>
    private static float HopOver(in RopeTurn turn)
    {
        float away = MathF.Min(1, MathF.Min(turn.Since, turn.Left) / HopBeats);
        return 1 - away * away;
    }
}
