namespace Tessaroon;

/// <summary>The dormouse, who dictates the letter, nods off over a word and wakes when the bell rings.</summary>
public sealed class Writer : StoryPiece
{
    /// <summary>The line over which he falls asleep, and how many beats before its end.</summary>
    private const int DozesIn = 5;
    private const double DozesBefore = 9, StartledBeats = 3, SleepsBefore = 1, BreathBeats = 4;
    private const float Breath = 0.04f, Nod = 0.05f;

    [Part] private SpriteRenderer look = null!;

    private Sprite awake = null!, asleep = null!, startled = null!;
    private Vector3 size;
    private double sleeps;

    /// <summary>The beats between which he sleeps over the letter.</summary>
    public double Dozes { get; private set; }
    public double Wakes { get; private set; }

    public override void SetUp()
    {
        size = look.Transform.LocalScale;
        FrameSheet looks = Content.LoadDrawing("figures/sef")!;
        (awake, asleep, startled) = (looks.Find("uncurl-4")!, looks.Find("idle-0")!, looks.Find("curl-0")!);
        int last = TypedLetter.Lines.Take(DozesIn + 1).Sum(static line => line.Count(TypedLetter.IsTyped));
        double end = level.BeatOf(lm.listFloors[last]);
        (Dozes, Wakes, sleeps) = (end - DozesBefore, end + TypedLetter.BellBeats, level.BeatOf(lm.listFloors[^1]) - SleepsBefore);
    }

    public override void Update()
    {
        bool isAsleep = songBeat >= Dozes && songBeat < Wakes || songBeat >= sleeps;
        look.Sprite = isAsleep ? asleep : songBeat >= Wakes && songBeat < Wakes + StartledBeats ? startled : awake;
        float breath = isAsleep ? Breath * MathF.Sin((float)(songBeat * 2 * Math.PI / BreathBeats)) : -Nod * Motion.Settling(songBeat, everyBeats: 2);
        look.Transform.LocalScale = size * new Vector3(1 - breath, 1 + breath, 1);
    }
}
