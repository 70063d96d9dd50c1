namespace Tessaroon;

/// <summary>
/// Keeps what stands on the screen in step with the level. A change only marks what it touched; the work is done once, when
/// something next reads the tiles, or before the frame is drawn.
/// </summary>
public sealed partial class scnEditor
{
    private enum Stale { Nothing, Events, Path }

    /// <summary>The level's background or decoration objects are made anew at the next frame.</summary>
    public bool refreshBgSprites, refreshDecSprites;
    private Stale stale;
    private int knownReplacements;
    /// <summary>The selected tile may stand and turn elsewhere than its buttons and marks.</summary>
    private bool isSelectionMoved;

    /// <summary>The tiles of the open level, always as the level is now.</summary>
    public List<scrFloor> floors
    {
        get
        {
            RefreshTiles();
            return lm.listFloors;
        }
    }

    /// <summary>After angles or the number of tiles changed.</summary>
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

    /// <summary>After events alone changed.</summary>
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

    /// <summary>Buttons and marks follow the selected tile, once a frame however often tiles were rebuilt.</summary>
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

    /// <summary>Somebody painted on while the level was open: all that shows the picture gets the new one, not only what was edited.</summary>
    private void ShowReplacedPictures()
    {
        knownReplacements = customLevel.imgHolder.replacedCount;
        customLevel.SetBackground();
        ApplyEventsToFloors();
    }

    public void UpdateDecorationObjects()
    {
        // They stand on the tiles as these are now.
        RefreshTiles();
        refreshDecSprites = false;
        customLevel.UpdateDecorationObjects(reloadDecorations: true);
        customLevel.decManager.ToggleClickableBoxColliderForLevelEditor(true);
        foreach (LevelEvent decoration in selectedDecorations)
            customLevel.decManager.ShowSelectionBorders(decoration, true);
        UpdateDecorationHandles();
        if (propertyControlDecorationsList.OrNull() is not { } list) return;
        // What is hidden or locked together stays so, also while another tab is open.
        if (list.forceHideAll) list.ApplyHideAll();
        if (list.forceLockAll) list.ApplyLockAll();
        list.OnDecorationUpdate();
    }

    public void UpdateBackgroundSprites()
    {
        refreshBgSprites = false;
        customLevel.UpdateBackgroundSprites();
    }

    /// <summary>After one decoration changed; one that stands for several passes its values on.</summary>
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
        // What lies in front at the same depth is decided by all of them together.
        refreshDecSprites |= shown != (decoration as scrObjectDecoration)?.objectType;
        decoration.ShowHitboxBorders(true);
        propertyControlDecorationsList.OrNull()?.RefreshItemsList(forceRefreshAll: true);
    }
}
