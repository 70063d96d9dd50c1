/*
 * Decode copies the values that an event uses into nullable fields, and StartEffect applies those
 * that aren't null to each targeted object decoration, as a tile or as a planet, so Decode has to
 * run first. Gradual changes go through the private StartTween, which finishes the decoration's
 * running tween of the same property before it creates the next one. Tile colours take a separate
 * path: Recolour calls SetFloorColor and then fetches the tween from the floor's moveTweens.
 */
namespace Tessaroon;

/// <summary>
/// Changes decorations that are tiles or planets (SetObject events): angles, opacity and most colours over the event's duration,
/// everything else immediately. Values that the event leaves out are null.
/// </summary>
public sealed class ffxSetObjectPlus : DecorationEffect
{
    /// <summary>Tempo at which animated speed icons jump if an event has set them.</summary>
    private const float SpeedIconAnimationBpm = 100;

    public Color? planetColor, planetTailColor;
    /// <summary>
    /// The opacity is a fraction here, while the event gives it in percent.
    /// </summary>
    public float? trackAngle, trackOpacity;
    public FloorDecorationColorType? trackColorType;
    public Color? trackColor, secondaryTrackColor;
    public float? trackColorAnimDuration;
    public TrackStyle? trackStyle;
    public CustomFloorIcon? trackIcon;
    public float? trackIconAngle;
    public bool? trackIconFlipped, trackRedSwirl, trackGraySetSpeedIcon, trackIconOutlines;
    public bool? trackGlowEnabled;
    public Color? trackGlowColor;

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
    }

    public override void Decode(LevelEvent evnt)
    {
        base.Decode(evnt);
        planetColor = ColorIfUsed(evnt, "planetColor");
        planetTailColor = ColorIfUsed(evnt, "planetTailColor");
        trackAngle = evnt.GetIfUsed<float>("trackAngle");
        // Dividing null gives null, so an opacity that the event leaves out stays unset; 50
        // becomes 0.5.
        trackOpacity = evnt.GetIfUsed<float>("trackOpacity") / 100;
        trackColorType = evnt.GetIfUsed<FloorDecorationColorType>("trackColorType");
        trackColor = ColorIfUsed(evnt, "trackColor");
        secondaryTrackColor = ColorIfUsed(evnt, "secondaryTrackColor");
        trackColorAnimDuration = evnt.GetIfUsed<float>("trackColorAnimDuration");
        trackStyle = evnt.GetIfUsed<TrackStyle>("trackStyle");
        trackIcon = evnt.GetIfUsed<CustomFloorIcon>("trackIcon");
        trackIconAngle = evnt.GetIfUsed<float>("trackIconAngle");
        trackIconFlipped = evnt.GetIfUsed<bool>("trackIconFlipped");
        trackRedSwirl = evnt.GetIfUsed<bool>("trackRedSwirl");
        trackGraySetSpeedIcon = evnt.GetIfUsed<bool>("trackGraySetSpeedIcon");
        trackIconOutlines = evnt.GetIfUsed<bool>("trackIconOutlines");
        trackGlowEnabled = evnt.GetIfUsed<bool>("trackGlowEnabled");
        trackGlowColor = ColorIfUsed(evnt, "trackGlowColor");
    }

    public override void StartEffect()
    {
        base.StartEffect();
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) return;
        // Has to come before the tweens are created, because they read duration at that moment.
        // Without a level scene, a duration of 2 at pitch 2 becomes 1.
        AdjustDurationForHardbake();
        foreach (scrObjectDecoration decoration in Targets.Find<scrObjectDecoration>())
        {
            // Every object type other than Floor is treated as a planet.
            if (decoration.objectType == ObjectDecorationType.Floor) ChangeTile(decoration);
            else ChangePlanet(decoration);
        }
    }

    private void ChangePlanet(scrObjectDecoration planet)
    {
        if (planetColor is { } color)
            StartTween(planet, ObjectDecorationTweenType.PlanetColor,
                () => Tweens.To(planet.GetColor, value => planet.SetPlanetColor(value), color, duration));
        if (planetTailColor is { } tail)
            StartTween(planet, ObjectDecorationTweenType.PlanetTailColor,
                () => Tweens.To(() => planet.planetTailColor, value => planet.SetPlanetTailColor(value), tail, duration));
    }

    private void ChangeTile(scrObjectDecoration tile)
    {
        if (trackAngle is { } angle)
            StartTween(tile, ObjectDecorationTweenType.TrackAngle,
                () => Tweens.To(tile.GetFloorAngle, tile.SetFloorAngle, angle, duration));
        // One of the four values is enough, because Recolour fills in the others or passes them on
        // as null.
        if (trackColorType != null || trackColor != null || secondaryTrackColor != null || trackColorAnimDuration != null)
            Recolour(tile);
        if (trackOpacity is { } opacity)
            StartTween(tile, ObjectDecorationTweenType.TrackOpacity, () => Tweens.To(tile.GetAlpha, tile.SetOpacity, opacity, duration));
        if (trackStyle is { } style) tile.SetFloorStyle(style);
        ChangeIcon(tile);
        if (trackGlowEnabled is { } hasGlow) tile.SetFloorGlowEnabled(hasGlow);
        if (trackGlowColor is { } glow)
            StartTween(tile, ObjectDecorationTweenType.TrackGlowColor,
                () => Tweens.To(() => tile.floorGlowColor, tile.SetFloorGlowColor, glow, duration));
    }

    private void Recolour(scrObjectDecoration tile)
    {
        scrFloor floor = tile.floor!;
        // Ends a running colour change first, so that it doesn't go on writing colours against the
        // new one.
        floor.moveTweens.Complete(TweenType.Color);
        // A missing main colour or colour type is taken from the floor, so an event with only
        // trackColorType keeps specialColor1. The two enums are matched by name: Enum.Parse throws
        // if the floor's type has no namesake in FloorDecorationColorType.
        tile.SetFloorColor(
            trackColor ?? floor.specialColor1, secondaryTrackColor,
            trackColorType ?? Enum.Parse<FloorDecorationColorType>(floor.specialColorType.ToString()),
            trackColorAnimDuration, duration, ease);
        // The colour tween isn't created in this class, so it is looked up after the call; the
        // result is null if there is none.
        RegisterTween(floor.moveTweens.GetValueOrDefault(TweenType.Color));
    }

    private void ChangeIcon(scrObjectDecoration tile)
    {
        if (trackRedSwirl is { } isRed) tile.SetFloorRedSwirl(isRed);
        // A change of the swirl alone also sets the icon again, with the tile's current icon and
        // grey setting as fallbacks. The swirl is therefore set before this call.
        if (trackIcon != null || trackGraySetSpeedIcon != null || trackRedSwirl != null)
            tile.SetFloorIcon(
                trackIcon ?? tile.floorCustomIcon, trackGraySetSpeedIcon ?? tile.floor!.graySetSpeedIcon, SpeedIconAnimationBpm);
        if (trackIconAngle is { } angle)
            StartTween(tile, ObjectDecorationTweenType.TrackIconAngle,
                () => Tweens.To(() => tile.floorIconAngle, tile.SetFloorIconAngle, angle, duration));
        if (trackIconFlipped is { } isFlipped) tile.SetFloorIconFlipped(isFlipped);
        if (trackIconOutlines is { } hasOutlines) tile.SetFloorIconOutlines(hasOutlines);
    }

    /// <summary>Completes a running tween of the same property before starting the new one.</summary>
    private void StartTween(scrObjectDecoration decoration, ObjectDecorationTweenType type, Func<Tween> start)
    {
        // The tween comes as a function so that it is created only after the old one has jumped to
        // its end. If an angle is at 30 on its way from 0 to 90 and a new event asks for 180, the
        // tile jumps to 90 and turns from there to 180.
        decoration.objectTweens.Complete(type);
        StartTween(decoration.objectTweens, type, decoration, start());
    }
}
