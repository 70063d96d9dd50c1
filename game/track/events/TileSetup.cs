namespace Tessaroon;

/// <summary>
/// Applies a level's events to its tiles: first those that change how tiles are played, then times, looks, fields and icons. In
/// the editor, only the tiles affected by an edit are updated.
/// </summary>
internal sealed class TileSetup(scrLevelMaker lm)
{
    /// <summary>Everything besides path and events that affects all tiles. If any of it changes, all tiles are updated.</summary>
    private sealed record GlobalSettings(
        PropertyMap<object?>[] Settings, TileShape Shape, LevelEventType Filter, bool AnimatesIcons, bool MarksComments,
        int ReplacedPictures)
    {
        public static GlobalSettings Capture(LevelData level) => new(
            Array.ConvertAll(level.settings, static block => block.data.Copy()), QuorBase.controller.tileShape, GCS.filteredEvent,
            Persistence.animateSpeedChange, Persistence.markFloorWithComment, TrackTextures.ReplacedPictureCount);

        public bool Matches(GlobalSettings current) =>
            current with { Settings = Settings } == this && !Settings.Where((block, i) => !block.SharesStorageWith(current.Settings[i])).Any();
    }

    private readonly EventsByTile events = new();
    private readonly CoreEvents coreEvents = new();
    private readonly StateSnapshots<TrackPass.PassState> trackSnapshots = new();
    private GlobalSettings? lastSettings;

    /// <summary>Whether the tiles were last set up for editing, not for playing.</summary>
    public bool IsEditing { get; private set; }
    public int MaxPlanetCount => events.MaxPlanetCount;
    /// <summary>
    /// Whether the last update was an edit that left all events as they were, so that the highest tempo needn't be determined
    /// again.
    /// </summary>
    public bool AreTemposUnchanged { get; private set; }

    public void Apply(List<scrFloor> floors, LevelData level, IReadOnlyList<LevelEvent> levelEvents)
    {
        TileInterval changed = FindChanges(floors.Count, level, levelEvents);
        if (changed.Last >= 0)
        {
            TileInterval updated = coreEvents.Apply(floors, level.bpm, events, changed);
            lm.CalculateFloorEntryTimes(updated.First);
            updated = updated.Union(new TrackPass(floors, level).Run(events, changed.Union(updated), trackSnapshots));
            FieldEvents.Apply(floors, lm, events);
            // Include the next tile, because its icon may depend on this one.
            updated.Last = Math.Min(updated.Last + 1, floors.Count - 1);
            new IconPass(floors).Run(events, updated);
            lm.MarkHoldsOutdated(updated);
        }
        else lm.CalculateFloorEntryTimes();
    }

    /// <summary>Adjusts tile numbers after tiles were inserted or removed, so that later tiles needn't be updated.</summary>
    public void RenumberTiles(PathEdit edit)
    {
        events.RenumberTiles(edit);
        coreEvents.RenumberTiles(edit);
        trackSnapshots.RenumberTiles(edit);
    }

    private TileInterval FindChanges(int tileCount, LevelData level, IReadOnlyList<LevelEvent> levelEvents)
    {
        bool wasEditing = IsEditing && !lm.hasBeenPlayed;
        IsEditing = QuorBase.controller.paused;
        GlobalSettings current = GlobalSettings.Capture(level);
        bool isEdit = wasEditing && IsEditing && lastSettings?.Matches(current) == true;
        lastSettings = current;
        TileInterval changed = events.Update(tileCount, levelEvents).Union(lm.changedTiles);
        lm.changedTiles = TileInterval.None;
        AreTemposUnchanged = isEdit && !events.WasRegrouped;
        if (isEdit) return changed;
        coreEvents.ClearSnapshots();
        trackSnapshots.Clear();
        return TileInterval.All;
    }
}
