namespace Tessaroon;

/// <summary>
/// What the track pass decided for a tile: its colours and the animations with which it appears and disappears. Play
/// preparation carries it out.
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
    /// <summary>The tile at which the colours began; -1 when unset.</summary>
    public int startOfColorChange = -1;
    public TrackAnimationType animationType;
    public TrackAnimationType2 animationType2;
    public float tilesAhead = 3;
    public float tilesBehind = 4;
    public Texture? texture;

    public void PrepFloor(bool isRestart) { } // declared only

    /// <summary>Nothing happens at a time of its own.</summary>
    public override void StartEffect() { }
}
