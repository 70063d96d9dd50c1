namespace Tessaroon;

/// <summary>Builds the tiles of the path, from angles or from the letters of old levels.</summary>
public sealed partial class scrLevelMaker
{
    private const double FirstEntryRad = 4.71238899230957;
    private const char NoDirection = 'S';
    /// <summary>
    /// Number of tiles that can be inserted before their sorting orders reach those of the objects behind the path.
    /// </summary>
    private const int MaxInsertedTiles = 75;

    /// <summary>
    /// Number of tiles inserted in the editor, less those removed, since all sorting orders were last assigned. Later tiles get
    /// lower orders, so that earlier ones keep theirs.
    /// </summary>
    private int insertedTileCount;
    /// <summary>The tile after which the editor has last inserted or removed tiles.</summary>
    internal int editedTile;
    private int firstChangedTile;

    private void InstantiateFloatFloors()
    {
        firstChangedTile = InsertOrRemoveTiles();
        EnsureTileCount(floorAngles.Length + 1, "0/Floor 0");
        Vector3 position = firstChangedTile > 0 ? listFloors[firstChangedTile].startPos : default;
        double entry = firstChangedTile > 0 ? listFloors[firstChangedTile].entryangle : FirstEntryRad;
        for (int i = firstChangedTile; i < floorAngles.Length; i++)
        {
            bool isMidspin = floorAngles[i] == midSpinAngle;
            // The planet leaves a midspin in the direction from which it came. Round the angle to single precision, like the
            // exits of other tiles.
            double exit = isMidspin ? (float)entry : (90 - floorAngles[i]) * Rotations.DegToRad;
            SetUpTile(i, position, entry, exit, isMidspin).floatDirection = i > 0 ? floorAngles[i - 1] : sAngle;
            Advance(ref position, ref entry, exit);
        }
        SetUpLastTile(position, entry).floatDirection = floorAngles.Length > 0 ? floorAngles[^1] : sAngle;
        builtAngles = floorAngles;
    }

    private void InstantiateStringFloors()
    {
        string path = leveldata;
        (firstChangedTile, builtAngles) = (0, []);
        EnsureTileCount(path.Length + 1, "0/FloorR");
        Vector3 position = default;
        double entry = FirstEntryRad;
        for (int i = 0; i < path.Length; i++)
        {
            double exit = ExitBearing(path[i], entry);
            SetUpTile(i, position, entry, exit, path[i] == midSpinLetter).stringDirection = i > 0 ? path[i - 1] : NoDirection;
            Advance(ref position, ref entry, exit);
        }
        SetUpLastTile(position, entry).stringDirection = path.Length > 0 ? path[^1] : NoDirection;
    }

    /// <summary>Reuses existing tiles, removes surplus ones and adds missing ones.</summary>
    private void EnsureTileCount(int count, string firstName)
    {
        floorContainer = GetFloorContainer();
        for (int i = listFloors.Count - 1; i >= count; i--) listFloors[i].Object.Destroy(atOnce: true);
        if (listFloors.Count > count) listFloors.RemoveRange(count, listFloors.Count - count);
        if (listFloors.Count > 0) conductor.onBeats.Clear();
        while (listFloors.Count < count) listFloors.Add(MakeTile());
        listFloors[0].Object.Name = firstName;
    }

    private scrFloor MakeTile() => TileTemplates.MakePathTile(default, floorContainer!.Transform);

    private scrFloor SetUpLastTile(Vector3 position, double entry)
    {
        int last = listFloors.Count - 1;
        scrFloor floor = SetUpTile(last, position, entry, entry + scrMisc.Pi, isMidspin: false);
        listFloors[0].hasLit = true;
        if (last == 0 || !controller.gameworld) return floor;
        floor.isportal = true;
        floor.levelnumber = Portal.EndOfLevel;
        return floor;
    }

    /// <summary>
    /// Sets up a tile at its position on the path. After an edit, a tile with the same angles usually keeps its look.
    /// </summary>
    private scrFloor SetUpTile(int index, Vector3 position, double entry, double exit, bool isMidspin)
    {
        scrFloor floor = listFloors[index];
        scrFloor? next = index + 1 < listFloors.Count ? listFloors[index + 1] : null;
        bool isSame = keepsUnchangedTiles && floor.entryangle == entry && floor.exitangle == exit && floor.midSpin == isMidspin
            && floor.nextfloor.Exists() == next.Exists();
        if (floor.needsSetup) floor.Transform.Position = position;
        else if (!isSame) ResetFloor(floor, position, gc.floorMeshDefault!);
        else if (floor.startPos != position) floor.Transform.Position = position + floor.offsetPos;
        if (floor.needsSetup) changedTiles.Include(index);
        floor.startPos = position;
        floor.seqID = index;
        floor.prevfloor = index > 0 ? listFloors[index - 1] : null;
        floor.nextfloor = next;
        floor.entryangle = entry;
        floor.exitangle = exit;
        floor.midSpin = isMidspin;
        floor.SetSortingOrder((listFloors.Count - index - insertedTileCount) * scrFloor.SortingOrderOffset + BaseSortingOrder);
        return floor;
    }

    private static void Advance(ref Vector3 position, ref double entry, double exit)
    {
        position += scrMisc.getVectorFromAngle(exit, controller.tileSize);
        entry = (exit + scrMisc.Pi) % scrMisc.TwoPi;
    }

    /// <summary>
    /// After an edit, inserts or removes tiles where the path has changed, so that later tiles can stay as they are. Returns the
    /// first tile that must be set up again.
    /// </summary>
    private int InsertOrRemoveTiles()
    {
        int added = floorAngles.Length - builtAngles.Length;
        if (!keepsUnchangedTiles) insertedTileCount = 0;
        if (!keepsUnchangedTiles || listFloors.Count != builtAngles.Length + 1) return 0;
        int changed = FindFirstChangedTile();
        if (added == 0) return changed;

        int first = changed + 1;
        floorContainer = GetFloorContainer();
        if (added > 0) listFloors.InsertRange(first, Enumerable.Range(0, added).Select(_ => MakeTile()));
        // Start at the end, because the lists of all objects remove the youngest ones fastest.
        for (int i = -added - 1; i >= 0; i--) listFloors[first + i].Object.Destroy(atOnce: true);
        if (added < 0) listFloors.RemoveRange(first, -added);
        changedTiles.Include(changed);
        setup.RenumberTiles(new PathEdit(first, added));
        insertedTileCount += added;
        if (insertedTileCount <= MaxInsertedTiles) return changed;
        // There is no room for lower sorting orders, so assign all of them again.
        return insertedTileCount = 0;
    }

    /// <summary>
    /// The first tile that has changed. On a straight path, angles can't tell which tile was inserted or removed. So use the one
    /// that the editor reports, because events stay on their tiles.
    /// </summary>
    private int FindFirstChangedTile()
    {
        int same = builtAngles.AsSpan().CommonPrefixLength(floorAngles), maxSame = Math.Min(builtAngles.Length, floorAngles.Length);
        int sameAtEnd = 0;
        while (sameAtEnd < maxSame && builtAngles[^(sameAtEnd + 1)] == floorAngles[^(sameAtEnd + 1)]) sameAtEnd++;
        return Math.Clamp(editedTile, Math.Min(same, maxSame - sameAtEnd), same);
    }
}
