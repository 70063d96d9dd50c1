namespace Tessaroon;

/// <summary>
/// Three hares run in a circle in the heart of the rose, each a third of the way behind the one before. A lap takes as long as
/// the tune. Each hare has a voice of the song: it is a pale shape until its voice begins, then leaps from note to note, and sits
/// still when the voice has ended.
/// </summary>
public sealed class Hares : StoryPiece
{
    private const float RoundDeg = 360, HeartRadius = 2.32f, MinLeapHeight = 0.22f, LeapHeightPerBeat = 0.3f;
    private const double MaxLeapBeats = 2, EntranceBeats = 3, Never = 1e6;

    private static readonly string[] colors = ["red", "orange", "blue"];
    private static readonly int tuneBeats = RoseRound.Parts.Length * RoseRound.PartBeats;

    [Part] private List<Transform> hare = null!;

    private readonly List<Runner> runners = [];

    /// <summary>One hare: a pale picture, and a coloured one over it.</summary>
    private sealed record Runner(Transform Pivot, SpriteRenderer PaleRenderer, SpriteRenderer ColoredRenderer, Sprite Sitting, Sprite Leaping,
        double[] NoteBeats)
    {
        /// <summary>Index of the next note.</summary>
        public int NextNote;
    }

    public override void SetUp()
    {
        FrameSheet sheet = Content.LoadDrawing("figures/rose-round")!;
        for (int i = 0; i < hare.Count; i++)
        {
            SpriteRenderer pale = WorldParts.Picture(hare[i], "Pale", sheet.Find("pale-0"), 6, "Bg");
            Sprite sitting = sheet.Find($"{colors[i]}-0")!, leaping = sheet.Find($"{colors[i]}-1")!;
            SpriteRenderer colored = WorldParts.Picture(hare[i], "Coloured", sitting, 7, "Bg");
            // With reduced effects or low quality, all hares but the first stay pale.
            bool staysPale = i > 0 && IsMotionReduced;
            runners.Add(new Runner(hare[i], pale, colored, sitting, leaping, staysPale ? [Never] : RoseRound.NoteBeatsOf(i)));
        }
    }

    public override void Update()
    {
        for (int i = 0; i < runners.Count; i++) Show(runners[i], i);
    }

    private void Show(Runner runner, int voice)
    {
        double[] notes = runner.NoteBeats;
        while (runner.NextNote < notes.Length && notes[runner.NextNote] <= songBeat) runner.NextNote++;
        double runBeat = songBeat;
        float leap = 0;
        bool isStretched = false;
        if (runner.NextNote > 0 && runner.NextNote < notes.Length)
        {
            double from = notes[runner.NextNote - 1], to = notes[runner.NextNote], beats = Math.Min(to - from, MaxLeapBeats);
            float progress = (float)Math.Min(1, (songBeat - from) / beats);
            runBeat = from + (to - from) * progress;
            leap = 4 * progress * (1 - progress) * (MinLeapHeight + LeapHeightPerBeat * (float)beats);
            isStretched = progress is > 0.1f and < 0.85f;
        }
        // When the first hare stops, the others only leap on the spot, so that they don't catch up with it.
        float turnDeg = RoundDeg * (float)(Math.Min(runBeat, RoseRound.LastBeat) / tuneBeats) - RoundDeg / runners.Count * voice;
        runner.Pivot.LocalEulerDeg = new Vector3(0, 0, turnDeg);
        runner.PaleRenderer.Transform.LocalPosition = runner.ColoredRenderer.Transform.LocalPosition = new Vector3(0, leap - HeartRadius, 0);
        runner.ColoredRenderer.Sprite = isStretched ? runner.Leaping : runner.Sitting;
        float colorAlpha = Motion.SmoothStep(songBeat, notes[0] - EntranceBeats, notes[0]);
        (runner.ColoredRenderer.Color, runner.PaleRenderer.Color) = (Color.White.WithAlpha(colorAlpha), Color.White.WithAlpha(1 - colorAlpha));
    }
}
