namespace Tessaroon;

/// <summary>
/// The band: one pig at first, then a growing row behind the path. Later a second row answers it from the near side, and a file
/// crosses the path where the planets have been. The horns play a note on each tile, except in the first half of the trio.
/// </summary>
public sealed class Parade : StoryPiece
{
    private const float EntryBeats = 4, MaxNoteBeats = 2;
    /// <summary>The beats of the trio in which the horns are silent, and those in which the rows answer each other.</summary>
    private const float SilenceStartBeat = 80, SilenceEndBeat = 96, DialogueStartBeat = 112, DialogueEndBeat = 124;
    private const int SingleFileCount = 8;
    /// <summary>How far to the side the far row and the file start to march in: out of view even on wide screens.</summary>
    private const float OffscreenDistance = 13;
    /// <summary>
    /// The pigs that march in single file: when the first one sets out, the time between two of them, and how long each marches,
    /// in beats.
    /// </summary>
    private const float SingleFileStartBeat = 124, SingleFileGapBeats = 5, SingleFileMarchBeats = 20;
    /// <summary>On the last chord the caps fly up.</summary>
    private const float LastChordBeat = 156, CapThrowBeats = 4, CapThrowHeight = 2.6f;
    private static readonly Vector2 singleFileStart = new(-OffscreenDistance, 0.2f), singleFileEnd = new(-3.9f, -7.2f);

    private enum Row { Far, Near }

    /// <param name="StartBeat">The beat on which he starts to march in.</param>
    private sealed record RowPosition(Row Row, float X, float Y, float Scale, float StartBeat);

    private static readonly RowPosition[] rowPositions =
    [
        new(Row.Far, 5.6f, 0.1f, 1.3f, -99), new(Row.Far, 3.1f, 0.2f, 1.3f, 44), new(Row.Far, 0.6f, 0.1f, 1.3f, 60), new(Row.Far, 8.1f, 0.2f, 1.3f, 60),
        new(Row.Near, 2, -3.9f, 1.4f, 108), new(Row.Near, 4.8f, -4f, 1.4f, 108), new(Row.Near, 7.6f, -3.9f, 1.4f, 108),
    ];

    private readonly List<Bandsman> rowPigs = [], singleFilePigs = [];
    private readonly List<float> noteBeats = [];
    private int currentNote;

    public override void SetUp()
    {
        foreach (scrFloor tile in lm.listFloors.Skip(1)) noteBeats.Add((float)level.BeatOf(tile));
        // With reduced effects or low quality, there is only the pig of the first tune.
        int pigCount = IsMotionReduced ? 1 : rowPositions.Length;
        for (int i = 0; i < pigCount; i++) rowPigs.Add(new Bandsman(level.scenery.Transform, rowPositions[i].Row == Row.Far ? 6 : 20, "Bg"));
        for (int i = 0; i < SingleFileCount && pigCount > 1; i++)
            singleFilePigs.Add(new Bandsman(level.scenery.Transform, 6 * (SingleFileCount - i), "FloorTop"));
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat, marchBeat = MathF.Max(0, beat);
        while (currentNote + 1 < noteBeats.Count && noteBeats[currentNote + 1] <= beat) currentNote++;
        for (int i = 0; i < rowPigs.Count; i++)
        {
            RowPosition target = rowPositions[i];
            float remaining = 1 - Math.Clamp(Motion.EasedSteps(beat - target.StartBeat) / EntryBeats, 0, 1);
            rowPigs[i].PlaceAt(target.Row == Row.Far ? new(target.X + OffscreenDistance * remaining, target.Y)
                : new(target.X + 3 * remaining, target.Y - 4 * remaining), target.Scale);
            rowPigs[i].March(marchBeat, IsPlaying(target.Row, beat) ? BellOpening(beat) : 0);
            ThrowCap(rowPigs[i], beat, i);
        }
        for (int i = 0; i < singleFilePigs.Count; i++)
        {
            float progress = Math.Clamp((Motion.EasedSteps(beat - SingleFileStartBeat) - SingleFileGapBeats * i) / SingleFileMarchBeats, 0, 1);
            singleFilePigs[i].PlaceAt(SingleFilePosition(progress), 1.2f + 0.7f * progress);
            singleFilePigs[i].March(marchBeat, BellOpening(beat));
            ThrowCap(singleFilePigs[i], beat, i + 2);
        }
    }

    private static bool IsPlaying(Row row, float beat) => beat switch
    {
        < DialogueStartBeat => beat is < SilenceStartBeat or > SilenceEndBeat,
        // The rows answer each other: the near one plays for two beats, then the far one.
        < DialogueEndBeat => row == (beat % 4 < 2 ? Row.Near : Row.Far),
        _ => true,
    };

    /// <summary>
    /// How wide the bells of the horns are blown open, from 0 to 1. They open when a note begins and close while it lasts.
    /// </summary>
    private float BellOpening(float beat)
    {
        float from = noteBeats[currentNote],
            beats = currentNote + 1 < noteBeats.Count ? MathF.Min(noteBeats[currentNote + 1] - from, MaxNoteBeats) : MaxNoteBeats;
        return beat < from ? 0 : 1 - MathF.Min(1, (beat - from) / beats);
    }

    /// <summary>Position of a pig in the file, which marches in along the houses, turns, and crosses the path.</summary>
    private static Vector2 SingleFilePosition(float progress) => new(
        singleFileStart.X + (singleFileEnd.X - singleFileStart.X) * Motion.SmoothStep(progress, 0, 0.5),
        singleFileStart.Y + (singleFileEnd.Y - singleFileStart.Y) * Motion.SmoothStep(progress, 0.3, 1));

    private static void ThrowCap(Bandsman pig, float beat, int index)
    {
        float progress = Math.Clamp((beat - LastChordBeat - 0.1f * index) / CapThrowBeats, 0, 1);
        pig.MoveCap(CapThrowHeight * 4 * progress * (1 - progress), 360 * progress);
    }
}
