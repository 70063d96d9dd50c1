namespace Tessaroon;

/// <summary>
/// The rose turns by one petal in each bar, neighbouring rings in opposite directions, and the bushes pass by. Where the path
/// doesn't lead around its heart, the rose moves up to make room for it. With reduced effects it doesn't turn.
/// </summary>
public sealed class Rose : StoryPiece
{
    private const float BeatsPerBar = 3, BushParallax = 0.3f, BushRowWidth = 24;
    private const float RaisedY = 2.8f;
    /// <summary>
    /// How many beats before the path leads around the heart the rose starts to come down, and how many it takes to move up again
    /// afterwards.
    /// </summary>
    private const double LowerLeadBeats = 3, RaiseBeats = 4;
    private static readonly int[] petalsPerRing = [9, 8, 7];
    private static readonly Vector2 skySize = new(26, 24);

    [Part] private SceneObject sky = null!;
    [Part] private Transform rose = null!;
    [Part] private List<Transform> petals = null!, bush = null!;

    private ParallaxRow bushes = null!;

    public override void SetUp()
    {
        WorldParts.Fill(sky, skySize);
        bushes = new ParallaxRow(bush, BushRowWidth, BushParallax);
    }

    public override void Update()
    {
        float bars = lowVfx ? 0 : Motion.EasedSteps(songBeat / BeatsPerBar);
        for (int i = 0; i < petals.Count; i++)
            petals[i].LocalEulerDeg = new Vector3(0, 0, (i % 2 == 0 ? 360 : -360) * bars / petalsPerRing[i]);
        rose.LocalPosition = new Vector3(0, RaisedY * (1 - LoweringProgressAt(songBeat)), 0);
        bushes.Scroll(controller.camy.Transform.Position.X);
    }

    /// <summary>1 while the path leads around the heart, and after the last time that it does; 0 in between.</summary>
    private static float LoweringProgressAt(double beat)
    {
        float lowered = 0;
        foreach (int section in RoseRound.CirclingSections)
        {
            double from = section * RoseRound.PartBeats, to = from + RoseRound.PartBeats;
            float loweringProgress = section == 0 ? 1 : Motion.SmoothStep(beat, from - LowerLeadBeats, from + 1);
            float raisingProgress = section == RoseRound.CirclingSections[^1] ? 0 : Motion.SmoothStep(beat, to, to + RaiseBeats);
            lowered += loweringProgress * (1 - raisingProgress);
        }
        return lowered;
    }
}
