namespace Tessaroon;

/// <summary>
/// The band: one pig at first, then a growing row behind the path. Later a second row answers it from the near side, and a file
/// crosses the path where the planets have been. The horns play a note on each tile, except in the first half of the trio.
/// </summary>
public sealed class Parade : StoryPiece
{
    private const float ComesInBeats = 4, LongestTone = 2;
    /// <summary>The beats of the trio in which the horns are silent, and those in which the rows answer each other.</summary>
    private const float TrioFrom = 80, TrioTo = 96, QuarrelFrom = 112, QuarrelTo = 124;
    private const int FileMen = 8;
    /// <summary>How far to the side the far row and the file start to march in: out of view even on wide screens.</summary>
    private const float OutOfSight = 13;
    /// <summary>
    /// The pigs that march in single file: when the first one sets out, the time between two of them, and how long each marches,
    /// in beats.
    /// </summary>
    private const float FileFrom = 124, FileGapBeats = 5, FileBeats = 20;
    /// <summary>On the last chord the caps fly up.</summary>
    private const float LastChord = 156, CapBeats = 4, CapHeight = 2.6f;
    private static readonly Vector2 fileBegin = new(-OutOfSight, 0.2f), fileEnd = new(-3.9f, -7.2f);

    private enum Row { Far, Near }

    /// <param name="ComesBeat">The beat on which he starts to march in.</param>
    private sealed record Place(Row Row, float X, float Y, float Size, float ComesBeat);

    private static readonly Place[] places =
    [
        new(Row.Far, 5.6f, 0.1f, 1.3f, -99), new(Row.Far, 3.1f, 0.2f, 1.3f, 44), new(Row.Far, 0.6f, 0.1f, 1.3f, 60), new(Row.Far, 8.1f, 0.2f, 1.3f, 60),
        new(Row.Near, 2, -3.9f, 1.4f, 108), new(Row.Near, 4.8f, -4f, 1.4f, 108), new(Row.Near, 7.6f, -3.9f, 1.4f, 108),
    ];

    private readonly List<Bandsman> standing = [], file = [];
    /// <summary>The beats on which the notes begin.</summary>
    private readonly List<float> notes = [];
    private int note;

    public override void SetUp()
    {
        foreach (scrFloor tile in lm.listFloors.Skip(1)) notes.Add((float)level.BeatOf(tile));
        // With reduced effects or low quality, there is only the pig of the first tune.
        int men = IsCalm ? 1 : places.Length;
        for (int i = 0; i < men; i++) standing.Add(new Bandsman(level.scenery.Transform, places[i].Row == Row.Far ? 6 : 20, "Bg"));
        for (int i = 0; i < FileMen && men > 1; i++) file.Add(new Bandsman(level.scenery.Transform, 6 * (FileMen - i), "FloorTop"));
        Update();
    }

    public override void Update()
    {
        float beat = (float)songBeat, heard = MathF.Max(0, beat);
        while (note + 1 < notes.Count && notes[note + 1] <= beat) note++;
        for (int i = 0; i < standing.Count; i++)
        {
            Place place = places[i];
            float way = 1 - Math.Clamp(Motion.Steps(beat - place.ComesBeat) / ComesInBeats, 0, 1);
            standing[i].Stand(place.Row == Row.Far ? new(place.X + OutOfSight * way, place.Y) : new(place.X + 3 * way, place.Y - 4 * way), place.Size);
            standing[i].March(heard, Plays(place.Row, beat) ? Blown(beat) : 0);
            ThrowCap(standing[i], beat, i);
        }
        for (int i = 0; i < file.Count; i++)
        {
            float passed = Math.Clamp((Motion.Steps(beat - FileFrom) - FileGapBeats * i) / FileBeats, 0, 1);
            file[i].Stand(OnItsWay(passed), 1.2f + 0.7f * passed);
            file[i].March(heard, Blown(beat));
            ThrowCap(file[i], beat, i + 2);
        }
    }

    private static bool Plays(Row row, float beat) => beat switch
    {
        < QuarrelFrom => beat is < TrioFrom or > TrioTo,
        // The rows answer each other: the near one plays for two beats, then the far one.
        < QuarrelTo => row == (beat % 4 < 2 ? Row.Near : Row.Far),
        _ => true,
    };

    /// <summary>
    /// How wide the bells of the horns are blown open, from 0 to 1. They open when a note begins and close while it lasts.
    /// </summary>
    private float Blown(float beat)
    {
        float from = notes[note], beats = note + 1 < notes.Count ? MathF.Min(notes[note + 1] - from, LongestTone) : LongestTone;
        return beat < from ? 0 : 1 - MathF.Min(1, (beat - from) / beats);
    }

    /// <summary>Position of a pig in the file, which marches in along the houses, turns, and crosses the path.</summary>
    private static Vector2 OnItsWay(float share) => new(
        fileBegin.X + (fileEnd.X - fileBegin.X) * Motion.Share(share, 0, 0.5), fileBegin.Y + (fileEnd.Y - fileBegin.Y) * Motion.Share(share, 0.3, 1));

    private static void ThrowCap(Bandsman man, float beat, int number)
    {
        float share = Math.Clamp((beat - LastChord - 0.1f * number) / CapBeats, 0, 1);
        man.Throw(CapHeight * 4 * share * (1 - share), 360 * share);
    }
}
