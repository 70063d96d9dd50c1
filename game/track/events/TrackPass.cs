namespace Tessaroon;

/// <summary>
/// Walks the path with the level's track settings, changes them at the events of each tile, and writes what holds there into
/// the tile: look, place, size, and how it is played.
/// </summary>
internal sealed partial class TrackPass(List<scrFloor> floors, LevelData level)
{
    private const float FaintestInEditor = 0.1f;

    private readonly float tileSize = QuorBase.controller.tileSize;
    private readonly bool isEditing = QuorBase.controller.paused;

    /// <summary>What this tile gets, and what the tiles after it start from.</summary>
    private TrackLook look = new(level), lookAfter = new(level);
    private TrackPlace place = new(level.stickToFloors), placeAfter = new(level.stickToFloors);
    private TrackRules rules = new(level);

    /// <summary>The shift that a hold adds to the tiles after it.</summary>
    private Vector2 shiftByHold;
    /// <summary>The sum of what smaller and larger orbits shift.</summary>
    private Vector2 shiftByRadius;

    /// <summary>What goes on from one tile to the next.</summary>
    internal readonly record struct Carried(
        TrackLook Look, TrackPlace Place, TrackRules Rules, Vector2 ShiftByHold, Vector2 ShiftByRadius);

    /// <summary>Gives the tiles that it went over.</summary>
    public TrackStretch Run(EventsOfTiles events, TrackStretch changed, Milestones<Carried> milestones)
    {
        if (events.HasReferences)
        {
            changed = TrackStretch.All;
            milestones.Forget();
            // An event may refer to a tile further on, whose place of an earlier run must not count.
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

    /// <summary>Play preparation starts the colour pattern and the animations from it.</summary>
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
}
