namespace Tessaroon;

/// <summary>Applies the events that open free-roam fields and change single cells of them.</summary>
internal static class FieldEvents
{
    /// <summary>Removed cells are moved here, where they can't be seen or reached.</summary>
    private static readonly Vector3 removedPosition = new(99999);

    public static void Apply(List<scrFloor> floors, scrLevelMaker lm, EventsByTile eventsByTile)
    {
        lm.ClearFreeroam();
        if (!eventsByTile.HasFreeRoamFields) return;
        int region = 0;
        foreach (scrFloor floor in floors)
        {
            if (eventsByTile[floor.seqID] is not { } events || !floor.nextfloor.Exists()) continue;
            // If a tile has several fields, only the last one would be played.
            LevelEvent? field = events.FindLast(levelEvent =>
                levelEvent.eventType == LevelEventType.FreeRoam && CoreEvents.OpensFreeRoamField(floor, levelEvent));
            if (field == null) continue;
            // Open the field first, because events that change its cells may come before it in the level.
            OpenField(floor, field, lm, region++);
            foreach (LevelEvent levelEvent in events)
            {
                switch (levelEvent.eventType)
                {
                    case LevelEventType.FreeRoamTwirl when CellAt(floor, lm, levelEvent.GetVector2("position")) is { } cell:
                        cell.floorIcon = FloorIcon.Swirl;
                        cell.isSwirl = true;
                        cell.UpdateIconSprite(true);
                        break;
                    case LevelEventType.FreeRoamRemove:
                        RemoveCells(floor, lm, levelEvent.GetVector2("position"), levelEvent.GetVector2("size"));
                        break;
                    case LevelEventType.FreeRoamWarning when CellAt(floor, lm, levelEvent.GetVector2("position")) is { } cell:
                        cell.isWarning = true;
                        break;
                }
            }
        }
    }

    private static void OpenField(scrFloor floor, LevelEvent levelEvent, scrLevelMaker lm, int region)
    {
        floor.freeroam = true;
        floor.freeroamRegion = region;
        floor.freeroamDimensions = levelEvent.GetVector2("size");
        floor.freeroamOffset = levelEvent.GetVector2("positionOffset");
        // Close the field at least a beat before the next tile. Otherwise the press for that tile would still be a step on the
        // field.
        floor.freeroamEndEarlyBeats = Math.Clamp(levelEvent.GetInt("outTime"), 1, levelEvent.GetInt("duration") - 1);
        floor.freeroamEndEase = levelEvent.Get<Ease>("outEase");
        CoreEvents.ApplyFreeRoamSounds(floor, levelEvent);
        floor.SetOpacity(QuorBase.controller.paused ? 0.1f : 0);
        floor.opacityVal = 0;
        lm.MakeFreeroamGrid(floor);
    }

    private static void RemoveCells(scrFloor floor, scrLevelMaker lm, Vector2 position, Vector2 size)
    {
        // Events may ask for any size, so limit it to that of the field.
        Vector2 limitedSize = Vector2.Min(size, floor.freeroamDimensions);
        for (int y = 0; y < (int)limitedSize.Y; y++)
            for (int x = 0; x < (int)limitedSize.X; x++)
            {
                if (CellAt(floor, lm, position + new Vector2(x, y)) is not { } cell) continue;
                cell.isLandable = false;
                cell.freeroamRemoved = true;
                cell.Transform.Position = removedPosition;
            }
    }

    /// <summary>
    /// The cell at a column and row of the field that the tile opens; null if there is none. A column outside the field leads
    /// into a neighbouring row.
    /// </summary>
    private static scrFloor? CellAt(scrFloor floor, scrLevelMaker lm, Vector2 position)
    {
        if (!floor.freeroam || floor.freeroamRegion >= lm.listFreeroam.Count) return null;
        FreeroamArea area = lm.listFreeroam[floor.freeroamRegion];
        int index = (int)position.X + (int)position.Y * (int)floor.freeroamDimensions.X;
        return index >= 0 && index < area.Count ? area[index] : null;
    }
}
