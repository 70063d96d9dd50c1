namespace Tessaroon;

/// <summary>
/// The song clock: converts the sound output's clock to the song position, on which planets, effects and judgement depend. Also
/// counts beats and schedules the level's sounds. Each scene that plays music in time has one.
/// </summary>
[FrameOrder(FrameOrders.Conductor)]
public sealed partial class scrConductor : QuorBase
{
    private const float DesktopBufferSeconds = 0.5f;
    /// <summary>If too many sounds play, the song is the last one to be muted.</summary>
    private const int SongPriority = 0;

    private static scrConductor? cachedInstance;

    /// <summary>The song; its pitch is the speed of everything.</summary>
    public AudioSource song = null!;
    /// <summary>A second track that starts with the song.</summary>
    public AudioSource? song2;
    private scnCLS? CLSComponent;
    private Text? txtOffset;
    /// <summary>Time of the level's first beat in the song, in seconds at normal pitch.</summary>
    public double addoffset;
    /// <summary>Beats per minute at speed 1.</summary>
    public float bpm = 100;
    /// <summary>False only in the calibration; menus leave it true.</summary>
    public bool isGameWorld = true;
    private float worldBalanceVolume = 1;
    /// <summary>Seconds per beat at speed 1.</summary>
    public double crotchetAtStart;
    /// <summary>The output's clock in this frame. It advances evenly, although the output takes sound in blocks.</summary>
    public double dspTime;
    /// <summary>How far the song position has advanced in this frame; never negative.</summary>
    public double deltaSongPos;
    /// <summary>
    /// Song position from which the angle of the planets is calculated: usually that at which they should have reached the
    /// current tile.
    /// </summary>
    public double lastHit;
    /// <summary>Song position of the latest press that moved the planets.</summary>
    public double actualLastHit;
    /// <summary>Song position in seconds, less the input offset; 0 on the first beat.</summary>
    public double songposition_minusi;

    public static scrConductor instance
    {
        get => (cachedInstance = cachedInstance.OrNull() ?? World.Find<scrConductor>())!;
        set => cachedInstance = value;
    }

    public double songposition_minusv => songposition_minusi + calibration_i - calibration_v;

    public override void OnCreate()
    {
        if (isDesktop) buffer = DesktopBufferSeconds;
        txtOffset = uiController.OrNull()?.txtOffset;
        if (!isLevelEditor) CLSComponent = scnCLS.instance;
        controller.OrNull()?.SetupImportantVariables();
    }

    public override void Start()
    {
        FindSongs();
        dspTime = Audio.SmoothClock;
        crotchetAtStart = 60 / bpm;
        nextBeatTime = nextBarTime = 0;
        if (txtOffset.Exists()) txtOffset.Content = "";
        if (song.Pitch == 0 && !customLevel.Exists()) Log.Error("Song pitch is zero set to zero?!");
        if (controller.Exists()) controller.startVolume = song.Volume;
        QelUtils.SetMixerVolume("WorldVolume", worldBalanceVolume);
    }

    public override void Update()
    {
        if (isAudioOutputDeviceChanged)
        {
            isAudioOutputDeviceChanged = false;
            scrController.CheckForAudioOutputChange();
        }
        PlatformHelper.Instance.Update();
        dspTime = Audio.SmoothClock;
        if (hasSongStarted && isGameWorld && !HasRunFailed) ScheduleUpcomingSounds();
        crotchetAtStart = 60 / bpm;
        UpdateSongPosition();
        CountBeats();
        ReadSpectrum();
    }

    private static bool HasRunFailed => controller.OrNull()?.currentState is States.Fail or States.Fail2;

    private void FindSongs()
    {
        List<AudioSource> sources = [];
        Object.GetAll(sources);
        song = sources[0];
        song2 = sources.Count > 1 ? sources[1] : null;
        foreach (AudioSource source in sources)
        {
            source.CatchesUpWhenLate = true;
            source.Priority = SongPriority;
            source.Group ??= MasterMixer.Instance.FindGroup(nameof(MixerGroup.ConductorMusic));
        }
    }

    /// <summary>Calculates in double precision: after hours, single precision would be milliseconds off.</summary>
    private void UpdateSongPosition()
    {
        double previousPosition = songposition_minusi;
        songposition_minusi = song.Pitch * (dspTime - dspTimeSong - calibration_i) - addoffset;
        deltaSongPos = Math.Max(songposition_minusi - previousPosition, 0);
    }
}
