namespace Tessaroon;

/// <summary>The dormouse, who dictates the letter, nods off over a word and wakes when the bell rings.</summary>
public sealed class Writer : StoryPiece
{
    /// <summary>The line over which he falls asleep, and how many beats before its end.</summary>
    private const int SleepLine = 5;
    private const double SleepLeadBeats = 9, StartledBeats = 3, FinalSleepLeadBeats = 1, BreathBeats = 4;
    private const float BreathScale = 0.04f, NodScale = 0.05f;

    [Part] private SpriteRenderer look = null!;

    private Sprite awake = null!, asleep = null!, startled = null!;
    private Vector3 startScale;
    private double finalSleepBeat;

    /// <summary>The beats between which he sleeps over the letter.</summary>
    public double SleepBeat { get; private set; }
    public double WakeBeat { get; private set; }

    public override void SetUp()
    {
        startScale = look.Transform.LocalScale;
        FrameSheet sheet = Content.LoadDrawing("figures/sef")!;
        awake = sheet.Find("uncurl-4")!;
        asleep = sheet.Find("idle-0")!;
        startled = sheet.Find("curl-0")!;
        int last = TypedMessage.Lines.Take(SleepLine + 1).Sum(static line => line.Count(TypedMessage.IsTyped));
        double end = level.BeatOf(lm.listFloors[last]);
        SleepBeat = end - SleepLeadBeats;
        WakeBeat = end + TypedMessage.BellDelayBeats;
        finalSleepBeat = level.BeatOf(lm.listFloors[^1]) - FinalSleepLeadBeats;
    }

    public override void Update()
    {
        bool isAsleep = songBeat >= SleepBeat && songBeat < WakeBeat || songBeat >= finalSleepBeat;
        look.Sprite = isAsleep ? asleep : songBeat >= WakeBeat && songBeat < WakeBeat + StartledBeats ? startled : awake;
        float breath = isAsleep ? BreathScale * MathF.Sin((float)(songBeat * 2 * Math.PI / BreathBeats))
            : -NodScale * Motion.Pulse(songBeat, everyBeats: 2);
        look.Transform.LocalScale = startScale * new Vector3(1 - breath, 1 + breath, 1);
    }
}
