namespace Tessaroon;

/// <summary>Adds tiles after the selected one. Tile k is described by entry k - 1 of the path; tile 0 has no entry.</summary>
public sealed partial class scnEditor
{
    /// <summary>Passed instead of a path letter if only the angle counts.</summary>
    private const char NoPathLetter = '\u00A3';
    private const string RelativeLetters = "5678";
    /// <summary>Angles closer than this are the same direction: the difference is only rounding, not intended.</summary>
    private const float DirectionToleranceDeg = 0.001f;

    public bool lockPathEditing;

    public bool isOldLevel => levelData.isOldLevel;

    /// <summary>Adds a tile for a key or button. Old levels store the letter, others an angle.</summary>
    public void CreateFloorWithCharOrAngle(float angle, char character, bool pulseFloorButtons = true, bool fullSpin = false)
    {
        if (lockPathEditing) return;
        if (isOldLevel && character != '?')
        {
            CreateFloor(character, pulseFloorButtons, fullSpin);
            return;
        }
        float letterAngle = scrLevelMaker.GetAngleFromFloorCharDirectionWithCheck(character, out bool isLetter);
        if (isLetter) CreateFloor(letterAngle);
        else CreateFloor(angle, pulseFloorButtons, fullSpin);
    }

    /// <summary>
    /// Adds a tile. A direction straight back deletes the selected tile instead, unless that is a midspin or a full turn.
    /// </summary>
    /// <param name="fullSpin">Whether to add a tile even straight back.</param>
    public void CreateFloor(float angle, bool pulseFloorButtons = true, bool fullSpin = false)
    {
        if (!CanAddTile(fullSpin)) return;
        using var scope = new SaveStateScope(this);
        scrFloor selected = selectedFloors[0];
        if (fullSpin || !FloorPointsBackwards(angle) || FloorIsMidspinOr360(selected))
            AddTile(selected.seqID, tile => levelData.angleData.Insert(tile, angle), angle, pulseFloorButtons);
        else DeleteAndSelectPrevious(selected.seqID);
    }

    public void CreateFloor(char direction, bool pulseFloorButtons = true, bool fullSpin = false)
    {
        if (!CanAddTile(fullSpin)) return;
        using var scope = new SaveStateScope(this);
        scrFloor selected = selectedFloors[0];
        if (fullSpin || !FloorPointsBackwards(direction) || FloorIsMidspinOr360(selected))
        {
            ShiftTileReferences(selected.seqID, 1);
            float angle = scrLevelMaker.GetAngleFromFloorCharDirection(direction);
            AddTile(selected.seqID, tile => levelData.pathData = levelData.pathData.Insert(tile, direction.ToString()), angle,
                pulseFloorButtons);
        }
        else DeleteAndSelectPrevious(selected.seqID);
    }

    /// <summary>Whether a direction leads straight back along the path.</summary>
    public bool FloorPointsBackwards(float angle) => FloorPointsBackwards(selectedFloors[0], angle);

    public bool FloorPointsBackwards(char direction) => FloorPointsBackwards(selectedFloors[0], direction);

    internal static bool FloorPointsBackwards(scrFloor from, float angle) =>
        angle != scrLevelMaker.midSpinAngle
            && Math.Abs(MathF.IEEERemainder(angle - BackwardsAngleDeg(from), 360)) < DirectionToleranceDeg;

    internal static bool FloorPointsBackwards(scrFloor from, char direction) =>
        !RelativeLetters.Contains(direction)
        && FloorPointsBackwards(from, scrLevelMaker.GetAngleFromFloorCharDirection(direction));

    /// <summary>Whether the path leaves the tile the way it came. Then a tile can be added straight back.</summary>
    public bool FloorIsMidspinOr360(scrFloor floor) =>
        Math.Abs(Math.IEEERemainder(floor.exitangle - floor.entryangle, scrMisc.TwoPi)) < 0.001;

    /// <summary>The direction from a tile to the previous one, in degrees as in level files.</summary>
    private static float BackwardsAngleDeg(scrFloor floor) => 90 - float.RadiansToDegrees((float)floor.entryangle);

    /// <summary>Keeps events and decorations on their tiles when earlier tiles are added or deleted.</summary>
    private void OffsetFloorIDsInEvents(int startFloorID, int offset)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.floor > startFloorID) evnt.floor += offset;
        // Decorations of a deleted last tile keep its number, so they belong to the tile that is now added there.
        bool growsAtEnd = offset > 0 && startFloorID == PathLength;
        foreach (LevelEvent decoration in decorations)
            if (decoration.floor > startFloorID && !growsAtEnd) decoration.floor += offset;
        lm.editedTile = Math.Min(startFloorID, startFloorID + offset);
    }

    /// <summary>Number of entries of the path, which is also the number of the last tile.</summary>
    private int PathLength => isOldLevel ? levelData.pathData.Length : levelData.angleData.Count;

    private bool CanAddTile(bool fullSpin) => SelectionIsSingle() && !(fullSpin && selectedFloors[0].seqID == 0);

    private void AddTile(int after, Action<int> insert, float angle, bool pulse)
    {
        OffsetFloorIDsInEvents(after, 1);
        insert(after);
        RemakePath();
        SelectFloor(floors[after + 1], true);
        MoveCameraToFloor(floors[after + 1]);
        if (pulse) tileButtons.Pulse(angle);
    }

    private void DeleteAndSelectPrevious(int tile)
    {
        if (tile == 0) return;
        if (DeleteFloor(tile)) SelectFloor(floors[tile - 1], true);
        MoveCameraToFloor(floors[tile - 1]);
    }

    /// <summary>
    /// Events of old levels may refer to tiles by their number. Updates these numbers, so that they still mean the same tiles.
    /// </summary>
    private void ShiftTileReferences(int after, int offset)
    {
        foreach (LevelEvent evnt in events)
        {
            ShiftTileReference(evnt, "startTile", after, offset);
            ShiftTileReference(evnt, "endTile", after, offset);
        }
    }

    private static void ShiftTileReference(LevelEvent evnt, string key, int after, int offset)
    {
        if (!evnt.data.ContainsKey(key) || evnt[key] is not (int tile, TileRelativeTo relativeTo)) return;
        if (relativeTo == TileRelativeTo.Start && tile > after) evnt[key] = (tile + offset, relativeTo);
    }
}
