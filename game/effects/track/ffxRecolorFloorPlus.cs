/*
 * Applies a new colour pattern, track style and glow to a range of tiles. Decode fills the fields
 * from an event, and StartEffect hands each tile to Recolor, which sets the style at once,
 * completes the running tweens named in tweenTypes and then starts the colour and glow changes.
 * Those tweens are kept in the tiles' moveTweens, from which eventTweens collects them again.
 */
namespace Tessaroon;

/// <summary>Gives a range of tiles new colours, style and glow (RecolorTrack events).</summary>
public sealed class ffxRecolorFloorPlus : ffxPlusBase
{
    /// <summary>
    /// Set in OnCreate; the range cannot be enumerated before that.
    /// </summary>
    public scrLevelMaker levelMaker = null!;
    public int start;
    public int end;
    public Color color1 = Color.Clear;
    public Color color2 = Color.Clear;
    public TrackColorType colorType;
    /// <summary>In seconds at pitch 1.</summary>
    public float colorAnimDuration;
    public TrackColorPulse pulseType;
    public int pulseLength = 10;
    public TrackStyle style;
    public float glowMult = 1;
    /// <summary>Number of tiles to skip after each one that changes.</summary>
    public int gapLength;
    /// <summary>The properties that the effect tweens.</summary>
    public List<TweenType> tweenTypes = [TweenType.Color, TweenType.Glow];

    protected override IReadOnlyList<Tween?>? eventTweens
    {
        get
        {
            var tweens = new List<Tween?>();
            // Adds one entry per tile and type, null where the tile has no such tween, so readers
            // must expect nulls.
            foreach (scrFloor tile in Tiles)
                foreach (TweenType type in tweenTypes) tweens.Add(tile.moveTweens.GetValueOrDefault(type));
            return tweens;
        }
    }

    private IEnumerable<scrFloor> Tiles => TileRange.Of(levelMaker.listFloors, start, end, gapLength);

    public override void OnCreate()
    {
        base.OnCreate();
        levelMaker = lm;
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        start = scnGame.IDFromTile(evnt.Get<(int, TileRelativeTo)>("startTile"), floorID, floors);
        end = scnGame.IDFromTile(evnt.Get<(int, TileRelativeTo)>("endTile"), floorID, floors);
        if (evnt.data.ContainsKey("gapLength")) gapLength = evnt.GetInt("gapLength");
        color1 = QelUtils.HexToColor(evnt.GetString("trackColor"));
        color2 = QelUtils.HexToColor(evnt.GetString("secondaryTrackColor"));
        colorAnimDuration = evnt.GetFloat("trackColorAnimDuration");
        colorType = evnt.Get<TrackColorType>("trackColorType");
        pulseType = evnt.Get<TrackColorPulse>("trackColorPulse");
        pulseLength = evnt.GetInt("trackPulseLength");
        style = evnt.Get<TrackStyle>("trackStyle");
        // Comes in percent, so 50 becomes 0.5; without the key the glow keeps its default of 1.
        if (evnt.data.ContainsKey("trackGlowIntensity")) glowMult = evnt.GetFloat("trackGlowIntensity") / 100;
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        foreach (scrFloor tile in Tiles) Recolor(tile);
        Enabled = false;
    }

    private void Recolor(scrFloor tile)
    {
        tile.styleNum = (int)style;
        tile.UpdateAngle(false);
        tile.SetTrackStyle(style, false);
        // Has to precede the glow comparison below: a glow tween still running would leave
        // glowMultiplier at a value between its ends.
        foreach (TweenType type in tweenTypes) tile.moveTweens.Complete(type);
        // A higher pitch shortens the colour cycle along with the song: 2 s at pitch 2 become 1 s.
        float seconds = colorAnimDuration / cond.song.Pitch;
        // All tiles get the same origin, so the pattern runs on across the range instead of
        // restarting at each tile. The lower number is taken because a range may be given
        // backwards: start 12 and end 5 give 5.
        tile.ColorFloor(colorType, color1, color2, seconds, pulseType, pulseLength, Math.Min(start, end), duration, ease);
        // A tile that already has the wanted glow needs no tween; its colours have been changed by
        // then.
        if (tile.glowMultiplier == glowMult) return;
        Tween glow = Tweens.To(() => tile.glowMultiplier, value => tile.glowMultiplier = value, glowMult, duration);
        tile.moveTweens.Replace(TweenType.Glow, glow.WithEase(ease).WithTarget(tile).StartNow());
    }
}
