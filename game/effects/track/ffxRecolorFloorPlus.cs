namespace Tessaroon;

/// <summary>Gives a range of tiles new colours, style and glow (RecolorTrack events).</summary>
public sealed class ffxRecolorFloorPlus : ffxPlusBase
{
    public scrLevelMaker levelMaker = null!;
    public int start;
    public int end;
    public Color color1 = Color.Clear;
    public Color color2 = Color.Clear;
    public TrackColorType colorType;
    public float colorAnimDuration;
    public TrackColorPulse pulseType;
    public int pulseLength = 10;
    public TrackStyle style;
    public float glowMult = 1;
    public int gapLength;
    public List<TweenType> tweenTypes = [TweenType.Color, TweenType.Glow];

    public override void StartEffect() { } // declared only
}
