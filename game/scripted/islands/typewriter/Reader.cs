namespace Tessaroon;

/// <summary>The Overseer, who gets the letter. He reads down its first letters and falls asleep.</summary>
public sealed class Reader(Reading reading) : StoryPiece
{
    private const float FromBelow = 5, Breath = 0.03f;
    private const double ComesBeats = 2, ReadsBeats = 6, SleepsAfter = 1, BreathBeats = 4;

    /// <summary>Where he looks while he reads the first and the last line of the letter, relative to his neck.</summary>
    private static readonly Vector3 firstLine = new(-3, 3, 0), lastLine = new(-3, -2, 0);

    [Part] private Transform reader = null!;
    [Part] private SceneObject overseer = null!;

    private OverseerIdle figure = null!;
    private Vector3 place;
    private bool wasAsleep;

    public override void SetUp()
    {
        figure = OverseerIdle.Make(overseer);
        figure.Take(OverseerPose.AtBook);
        place = reader.LocalPosition;
    }

    public override void Update()
    {
        double last = reading.LastBeat, begins = reading.Begins, reads = begins + ComesBeats;
        overseer.SetActive(songBeat >= begins);
        float away = 1 - Motion.Share(songBeat, begins, reads), read = Motion.Share(songBeat, reads, reads + ReadsBeats);
        bool isAsleep = songBeat >= last + SleepsAfter;
        float breath = isAsleep ? Breath * MathF.Sin((float)((songBeat - last) * 2 * Math.PI / BreathBeats)) : 0;
        reader.LocalPosition = place - new Vector3(0, FromBelow * away, 0);
        reader.LocalScale = new Vector3(1 - breath, 1 + breath, 1);
        figure.gaze = overseer.Transform.ToWorld(Vector3.Lerp(firstLine, lastLine, read));
        if (isAsleep == wasAsleep) return;
        figure.Take(isAsleep ? OverseerPose.AtBook with { Lid = "shut" } : OverseerPose.AtBook);
        wasAsleep = isAsleep;
    }
}
