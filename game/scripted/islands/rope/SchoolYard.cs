namespace Tessaroon;

/// <summary>
/// Wall and ground of a school yard in the evening. They scroll past, because hare and dormouse move along with the planets.
/// Except with reduced effects or low quality, signs that forbid skipping hang askew once the pig has landed, and later the chalk
/// drawings on the wall skip as well.
/// </summary>
public sealed class SchoolYard : StoryPiece
{
    private const float Width = 40, WallRowWidth = 35.2f, WallParallax = 0.3f, GroundRowWidth = 30, GroundParallax = 0.75f;
    private const float HopHeight = 0.4f, HopBeats = 0.3f, AskewDeg = -21, SwingDeg = 30, SwingBeats = 6;

    private readonly RopeTurns turns;

    [Part] private SceneObject sky = null!, ground = null!;
    [Part] private List<Transform> wall = null!, court = null!, chalk = null!, sign = null!;

    private ParallaxRow walls = null!, courts = null!, drawings = null!, signs = null!;

    internal SchoolYard(RopeTurns turns) => this.turns = turns;

    public override void SetUp()
    {
        WorldParts.Fill(sky, new Vector2(Width, 12));
        WorldParts.Fill(ground, new Vector2(Width, 8));
        walls = new ParallaxRow(wall, WallRowWidth, WallParallax);
        drawings = new ParallaxRow(chalk, WallRowWidth, WallParallax);
        signs = new ParallaxRow(sign, WallRowWidth, WallParallax);
        courts = new ParallaxRow(court, GroundRowWidth, GroundParallax);
    }

    public override void Update()
    {
        float cameraX = level.camy.Transform.Position.X, beat = turns.Beat;
        walls.Scroll(cameraX);
        signs.Scroll(cameraX);
        courts.Scroll(cameraX);
        drawings.Scroll(cameraX, !IsMotionReduced && beat > RopeStory.ThreesStartBeat ? HopHeight * HopFractionAt(turns.AllStrokes.TurnAt(beat)) : 0);
        float beatsAskew = beat - RopeStory.PigLandsBeat, swingStrength = MathF.Max(0, 1 - beatsAskew / SwingBeats);
        float deg = IsMotionReduced || beatsAskew < 0 ? 0 : AskewDeg + SwingDeg * swingStrength * swingStrength * MathF.Sin(MathF.PI * beatsAskew);
        foreach (Transform one in sign) one.LocalEulerDeg = new Vector3(0, 0, deg);
    }

    /// <summary>Height of a hop over the rope: 1 at a stroke, 0 a little before and after it.</summary>
    private static float HopFractionAt(in RopeTurn turn)
    {
        float away = MathF.Min(1, MathF.Min(turn.BeatsSinceStroke, turn.BeatsToStroke) / HopBeats);
        return 1 - away * away;
    }
}
