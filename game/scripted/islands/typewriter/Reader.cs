/*
 * Brings a figure up from below once the song nears the last press, lets his gaze travel down the
 * letter, then puts him to sleep. SetUp prepares the figure and remembers where it rests. Update
 * works everything out from the current beat and the schedule, except that it remembers the last
 * sleep state to notice a change.
 */
namespace Tessaroon;

/// <summary>The Overseer, who gets the letter. He reads down its first letters and falls asleep.</summary>
public sealed class Reader(ReadingSchedule reading) : StoryPiece
{
    private const float EntryDistance = 5, BreathScale = 0.03f;
    private const double EntryBeats = 2, ReadingBeats = 6, SleepDelayBeats = 1, BreathBeats = 4;

    /// <summary>Where he looks while he reads the first and the last line of the letter, relative to his neck.</summary>
    private static readonly Vector3 firstLineOffset = new(-3, 3, 0), lastLineOffset = new(-3, -2, 0);

    [Part] private Transform reader = null!;
    [Part] private SceneObject overseer = null!;

    private OverseerIdle figure = null!;
    private Vector3 startPosition;
    private bool wasAsleep;

    public override void SetUp()
    {
        figure = OverseerIdle.Make(overseer);
        figure.ChangePose(OverseerPose.AtBook);
        startPosition = reader.LocalPosition;
    }

    public override void Update()
    {
        // With the last press on beat 200, he appears at 190.5, has risen by 192.5, finishes
        // reading at 198.5 and sleeps from 201.
        double lastBeat = reading.LastPressBeat, startBeat = reading.StartBeat, readStartBeat = startBeat + EntryBeats;
        overseer.SetActive(songBeat >= startBeat);
        float away = 1 - Motion.SmoothStep(songBeat, startBeat, readStartBeat),
            readProgress = Motion.SmoothStep(songBeat, readStartBeat, readStartBeat + ReadingBeats);
        bool isAsleep = songBeat >= lastBeat + SleepDelayBeats;
        float breath = isAsleep ? BreathScale * MathF.Sin((float)((songBeat - lastBeat) * 2 * Math.PI / BreathBeats)) : 0;
        reader.LocalPosition = startPosition - new Vector3(0, EntryDistance * away, 0);
        reader.LocalScale = new Vector3(1 - breath, 1 + breath, 1);
        figure.gazeTarget = overseer.Transform.ToWorld(Vector3.Lerp(firstLineOffset, lastLineOffset, readProgress));
        // The pose is changed only when the sleep state flips, so anything needed on each update
        // must stay above this return.
        if (isAsleep == wasAsleep) return;
        figure.ChangePose(isAsleep ? OverseerPose.AtBook with { Lid = "shut" } : OverseerPose.AtBook);
        wasAsleep = isAsleep;
    }
}
