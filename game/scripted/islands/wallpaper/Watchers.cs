namespace Tessaroon;

/// <summary>
/// When the planets turn back, the nearest figures of the wallpaper wake up and watch where they go. The figures fall asleep when
/// the light goes off, and wake again in the dark; in the last chorus up to two thirds are awake.
/// </summary>
public sealed class Watchers : StoryPiece
{
    /// <summary>Width and height of the pattern's picture, which shows two figures.</summary>
    private const float Wide = 1.8f, High = 3.3f;
    private const int Columns = 14, Rows = 4;
    /// <summary>Figures that are closer to the planets than this are hidden by the path.</summary>
    private const float Hidden = 1.1f;
    /// <summary>With reduced effects or low quality, no more figures wake up once this many are awake.</summary>
    private const int MostWhenCalm = 8;
    private const float PapersOff = 128, Peeps = 156, FallsAsleep = 158;
    /// <summary>Where one figure opens its eyes at the end, beside the text.</summary>
    private static readonly Vector2 peepingAt = new(-5, 2);
    /// <summary>How many figures wake at each turn, for each line of the song.</summary>
    private static readonly int[] wakes = [1, 1, 1, 2, 2, 2, 3, 6];
    private static readonly float[] blinks = [82, 82.67f, 86, 86.67f, 90, 90.67f, 94, 94.67f];

    [Part] private Transform awake = null!;
    [Part] private SceneObject paper = null!;

    private readonly List<Sleeper> sleepers = [];
    private List<Sprite> byDay = null!, byNight = null!;
    private scrPAPPart1BG background = null!;

    private Vector2 Scrolled => background.currentOffset;

    public override void SetUp()
    {
        FrameSheet drawing = Content.LoadDrawing("figures/wallpaper")!;
        (byDay, byNight) = (drawing.Row("day"), drawing.Row("night"));
        Sprite pupils = drawing.Find("pupils")!;
        for (int row = 0; row < 2 * Rows; row++)
            for (int column = 0; column < Columns; column++)
                if ((row + column) % 3 != 1)
                    sleepers.Add(new Sleeper(awake, new Vector2(Wide * (column + (row % 2 == 0 ? 0.75f : 0.25f)), High * (row / 2f + 0.25f)), 2, pupils));
        background = paper.Get<scrPAPPart1BG>()!;
    }

    public override void WriteBeats()
    {
        foreach (scrFloor tile in lm.listFloors)
        {
            int line = (int)(tile.entryBeat / 16);
            if (tile.midSpin && line < wakes.Length)
                mbq((float)tile.entryBeat, () => Wake(wakes[line], beats(0.4f)), () => Wake(wakes[line], 0), PapersOff);
        }
        mbq(PaperCues.LightOff, () => Sleep(beats(0.5f)), () => Sleep(0), PapersOff);
        foreach (float beat in blinks) mb(beat, Blink, -1);
        mbq(PapersOff, () => Sleep(beats(4)), () => Sleep(0), 999);
        mb(Peeps, () => Nearest(peepingAt).First().Set(true, beats(0.3f)), -1);
        mb(FallsAsleep, () => Sleep(beats(0.5f)), -1);
    }

    public override void Update()
    {
        scrFloor? tile = controller.currFloor.OrNull();
        Vector3 next = (tile?.nextfloor.OrNull() ?? tile)?.Transform.Position ?? Vector3.Zero;
        List<Sprite> lids = songBeat is >= PaperCues.LightOff and < PaperCues.LightOn ? byNight : byDay;
        Vector2 scrolled = Scrolled;
        foreach (Sleeper sleeper in sleepers) sleeper.Show(PlaceOf(sleeper, scrolled), next, lids);
    }

    /// <summary>Wakes the nearest figures that aren't hidden by the path.</summary>
    private void Wake(int count, float seconds)
    {
        if (IsCalm && sleepers.Count(static sleeper => sleeper.IsAwake) >= MostWhenCalm) return;
        Vector3 planet = awake.ToLocal(controller.chosenPlanet.Transform.Position);
        foreach (Sleeper sleeper in Nearest(new Vector2(planet.X, planet.Y)).Take(count).ToArray()) sleeper.Set(true, seconds);
    }

    private IEnumerable<Sleeper> Nearest(Vector2 place)
    {
        Vector2 scrolled = Scrolled;
        float Far(Sleeper sleeper) => Vector2.Distance(PlaceOf(sleeper, scrolled), place);
        return sleepers.Where(sleeper => !sleeper.IsAwake && Far(sleeper) > Hidden).OrderBy(Far);
    }

    private void Sleep(float seconds)
    {
        foreach (Sleeper sleeper in sleepers)
            if (sleeper.IsAwake) sleeper.Set(false, seconds);
    }

    private void Blink()
    {
        foreach (Sleeper sleeper in sleepers) sleeper.Blink(beats(0.3f));
    }

    /// <summary>Position on the scrolled paper. Figures that leave on one side come back in on the other.</summary>
    private static Vector2 PlaceOf(Sleeper sleeper, Vector2 scrolled)
    {
        Vector2 at = sleeper.Home - scrolled;
        return new Vector2(Motion.Wrap(at.X, Columns * Wide), Motion.Wrap(at.Y, Rows * High));
    }
}
