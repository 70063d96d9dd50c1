namespace Tessaroon;

/// <summary>
/// The rose turns by one petal in each bar, neighbouring rings in opposite directions, and the bushes pass by. Where the path
/// doesn't lead around its heart, the rose moves up to make room for it. With reduced effects it doesn't turn.
/// </summary>
public sealed class Rose : StoryPiece
{
    private const float BarBeats = 3, PassingShare = 0.3f, FieldWidth = 24;
    private const float Higher = 2.8f;
    /// <summary>
    /// How many beats before the path leads around the heart the rose starts to come down, and how many it takes to move up again
    /// afterwards.
    /// </summary>
    private const double EarlyBeats = 3, LeavingBeats = 4;
    private static readonly int[] petalsOfRing = [9, 8, 7];
    private static readonly Vector2 skySize = new(26, 24);

    [Part] private SceneObject sky = null!;
    [Part] private Transform rose = null!;
    [Part] private List<Transform> petals = null!, bush = null!;

    private PassingRow bushes = null!;

    public override void SetUp()
    {
        WorldParts.Fill(sky, skySize);
        bushes = new PassingRow(bush, FieldWidth, PassingShare);
    }

    public override void Update()
    {
        float bars = lowVfx ? 0 : Motion.Steps(songBeat / BarBeats);
        for (int i = 0; i < petals.Count; i++)
            petals[i].LocalEulerDeg = new Vector3(0, 0, (i % 2 == 0 ? 360 : -360) * bars / petalsOfRing[i]);
        rose.LocalPosition = new Vector3(0, Higher * (1 - RoundAt(songBeat)), 0);
        bushes.Pass(controller.camy.Transform.Position.X);
    }

    /// <summary>1 while the path leads around the heart, and after the last time that it does; 0 in between.</summary>
    private static float RoundAt(double beat)
    {
        float share = 0;
        foreach (int stretch in RoseRound.Rounds)
        {
            double from = stretch * RoseRound.PartBeats, to = from + RoseRound.PartBeats;
            float begun = stretch == 0 ? 1 : Motion.Share(beat, from - EarlyBeats, from + 1);
            float left = stretch == RoseRound.Rounds[^1] ? 0 : Motion.Share(beat, to, to + LeavingBeats);
            share += begun * (1 - left);
        }
        return share;
    }
}
