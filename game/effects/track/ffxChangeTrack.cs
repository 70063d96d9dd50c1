namespace Tessaroon;

/// <summary>
/// The colours of a tile and the animations with which it appears and disappears. They are applied before each run.
/// </summary>
public sealed class ffxChangeTrack : ffxPlusBase
{
    public Color color1 = Color.Clear;
    public Color color2 = Color.Clear;
    public TrackColorType colorType;
    /// <summary>In seconds at pitch 1.</summary>
    public float colorAnimDuration;
    public TrackColorPulse pulseType;
    public int pulseLength = 10;
    /// <summary>Number of the tile at which the colours begin; -1 if unset.</summary>
    public int startOfColorChange = -1;
    public TrackAnimationType animationType;
    public TrackAnimationType2 animationType2;
    /// <summary>
    /// For the animations, see <see cref="ffxFloorAppearPlus.tilesAhead"/> and <see cref="ffxFloorDisappearPlus.tilesBehind"/>.
    /// </summary>
    public float tilesAhead = 3;
    public float tilesBehind = 4;
    public Texture? texture;

    public void PrepFloor()
    {
        float seconds = colorAnimDuration / cond.song.Pitch;
        floor.ColorFloor(colorType, color1, color2, seconds, pulseType, pulseLength, startOfColorChange, 0, Ease.Linear);
        if (ctrl.usingInitialTrackStyles) floor.SetTrackStyle(floor.initialTrackStyle, false);
        floor.customTexture = texture;
        AddAnimations();
    }

    /// <summary>Does nothing, because everything is applied before the run.</summary>
    public override void StartEffect() { }

    private void AddAnimations()
    {
        if (animationType != TrackAnimationType.None)
        {
            var appear = Add<ffxFloorAppearPlus>();
            appear.tilesAhead = tilesAhead;
            appear.animType = animationType;
            RegisterAnimation(appear);
        }
        if (animationType2 != TrackAnimationType2.None)
        {
            var disappear = Add<ffxFloorDisappearPlus>();
            disappear.tilesBehind = tilesBehind;
            disappear.animType = animationType2;
            RegisterAnimation(disappear);
        }
    }

    private void RegisterAnimation(ffxPlusBase animation)
    {
        animation.SetStartTime(cond.bpm, 0);
        floor.AddEffect(animation);
    }
}
