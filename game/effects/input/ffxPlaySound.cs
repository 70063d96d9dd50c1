namespace Tessaroon;

/// <summary>Plays a hit sound at an exact moment of the song (PlaySound events).</summary>
public sealed class ffxPlaySound : ffxPlusBase
{
    /// <summary>Seconds of song by which the sound is handed to the output ahead of time.</summary>
    private const double ScheduleAhead = 1;
    private const double LeastAhead = 0.1;

    public HitSound hitSound;
    public float volume = 0.5f;
    public AudioGroup? group;

    public override void OnCreate()
    {
        base.OnCreate();
        startEffectOffset = ScheduleAhead;
        group = QelUtils.GetMixerGroup("ConductorPlaySound");
    }

    public override void Decode(LevelEvent evnt)
    {
        hitSound = evnt.Get<HitSound>("hitsound");
        volume = evnt.GetInt("hitsoundVolume") / 100f;
    }

    public override void StartEffect()
    {
        double lead = gc.hitSoundOffsets.GetValueOrDefault(hitSound);
        double time = cond.dspTimeSongPosZero + startTime / cond.song.Pitch - lead;
        AudioSource source = AudioManager.Play("snd" + hitSound, time, group, Math.Clamp(volume, 0, 1));
        source.ClipSeconds = Math.Max(lead - startEffectOffset, 0);
    }

    /// <summary>What comes soon after the start is handed over later; what is due at once is left out.</summary>
    public override void ScrubToTime(float t)
    {
        double remaining = startTime - t;
        startEffectOffset = Math.Clamp(remaining, LeastAhead, Math.Max(LeastAhead, startEffectOffset));
        if ((float)remaining <= (float)LeastAhead) triggered = true;
    }
}
