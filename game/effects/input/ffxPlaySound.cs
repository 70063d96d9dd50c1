namespace Tessaroon;

/// <summary>Plays a hit sound at an exact moment of the song (PlaySound events).</summary>
public sealed class ffxPlaySound : ffxPlusBase
{
    /// <summary>Song seconds by which the sound is scheduled ahead of time.</summary>
    private const double ScheduleAheadSeconds = 1;
    /// <summary>Sounds that are late by this time or less are still played.</summary>
    private const double ScheduleMarginSeconds = 0.1;

    public HitSound hitSound;
    public float volume = 0.5f;
    public AudioGroup? group;

    public override void OnCreate()
    {
        base.OnCreate();
        startEffectOffset = ScheduleAheadSeconds;
        group = QelUtils.GetMixerGroup("ConductorPlaySound");
    }

    public override void Decode(LevelEvent evnt)
    {
        hitSound = evnt.Get<HitSound>("hitsound");
        volume = evnt.GetInt("hitsoundVolume") / 100f;
        // Load the clip now, instead of while the song plays.
        audioManager.FindOrLoadAudioClip("snd" + hitSound);
    }

    /// <summary>
    /// Whether the sound waits for something other than its time in the song, such as a judgement, key or hitbox.
    /// </summary>
    private bool WaitsForTrigger => runManually || conditionalInfo!.Contains(true);

    public override void StartEffect()
    {
        // Skip sounds that are over: without a countdown, some sounds of the first tile would all play at once.
        if (startTime < cond.songposition_minusi - ScheduleMarginSeconds && !WaitsForTrigger) return;
        double leadSeconds = gc.hitSoundOffsets.GetValueOrDefault(hitSound);
        double time = cond.dspTimeSongPosZero + startTime / cond.song.Pitch - leadSeconds;
        AudioSource source = AudioManager.Play("snd" + hitSound, time, group, Math.Clamp(volume, 0, 1));
        source.PositionSeconds = Math.Max(leadSeconds - startEffectOffset, 0);
    }

    /// <summary>
    /// Sounds that follow soon after the start are scheduled later than usual. Those that are due immediately are left out,
    /// unless the run begins with the song.
    /// </summary>
    public override void ScrubToTime(float t)
    {
        double remaining = startTime - t;
        startEffectOffset = Math.Clamp(remaining, ScheduleMarginSeconds, Math.Max(ScheduleMarginSeconds, startEffectOffset));
        if ((float)remaining <= (float)ScheduleMarginSeconds && (t > 0 || remaining < 0)) triggered = true;
    }
}
