namespace Tessaroon;

/// <summary>
/// The song clock: turns the sound output's clock into the song position that planets, effects and judgement go by, counts
/// beats, and schedules the level's sounds. One to a scene that plays music in time.
/// </summary>
[FrameOrder(FrameOrders.Conductor)]
public sealed partial class scrConductor : QuorBase
{
    private static scrConductor? held;

    public static scrConductor? instance
    {
        get => held.OrNull() ?? (held = World.Find<scrConductor>());
        set => held = value;
    }

    /// <summary>The song; its pitch is the speed of everything.</summary>
    public AudioSource song = null!;
    /// <summary>A second track that starts with the song.</summary>
    public AudioSource? song2;
    public scnCLS? CLSComponent;
    public Text? txtOffset;
    /// <summary>Where in the song the level's first beat lies, in seconds of song.</summary>
    public double addoffset;
    /// <summary>Beats a minute at speed 1.</summary>
    public float bpm = 100;
    /// <summary>The scene plays a level.</summary>
    public bool isGameWorld = true;
    public float worldBalanceVolume = 1;
    /// <summary>Seconds a beat at speed 1.</summary>
    public double crotchetAtStart;
    /// <summary>The output's clock, smoothed between its steps.</summary>
    public double dspTime;
    /// <summary>What the song position grew by in this frame; never negative.</summary>
    public double deltaSongPos;
    /// <summary>Song position at which the current tile was entered; the planets count from here.</summary>
    public double lastHit;
    /// <summary>Song position of the latest press that moved the planets.</summary>
    public double actualLastHit;
    /// <summary>Song position in seconds, less the input offset; 0 on the first beat.</summary>
    public double songposition_minusi;
    public double previousFrameTime;
    public double lastReportedPlayheadPosition;

    public double songposition_minusv => songposition_minusi + calibration_i - calibration_v;
}
