namespace Tessaroon;

/// <summary>
/// Keeps tiles, decorations and background up to date with the level. A change usually only marks them as outdated. Tiles are
/// updated once, when something next reads them, or before the frame is drawn; decorations and background follow in the same
/// frame or the next.
/// </summary>
public sealed partial class scnEditor
{
    private enum OutdatedPart { Nothing, Events, Path }

    /// <summary>Whether the next <see cref="Update"/> updates the background, or recreates the decorations.</summary>
    public bool refreshBgSprites, refreshDecSprites;
    private OutdatedPart outdatedPart;
    private int lastReplacedPictureCount;
    /// <summary>
    /// Whether the selected tile may have moved or turned, so that its buttons and event indicators must follow.
    /// </summary>
    private bool hasSelectedTileMoved;

    /// <summary>The tiles of the open level. If they are outdated, reading this property updates them.</summary>
    public List<scrFloor> floors
    {
        get
        {
            RefreshTiles();
            return lm.listFloors;
        }
    }

    /// <summary>Called after changes for which the tiles must be rebuilt, such as to angles or the number of tiles.</summary>
    public void RemakePath(bool applyEventsToFloors = true, bool remakeLevel = true)
    {
        if (applyEventsToFloors && remakeLevel)
        {
            outdatedPart = OutdatedPart.Path;
            refreshDecSprites = true;
        }
        else
        {
            customLevel.RemakeTiles(applyEventsToFloors, remakeLevel);
            DrawOverlays(unfillHolds: !remakeLevel);
        }
    }

    /// <summary>Called after changes for which events must be applied again, but the tiles needn't be rebuilt.</summary>
    public void ApplyEventsToFloors()
    {
        if (outdatedPart == OutdatedPart.Nothing) outdatedPart = OutdatedPart.Events;
        refreshDecSprites = true;
    }

    private void RefreshTiles()
    {
        if (outdatedPart == OutdatedPart.Nothing) return;
        OutdatedPart toUpdate = outdatedPart;
        outdatedPart = OutdatedPart.Nothing;
        if (toUpdate == OutdatedPart.Path) customLevel.RemakeTiles(applyEventsToFloors: true, remakeLevel: true);
        else customLevel.ApplyEventsToFloors(lm.listFloors);
        DrawOverlays(unfillHolds: false);
        RestoreSelectionHighlight();
        hasSelectedTileMoved = true;
    }

    /// <summary>Moves buttons and event indicators to the selected tile, once a frame however often tiles were rebuilt.</summary>
    private void MoveButtonsToSelectedTile()
    {
        if (!hasSelectedTileMoved) return;
        hasSelectedTileMoved = false;
        if (!SelectionIsSingle()) return;
        tileButtons.Show(selectedFloors[0]);
        ShowEventIndicators(selectedFloors[0]);
    }

    private void DrawOverlays(bool unfillHolds)
    {
        DrawFloorOffsetLines();
        DrawHolds(unfillHolds);
        DrawFloorNums();
        DrawMultiPlanet();
    }

    private void RefreshPictures()
    {
        if (paused && lastReplacedPictureCount != customLevel.imgHolder.replacedPictureCount) ShowReplacedPictures();
        if (refreshBgSprites) UpdateBackgroundSprites();
        if (refreshDecSprites) UpdateDecorationObjects();
    }

    /// <summary>Updates everything that shows a picture whose file has changed, not only what was edited.</summary>
    private void ShowReplacedPictures()
    {
        lastReplacedPictureCount = customLevel.imgHolder.replacedPictureCount;
        customLevel.SetBackground();
        ApplyEventsToFloors();
    }

    public void UpdateDecorationObjects()
    {
        // Decorations can be placed relative to tiles, so these must be up to date.
        RefreshTiles();
        refreshDecSprites = false;
        customLevel.UpdateDecorationObjects(reloadDecorations: true);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(true);
        foreach (LevelEvent decoration in selectedDecorations)
            customLevel.decManager.ShowSelectionBorders(decoration, true);
        UpdateDecorationHandles();
        if (propertyControlDecorationsList.OrNull() is not { } list) return;
        // If the list has hidden or locked all decorations, the new ones must be too, even while another tab is open.
        if (list.forceHideAll) list.ApplyHideAll();
        if (list.forceLockAll) list.ApplyLockAll();
        list.OnDecorationUpdate();
    }

    private void UpdateBackgroundSprites()
    {
        refreshBgSprites = false;
        customLevel.UpdateBackgroundSprites();
    }

    /// <summary>
    /// Called after a decoration has changed. An event that stands for several selected ones first passes its values on to them.
    /// </summary>
    public void UpdateDecorationObject(LevelEvent e)
    {
        if (e.isFake)
        {
            e.ApplyPropertiesToRealEvents();
            if (e.IsDecoration) e.realEvents.ForEach(UpdateDecorationObject);
            return;
        }
        scrDecoration? decoration = allDecorations.Find(each => each.sourceLevelEvent == e);
        if (!decoration.Exists()) return;
        ObjectDecorationType? shown = (decoration as scrObjectDecoration)?.objectType;
        decoration.Setup(e);
        // At the same depth, later decorations are in front. If this one's object was replaced by one of another type, recreate
        // all in order.
        refreshDecSprites |= shown != (decoration as scrObjectDecoration)?.objectType;
        decoration.ShowHitboxBorders(true);
        propertyControlDecorationsList.OrNull()?.RefreshItemsList(forceRefreshAll: true);
    }
}
