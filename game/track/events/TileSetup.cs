namespace Tessaroon;

/// <summary>
/// Applies a level's events to its tiles: first those that change how tiles are played, then times, looks, fields and icons. In
/// the editor, only the tiles affected by an edit are updated.
/// </summary>
internal sealed class TileSetup(scrLevelMaker lm)
{
    /// <summary>Everything besides path and events that affects all tiles. If any of it changes, all tiles are updated.</summary>
    private sealed record Surroundings(
        PropertyMap<object?>[] Settings, TileShape Shape, LevelEventType Filter, bool AnimatesIcons, bool MarksComments,
        int ReplacedPictures)
    {
        public static Surroundings Of(LevelData level) => new(
            Array.ConvertAll(level.settings, static block => block.data.Copy()), QuorBase.controller.tileShape, GCS.filteredEvent,
            Persistence.animateSpeedChange, Persistence.markFloorWithComment, TrackTextures.ReplacedCount);

        public bool AreStill(Surroundings now) =>
            now with { Settings = Settings } == this && !Settings.Where((block, i) => !block.IsSameAs(now.Settings[i])).Any();
    }

    private readonly EventsOfTiles events = new();
    private readonly CoreEvents core = new();
    private readonly Milestones<TrackPass.Carried> looks = new();
    private Surroundings? surroundings;

    /// <summary>Whether the tiles were last set up for editing, not for playing.</summary>
    public bool IsEditing { get; private set; }
    public int LargestRing => events.LargestRing;
    /// <summary>
    /// Whether the last update was an edit that left all events as they were, so that the highest tempo needn't be determined
    /// again.
    /// </summary>
    public bool AreTemposStill { get; private set; }

    public void Apply(List<scrFloor> floors, LevelData level, IReadOnlyList<LevelEvent> levelEvents)
    {
        TrackStretch changed = FindChanges(floors.Count, level, levelEvents);
        if (changed.Last >= 0)
        {
            TrackStretch done = core.Apply(floors, level.bpm, events, changed);
            lm.CalculateFloorEntryTimes(done.First);
            done = done.With(new TrackPass(floors, level).Run(events, changed.With(done), looks));
            FieldEvents.Apply(floors, lm, events);
            // Include the next tile, because its icon may depend on this one.
            done.Last = Math.Min(done.Last + 1, floors.Count - 1);
            new IconPass(floors).Run(events, done);
            lm.StripsChangeOn(done);
        }
        else lm.CalculateFloorEntryTimes();
    }

    /// <summary>Adjusts tile numbers after tiles were inserted or removed, so that later tiles needn't be updated.</summary>
    public void Move(TrackShift shift)
    {
        events.Move(shift);
        core.Move(shift);
        looks.Move(shift);
    }

    private TrackStretch FindChanges(int tiles, LevelData level, IReadOnlyList<LevelEvent> levelEvents)
    {
        bool wasEditing = IsEditing && !lm.isPlayed;
        IsEditing = QuorBase.controller.paused;
        Surroundings now = Surroundings.Of(level);
        bool isEdit = wasEditing && IsEditing && surroundings?.AreStill(now) == true;
        surroundings = now;
        TrackStretch changed = events.Update(tiles, levelEvents).With(lm.changedTiles);
        lm.changedTiles = TrackStretch.None;
        AreTemposStill = isEdit && !events.IsSortedAnew;
        if (isEdit) return changed;
        core.Forget();
        looks.Forget();
        return TrackStretch.All;
    }
}
