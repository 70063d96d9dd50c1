namespace Tessaroon;

/// <summary>Adding tiles after the selected one. Tile k is described by entry k - 1 of the path; tile 0 has none.</summary>
public sealed partial class scnEditor
{
    /// <summary>No path letter: the angle counts as it is.</summary>
    public const char NoPathLetter = '\u00A3';
    private const string RelativeLetters = "5678";
    /// <summary>More than rounding, less than anybody draws.</summary>
    private const float SameDirectionDeg = 0.001f;

    public bool lockPathEditing;

    public bool isOldLevel => levelData.isOldLevel;

    /// <summary>The common way of keys and buttons: levels with a path of letters take the letter, others its angle.</summary>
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

    /// <summary>Adds a tile in a direction; straight back takes the selected tile away instead.</summary>
    /// <param name="fullSpin">Adds a tile even straight back.</param>
    public void CreateFloor(float angle, bool pulseFloorButtons = true, bool fullSpin = false)
    {
        if (!CanAddTile(fullSpin)) return;
        using var scope = new SaveStateScope(this);
        scrFloor selected = selectedFloors[0];
        if (fullSpin || !FloorPointsBackwards(angle) || FloorIsMidspinOr360(selected))
            AddTile(selected.seqID, tile => levelData.angleData.Insert(tile, angle), angle, pulseFloorButtons);
        else Backtrack(selected.seqID);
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
        else Backtrack(selected.seqID);
    }

    /// <summary>Whether a direction leads straight back along the path.</summary>
    public bool FloorPointsBackwards(float angle) => FloorPointsBackwards(selectedFloors[0], angle);

    public bool FloorPointsBackwards(char direction) => FloorPointsBackwards(selectedFloors[0], direction);

    internal static bool FloorPointsBackwards(scrFloor from, float angle) =>
        angle != scrLevelMaker.midSpinAngle
            && Math.Abs(MathF.IEEERemainder(angle - OppositeAngleDeg(from), 360)) < SameDirectionDeg;

    internal static bool FloorPointsBackwards(scrFloor from, char direction) =>
        !RelativeLetters.Contains(direction)
        && FloorPointsBackwards(from, scrLevelMaker.GetAngleFromFloorCharDirection(direction));

    /// <summary>On such a tile the way straight back is a way on.</summary>
    public bool FloorIsMidspinOr360(scrFloor floor) =>
        Math.Abs(Math.IEEERemainder(floor.exitangle - floor.entryangle, scrMisc.TwoPi)) < 0.001;

    /// <summary>The direction from a tile to the one before it, as levels write angles.</summary>
    private static float OppositeAngleDeg(scrFloor floor) => 90 - float.RadiansToDegrees((float)floor.entryangle);

    /// <summary>Keeps events and decorations on their tiles while tiles before them come or go.</summary>
    internal void OffsetFloorIDsInEvents(int startFloorID, int offset)
    {
        foreach (LevelEvent evnt in events)
            if (evnt.floor > startFloorID) evnt.floor += offset;
        // A decoration numbered one beyond the path waits for the tile that takes a deleted one's place, and this is it.
        bool growsAtEnd = offset > 0 && startFloorID == PathLength;
        foreach (LevelEvent decoration in decorations)
            if (decoration.floor > startFloorID && !growsAtEnd) decoration.floor += offset;
        lm.editedTile = Math.Min(startFloorID, startFloorID + offset);
    }

    /// <summary>In steps, which is also the last tile's number.</summary>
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

    private void Backtrack(int tile)
    {
        if (tile == 0) return;
        if (DeleteFloor(tile)) SelectFloor(floors[tile - 1], true);
        MoveCameraToFloor(floors[tile - 1]);
    }

    /// <summary>In levels with a path of letters, events that count tiles from the start keep naming the same ones.</summary>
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
