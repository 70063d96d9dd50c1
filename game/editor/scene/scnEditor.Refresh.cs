namespace Tessaroon;

/// <summary>
/// Keeps tiles, decorations and background up to date with the level. A change usually only marks them as dirty. Tiles are
/// updated once, when something next reads them, or before the frame is drawn; decorations and background follow in the same
/// frame or the next.
/// </summary>
public sealed partial class scnEditor
{
    private enum Stale { Nothing, Events, Path }

    /// <summary>Whether the next <see cref="Update"/> updates the background, or recreates the decorations.</summary>
    public bool refreshBgSprites, refreshDecSprites;
    private Stale stale;
    private int knownReplacements;
    /// <summary>
    /// Whether the selected tile may have moved or turned, so that its buttons and event indicators must follow.
    /// </summary>
    private bool isSelectionMoved;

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
            stale = Stale.Path;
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
        if (stale == Stale.Nothing) stale = Stale.Events;
        refreshDecSprites = true;
    }

    private void RefreshTiles()
    {
        if (stale == Stale.Nothing) return;
        Stale what = stale;
        stale = Stale.Nothing;
        if (what == Stale.Path) customLevel.RemakeTiles(applyEventsToFloors: true, remakeLevel: true);
        else customLevel.ApplyEventsToFloors(lm.listFloors);
        DrawOverlays(unfillHolds: false);
        ShowSelectionAgain();
        isSelectionMoved = true;
    }

    /// <summary>Moves buttons and event indicators to the selected tile, once a frame however often tiles were rebuilt.</summary>
    private void FollowSelectedTile()
    {
        if (!isSelectionMoved) return;
        isSelectionMoved = false;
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
        if (paused && knownReplacements != customLevel.imgHolder.replacedCount) ShowReplacedPictures();
        if (refreshBgSprites) UpdateBackgroundSprites();
        if (refreshDecSprites) UpdateDecorationObjects();
    }

    /// <summary>Updates everything that shows a picture whose file has changed, not only what was edited.</summary>
    private void ShowReplacedPictures()
    {
        knownReplacements = customLevel.imgHolder.replacedCount;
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

    public void UpdateBackgroundSprites()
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
