namespace Tessaroon;

/// <summary>
/// Large shut eyes that unfold on a beat, cover an area for a while, and flicker away or fade. They only cover what players don't
/// need: worlds in the sky, rows of a field, or tiles that have been played.
/// </summary>
/// <param name="lessonRows">The rows that a lesson covers; without any, the areas of the large level.</param>
public sealed class AreaBlockers(params ClosedRow[] lessonRows) : StoryPiece
{
    /// <summary>How many beats before an eye its dashed outline appears.</summary>
    private const float AnnouncementBeats = 2;
    /// <summary>On the path, an eye only covers tiles that are at least this many tiles behind the planets.</summary>
    private const int MinTilesBehind = 3;
    private const int LongRow = 4, ShortRow = 2;

    /// <summary>Numbers of the eyes that each hide a world; the narrow ones close the gaps beside them.</summary>
    private static readonly int[] worldCoverNumbers = [13, 14, 15];

    [Part("cover")] private List<SceneObject> covers = null!;

    private readonly Dictionary<int, AreaCover> areaCovers = [];
    private readonly HashSet<scrFloor> coveredTiles = [];

    private IEnumerable<scrFloor> FirstFieldExceptEntry =>
        lm.listFreeroam[0].listFloors.Where(static tile => tile.startPos != tile.prevfloor!.startPos);
    private float L => ((BossLevelScript)level).longVer;

    public override void SetUp()
    {
        foreach (SceneObject cover in covers)
        {
            int number = int.Parse(cover.Name["cover".Length..]);
            areaCovers[number] = AreaCover.Make(cover, columns: worldCoverNumbers.Contains(number) ? 2 : 1, rows: 2, "Bg", 40);
        }
    }

    public override void RegisterActions()
    {
        for (int i = 0; i < lessonRows.Length; i++)
        {
            (int area, float beat, float untilBeat, int[] tiles) = lessonRows[i];
            PlaceCover(i, [.. tiles.Select(tile => lm.listFreeroam[area][tile])]);
            AreaBlocker(i, beat, 1, untilBeat);
            HideBlocker(i, untilBeat);
        }
        if (lessonRows.Length > 0) return;
        mb(-1, HideFR0, 91);
        mb(91, ShowFR0, -1);
        foreach ((int cover, float beat) in (ReadOnlySpan<(int, float)>)[(13, 16), (14, 20), (15, 22)]) AreaBlocker(cover, beat, 0.5f, 31);
        foreach ((int cover, float beat) in (ReadOnlySpan<(int, float)>)[(17, 24), (18, 25), (19, 26), (16, 27)])
            AreaBlocker(cover, beat, 0.25f, 31);
        for (int cover = 13; cover <= 19; cover++) HideBlocker(cover, 31);
        // The first field is covered while the view turns. The half where the planets enter opens first.
        PlaceCover(1, lm.listFreeroam[0].listFloors.GetRange(0, 8));
        PlaceCover(2, lm.listFreeroam[0].listFloors.GetRange(8, 8));
        AreaBlocker(1, 67, 1, 84);
        AreaBlocker(2, 67, 1, 91);
        HideBlockerGentle(1, 84);
        HideBlocker(2, 91);
        CoverPath(21, 252.5f, 264.5f);
        HideBlocker(21, 264.5f);
        CoverPath(4, 297, 323.5f);
        CoverPath(5, 297, 323.5f);
        CoverPath(6, 310, 323.5f);
        for (int cover = 4; cover <= 6; cover++) HideBlocker(cover, 323.5f);
        CoverPath(20, 405, 416);
        HideBlocker(20, 416);
        CoverPath(7, 422, 427);
        HideBlocker(7, 427);
        CoverPath(8, L + 653, L + 658.5f);
        CoverPath(9, L + 653, L + 658.5f);
        CoverPath(10, L + 657, L + 658.5f);
        CoverPath(11, L + 657.75f, L + 658.5f);
        // The Overseer's bed appears behind these eyes, so they fade instead of flickering.
        for (int cover = 8; cover <= 11; cover++) HideBlockerGentle(cover, L + 658.5f);
    }

    /// <summary>After a win, removes all eyes, because the beats that would do so come late or never.</summary>
    public override void Update()
    {
        if (controller.currentState != States.Won) return;
        foreach (AreaCover cover in areaCovers.Values)
            if (cover.IsShown) cover.HideGentle();
    }

    public void SpawnAreaBlocker(List<float> t)
    {
        if (controller.currentState != States.Won) areaCovers[(int)t[0]].Spawn(t[1]);
    }

    public void HideAreaBlocker(List<float> t) => areaCovers[(int)t[0]].Hide();
    public void HideAreaBlockerGentle(List<float> t) => areaCovers[(int)t[0]].HideGentle();

    /// <summary>
    /// Hides the first field, except for the tile where the planets enter, because nobody could read it while the view turns.
    /// </summary>
    public void HideFR0()
    {
        foreach (scrFloor tile in FirstFieldExceptEntry) tile.TweenOpacity(0, 0, Ease.Linear);
    }

    public void ShowFR0()
    {
        foreach (scrFloor tile in FirstFieldExceptEntry) tile.TweenOpacity(1, beats(2), Ease.Linear);
    }

    /// <summary>Covers the nearest straight piece of path behind the planets.</summary>
    private void CoverPath(int cover, float beat, float untilBeat)
    {
        int last = level.TileAt(beat - AnnouncementBeats) - MinTilesBehind;
        PlaceCover(cover, FindStraightRow(last, LongRow) ?? FindStraightRow(last, ShortRow)
            ?? throw new InvalidDataException($"The road before beat {beat} has no straight piece that could be closed"));
        AreaBlocker(cover, beat, 1, untilBeat);
    }

    private List<scrFloor>? FindStraightRow(int last, int length)
    {
        const int searchedTileCount = 16;
        for (int first = last - length + 1; first > last - searchedTileCount; first--)
        {
            List<scrFloor> row = lm.listFloors.GetRange(first, length);
            float straightLength = (length - 1) * controller.tileSize;
            if (Vector3.Distance(row[0].Transform.Position, row[^1].Transform.Position) > straightLength - 0.01f
                && !row.Exists(coveredTiles.Contains)) return row;
        }
        return null;
    }

    /// <summary>Places an eye over a block of tiles, or over a row at any angle.</summary>
    private void PlaceCover(int cover, List<scrFloor> tiles)
    {
        coveredTiles.UnionWith(tiles);
        Vector3 first = tiles[0].Transform.Position, offset = (tiles[^1].Transform.Position - first) / controller.tileSize;
        (int columns, int rows) = ((int)MathF.Round(MathF.Abs(offset.X)) + 1, (int)MathF.Round(MathF.Abs(offset.Y)) + 1);
        bool isTilted = columns * rows != tiles.Count;
        if (isTilted) (columns, rows) = (tiles.Count, 1);
        Transform coverTransform = new SceneObject($"Cover {cover}", level.Transform).Transform;
        coverTransform.Position = (first + offset * controller.tileSize / 2) with { Z = 0 };
        if (isTilted) coverTransform.EulerDeg = new Vector3(0, 0, MathF.Atan(offset.Y / offset.X) * Rotations.RadToDeg);
        areaCovers[cover] = AreaCover.Make(coverTransform.Object, columns, rows, "FloorCover", 3);
    }

    /// <summary>Announces an eye and unfolds it on a beat. Runs that start later, but before it leaves, find it there.</summary>
    private void AreaBlocker(int w, float beat, float d, float untilBeat)
    {
        mb(beat - AnnouncementBeats, () => areaCovers[w].Announce(beats(1)), -1);
        mba(beat, SpawnAreaBlocker, [w, d], untilBeat);
    }

    /// <summary>Hides an eye on a beat; with reduced effects it fades instead of flickering.</summary>
    private void HideBlocker(int w, float beat) => mba(beat, lowVfx ? HideAreaBlockerGentle : HideAreaBlocker, [w], -1);
    private void HideBlockerGentle(int w, float beat) => mba(beat, HideAreaBlockerGentle, [w], -1);
}
