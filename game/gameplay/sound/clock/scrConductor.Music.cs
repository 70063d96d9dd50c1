namespace Tessaroon;

public sealed partial class scrConductor
{
    /// <summary>The countdown is played before the song instead of over its intro.</summary>
    public bool separateCountdownTime;
    public int countdownTicks = 4;
    public float countdownSpeedMultiplier = 1;
    /// <summary>The output's clock has reached the song's start.</summary>
    public bool hasSongStarted;
    /// <summary>The intro before the first beat is skipped this time.</summary>
    public bool skipOffset;
    /// <summary>The song starts as if the countdown were over.</summary>
    public bool fastTakeoff;
    /// <summary>Seconds between scheduling the song and its start.</summary>
    public float buffer = 1;
    /// <summary>Clock time at which the song position is minus <see cref="addoffset"/>.</summary>
    public double dspTimeSong;
    public Routine? startMusicSequence;

    public float adjustedCountdownTicks => countdownTicks / countdownSpeedMultiplier;
    /// <summary>Clock time of song position 0.</summary>
    public double dspTimeSongPosZero => dspTimeSong + addoffset / song.Pitch;

    public void SetupConductorWithLevelData(LevelData levelData) { } // declared only
    public void Rewind() { } // declared only
    public void StartMusic(Action? onComplete, Action? onSongScheduled = null) { } // declared only
    public void ScrubMusicToTime(double newTime) { } // declared only
    public void ScrubMusicToTile(int tileID) { } // declared only
    /// <summary>Clock time of a countdown tick, counted from 0.</summary>
    public double GetCountdownTime(int i) => 0; // declared only
    /// <summary>Stops all timed sounds now, and once more when those on their way have arrived.</summary>
    public Routine KillAllSounds() => StartRoutine(Enumerable.Empty<object>().GetEnumerator()); // declared only
}
