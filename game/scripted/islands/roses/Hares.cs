namespace Tessaroon;

/// <summary>
/// Three hares run in a circle in the heart of the rose, each a third of the way behind the one before. A lap takes as long as
/// the tune. Each hare has a voice of the song: it is a pale shape until its voice begins, then leaps from note to note, and sits
/// still when the voice has ended.
/// </summary>
public sealed class Hares : StoryPiece
{
    private const float RoundDeg = 360, HeartRadius = 2.32f, LeastLeap = 0.22f, LeapPerBeat = 0.3f;
    private const double LongestLeapBeats = 2, EntranceBeats = 3, Never = 1e6;

    private static readonly string[] colors = ["red", "orange", "blue"];
    private static readonly int tuneBeats = RoseRound.Parts.Length * RoseRound.PartBeats;

    [Part] private List<Transform> hare = null!;

    private readonly List<Runner> runners = [];

    /// <summary>One hare: a pale picture, and a coloured one over it.</summary>
    private sealed record Runner(Transform Place, SpriteRenderer Pale, SpriteRenderer Colored, Sprite Sitting, Sprite Leaping, double[] Notes)
    {
        /// <summary>Index of the next note.</summary>
        public int Next;
    }

    public override void SetUp()
    {
        FrameSheet looks = Content.LoadDrawing("figures/rose-round")!;
        for (int i = 0; i < hare.Count; i++)
        {
            SpriteRenderer pale = WorldParts.Picture(hare[i], "Pale", looks.Find("pale-0"), 6, "Bg");
            Sprite sitting = looks.Find($"{colors[i]}-0")!, leaping = looks.Find($"{colors[i]}-1")!;
            SpriteRenderer colored = WorldParts.Picture(hare[i], "Coloured", sitting, 7, "Bg");
            // With reduced effects or low quality, all hares but the first stay pale.
            bool isPlace = i > 0 && IsCalm;
            runners.Add(new Runner(hare[i], pale, colored, sitting, leaping, isPlace ? [Never] : RoseRound.NotesOf(i)));
        }
    }

    public override void Update()
    {
        for (int i = 0; i < runners.Count; i++) Show(runners[i], i);
    }

    private void Show(Runner runner, int voice)
    {
        double[] notes = runner.Notes;
        while (runner.Next < notes.Length && notes[runner.Next] <= songBeat) runner.Next++;
        double at = songBeat;
        float leap = 0;
        bool isStretched = false;
        if (runner.Next > 0 && runner.Next < notes.Length)
        {
            double from = notes[runner.Next - 1], to = notes[runner.Next], beats = Math.Min(to - from, LongestLeapBeats);
            float share = (float)Math.Min(1, (songBeat - from) / beats);
            at = from + (to - from) * share;
            leap = 4 * share * (1 - share) * (LeastLeap + LeapPerBeat * (float)beats);
            isStretched = share is > 0.1f and < 0.85f;
        }
        // When the first hare stops, the others only leap on the spot, so that they don't catch up with it.
        float turnDeg = RoundDeg * (float)(Math.Min(at, RoseRound.LastBeat) / tuneBeats) - RoundDeg / runners.Count * voice;
        runner.Place.LocalEulerDeg = new Vector3(0, 0, turnDeg);
        runner.Pale.Transform.LocalPosition = runner.Colored.Transform.LocalPosition = new Vector3(0, leap - HeartRadius, 0);
        runner.Colored.Sprite = isStretched ? runner.Leaping : runner.Sitting;
        float here = Motion.Share(songBeat, notes[0] - EntranceBeats, notes[0]);
        (runner.Colored.Color, runner.Pale.Color) = (Color.White.WithAlpha(here), Color.White.WithAlpha(1 - here));
    }
}
