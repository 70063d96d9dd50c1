namespace Tessaroon;

/// <summary>
/// When the planets turn back, the nearest figures of the wallpaper wake up and watch where they go. The figures fall asleep when
/// the light goes off, and wake again in the dark; in the last chorus up to two thirds are awake.
/// </summary>
public sealed class Watchers : StoryPiece
{
    /// <summary>Width and height of the pattern's picture, which shows two figures.</summary>
    private const float PatternWidth = 1.8f, PatternHeight = 3.3f;
    private const int Columns = 14, Rows = 4;
    /// <summary>Figures that are closer to the planets than this are hidden by the path.</summary>
    private const float MinPlanetDistance = 1.1f;
    /// <summary>With reduced effects or low quality, no more figures wake up once this many are awake.</summary>
    private const int WakeThresholdWithReducedEffects = 8;
    private const float PapersOffBeat = 128, PeepBeat = 156, SleepBeat = 158;
    /// <summary>Where one figure opens its eyes at the end, beside the text.</summary>
    private static readonly Vector2 peepPosition = new(-5, 2);
    /// <summary>How many figures wake at each turn, for each line of the song.</summary>
    private static readonly int[] wakesPerTurnByLine = [1, 1, 1, 2, 2, 2, 3, 6];
    private static readonly float[] blinkBeats = [82, 82.67f, 86, 86.67f, 90, 90.67f, 94, 94.67f];

    [Part] private Transform awake = null!;
    [Part] private SceneObject paper = null!;

    private readonly List<Sleeper> sleepers = [];
    private List<Sprite> dayFrames = null!, nightFrames = null!;
    private scrPAPPart1BG background = null!;

    private Vector2 ScrollOffset => background.currentOffset;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/wallpaper")!;
        (dayFrames, nightFrames) = (drawing.GetFrames("day"), drawing.GetFrames("night"));
        Sprite pupils = drawing.Find("pupils")!;
        for (int row = 0; row < 2 * Rows; row++)
            for (int column = 0; column < Columns; column++)
                if ((row + column) % 3 != 1)
                    sleepers.Add(new Sleeper(awake,
                        new Vector2(PatternWidth * (column + (row % 2 == 0 ? 0.75f : 0.25f)), PatternHeight * (row / 2f + 0.25f)), 2, pupils));
        background = paper.Get<scrPAPPart1BG>()!;
    }

    public override void RegisterActions()
    {
        foreach (scrFloor tile in lm.listFloors)
        {
            int line = (int)(tile.entryBeat / 16);
            if (tile.midSpin && line < wakesPerTurnByLine.Length)
                mbq((float)tile.entryBeat, () => Wake(wakesPerTurnByLine[line], beats(0.4f)), () => Wake(wakesPerTurnByLine[line], 0), PapersOffBeat);
        }
        mbq(PaperCues.LightOffBeat, () => Sleep(beats(0.5f)), () => Sleep(0), PapersOffBeat);
        foreach (float beat in blinkBeats) mb(beat, Blink, -1);
        mbq(PapersOffBeat, () => Sleep(beats(4)), () => Sleep(0), 999);
        mb(PeepBeat, () => Nearest(peepPosition).First().SetAwake(true, beats(0.3f)), -1);
        mb(SleepBeat, () => Sleep(beats(0.5f)), -1);
    }

    public override void Update()
    {
        scrFloor? tile = controller.currFloor.OrNull();
        Vector3 next = (tile?.nextfloor.OrNull() ?? tile)?.Transform.Position ?? Vector3.Zero;
        List<Sprite> eyelidFrames = songBeat is >= PaperCues.LightOffBeat and < PaperCues.LightOnBeat ? nightFrames : dayFrames;
        Vector2 scrollOffset = ScrollOffset;
        foreach (Sleeper sleeper in sleepers) sleeper.Show(PositionOf(sleeper, scrollOffset), next, eyelidFrames);
    }

    /// <summary>Wakes the nearest figures that aren't hidden by the path.</summary>
    private void Wake(int count, float seconds)
    {
        if (IsMotionReduced && sleepers.Count(static sleeper => sleeper.IsAwake) >= WakeThresholdWithReducedEffects) return;
        Vector3 planet = awake.ToLocal(controller.chosenPlanet.Transform.Position);
        foreach (Sleeper sleeper in Nearest(new Vector2(planet.X, planet.Y)).Take(count).ToArray()) sleeper.SetAwake(true, seconds);
    }

    private IEnumerable<Sleeper> Nearest(Vector2 position)
    {
        Vector2 scrollOffset = ScrollOffset;
        float DistanceOf(Sleeper sleeper) => Vector2.Distance(PositionOf(sleeper, scrollOffset), position);
        return sleepers.Where(sleeper => !sleeper.IsAwake && DistanceOf(sleeper) > MinPlanetDistance).OrderBy(DistanceOf);
    }

    private void Sleep(float seconds)
    {
        foreach (Sleeper sleeper in sleepers)
            if (sleeper.IsAwake) sleeper.SetAwake(false, seconds);
    }

    private void Blink()
    {
        foreach (Sleeper sleeper in sleepers) sleeper.Blink(beats(0.3f));
    }

    /// <summary>Position on the scrolled paper. Figures that leave on one side come back in on the other.</summary>
    private static Vector2 PositionOf(Sleeper sleeper, Vector2 scrollOffset)
    {
        Vector2 position = sleeper.PaperPosition - scrollOffset;
        return new Vector2(Motion.Wrap(position.X, Columns * PatternWidth), Motion.Wrap(position.Y, Rows * PatternHeight));
    }
}
