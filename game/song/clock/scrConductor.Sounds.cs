namespace Tessaroon;

// The sounds of a run. Their clock times are calculated in advance, so that slow frames can't delay them.
public sealed partial class scrConductor
{
    private const HitSound DefaultMidspinHitSound = HitSound.ReverbClack;
    /// <summary>
    /// How long before its time a sound is passed to the audio manager. Longer than usual hitches, but short enough that
    /// thousands of sounds don't have to wait.
    /// </summary>
    private const double LookAheadSeconds = 5;
    /// <summary>Most sounds that are later than this are skipped, or all would play at once after a long freeze.</summary>
    private const double MaxLatenessSeconds = 0.1;
    private const int TickPriority = 10;
    private const int SoundPriority = 128;
    private const string TickSound = "sndHat";

    /// <summary>A hit sound that waits for its clock time.</summary>
    public readonly record struct HitSoundsData(HitSound hitSound, double time, float volume);

    /// <summary>A sound of a hold; an end time of -1 lets it play out.</summary>
    public readonly record struct HoldSoundsData(string name, double time, double endTime, float volume);

    /// <summary>A countdown tick within the level: how many follow it, and the speed of its tile.</summary>
    public readonly record struct ExtraTickData(double time, int count, float speed);

    public bool playCountdownHihats = true;
    private bool playEndingCymbal = true;
    /// <summary>Whether hit sounds are also played without a game scene.</summary>
    public bool forceHitSounds;
    public AudioGroup? hitSoundGroup;
    private bool playedHitSounds;
    public List<HitSoundsData> hitSoundsData = [];
    public int nextHitSoundToSchedule;
    public List<HoldSoundsData> holdSoundsData = [];
    private int nextHoldSoundToSchedule;
    public List<ExtraTickData> extraTicksCountdown = [];
    private int nextExtraTickToSchedule;
    /// <summary>Clock times of the countdown ticks at the start of the run.</summary>
    private double[] countdownTimes = new double[4];

    /// <summary>The tiles whose sounds are played in this run.</summary>
    private readonly record struct RunRange(int FirstHitTile, int FirstHoldTile, int LastTile);

    /// <summary>Calculates the clock times of all sounds of the run again, and stops those that were scheduled before.</summary>
    public void PlayHitTimes()
    {
        if (playedHitSounds) audioManager.StopAllSounds();
        playedHitSounds = true;
        if (!HasHitSounds) return;
        List<scrFloor> tiles = lm.listFloors;
        RunRange run = GetRunRange(tiles);
        CollectExtraTicks(tiles, run);
        CollectHitSounds(tiles, run);
        CollectHoldSounds(tiles, run);
        LoadClips();
        if (playCountdownHihats) PlayCountdown(tiles[run.LastTile]);
    }

    /// <summary>Loops a sound between two clock times.</summary>
    private void PlayWithEndTime(string snd, double time, double endTime, float volume, int priority)
    {
        AudioSource source = audioManager.MakeSource(snd);
        source.IsLooping = true;
        source.Volume = volume;
        source.Priority = priority;
        source.PlayScheduled(time);
        source.SetScheduledEnd(endTime);
        audioManager.RegisterSource(source, time);
    }

    private bool HasHitSounds
    {
        get
        {
            bool isMenu = controller.Exists() && !customLevel.Exists() && !forceHitSounds;
            return GCS.d_hitsounds && !isMenu && lm.Exists() && lm.listFloors.Count > 0 && !sceneName.Contains("scnCalibration");
        }
    }

    private static RunRange GetRunRange(List<scrFloor> tiles)
    {
        bool isCheckpointValid = GCS.checkpointNum < tiles.Count;
        int last = GCS.practiceMode ? Math.Min(GCS.checkpointNum + GCS.practiceLength, tiles.Count - 1) : tiles.Count - 1;
        return new RunRange(isCheckpointValid ? GCS.checkpointNum + 1 : 1, isCheckpointValid ? GCS.checkpointNum : 1, last);
    }

    /// <summary>Loads the clips that the run needs in advance, instead of when they are due.</summary>
    private void LoadClips()
    {
        foreach (HitSound sound in hitSoundsData.Select(static entry => entry.hitSound).Distinct())
            audioManager.FindOrLoadAudioClip(ClipName(sound));
        foreach (string name in holdSoundsData.Select(static entry => entry.name).Distinct())
            audioManager.FindOrLoadAudioClip(name);
        if (extraTicksCountdown.Count > 0) audioManager.FindOrLoadAudioClip(TickSound);
    }

    /// <summary>Schedules the sounds that are due within the next seconds.</summary>
    private void ScheduleUpcomingSounds()
    {
        double scheduleUntil = dspTime + LookAheadSeconds, skipBefore = Audio.Clock - MaxLatenessSeconds;
        for (; nextExtraTickToSchedule < extraTicksCountdown.Count; nextExtraTickToSchedule++)
        {
            ExtraTickData tick = extraTicksCountdown[nextExtraTickToSchedule];
            if (tick.time >= scheduleUntil) break;
            if (tick.time < skipBefore) continue;
            AudioManager.Play(TickSound, tick.time, hitSoundGroup, hitSoundVolume, TickPriority);
        }
        for (; nextHoldSoundToSchedule < holdSoundsData.Count; nextHoldSoundToSchedule++)
        {
            HoldSoundsData sound = holdSoundsData[nextHoldSoundToSchedule];
            if (sound.time >= scheduleUntil) break;
            if (Math.Max(sound.time, sound.endTime) < skipBefore) continue;
            if (sound.endTime > 0) PlayWithEndTime(sound.name, sound.time, sound.endTime, sound.volume, SoundPriority);
            else AudioManager.Play(sound.name, sound.time, hitSoundGroup, sound.volume, SoundPriority);
        }
        for (; nextHitSoundToSchedule < hitSoundsData.Count; nextHitSoundToSchedule++)
        {
            HitSoundsData sound = hitSoundsData[nextHitSoundToSchedule];
            if (sound.time >= scheduleUntil) break;
            if (sound.time < skipBefore) continue;
            AudioManager.Play(ClipName(sound.hitSound), sound.time, hitSoundGroup, sound.volume, SoundPriority);
        }
    }
}
