/*
 * Lays out a grid of tiles for each path tile marked as free roam, and lists each field and its
 * start tile at the same index of two lists. DrawFreeroam removes the old fields, then builds new
 * ones in path order from a shared tile budget. Field tiles copy the start tile's values when they
 * are made, so later changes to it don't reach them; ColorFreeroam copies the colour again.
 */
namespace Tessaroon;

/// <summary>Builds free-roam fields: grids of tiles, each of which opens on a tile of the path.</summary>
public sealed partial class scrLevelMaker
{
    private const int MaxFieldTiles = 10_000;
    /// <summary>Limit for all fields together, because each tile takes three kilobytes.</summary>
    private const int MaxTotalFieldTiles = 50_000;

    private int fieldTileCount;

    public void DrawFreeroam()
    {
        ClearFreeroam();
        foreach (scrFloor floor in listFloors)
            if (floor.freeroam) MakeFreeroamGrid(floor);
    }

    public void ClearFreeroam()
    {
        foreach (FreeroamArea area in listFreeroam)
        {
            foreach (scrFloor floor in area) floor.Object.Destroy(atOnce: true);
            area.parentFloor.freeroamFloors.Clear();
        }
        listFreeroam.Clear();
        // Gives the whole budget back; without this, repeated redraws would end in fields of one
        // tile.
        fieldTileCount = 0;
        listFreeroamStartTiles = [];
    }

    public void MakeFreeroamGrid(scrFloor start)
    {
        floorContainer = GetFloorContainer();
        var area = new FreeroamArea(start);
        // Both lists must grow before tiles are made, since MakeFieldTile takes its region number
        // from the count of start tiles. A field without tiles is listed too, so ColorFreeroam
        // still hides its start tile.
        listFreeroam.Add(area);
        listFreeroamStartTiles.Add(start);
        int columns = (int)start.freeroamDimensions.X, rows = (int)start.freeroamDimensions.Y;
        if (columns < 1 || rows < 1) return;
        // At least 1, even when the total is used up; 0 would make columns 0 and the division
        // below fail.
        int maxTiles = Math.Clamp(MaxTotalFieldTiles - fieldTileCount, 1, MaxFieldTiles);
        if ((long)columns * rows > maxTiles)
        {
            Log.Warning($"The field on tile {start.seqID} asks for {columns} x {rows} tiles; it gets {maxTiles} at most");
            // A field of 200 x 100 that may have 10,000 tiles keeps its 200 columns and gets 50
            // rows.
            columns = Math.Min(columns, maxTiles);
            rows = maxTiles / columns;
            start.freeroamDimensions = new Vector2(columns, rows);
        }
        fieldTileCount += columns * rows;
        float tileDistance = start.radiusScale * controller.tileSize;
        Vector3 origin = start.Transform.Position + new Vector3(start.freeroamOffset, 0) * tileDistance;
        for (int i = 0; i < columns * rows; i++)
        {
            // Fills row by row: with 4 columns, i = 6 is column 2, row 1.
            int column = i % columns, row = i / columns;
            scrFloor floor = MakeFieldTile(start, $"{start.seqID}-{i + 1}/Floor freeroam x{column} y{row}");
            floor.freeroamPosition = (column, row);
            floor.Transform.Position = floor.startPos = origin + new Vector3(column, row, 0) * tileDistance;
            area.Add(floor);
        }
    }

    /// <summary>Colours each field like the tile it opens on, and hides that tile.</summary>
    public void ColorFreeroam()
    {
        foreach (FreeroamArea area in listFreeroam)
        {
            foreach (scrFloor floor in area) floor.floorRenderer.color = area.parentFloor.floorRenderer.color;
            area.parentFloor.floorRenderer.Enabled = false;
        }
    }

    private scrFloor MakeFieldTile(scrFloor start, string name)
    {
        scrFloor floor = TileTemplates.MakeMeshTile(name, default, floorContainer!.Transform);
        floor.prevfloor = start;
        floor.nextfloor = start.nextfloor;
        floor.freeroam = floor.freeroamGenerated = true;
        floor.freeroamRegion = listFreeroamStartTiles.Count - 1;
        floor.isCCW = start.isCCW;
        floor.numPlanets = start.numPlanets;
        floor.angleCorrectionType = start.angleCorrectionType;
        floor.isSafe = start.isSafe;
        floor.hideJudgment = start.hideJudgment;
        floor.styleNum = start.styleNum;
        floor.radiusScale = start.radiusScale;
        // The whole field shares this number, so it doesn't tell the tiles apart; freeroamPosition
        // does.
        floor.seqID = start.seqID;
        floor.speed = start.speed;
        float scale = start.Transform.LocalScale.X;
        floor.Transform.LocalScale = floor.startScale = new Vector3(scale, scale, 0);
        floor.floorRenderer.color = start.floorRenderer.color;
        TileTemplates.MakeSquare(floor, start.initialTrackStyle);
        start.freeroamFloors.Add(floor);
        return floor;
    }
}
