namespace Tessaroon;

/// <summary>
/// The positions of the ropes and of the hands that hold them. The ropes strike each tile when it has to be pressed. In the last
/// chorus a second rope joins in, at first in a rhythm of its own. With reduced effects or low quality one rope strikes all
/// tiles.
/// </summary>
internal sealed class RopeTurns : QuorClass
{
    private const float ThreesBeats = 1.5f, FoursBeats = 2, RoundBeats = 6, CountInBeats = 4, Near = 0.01f;

    private readonly StoryLevel level;
    private readonly RopeStrokes[] strokes;

    public RopeTurns(StoryLevel level, bool isCalm)
    {
        this.level = level;
        // The first turn is the count-in.
        (float Beat, scrFloor Tile)[] tiles =
            [(-CountInBeats, lm.listFloors[0]), .. lm.listFloors.Skip(1).Select(tile => ((float)level.BeatOf(tile), tile))];
        All = new RopeStrokes(tiles);
        float comes = RopeStory.Fours - CountInBeats;
        strokes = isCalm ? [new RopeStrokes(tiles)] :
        [
            // The first rope also strikes tiles that fit neither rhythm, so that none is left out.
            new RopeStrokes([.. tiles.Where(static stroke => IsInThrees(stroke.Beat) || !IsInFours(stroke.Beat))]),
            new RopeStrokes([(comes, lm.listFloors[level.TileAt(comes)]), .. tiles.Where(static stroke => IsInFours(stroke.Beat))]),
        ];
    }

    /// <summary>The strokes on all tiles, whichever rope makes them.</summary>
    public RopeStrokes All { get; }
    public int Count => strokes.Length;
    /// <summary>Where the left and right hands hold each rope. Dormouse and hare update this in each frame.</summary>
    public Vector2[] Lefts { get; } = new Vector2[2];
    public Vector2[] Rights { get; } = new Vector2[2];

    public float Beat => (float)level.songBeat;

    public RopeTurn Turn(int rope) => strokes[rope].At(Beat);

    public bool IsThere(int rope) => rope < strokes.Length && (rope == 0 || Beat > strokes[rope].First);

    private static bool IsInThrees(float beat) => beat switch
    {
        < RopeStory.Threes or >= RopeStory.AsOne => true,
        // The first rope waits above while the second one is shown.
        > RopeStory.Fours + Near and < RopeStory.Both - Near => false,
        _ => IsOn(beat, ThreesBeats),
    };

    private static bool IsInFours(float beat) => beat > RopeStory.Fours - Near && (beat >= RopeStory.AsOne || IsOn(beat, beat < RopeStory.Twice - Near ? FoursBeats : FoursBeats / 2));

    private static bool IsOn(float beat, float everyBeats) => (beat - RopeStory.Threes + Near) % RoundBeats % everyBeats < 2 * Near;
}
