/*
 * Builds the connector lines itself and hands numbers, holds, glows and planet guides to the tiles
 * or the level maker. SetUpFloorConnectors must run before DrawFloorOffsetLines, because it
 * creates the parent object and the material that the lines share. DrawFloorOffsetLines then
 * starts afresh on each call: it destroys the lines in floorConnectorGOs and adds new ones from
 * the current events.
 */
namespace Tessaroon;

/// <summary>
/// Draws over the tiles: lines that show how events move the path, tile numbers, holds, and guides for several planets.
/// </summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// Compared with the offset after it is scaled by the tile size. Shorter offsets get no line
    /// and don't count towards the chain.
    /// </summary>
    private const float MinLineLength = 0.05f;
    private static readonly Color lineGreen = new(0.4f, 1, 0.4f), lineYellow = new(1, 1, 0.4f);
    private static readonly Color linePurple = new(0.75f, 0.5f, 1), lineBlue = new(0.4f, 0.4f, 1);

    public bool showFloorNums;
    /// <summary>
    /// Whether the last pass showed the numbers, so that one more pass can hide them.
    /// </summary>
    private bool areFloorNumsShown;
    private readonly List<SceneObject> floorConnectorGOs = [];
    private SceneObject floorConnectors = null!;
    private Material lineMaterial = null!;

    private void ClearAllFloorOffsets()
    {
        foreach (SceneObject line in floorConnectorGOs) line.Destroy();
        floorConnectorGOs.Clear();
    }

    /// <summary>
    /// Draws a line for each event that moves the path, except after a hold. The lines of a tile form a chain that starts at the
    /// end of the previous tile.
    /// </summary>
    private void DrawFloorOffsetLines()
    {
        ClearAllFloorOffsets();
        Vector2 totalOffset = default;
        // Matches no event that gets this far, as their tile numbers are above 0.
        int lastTile = -2;
        List<scrFloor> tiles = lm.listFloors;
        foreach (LevelEvent evnt in levelData.EventsOf(LevelEventType.PositionTrack))
        {
            if (!MovesFollowingTiles(evnt, tiles)) continue;
            // The chain restarts when the tile changes. With a tile size of 1, offsets (1, 0) and
            // (0, 2) on tile 5 give a line from the exit of tile 4 to (1, 0) beyond it, and a
            // second from there to (1, 2).
            if (evnt.floor != lastTile) totalOffset = default;
            Vector2 offset = evnt.GetVector2("positionOffset") * controller.tileSize;
            if (offset.Length() < MinLineLength) continue;
            Vector3 start = ExitPositionOf(tiles[evnt.floor - 1]) + totalOffset.WithZ(0);
            Vector3 end = (start.xy() + offset).WithZ(tiles[evnt.floor].Transform.Position.Z);
            DrawFloorConnector(start, end, evnt.GetBool("editorOnly"));
            totalOffset += offset;
            lastTile = evnt.floor;
        }
    }

    private void DrawFloorNums()
    {
        bool wereShown = areFloorNumsShown;
        areFloorNumsShown = showFloorNums && paused;
        // Skips the tiles only if numbers were hidden and stay hidden. If they stay visible, the
        // pass runs again, so that new tiles get theirs.
        if (!wereShown && !areFloorNumsShown) return;
        foreach (scrFloor floor in lm.listFloors)
            if (floor.Enabled) floor.ShowNumber(areFloorNumsShown && !floor.isFake);
    }

    public void ToggleFloorNums()
    {
        showFloorNums = !showFloorNums;
        DrawFloorNums();
    }

    private void DrawHolds(bool unfillHolds) => lm.DrawHolds(unfillHolds);

    internal void DrawMultiPlanet()
    {
        // Existing guide lines are reason enough for the call, even with two planets and no
        // dummies.
        bool hasNothingToDraw = controller is { planetarySystem.planetsUsed: 2, dummyPlanets.Count: 0, multiPlanetLines.Count: 0 };
        if (!hasNothingToDraw) lm.DrawMultiPlanet(false);
    }

    private void ClearFloorGlows()
    {
        foreach (scrFloor floor in lm.listFloors) floor.DisableGlows();
    }

    private void SetUpFloorConnectors()
    {
        floorConnectors = new SceneObject("Floor Connector Lines");
        lineMaterial = new Material("Korvex/ScrollingSprite");
        lineMaterial.SetVector("_ScrollSpeed", new Vector4(-0.4f, 0, 0, 0));
        AnimateFloorConnectors();
    }

    /// <summary>Animates the lines endlessly, by passing the time in seconds to their shader.</summary>
    private void AnimateFloorConnectors()
    {
        // End the earlier animation first, or two tweens would set the same value. The new one
        // rises by 10 in 10 seconds, and incremental loops continue from 10 to 20 instead of
        // jumping back to 0.
        Tweens.Kill(lineMaterial);
        float time = 0;
        Tweens.To(() => time, value => lineMaterial.SetFloat("_Time0", time = value), 10f, 10)
            .WithEase(Ease.Linear).WithLoops(-1, LoopKind.Incremental).OnRealTime().WithTarget(lineMaterial);
    }

    /// <summary>
    /// The range check must come before the lookup of the previous tile, which tile 0 doesn't have.
    /// A negative holdLength means that this tile is no hold. Events may lack justThisTile, which
    /// counts as false.
    /// </summary>
    private static bool MovesFollowingTiles(LevelEvent evnt, List<scrFloor> tiles) =>
        evnt.active && evnt.IsUsed("positionOffset")
        && evnt.floor > 0 && evnt.floor < tiles.Count
        && tiles[evnt.floor - 1].holdLength < 0
        && !(evnt.data.ContainsKey("justThisTile") && evnt.GetBool("justThisTile"));

    /// <summary>
    /// The exit angle is in radians, clockwise from up, hence sine for X and cosine for Y: 0 leads
    /// up, and a quarter turn leads right.
    /// </summary>
    private static Vector3 ExitPositionOf(scrFloor floor)
    {
        (double sin, double cos) = Math.SinCos(floor.exitangle);
        float exitDistance = controller.baseFloorDimensions.X;
        return floor.Transform.Position + new Vector3((float)sin * exitDistance, (float)cos * exitDistance, 0);
    }

    private void DrawFloorConnector(Vector3 start, Vector3 end, bool isEditorOnly)
    {
        var line = new SceneObject("Floor connector", floorConnectors.Transform).Add<LineRenderer>();
        line.Material = lineMaterial;
        line.Points.AddRange([start, end]);
        line.RepeatsPerUnit = 1;
        (line.StartColor, line.EndColor) = isEditorOnly ? (lineGreen, lineYellow) : (linePurple, lineBlue);
        // Registers the line, so that ClearAllFloorOffsets can destroy it.
        floorConnectorGOs.Add(line.Object);
    }
}
