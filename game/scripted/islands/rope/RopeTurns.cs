namespace Tessaroon;

/// <summary>
/// The positions of the ropes and of the hands that hold them. The ropes strike each tile when it has to be pressed. In the last
/// chorus a second rope joins in, at first in a rhythm of its own. With reduced effects or low quality one rope strikes all
/// tiles.
/// </summary>
internal sealed class RopeTurns : QuorClass
{
    private const float ThreesIntervalBeats = 1.5f, FoursIntervalBeats = 2, RoundBeats = 6, CountInBeats = 4, Tolerance = 0.01f;

    private readonly StoryLevel level;
    private readonly RopeStrokes[] strokesByRope;

    public RopeTurns(StoryLevel level, bool isMotionReduced)
    {
        this.level = level;
        // The first turn is the count-in.
        (float Beat, scrFloor Tile)[] tiles =
            [(-CountInBeats, lm.listFloors[0]), .. lm.listFloors.Skip(1).Select(tile => ((float)level.BeatOf(tile), tile))];
        AllStrokes = new RopeStrokes(tiles);
        float secondRopeBeat = RopeStory.FoursStartBeat - CountInBeats;
        strokesByRope = isMotionReduced ? [new RopeStrokes(tiles)] :
        [
            // The first rope also strikes tiles that fit neither rhythm, so that none is left out.
            new RopeStrokes([.. tiles.Where(static stroke => IsInThrees(stroke.Beat) || !IsInFours(stroke.Beat))]),
            new RopeStrokes([(secondRopeBeat, lm.listFloors[level.TileAt(secondRopeBeat)]), .. tiles.Where(static stroke => IsInFours(stroke.Beat))]),
        ];
    }

    /// <summary>The strokes on all tiles, whichever rope makes them.</summary>
    public RopeStrokes AllStrokes { get; }
    public int RopeCount => strokesByRope.Length;
    /// <summary>Where the left and right hands hold each rope. Dormouse and hare update this in each frame.</summary>
    public Vector2[] LeftHands { get; } = new Vector2[2];
    public Vector2[] RightHands { get; } = new Vector2[2];

    public float Beat => (float)level.songBeat;

    public RopeTurn TurnOf(int rope) => strokesByRope[rope].TurnAt(Beat);

    public bool IsActive(int rope) => rope < strokesByRope.Length && (rope == 0 || Beat > strokesByRope[rope].FirstBeat);

    private static bool IsInThrees(float beat) => beat switch
    {
        < RopeStory.ThreesStartBeat or >= RopeStory.UnisonBeat => true,
        // The first rope waits above while the second one is shown.
        > RopeStory.FoursStartBeat + Tolerance and < RopeStory.BothRopesBeat - Tolerance => false,
        _ => IsOn(beat, ThreesIntervalBeats),
    };

    private static bool IsInFours(float beat) =>
        beat > RopeStory.FoursStartBeat - Tolerance
        && (beat >= RopeStory.UnisonBeat || IsOn(beat, beat < RopeStory.DoubleSpeedBeat - Tolerance ? FoursIntervalBeats : FoursIntervalBeats / 2));

    private static bool IsOn(float beat, float everyBeats) =>
        (beat - RopeStory.ThreesStartBeat + Tolerance) % RoundBeats % everyBeats < 2 * Tolerance;
}
