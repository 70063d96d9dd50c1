namespace Tessaroon;

/// <summary>The two ways to a row of tiles: from angles, and from the letters of old levels.</summary>
public sealed partial class scrLevelMaker
{
    private const double FirstEntry = 4.71238899230957;
    public void InstantiateFloatFloors()
    {
        scrFloor floor = Begin(floorAngles.Length + 1, "0/Floor 0");
        Vector3 position = default;
        for (int i = 0; i < floorAngles.Length; i++)
        {
            float angle = floorAngles[i];
            bool isMidspin = angle == midSpinAngle;
            floor.midSpin = isMidspin;
            // A midspin leaves where it was entered, narrowed like every other bearing.
            double exit = isMidspin ? (float)floor.entryangle : (90 - angle) * Rotations.DegToRad;
            floor = Continue(floor, exit, ref position, i + 1);
            floor.floatDirection = angle;
        }
        End(floor);
    }

    /// <summary>Letters that name no direction are skipped: they stood for speeds, which events give now.</summary>
    public void InstantiateStringFloors()
    {
        string path = string.Concat(leveldata.Where(StartsTile));
        scrFloor floor = Begin(path.Length + 1, "0/FloorR");
        Vector3 position = default;
        for (int i = 0; i < path.Length; i++)
        {
            floor.midSpin = path[i] == midSpinLetter;
            floor = Continue(floor, ExitBearing(path[i], floor.entryangle), ref position, i + 1);
            floor.stringDirection = path[i];
        }
        End(floor);
    }

    /// <summary>Takes over the tiles that stand, as far as the path needs them, and sets up the first.</summary>
    private scrFloor Begin(int count, string firstName)
    {
        floorContainer = GetFloorContainer();
        for (int i = listFloors.Count - 1; i >= count; i--) listFloors[i].Object.Destroy(atOnce: true);
        if (listFloors.Count > count) listFloors.RemoveRange(count, listFloors.Count - count);
        if (listFloors.Count > 0) conductor.onBeats.Clear();
        scrFloor first = TileAt(0, default);
        first.Object.Name = firstName;
        first.hasLit = true;
        first.seqID = 0;
        first.entryangle = FirstEntry;
        first.prevfloor = null;
        return first;
    }

    /// <summary>Lets a tile lead in a direction and sets up the next one there.</summary>
    private scrFloor Continue(scrFloor floor, double exit, ref Vector3 position, int index)
    {
        floor.exitangle = exit;
        position += scrMisc.getVectorFromAngle(exit, controller.tileSize);
        scrFloor next = TileAt(index, position);
        next.seqID = index;
        next.entryangle = (exit + scrMisc.Pi) % scrMisc.TwoPi;
        next.prevfloor = floor;
        floor.nextfloor = next;
        return next;
    }

    private static void End(scrFloor last)
    {
        last.exitangle = last.entryangle + scrMisc.Pi;
        if (last.seqID == 0 || !controller.gameworld) return;
        last.isportal = true;
        last.levelnumber = Portal.EndOfLevel;
    }

    private scrFloor TileAt(int index, Vector3 position)
    {
        if (index < listFloors.Count)
        {
            ResetFloor(listFloors[index], position, gc.floorMeshDefault!);
            return listFloors[index];
        }
        scrFloor floor = TileTemplates.PathTile(index, position, floorContainer!.Transform);
        listFloors.Add(floor);
        return floor;
    }
}
