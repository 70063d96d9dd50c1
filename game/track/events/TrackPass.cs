/*
 * Turns the level's track settings and the events of each tile into values on the tiles. Run takes
 * the carried state from a snapshot, then calls SetUp tile by tile until that state agrees with
 * the last pass or the path ends. SetUp lets the tile's events change the state and then writes
 * rules, placement and appearance to the tile. Start positions, angles, speeds and radius scales
 * are read from the tiles, so they must be set beforehand. An instance serves one run, since its
 * fields begin as the level's settings.
 */
using static Tessaroon.EventNumbers;

namespace Tessaroon;

/// <summary>
/// Walks along the path, starting with the level's track settings. The events of each tile change these settings, which are then
/// written to the tile: look, position, size, and how it is played.
/// </summary>
internal sealed class TrackPass(List<scrFloor> floors, LevelData level)
{
    /// <summary>
    /// Applies to the displayed opacity only, so that a tile with opacity 0 can still be seen while
    /// editing.
    /// </summary>
    private const float MinEditorOpacity = 0.1f;

    private readonly float tileSize = QuorBase.controller.tileSize;
    private readonly bool isEditing = QuorBase.controller.paused;

    /// <summary>
    /// The first of each pair holds for the current tile, the second for the tiles after it. An
    /// event for just one tile changes only the first, which SetUp overwrites at the next tile.
    /// </summary>
    private TrackAppearance appearance = new(level), nextAppearance = new(level);
    private TrackPlacement placement = new(level.stickToFloors), nextPlacement = new(level.stickToFloors);
    /// <summary>
    /// Needs no second copy, because no event limits these values to a single tile.
    /// </summary>
    private TrackRules rules = new(level);

    /// <summary>The offset that a hold adds to the tiles after it.</summary>
    private Vector2 holdOffset;
    /// <summary>Total offset caused by smaller or larger orbits.</summary>
    private Vector2 radiusScaleOffset;

    /// <summary>Updates the changed tiles and all later ones that they affect. Returns the updated range.</summary>
    public TileInterval Run(EventsByTile events, TileInterval changed, StateSnapshots<PassState> snapshots)
    {
        // With references, a change to one tile can move others anywhere on the path, so the
        // changed range isn't enough. Without snapshots, no comparison can end the pass early.
        if (events.HasTileReferences)
        {
            changed = TileInterval.All;
            snapshots.Clear();
            // Events may refer to later tiles, whose offsets from the last pass must not count.
            foreach (scrFloor floor in floors) floor.offsetPos = default;
        }
        // The captured state is that of the untouched level settings. It is used only if there are
        // no snapshots; the pass then starts at tile 0.
        int i = snapshots.Resume(changed.First, CaptureState(0), out PassState state);
        RestoreState(state, i);
        var updated = new TileInterval { First = i };
        for (; i < floors.Count; i++)
        {
            // The snapshot must come first in the condition, so that it is also renewed inside the
            // changed range. It holds the state before tile i is set up. Example: tiles 100 to 130
            // changed, with snapshots at 0, 64, 128 and 192. The pass starts at 64, can't stop at
            // 128, and stops at 192 if the state there is the same, so tiles 64 to 191 are
            // updated.
            if (snapshots.SaveAndCompare(i, CaptureState(i)) && i > changed.Last + 1) break;
            SetUp(floors[i], events[i]);
        }
        // After an early stop, the later snapshots still hold, because the same state leads to
        // them. At the end of the path, any that the pass didn't reach are outdated.
        if (i == floors.Count) snapshots.RemoveRemaining();
        updated.Last = i - 1;
        return updated;
    }

    /// <summary>
    /// Only the values for following tiles are needed, as SetUp derives the current ones from them.
    /// A new value that is carried between tiles must be added here, in RestoreState and in
    /// PassState, or passes would resume with a wrong value and stop too early.
    /// </summary>
    private PassState CaptureState(int tile) => new(nextAppearance.RelativeTo(tile), nextPlacement, rules, holdOffset, radiusScaleOffset);

    private void RestoreState(in PassState state, int tile)
    {
        (nextAppearance, nextPlacement, rules, holdOffset, radiusScaleOffset) = state;
        // Reverses RelativeTo. For stripes, only parity survives: a first tile 5 captured at tile
        // 64 becomes -59 % 2 = -1, and is restored as 63, which is odd like 5.
        nextAppearance.FirstTile += tile;
    }

    private void SetUp(scrFloor floor, List<LevelEvent>? ownEvents)
    {
        // The hold of the previous tile takes effect here, not on the tile that is held. Keeping
        // it apart until now also prevents a PositionTrack event on that tile from overwriting it
        // in nextPlacement.
        nextPlacement.Offset += holdOffset;
        holdOffset = default;
        (appearance, placement) = (nextAppearance, nextPlacement);
        if (ownEvents != null)
            foreach (LevelEvent levelEvent in ownEvents) Apply(floor, levelEvent);
        ApplyRules(floor);
        ApplyPlacement(floor);
        ApplyAppearance(floor);
    }

    private void ApplyRules(scrFloor floor)
    {
        floor.auto = rules.IsAuto;
        floor.showStatusText = rules.ShowsStatus;
        floor.isSafe = rules.IsSafe;
        floor.hideJudgment = rules.HidesJudgment;
        floor.hideIcon = rules.HidesIcon;
        floor.marginScale = rules.MarginScale;
        floor.lengthMult = rules.LengthMult;
        floor.widthMult = rules.WidthMult;
        floor.numPlanets = rules.Planets;
        floor.planetEase = rules.Ease;
        floor.planetEaseParts = rules.EaseParts;
        floor.planetEasePartBehavior = rules.EasePartBehavior;
    }

    private void ApplyPlacement(scrFloor floor)
    {
        // A radius scale of 1 gives no shift. With 0.5, this tile and all later ones move by half
        // a tile size along the entry angle; above 1, the shift is reversed.
        Vector3 towardsEntry = scrMisc.getVectorFromAngle(floor.entryangle, (1 - floor.radiusScale) * tileSize);
        radiusScaleOffset += new Vector2(towardsEntry.X, towardsEntry.Y);
        // OffsetOf reads this value when a later tile refers to this one, so it must include all
        // offsets.
        floor.offsetPos = new Vector3(placement.Offset + radiusScaleOffset, 0);
        floor.Transform.Position = floor.startPos + floor.offsetPos;
        floor.Transform.LocalScale = floor.startScale = new Vector3(placement.Scale, placement.Scale, 0);
        floor.rotationOffset = placement.RotationDeg;
        floor.SetRotation(placement.RotationDeg);
        floor.stickToFloor = placement.SticksToFloor;
        floor.opacityVal = placement.Opacity;
        floor.SetOpacity(isEditing ? MathF.Max(MinEditorOpacity, placement.Opacity) : placement.Opacity);
    }

    private void ApplyAppearance(scrFloor floor)
    {
        floor.customTexture = appearance.Texture;
        floor.customTextureScale = appearance.TextureScale;
        floor.outline = appearance.HasOutlines;
        floor.glowMultiplier = appearance.Glow;
        // Colour types for which ColorOf returns null leave the tile's colour as it is.
        if (appearance.ColorOf(floor.seqID) is { } color) floor.SetColor(color);
        floor.styleNum = (int)appearance.Style;
        floor.UpdateAngle(true);
        floor.SetTrackStyle(appearance.Style, true);
        if (!isEditing) AddTrackChangeEffect(floor);
    }

    /// <summary>Adds the component that sets up colour pattern and animations before each run.</summary>
    private void AddTrackChangeEffect(scrFloor floor)
    {
        // Converts beats at the speed of an AnimateTrack event to beats at this tile's speed. If
        // an event at speed 1 sets 4 beats ahead and one at speed 2 leaves the appear animation
        // disabled, the previous speed 1 counts: a tile with speed 2 gets 4 * 2 / 1 = 8.
        float beatsScale = floor.speed / (rules.LastEventSetsAppearAnimation ? rules.LatestAnimateTrackSpeed : rules.PreviousAnimateTrackSpeed);
        floor.Object.Add(new ffxChangeTrack
        {
            color1 = appearance.Color1,
            color2 = appearance.Color2,
            colorType = appearance.ColorType,
            colorAnimDuration = appearance.AnimSeconds,
            pulseType = appearance.Pulse,
            pulseLength = appearance.PulseLength,
            startOfColorChange = appearance.FirstTile,
            texture = appearance.Texture,
            animationType = rules.AppearAnimation,
            animationType2 = rules.DisappearAnimation,
            tilesAhead = rules.BeatsAhead * beatsScale,
            tilesBehind = rules.BeatsBehind * beatsScale,
        });
    }

    private void Apply(scrFloor floor, LevelEvent levelEvent)
    {
        switch (levelEvent.eventType)
        {
            case LevelEventType.ColorTrack:
                ReadColors(ref appearance, levelEvent, floor.seqID);
                ReadSurface(levelEvent);
                if (!IsJustThisTile(levelEvent)) nextAppearance = appearance;
                break;
            case LevelEventType.ChangeTrack:
                // Works on the values for following tiles and then copies them to this one. This
                // discards what an earlier ColorTrack event on this tile has set for just this
                // tile, including its texture.
                ReadColors(ref nextAppearance, levelEvent, floor.seqID);
                ReadAppearAnimation(levelEvent);
                ReadDisappearAnimation(levelEvent);
                appearance = nextAppearance;
                break;
            case LevelEventType.AnimateTrack:
                ApplyAnimateTrack(floor, levelEvent);
                break;
            case LevelEventType.PositionTrack:
                if (isEditing || !levelEvent.GetBool("editorOnly")) ApplyPositionTrack(floor, levelEvent);
                break;
            case LevelEventType.SetPlanetRotation:
                rules.Ease = levelEvent.Get<Ease>("ease");
                rules.EaseParts = levelEvent.GetInt("easeParts");
                rules.EasePartBehavior = levelEvent.Get<EasePartBehavior>("easePartBehavior");
                break;
            case LevelEventType.Hold:
                ApplyHold(floor, levelEvent);
                break;
            case LevelEventType.MultiPlanet:
                rules.Planets = CoreEvents.GetPlanetCountAndUpdateMidspin(floor, levelEvent);
                break;
            // The tile itself stays visible, because its own placement was copied before the
            // events are applied.
            case LevelEventType.FreeRoam:
                // Hide the path after the field, until an event shows it again.
                if (CoreEvents.OpensFreeRoamField(floor, levelEvent)) nextPlacement.Opacity = 0;
                break;
            case LevelEventType.AutoPlayTiles:
                rules.IsAuto = levelEvent.GetBool("enabled");
                rules.ShowsStatus = levelEvent.GetBool("showStatusText");
                // Without a boolean value, the earlier setting stays in force.
                if (levelEvent["safetyTiles"] is bool isSafe) rules.IsSafe = isSafe;
                break;
            case LevelEventType.Hide:
                rules.HidesJudgment = levelEvent.GetBool("hideJudgment");
                rules.HidesIcon = levelEvent.GetBool("hideTileIcon");
                break;
            case LevelEventType.ScaleMargin:
                rules.MarginScale = FactorFromPercent(levelEvent, "scale");
                break;
            case LevelEventType.TileDimensions:
                rules.LengthMult = FactorFromPercent(levelEvent, "length");
                rules.WidthMult = FactorFromPercent(levelEvent, "width");
                break;
        }
    }

    private static void ReadColors(ref TrackAppearance appearance, LevelEvent levelEvent, int seqID)
    {
        appearance.Color1 = QelUtils.HexToColor(levelEvent["trackColor"] as string);
        appearance.Color2 = QelUtils.HexToColor(levelEvent["secondaryTrackColor"] as string);
        appearance.ColorType = levelEvent.Get<TrackColorType>("trackColorType");
        appearance.AnimSeconds = NumberOf(levelEvent, "trackColorAnimDuration");
        appearance.Pulse = levelEvent.Get<TrackColorPulse>("trackColorPulse");
        appearance.PulseLength = levelEvent.GetInt("trackPulseLength");
        appearance.Style = levelEvent.Get<TrackStyle>("trackStyle");
        // Stripes restart here: an event on tile 7 gives tile 7 the first colour and tile 8 the
        // second.
        appearance.FirstTile = seqID;
    }

    private void ReadSurface(LevelEvent levelEvent)
    {
        // Outlines and glow keep their earlier values if the event doesn't provide them, while
        // texture and scale are replaced each time.
        if (IsUsed(levelEvent, "floorIconOutlines")) appearance.HasOutlines = levelEvent.GetBool("floorIconOutlines");
        appearance.Texture = LevelData.LoadTrackTexture(levelEvent["trackTexture"] as string);
        appearance.TextureScale = NumberOf(levelEvent, "trackTextureScale");
        if (levelEvent["trackGlowIntensity"] != null) appearance.Glow = FactorFromPercent(levelEvent, "trackGlowIntensity");
    }

    private void ReadAppearAnimation(LevelEvent levelEvent)
    {
        rules.AppearAnimation = levelEvent.Get<TrackAnimationType>("trackAnimation");
        rules.BeatsAhead = NumberOf(levelEvent, "beatsAhead");
    }

    private void ReadDisappearAnimation(LevelEvent levelEvent)
    {
        rules.DisappearAnimation = levelEvent.Get<TrackAnimationType2>("trackDisappearAnimation");
        rules.BeatsBehind = NumberOf(levelEvent, "beatsBehind");
    }

    private void ApplyAnimateTrack(scrFloor floor, LevelEvent levelEvent)
    {
        rules.LastEventSetsAppearAnimation = IsUsed(levelEvent, "trackAnimation");
        if (rules.LastEventSetsAppearAnimation) ReadAppearAnimation(levelEvent);
        // Must precede the next line, which overwrites the latest speed. Both speeds move on even
        // if the event sets no animation.
        rules.PreviousAnimateTrackSpeed = rules.LatestAnimateTrackSpeed;
        rules.LatestAnimateTrackSpeed = floor.speed;
        if (IsUsed(levelEvent, "trackDisappearAnimation")) ReadDisappearAnimation(levelEvent);
    }

    private void ApplyPositionTrack(scrFloor floor, LevelEvent levelEvent)
    {
        bool isJustThisTile = IsJustThisTile(levelEvent);
        if (IsUsed(levelEvent, "positionOffset"))
        {
            // Offsets add up from event to event, whereas scale, opacity, rotation and sticking
            // replace the earlier value.
            placement.Offset += OffsetOf(floor, levelEvent);
            if (!isJustThisTile) nextPlacement.Offset = placement.Offset;
        }
        if (HasValue(levelEvent, "scale")) Set(ref placement.Scale, ref nextPlacement.Scale, FactorFromPercent(levelEvent, "scale"), isJustThisTile);
        if (HasValue(levelEvent, "opacity"))
            Set(ref placement.Opacity, ref nextPlacement.Opacity, FactorFromPercent(levelEvent, "opacity"), isJustThisTile);
        if (HasValue(levelEvent, "rotation"))
            Set(ref placement.RotationDeg, ref nextPlacement.RotationDeg, NumberOf(levelEvent, "rotation"), isJustThisTile);
        if (HasValue(levelEvent, "stickToFloors"))
            Set(ref placement.SticksToFloor, ref nextPlacement.SticksToFloor, levelEvent.GetBool("stickToFloors"), isJustThisTile);
    }

    private Vector2 OffsetOf(scrFloor floor, LevelEvent levelEvent)
    {
        Vector2 tiles = levelEvent.GetVector2("positionOffset");
        // Files may leave a coordinate empty, which means no offset.
        Vector2 offset = QelUtils.SetIfNaN(tiles, Vector2.Zero) * tileSize;
        if (levelEvent["relativeTo"] is not ValueTuple<int, TileRelativeTo> reference) return offset;
        int target = TileOf(reference, floor.seqID, floors.Count);
        if (target == floor.seqID) return offset;
        Vector3 targetPosition = floors[target].startPos + floors[target].offsetPos;
        // The caller adds this to an offset that normally equals nextPlacement.Offset, so that is
        // subtracted here. Example in x: target at 10, this tile starting at 4, carried offset 3.
        // The result is 10 - 4 - 3 = 3, the total offset 6, and the tile lands on 10, before its
        // own offset and the radius scale offset.
        return new Vector2(targetPosition.X - floor.startPos.X, targetPosition.Y - floor.startPos.Y) - nextPlacement.Offset + offset;
    }

    /// <summary>
    /// Sets up a hold. It usually ends further along, so the following tiles move away by the same distance. The last tile can't
    /// be held.
    /// </summary>
    private void ApplyHold(scrFloor floor, LevelEvent levelEvent)
    {
        int turns = levelEvent.GetInt("duration");
        // Set before the checks, so that a negative duration or a last tile leaves no hold behind.
        floor.holdLength = -1;
        if (turns < 0 || !floor.nextfloor.Exists()) return;
        double turnRad = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        // The tolerance catches angles that rounding has put just beside 0 or a full circle. Such
        // a hold ends where it began, so its distance is 0.
        bool isFullTurn = turnRad < 1e-5 || turnRad > scrMisc.TwoPi - 1e-5;
        float distanceFactor = HasValue(levelEvent, "distanceMultiplier", evenIfDisabled: true)
            ? FactorFromPercent(levelEvent, "distanceMultiplier")
            : 1;
        floor.holdLength = turns;
        // Measured in tiles: 0 turns give 1, 2 turns give 5, and a multiplier of 50 percent
        // reduces that to 2.5.
        floor.holdDistance = isFullTurn ? 0 : distanceFactor * (2 * turns + 1);
        floor.showHoldTiming = levelEvent.GetBool("landingAnimation");
        Vector3 shift = scrMisc.getVectorFromAngle(floor.exitangle, floor.holdDistance * tileSize);
        holdOffset = new Vector2(shift.X, shift.Y);
    }

    private static void Set<T>(ref T current, ref T next, T value, bool isJustThisTile)
    {
        current = value;
        if (!isJustThisTile) next = value;
    }

    private static bool IsJustThisTile(LevelEvent levelEvent) => levelEvent.GetBool("justThisTile");
    /// <summary>
    /// A property that isn't listed as disabled counts as used.
    /// </summary>
    private static bool IsUsed(LevelEvent levelEvent, string key) =>
        !(levelEvent.disabled.TryGetValue(key, out bool isDisabled) && isDisabled);
    private static bool HasValue(LevelEvent levelEvent, string key, bool evenIfDisabled = false) =>
        levelEvent[key] != null && (evenIfDisabled || IsUsed(levelEvent, key));

    /// <summary>The state that is carried from one tile to the next.</summary>
    internal readonly record struct PassState(
        TrackAppearance Appearance, TrackPlacement Placement, TrackRules Rules, Vector2 HoldOffset, Vector2 RadiusScaleOffset);
}
