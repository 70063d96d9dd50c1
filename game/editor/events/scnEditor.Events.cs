namespace Tessaroon;

/// <summary>Adds events to the selected tile and removes them.</summary>
public sealed partial class scnEditor
{
    /// <summary>How much farther than usual the path continues from a free-roam tile, in tiles.</summary>
    private const float FreeRoamExitOffsetTiles = 4;
    /// <summary>Types that can be added and removed even while the path is locked.</summary>
    private static readonly LevelEventType[] whitelistedEvents = [LevelEventType.Checkpoint, LevelEventType.Bookmark];

    public List<LevelEvent>? GetFloorEvents(int floorID, LevelEventType eventType) =>
        EditorConstants.IsSetting(eventType)
            ? null
            : events.FindAll(evnt => evnt.floor == floorID && evnt.eventType == eventType);

    public List<LevelEvent>? GetSelectedFloorEvents(LevelEventType eventType) =>
        SelectionIsEmpty() ? null : GetFloorEvents(selectedFloors[0].seqID, eventType);

    /// <summary>Adds an event. Types that a tile either has or not, such as a twirl, are removed if it has one.</summary>
    public void AddEventAtSelected(LevelEventType eventType)
    {
        if (!SelectionIsSingle() || IsBlockedByPathLock(eventType)) return;
        scrFloor selected = selectedFloors[0];
        int tile = selected.seqID;
        if (FindRefusalKey(selected, eventType) is { } reason)
        {
            ShowNotification(QelString.Get(reason));
            return;
        }
        LevelEvent? existing = FindFirstEvent(tile, eventType);
        bool isToggleable = EditorConstants.toggleableTypes.Contains(eventType);
        if (existing != null && !isToggleable && EditorConstants.soloTypes.Contains(eventType)) return;

        using var scope = new SaveStateScope(this);
        if (eventType == LevelEventType.FreeRoam && !HasEvent(tile + 1, LevelEventType.PositionTrack)) ContinuePathAfterFreeRoam(selected);
        if (existing != null && isToggleable)
        {
            RemoveEvent(existing);
            DecideInspectorTabsAtSelected();
        }
        else
        {
            AddEvent(tile, eventType);
            ShowNewestEvent(tile, eventType);
        }
        ApplyEventsToFloors();
        ShowEventIndicators(floors[tile]);
    }

    /// <summary>
    /// Adds an event. Except for speed changes, it takes the angle offset of the event that the inspector shows, unless the
    /// preferences disable this. A hit sound takes the volume of the previous one of its kind.
    /// </summary>
    public void AddEvent(int floorID, LevelEventType eventType)
    {
        var evnt = new LevelEvent(floorID, eventType);
        if (levelEventsPanel.selectedEvent is { } shown && !Persistence.disableAutoAngleOffset
            && eventType != LevelEventType.SetSpeed && shown.data.ContainsKey("angleOffset")
            && evnt.data.ContainsKey("angleOffset"))
            evnt["angleOffset"] = shown["angleOffset"];
        evnt.isNewlyAdded = eventType == LevelEventType.SetFilterAdvanced;
        if (eventType == LevelEventType.SetHitsound) evnt["hitsoundVolume"] = PreviousHitsoundVolume(evnt);
        events.Add(evnt);
    }

    public void RemoveEventAtSelected(LevelEventType eventType)
    {
        if (eventType == LevelEventType.None) return;
        if (GCS.levelEventsInfo.TryGetValue(eventType.ToString(), out LevelEventInfo? info) && info.isDecoration)
        {
            DeleteMultiSelectionDecorations();
            return;
        }
        int shown = levelEventsPanel.EventNumOfTab(eventType);
        if (IsBlockedByPathLock(eventType) || GetSelectedFloorEvents(eventType) is not { } existingEvents || shown >= existingEvents.Count) return;
        using var scope = new SaveStateScope(this);
        int tile = selectedFloors[0].seqID;
        RemoveEvent(existingEvents[shown]);
        if (existingEvents.Count == 1) DecideInspectorTabsAtSelected();
        else levelEventsPanel.ShowPanel(eventType, Math.Min(shown, existingEvents.Count - 2));
        if (eventType == LevelEventType.Hold) RemakePath();
        else ApplyEventsToFloors();
        ShowEventIndicators(floors[tile]);
        tileButtons.MoveTo(floors[tile]);
    }

    private void RemoveEvent(LevelEvent? evnt)
    {
        if (evnt != null) RemoveEvents([evnt]);
    }

    /// <summary>Removes events and decorations.</summary>
    private void RemoveEvents(List<LevelEvent>? removed)
    {
        if (removed is not { Count: > 0 }) return;
        using var scope = new SaveStateScope(this);
        var removedSet = new HashSet<LevelEvent>(removed);
        events.RemoveAll(removedSet.Contains);
        refreshBgSprites |= removed.Exists(EventHasBackgroundSprite);
        if (decorations.RemoveAll(removedSet.Contains) == 0) return;
        selectedDecorations.RemoveAll(removedSet.Contains);
        OnDecorationsRemoved();
    }

    private void DecideInspectorTabsAtSelected()
    {
        if (SelectionIsSingle()) levelEventsPanel.ShowTabsForFloor(selectedFloors[0].seqID);
    }

    private bool IsBlockedByPathLock(LevelEventType eventType) => lockPathEditing && !whitelistedEvents.Contains(eventType);

    /// <summary>Key of the message that says why the tile can't have the event; null if there is nothing to say.</summary>
    private string? FindRefusalKey(scrFloor tile, LevelEventType eventType) => FindConflict(eventType, type => HasEvent(tile.seqID, type)) switch
    {
        LevelEventType.Hold or LevelEventType.Pause => "editor.errorHeldBeatPausedBeat",
        LevelEventType.FreeRoam or LevelEventType.Twirl => "editor.errorFreeroamTwirl",
        _ => eventType == LevelEventType.FreeRoam && !tile.nextfloor.Exists() ? "editor.errorFreeroamAtEnd" : null,
    };

    private void ShowNewestEvent(int tile, LevelEventType eventType)
    {
        int count = GetFloorEvents(tile, eventType)!.Count;
        levelEventsPanel.selectedEventType = eventType;
        if (count == 1) DecideInspectorTabsAtSelected();
        levelEventsPanel.ShowPanel(eventType, count - 1);
    }

    /// <summary>Continues the path beyond the free-roam field, and moves the camera along.</summary>
    private void ContinuePathAfterFreeRoam(scrFloor tile)
    {
        var (sin, cos) = MathF.SinCos((float)tile.exitangle);
        var position = new LevelEvent(tile.seqID + 1, LevelEventType.PositionTrack);
        position["positionOffset"] = RoundPosition(FreeRoamExitOffsetTiles * new Vector2(sin, cos));
        position.disabled["positionOffset"] = position.disabled["opacity"] = false;
        var cameraEvent = new LevelEvent(tile.seqID + 1, LevelEventType.MoveCamera);
        cameraEvent["relativeTo"] = CamMovementType.Player;
        cameraEvent.disabled["relativeTo"] = false;
        events.Add(position);
        events.Add(cameraEvent);
    }

    /// <summary>The volume of the previous hit sound of the same kind, or 100.</summary>
    private int PreviousHitsoundVolume(LevelEvent sound) => events
        .Where(evnt => evnt.eventType == LevelEventType.SetHitsound && evnt.floor < sound.floor
            && Equals(evnt["gameSound"], sound["gameSound"]))
        .MaxBy(static evnt => evnt.floor)?.GetInt("hitsoundVolume") ?? 100;
}
