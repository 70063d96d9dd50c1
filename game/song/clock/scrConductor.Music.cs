using System.Collections;

namespace Tessaroon;

// Applies a level's song settings and starts the song.
public sealed partial class scrConductor
{
    private const float SchedulingDelaySeconds = 0.1f;
    /// <summary>The end of the song is only checked for after this time.</summary>
    private const float SongEndCheckDelaySeconds = 4;

    private Routine? songStartRoutine;

    /// <summary>Whether the countdown is played before the song instead of over its intro.</summary>
    public bool separateCountdownTime;
    public int countdownTicks = 4;
    private float countdownSpeedMultiplier = 1;
    /// <summary>
    /// Whether the output's clock has reached the start of the song, or of what comes before it, such as a countdown.
    /// </summary>
    public bool hasSongStarted;
    /// <summary>Whether the intro before the first beat is skipped this time.</summary>
    public bool skipOffset;
    /// <summary>Whether the song starts as if the countdown were over.</summary>
    public bool fastTakeoff;
    /// <summary>Seconds between scheduling the song and its start.</summary>
    public float buffer = 1;
    /// <summary>Clock time at which the song position is minus <see cref="addoffset"/>.</summary>
    public double dspTimeSong;
    public Routine? startMusicSequence;

    public float adjustedCountdownTicks => countdownTicks / countdownSpeedMultiplier;
    /// <summary>Clock time of song position 0.</summary>
    public double dspTimeSongPosZero => dspTimeSong + addoffset / song.Pitch;

    /// <summary>
    /// Seconds of a countdown that is played before the song, at normal pitch; 0 if it is played over the intro.
    /// </summary>
    private double separateCountdownSeconds => separateCountdownTime ? crotchetAtStart * adjustedCountdownTicks : 0;

    public void SetupConductorWithLevelData(LevelData levelData)
    {
        bpm = levelData.bpm;
        crotchetAtStart = 60 / bpm;
        addoffset = levelData.offset * 0.001f;
        song.Volume = levelData.volume * 0.01f;
        hitSoundVolume = levelData.hitsoundVolume * 0.01f;
        hitSound = levelData.hitsound;
        separateCountdownTime = levelData.separateCountdownTime;
        float speed = isLevelEditor ? editor.playbackSpeed : GCS.currentSpeedTrial;
        song.Pitch = levelData.pitch * 0.01f * speed;
    }

    public void Rewind()
    {
        startMusicSequence?.Stop();
        songStartRoutine?.Stop();
        crotchetAtStart = 0;
        beatNumber = barNumber = 0;
        hasSongStarted = getSpectrum = hasSearchedForListeners = false;
        txtOffset = null;
        dspTimeSong = lastHit = nextBeatTime = nextBarTime = 0;
        isGameWorld = true;
        dspTime = Audio.SmoothClock;
    }

    /// <summary>
    /// Schedules the song. <paramref name="onSongScheduled"/> is called a frame later, <paramref name="onComplete"/> when the
    /// song has ended.
    /// </summary>
    public void StartMusic(Action? onComplete, Action? onSongScheduled = null)
    {
        startMusicSequence?.Stop();
        startMusicSequence = StartRoutine(PlayMusic(onComplete, onSongScheduled));
    }

    private IEnumerator PlayMusic(Action? onComplete, Action? onSongScheduled)
    {
        if (!isGameWorld) nextBeatTime = 0;
        dspTimeSong = dspTime + buffer + SchedulingDelaySeconds;
        float remainingSeconds = SchedulingDelaySeconds;
        yield return Wait.NextFrame;
        while ((remainingSeconds -= Time.Delta) >= 0) yield return Wait.NextFrame;

        double earliestStart = RoundToSample(dspTime + buffer);
        ScheduleSong(earliestStart);
        songStartRoutine?.Stop();
        songStartRoutine = StartRoutine(WaitForSongStart(Math.Min(earliestStart, dspTimeSong)));
        if (GCS.checkpointNum == 0)
        {
            PlayHitTimes();
            ScheduleUpcomingSounds();
        }
        yield return Wait.NextFrame;
        onSongScheduled?.Invoke();

        yield return Wait.Seconds(SongEndCheckDelaySeconds);
        while (song.IsPlaying) yield return Wait.NextFrame;
        onComplete?.Invoke();
    }

    private void ScheduleSong(double earliestStart)
    {
        double countdownSeconds = separateCountdownSeconds / song.Pitch, introSeconds = addoffset / song.Pitch;
        dspTimeSong = RoundToSample(earliestStart + Math.Max(0, -addoffset - LatestStartSongSeconds) / song.Pitch);
        if (fastTakeoff) dspTimeSong -= crotchetAtStart * adjustedCountdownTicks / song.Pitch;
        skipOffset = SkipsIntro && dspTimeSong - introSeconds + countdownSeconds <= earliestStart;
        if (skipOffset) dspTimeSong -= introSeconds;

        double start = dspTimeSong + countdownSeconds;
        if (skipOffset) PlayFrom(song, (earliestStart - start) * song.Pitch, earliestStart);
        else PlayFrom(song, 0, start);
        if (song2.Exists()) PlayFrom(song2, 0, start);
    }

    /// <summary>
    /// Song position by which a run from the beginning must have started: usually the first beat, but without a countdown, the
    /// second tile may be due earlier. With a negative offset, this is before the song itself.
    /// </summary>
    private double LatestStartSongSeconds =>
        isGameWorld && lm.OrNull() is { listFloors: [_, var secondTile, ..] } ? Math.Min(0, secondTile.entryTime) : 0;

    private bool SkipsIntro => Persistence.skipIntroBehavior switch
    {
        SkipIntroBehavior.Always => addoffset > GCS.longIntroThresholdSec && !QelC.auto,
        SkipIntroBehavior.AfterFirstTry => scrController.deaths > 0,
        _ => false,
    };

    private IEnumerator WaitForSongStart(double startTime)
    {
        while (dspTime < startTime) yield return Wait.NextFrame;
        hasSongStarted = true;
        scrDebugHUDMessage.Log("Song started forreal!");
    }

    /// <summary>Rounds to a whole sample, so that song and hit sounds keep the same distance in every run.</summary>
    private static double RoundToSample(double clockSeconds) => Math.Round(clockSeconds * Audio.SampleRate) / Audio.SampleRate;
}
