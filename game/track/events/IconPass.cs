namespace Tessaroon;

/// <summary>
/// Chooses each tile's icon by its events. Of several, usually the one that matters most to the player is shown.
/// </summary>
internal sealed class IconPass(List<scrFloor> floors)
{
    /// <summary>Smaller relative differences in speed count as the same speed.</summary>
    public const float SameSpeedMargin = 0.05f;
    /// <summary>Speed changes count as strong from these ratios on.</summary>
    private const float MuchFaster = 2.05f, MuchSlower = 0.45f;

    /// <summary>Priority of the icon found so far: some events only replace it if theirs is higher.</summary>
    private enum Weight
    {
        None,
        Checkpoint,
        Speed,
    }

    private static readonly List<LevelEvent> none = [];

    private readonly bool isEditing = QuorBase.controller.paused;
    private readonly LevelEventType filter = QuorBase.controller.paused ? GCS.filteredEvent : LevelEventType.None;

    /// <summary>The release icon for the tile after a hold.</summary>
    private FloorIcon release;

    public void Run(EventsOfTiles events, TrackStretch tiles)
    {
        if (tiles.First > 0) release = ReleaseAfter(floors[tiles.First - 1], events[tiles.First - 1] ?? none);
        for (int i = tiles.First; i <= tiles.Last; i++)
        {
            scrFloor floor = floors[i];
            List<LevelEvent> own = events[i] ?? none;
            List<LevelEvent> before = i > 0 ? events[i - 1] ?? none : none;
            floor.usedCustomFloorIcon = false;
            FloorIcon icon = own.Count == 0 && !HasSpeedChange(before) ? FloorIcon.None : Choose(floor, own, before);
            if (release != FloorIcon.None && icon is FloorIcon.Vfx or FloorIcon.None) icon = release;
            release = ReleaseAfter(floor, own);
            if (!floor.usedCustomFloorIcon) floor.floorIcon = icon;
            floor.UpdateIconSprite(true);
            floor.UpdateCommentGlow(isEditing && own.Exists(static e => e.eventType == LevelEventType.EditorComment));
        }
    }

    private FloorIcon Choose(scrFloor floor, List<LevelEvent> own, List<LevelEvent> before)
    {
        LevelEventType firstType = own.Count > 0 ? own[0].eventType : LevelEventType.AddDecoration;
        FloorIcon icon;
        floor.eventIcon = LevelEventType.None;
        if (own.Find(static e => e.eventType == LevelEventType.SetFloorIcon) is { } custom)
        {
            floor.usedCustomFloorIcon = true;
            floor.floorIcon = Enum.Parse<FloorIcon>(custom.Get<CustomFloorIcon>("icon").ToString());
            floor.eventIcon = firstType;
            icon = FloorIcon.Vfx;
        }
        else
        {
            icon = Weigh(floor, own, before, firstType, out bool isMarked);
            if (!isMarked && own.Count > 0)
            {
                icon = FloorIcon.Vfx;
                floor.eventIcon = firstType;
            }
            else if (!isMarked && icon == FloorIcon.Vfx) icon = FloorIcon.None;
        }
        if (filter == LevelEventType.None) return icon;
        if (!own.Exists(evnt => evnt.eventType == filter)) return FloorIcon.None;
        floor.eventIcon = filter;
        return FloorIcon.Vfx;
    }

    /// <summary>
    /// Considers the tile's own events, and the previous tile's speed changes, which may only take effect here.
    /// </summary>
    private FloorIcon Weigh(scrFloor floor, List<LevelEvent> own, List<LevelEvent> before, LevelEventType firstType, out bool isMarked)
    {
        FloorIcon icon = FloorIcon.Vfx;
        var weight = Weight.None;
        isMarked = false;
        for (int i = 0; i < own.Count + before.Count; i++)
        {
            bool isOwn = i < own.Count;
            LevelEventType type = isOwn ? own[i].eventType : before[i - own.Count].eventType;
            if (!isOwn && type != LevelEventType.SetSpeed) continue;
            switch (type)
            {
                case LevelEventType.SetSpeed when weight <= Weight.Checkpoint:
                    FloorIcon speedIcon = SpeedIcon(floor);
                    isMarked |= isOwn;
                    if (speedIcon != FloorIcon.SameSpeed) return speedIcon;
                    if (!isOwn) return icon;
                    icon = speedIcon;
                    weight = Weight.None;
                    break;
                case LevelEventType.Checkpoint when weight == Weight.None:
                    icon = FloorIcon.Checkpoint;
                    weight = Weight.Checkpoint;
                    isMarked = true;
                    break;
                case LevelEventType.Twirl:
                    isMarked = true;
                    return FloorIcon.Swirl;
                case LevelEventType.Hold:
                    icon = floor.holdLength == 0 ? FloorIcon.HoldArrowShort : FloorIcon.HoldArrowLong;
                    isMarked = true;
                    break;
                case LevelEventType.MultiPlanet:
                    icon = PlanetsIcon(floor);
                    isMarked = true;
                    break;
                default:
                    isMarked |= weight == Weight.None && isOwn && type != firstType;
                    break;
            }
        }
        return icon;
    }

    private FloorIcon SpeedIcon(scrFloor floor)
    {
        float ratio = floor.speed / (floor.seqID > 0 ? floors[floor.seqID - 1].speed : 1);
        if (MathF.Abs(ratio - 1) <= SameSpeedMargin) return FloorIcon.SameSpeed;
        if (ratio > 1) return ratio < MuchFaster ? FloorIcon.Rabbit : FloorIcon.DoubleRabbit;
        return ratio > MuchSlower ? FloorIcon.Snail : FloorIcon.DoubleSnail;
    }

    private FloorIcon PlanetsIcon(scrFloor floor)
    {
        if (floor.numPlanets == 2) return FloorIcon.MultiPlanetTwo;
        int before = floor.seqID > 0 ? floors[floor.seqID - 1].numPlanets : 1;
        return floor.numPlanets > before ? FloorIcon.MultiPlanetThreeMore : FloorIcon.MultiPlanetThreeLess;
    }

    private static FloorIcon ReleaseAfter(scrFloor floor, List<LevelEvent> own)
    {
        if (!own.Exists(static e => e.eventType == LevelEventType.Hold)) return FloorIcon.None;
        return floor.holdLength == 0 ? FloorIcon.HoldReleaseShort : FloorIcon.HoldReleaseLong;
    }

    private static bool HasSpeedChange(List<LevelEvent> events) =>
        events.Exists(static e => e.eventType == LevelEventType.SetSpeed);
}
