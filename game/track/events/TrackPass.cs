using static Tessaroon.EventNumbers;

namespace Tessaroon;

/// <summary>
/// Walks along the path, starting with the level's track settings. The events of each tile change these settings, which are then
/// written to the tile: look, position, size, and how it is played.
/// </summary>
internal sealed class TrackPass(List<scrFloor> floors, LevelData level)
{
    private const float FaintestInEditor = 0.1f;

    private readonly float tileSize = QuorBase.controller.tileSize;
    private readonly bool isEditing = QuorBase.controller.paused;

    /// <summary>The look of the current tile, and the one that the next tile starts with.</summary>
    private TrackLook look = new(level), lookAfter = new(level);
    private TrackPlace place = new(level.stickToFloors), placeAfter = new(level.stickToFloors);
    private TrackRules rules = new(level);

    /// <summary>The shift that a hold adds to the tiles after it.</summary>
    private Vector2 shiftByHold;
    /// <summary>Total shift caused by smaller or larger orbits.</summary>
    private Vector2 shiftByRadius;

    /// <summary>Updates the changed tiles and all later ones that they affect. Returns the updated range.</summary>
    public TrackStretch Run(EventsOfTiles events, TrackStretch changed, Milestones<Carried> milestones)
    {
        if (events.HasReferences)
        {
            changed = TrackStretch.All;
            milestones.Forget();
            // Events may refer to later tiles, whose offsets from the last pass must not count.
            foreach (scrFloor floor in floors) floor.offsetPos = default;
        }
        int i = milestones.Resume(changed.First, CarriedTo(0), out Carried carried);
        TakeUp(carried, i);
        var done = new TrackStretch { First = i };
        for (; i < floors.Count; i++)
        {
            if (milestones.Reach(i, CarriedTo(i)) && i > changed.Last + 1) break;
            SetUp(floors[i], events[i]);
        }
        if (i == floors.Count) milestones.End();
        done.Last = i - 1;
        return done;
    }

    private Carried CarriedTo(int tile) => new(lookAfter.SeenFrom(tile), placeAfter, rules, shiftByHold, shiftByRadius);

    private void TakeUp(in Carried carried, int tile)
    {
        (lookAfter, placeAfter, rules, shiftByHold, shiftByRadius) = carried;
        lookAfter.FirstTile += tile;
    }

    private void SetUp(scrFloor floor, List<LevelEvent>? own)
    {
        placeAfter.Offset += shiftByHold;
        shiftByHold = default;
        (look, place) = (lookAfter, placeAfter);
        if (own != null)
            foreach (LevelEvent levelEvent in own) Apply(floor, levelEvent);
        WriteRules(floor);
        WritePlace(floor);
        WriteLook(floor);
    }

    private void WriteRules(scrFloor floor)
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

    private void WritePlace(scrFloor floor)
    {
        Vector3 towardsEntry = scrMisc.getVectorFromAngle(floor.entryangle, (1 - floor.radiusScale) * tileSize);
        shiftByRadius += new Vector2(towardsEntry.X, towardsEntry.Y);
        floor.offsetPos = new Vector3(place.Offset + shiftByRadius, 0);
        floor.Transform.Position = floor.startPos + floor.offsetPos;
        floor.Transform.LocalScale = floor.startScale = new Vector3(place.Scale, place.Scale, 0);
        floor.rotationOffset = place.RotationDeg;
        floor.SetRotation(place.RotationDeg);
        floor.stickToFloor = place.SticksToFloor;
        floor.opacityVal = place.Opacity;
        floor.SetOpacity(isEditing ? MathF.Max(FaintestInEditor, place.Opacity) : place.Opacity);
    }

    private void WriteLook(scrFloor floor)
    {
        floor.customTexture = look.Texture;
        floor.customTextureScale = look.TextureScale;
        floor.outline = look.HasOutlines;
        floor.glowMultiplier = look.Glow;
        if (look.ColorOf(floor.seqID) is { } color) floor.SetColor(color);
        floor.styleNum = (int)look.Style;
        floor.UpdateAngle(true);
        floor.SetTrackStyle(look.Style, true);
        if (!isEditing) AddChange(floor);
    }

    /// <summary>Adds the component that sets up colour pattern and animations before each run.</summary>
    private void AddChange(scrFloor floor)
    {
        float beatsScale = floor.speed / (rules.Appears ? rules.LatestSpeed : rules.SpeedBefore);
        floor.Object.Add(new ffxChangeTrack
        {
            color1 = look.Color1,
            color2 = look.Color2,
            colorType = look.ColorType,
            colorAnimDuration = look.AnimSeconds,
            pulseType = look.Pulse,
            pulseLength = look.PulseLength,
            startOfColorChange = look.FirstTile,
            texture = look.Texture,
            animationType = rules.Appearing,
            animationType2 = rules.Disappearing,
            tilesAhead = rules.BeatsAhead * beatsScale,
            tilesBehind = rules.BeatsBehind * beatsScale,
        });
    }

    private void Apply(scrFloor floor, LevelEvent levelEvent)
    {
        switch (levelEvent.eventType)
        {
            case LevelEventType.ColorTrack:
                TakeColors(ref look, levelEvent, floor.seqID);
                TakeSurface(levelEvent);
                if (!IsJustThisTile(levelEvent)) lookAfter = look;
                break;
            case LevelEventType.ChangeTrack:
                TakeColors(ref lookAfter, levelEvent, floor.seqID);
                TakeAppearing(levelEvent);
                TakeDisappearing(levelEvent);
                look = lookAfter;
                break;
            case LevelEventType.AnimateTrack:
                Animate(floor, levelEvent);
                break;
            case LevelEventType.PositionTrack:
                if (isEditing || !levelEvent.GetBool("editorOnly")) Position(floor, levelEvent);
                break;
            case LevelEventType.SetPlanetRotation:
                rules.Ease = levelEvent.Get<Ease>("ease");
                rules.EaseParts = levelEvent.GetInt("easeParts");
                rules.EasePartBehavior = levelEvent.Get<EasePartBehavior>("easePartBehavior");
                break;
            case LevelEventType.Hold:
                Hold(floor, levelEvent);
                break;
            case LevelEventType.MultiPlanet:
                rules.Planets = CoreEvents.PlanetsOf(floor, levelEvent);
                break;
            case LevelEventType.FreeRoam:
                // Hide the path after the field, until an event shows it again.
                if (CoreEvents.OpensField(floor, levelEvent)) placeAfter.Opacity = 0;
                break;
            case LevelEventType.AutoPlayTiles:
                rules.IsAuto = levelEvent.GetBool("enabled");
                rules.ShowsStatus = levelEvent.GetBool("showStatusText");
                if (levelEvent["safetyTiles"] is bool isSafe) rules.IsSafe = isSafe;
                break;
            case LevelEventType.Hide:
                rules.HidesJudgment = levelEvent.GetBool("hideJudgment");
                rules.HidesIcon = levelEvent.GetBool("hideTileIcon");
                break;
            case LevelEventType.ScaleMargin:
                rules.MarginScale = Percent(levelEvent, "scale");
                break;
            case LevelEventType.TileDimensions:
                rules.LengthMult = Percent(levelEvent, "length");
                rules.WidthMult = Percent(levelEvent, "width");
                break;
        }
    }

    private static void TakeColors(ref TrackLook look, LevelEvent levelEvent, int seqID)
    {
        look.Color1 = QelUtils.HexToColor(levelEvent["trackColor"] as string);
        look.Color2 = QelUtils.HexToColor(levelEvent["secondaryTrackColor"] as string);
        look.ColorType = levelEvent.Get<TrackColorType>("trackColorType");
        look.AnimSeconds = NumberOf(levelEvent, "trackColorAnimDuration");
        look.Pulse = levelEvent.Get<TrackColorPulse>("trackColorPulse");
        look.PulseLength = levelEvent.GetInt("trackPulseLength");
        look.Style = levelEvent.Get<TrackStyle>("trackStyle");
        look.FirstTile = seqID;
    }

    private void TakeSurface(LevelEvent levelEvent)
    {
        if (IsUsed(levelEvent, "floorIconOutlines")) look.HasOutlines = levelEvent.GetBool("floorIconOutlines");
        look.Texture = LevelData.LoadTrackTexture(levelEvent["trackTexture"] as string);
        look.TextureScale = NumberOf(levelEvent, "trackTextureScale");
        if (levelEvent["trackGlowIntensity"] != null) look.Glow = Percent(levelEvent, "trackGlowIntensity");
    }

    private void TakeAppearing(LevelEvent levelEvent)
    {
        rules.Appearing = levelEvent.Get<TrackAnimationType>("trackAnimation");
        rules.BeatsAhead = NumberOf(levelEvent, "beatsAhead");
    }

    private void TakeDisappearing(LevelEvent levelEvent)
    {
        rules.Disappearing = levelEvent.Get<TrackAnimationType2>("trackDisappearAnimation");
        rules.BeatsBehind = NumberOf(levelEvent, "beatsBehind");
    }

    private void Animate(scrFloor floor, LevelEvent levelEvent)
    {
        rules.Appears = IsUsed(levelEvent, "trackAnimation");
        if (rules.Appears) TakeAppearing(levelEvent);
        rules.SpeedBefore = rules.LatestSpeed;
        rules.LatestSpeed = floor.speed;
        if (IsUsed(levelEvent, "trackDisappearAnimation")) TakeDisappearing(levelEvent);
    }

    private void Position(scrFloor floor, LevelEvent levelEvent)
    {
        bool isJustThis = IsJustThisTile(levelEvent);
        if (IsUsed(levelEvent, "positionOffset"))
        {
            place.Offset += OffsetOf(floor, levelEvent);
            if (!isJustThis) placeAfter.Offset = place.Offset;
        }
        if (Given(levelEvent, "scale")) Set(ref place.Scale, ref placeAfter.Scale, Percent(levelEvent, "scale"), isJustThis);
        if (Given(levelEvent, "opacity"))
            Set(ref place.Opacity, ref placeAfter.Opacity, Percent(levelEvent, "opacity"), isJustThis);
        if (Given(levelEvent, "rotation"))
            Set(ref place.RotationDeg, ref placeAfter.RotationDeg, NumberOf(levelEvent, "rotation"), isJustThis);
        if (Given(levelEvent, "stickToFloors"))
            Set(ref place.SticksToFloor, ref placeAfter.SticksToFloor, levelEvent.GetBool("stickToFloors"), isJustThis);
    }

    private Vector2 OffsetOf(scrFloor floor, LevelEvent levelEvent)
    {
        Vector2 tiles = levelEvent.GetVector2("positionOffset");
        // Files may leave a coordinate empty, which means no offset.
        Vector2 offset = QelUtils.SetIfNaN(tiles, Vector2.Zero) * tileSize;
        if (levelEvent["relativeTo"] is not ValueTuple<int, TileRelativeTo> reference) return offset;
        int target = TileOf(reference, floor.seqID, floors.Count);
        if (target == floor.seqID) return offset;
        Vector3 there = floors[target].startPos + floors[target].offsetPos;
        return new Vector2(there.X - floor.startPos.X, there.Y - floor.startPos.Y) - placeAfter.Offset + offset;
    }

    /// <summary>
    /// Sets up a hold. It usually ends further along, so the following tiles move away by the same distance. The last tile can't
    /// be held.
    /// </summary>
    private void Hold(scrFloor floor, LevelEvent levelEvent)
    {
        int turns = levelEvent.GetInt("duration");
        floor.holdLength = -1;
        if (turns < 0 || !floor.nextfloor.Exists()) return;
        double moved = scrMisc.GetAngleMoved(floor.entryangle, floor.exitangle, !floor.isCCW);
        bool isEmptyTurn = moved < 1e-5 || moved > scrMisc.TwoPi - 1e-5;
        float stretch = Given(levelEvent, "distanceMultiplier", evenIfDisabled: true)
            ? Percent(levelEvent, "distanceMultiplier")
            : 1;
        floor.holdLength = turns;
        floor.holdDistance = isEmptyTurn ? 0 : stretch * (2 * turns + 1);
        floor.showHoldTiming = levelEvent.GetBool("landingAnimation");
        Vector3 shift = scrMisc.getVectorFromAngle(floor.exitangle, floor.holdDistance * tileSize);
        shiftByHold = new Vector2(shift.X, shift.Y);
    }

    private static void Set<T>(ref T here, ref T after, T value, bool isJustThisTile)
    {
        here = value;
        if (!isJustThisTile) after = value;
    }

    private static bool IsJustThisTile(LevelEvent levelEvent) => levelEvent.GetBool("justThisTile");
    private static bool IsUsed(LevelEvent levelEvent, string key) =>
        !(levelEvent.disabled.TryGetValue(key, out bool isDisabled) && isDisabled);
    private static bool Given(LevelEvent levelEvent, string key, bool evenIfDisabled = false) =>
        levelEvent[key] != null && (evenIfDisabled || IsUsed(levelEvent, key));

    /// <summary>The state that is carried from one tile to the next.</summary>
    internal readonly record struct Carried(
        TrackLook Look, TrackPlace Place, TrackRules Rules, Vector2 ShiftByHold, Vector2 ShiftByRadius);
}
