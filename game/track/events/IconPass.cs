/*
 * Gives a range of tiles their icons, based on each tile's events and on numbers already stored on
 * the tiles. Run walks the range in order, asks Choose for an icon, and lets a release icon
 * carried over from the previous tile fill in where nothing more specific was found. Choose
 * handles custom icons and the editor's filter, and leaves the ranking of other events to
 * ChooseByPriority. CoreEvents must have set speeds, planet counts and hold lengths before Run,
 * because icons are derived from them.
 */
namespace Tessaroon;

/// <summary>
/// Chooses each tile's icon by its events. Of several, usually the one that matters most to the player is shown.
/// </summary>
internal sealed class IconPass(List<scrFloor> floors)
{
    /// <summary>Smaller relative differences in speed count as the same speed.</summary>
    public const float SameSpeedTolerance = 0.05f;
    /// <summary>Speed changes count as strong from these ratios on.</summary>
    private const float MuchFasterRatio = 2.05f, MuchSlowerRatio = 0.45f;

    /// <summary>Priority of the icon found so far: some events only replace it if theirs is higher.</summary>
    private enum Priority
    {
        None,
        Checkpoint,
        Speed,
    }

    private static readonly List<LevelEvent> noEvents = [];

    /// <summary>
    /// Read once at construction, like the filter: an instance kept across a switch between editing
    /// and playing stays in its old mode.
    /// </summary>
    private readonly bool isEditing = QuorBase.controller.paused;
    private readonly LevelEventType filter = QuorBase.controller.paused ? GCS.filteredEvent : LevelEventType.None;

    /// <summary>The release icon for the tile after a hold.</summary>
    private FloorIcon releaseIcon;

    public void Run(EventsByTile events, TileInterval tiles)
    {
        // The loop hands the release icon from tile to tile, so a range that starts right after a
        // hold must fetch it from the tile before.
        if (tiles.First > 0) releaseIcon = ReleaseIconAfter(floors[tiles.First - 1], events[tiles.First - 1] ?? noEvents);
        for (int i = tiles.First; i <= tiles.Last; i++)
        {
            scrFloor floor = floors[i];
            List<LevelEvent> ownEvents = events[i] ?? noEvents;
            List<LevelEvent> previousEvents = i > 0 ? events[i - 1] ?? noEvents : noEvents;
            floor.usedCustomFloorIcon = false;
            FloorIcon icon = ownEvents.Count == 0 && !HasSpeedChange(previousEvents) ? FloorIcon.None : Choose(floor, ownEvents, previousEvents);
            // Must come before the next line, which prepares the release icon for the following
            // tile. In the other order, a hold could show its release on its own tile.
            if (releaseIcon != FloorIcon.None && icon is FloorIcon.Vfx or FloorIcon.None) icon = releaseIcon;
            releaseIcon = ReleaseIconAfter(floor, ownEvents);
            if (!floor.usedCustomFloorIcon) floor.floorIcon = icon;
            floor.UpdateIconSprite(true);
            floor.UpdateCommentGlow(isEditing && ownEvents.Exists(static e => e.eventType == LevelEventType.EditorComment));
        }
    }

    private FloorIcon Choose(scrFloor floor, List<LevelEvent> ownEvents, List<LevelEvent> previousEvents)
    {
        LevelEventType firstType = ownEvents.Count > 0 ? ownEvents[0].eventType : LevelEventType.AddDecoration;
        FloorIcon icon;
        floor.eventIcon = LevelEventType.None;
        if (ownEvents.Find(static e => e.eventType == LevelEventType.SetFloorIcon) is { } custom)
        {
            floor.usedCustomFloorIcon = true;
            // Converts by name, so a custom icon without a namesake in FloorIcon throws.
            floor.floorIcon = Enum.Parse<FloorIcon>(custom.Get<CustomFloorIcon>("icon").ToString());
            floor.eventIcon = firstType;
            // Run doesn't store this value, because usedCustomFloorIcon is set.
            icon = FloorIcon.Vfx;
        }
        else
        {
            icon = ChooseByPriority(floor, ownEvents, previousEvents, firstType, out bool isIconDecided);
            // Undecided means that all own events are of one type without an icon of its own, so
            // eventIcon can name that type. This also hides a speed icon caused by the previous
            // tile. Without own events, a remaining Vfx only means that the speed hardly changed,
            // and no icon is shown.
            if (!isIconDecided && ownEvents.Count > 0)
            {
                icon = FloorIcon.Vfx;
                floor.eventIcon = firstType;
            }
            else if (!isIconDecided && icon == FloorIcon.Vfx) icon = FloorIcon.None;
        }
        if (filter == LevelEventType.None) return icon;
        // Even a tile that the filter empties can still get a release icon in Run.
        if (!ownEvents.Exists(evnt => evnt.eventType == filter)) return FloorIcon.None;
        floor.eventIcon = filter;
        return FloorIcon.Vfx;
    }

    /// <summary>
    /// Considers the tile's own events, and the previous tile's speed changes, which may only take effect here.
    /// </summary>
    private FloorIcon ChooseByPriority(scrFloor floor, List<LevelEvent> ownEvents, List<LevelEvent> previousEvents, LevelEventType firstType,
        out bool isIconDecided)
    {
        FloorIcon icon = FloorIcon.Vfx;
        var priority = Priority.None;
        isIconDecided = false;
        for (int i = 0; i < ownEvents.Count + previousEvents.Count; i++)
        {
            bool isOwn = i < ownEvents.Count;
            LevelEventType type = isOwn ? ownEvents[i].eventType : previousEvents[i - ownEvents.Count].eventType;
            if (!isOwn && type != LevelEventType.SetSpeed) continue;
            switch (type)
            {
                // The first noticeable speed change ends the search, so the order of events
                // matters: SetSpeed before Twirl shows the speed, Twirl before SetSpeed shows the
                // swirl.
                case LevelEventType.SetSpeed when priority <= Priority.Checkpoint:
                    FloorIcon speedIcon = SpeedIcon(floor);
                    isIconDecided |= isOwn;
                    if (speedIcon != FloorIcon.SameSpeed) return speedIcon;
                    if (!isOwn) return icon;
                    icon = speedIcon;
                    // Lets a later checkpoint replace the same-speed icon.
                    priority = Priority.None;
                    break;
                case LevelEventType.Checkpoint when priority == Priority.None:
                    icon = FloorIcon.Checkpoint;
                    priority = Priority.Checkpoint;
                    isIconDecided = true;
                    break;
                case LevelEventType.Twirl:
                    isIconDecided = true;
                    return FloorIcon.Swirl;
                case LevelEventType.Hold:
                    icon = floor.holdLength == 0 ? FloorIcon.HoldArrowShort : FloorIcon.HoldArrowLong;
                    isIconDecided = true;
                    break;
                case LevelEventType.MultiPlanet:
                    icon = PlanetsIcon(floor);
                    isIconDecided = true;
                    break;
                default:
                    // A second type without its own icon settles on a plain Vfx, with eventIcon
                    // left at None.
                    isIconDecided |= priority == Priority.None && isOwn && type != firstType;
                    break;
            }
        }
        return icon;
    }

    private FloorIcon SpeedIcon(scrFloor floor)
    {
        // The first tile is compared with 1, the level's own tempo. Going from 1 to 2 gives
        // Rabbit, from 2 to 0.8 (ratio 0.4) DoubleSnail.
        float ratio = floor.speed / (floor.seqID > 0 ? floors[floor.seqID - 1].speed : 1);
        if (MathF.Abs(ratio - 1) <= SameSpeedTolerance) return FloorIcon.SameSpeed;
        if (ratio > 1) return ratio < MuchFasterRatio ? FloorIcon.Rabbit : FloorIcon.DoubleRabbit;
        return ratio > MuchSlowerRatio ? FloorIcon.Snail : FloorIcon.DoubleSnail;
    }

    private FloorIcon PlanetsIcon(scrFloor floor)
    {
        if (floor.numPlanets == 2) return FloorIcon.MultiPlanetTwo;
        // With 1 as the count before the first tile, three or more planets there count as a rise.
        int previousCount = floor.seqID > 0 ? floors[floor.seqID - 1].numPlanets : 1;
        return floor.numPlanets > previousCount ? FloorIcon.MultiPlanetThreeMore : FloorIcon.MultiPlanetThreeLess;
    }

    private static FloorIcon ReleaseIconAfter(scrFloor floor, List<LevelEvent> ownEvents)
    {
        if (!ownEvents.Exists(static e => e.eventType == LevelEventType.Hold)) return FloorIcon.None;
        return floor.holdLength == 0 ? FloorIcon.HoldReleaseShort : FloorIcon.HoldReleaseLong;
    }

    private static bool HasSpeedChange(List<LevelEvent> events) =>
        events.Exists(static e => e.eventType == LevelEventType.SetSpeed);
}
