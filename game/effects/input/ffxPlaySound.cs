namespace Tessaroon;

/// <summary>Plays a hit sound at an exact moment of the song (PlaySound events).</summary>
public sealed class ffxPlaySound : ffxPlusBase
{
    /// <summary>Seconds of song by which the sound is handed to the output ahead of time.</summary>
    private const double ScheduleAhead = 1;
    /// <summary>What is late by no more is still played.</summary>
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

    /// <summary>Not bound to the song: a judgement, key or hitbox starts it.</summary>
    private bool IsAnswer => runManually || conditionalInfo!.Contains(true);

    public override void StartEffect()
    {
        // Without a countdown the run begins behind some of the first tile's sounds: they would all come at once.
        if (startTime < cond.songposition_minusi - LeastAhead && !IsAnswer) return;
        double lead = gc.hitSoundOffsets.GetValueOrDefault(hitSound);
        double time = cond.dspTimeSongPosZero + startTime / cond.song.Pitch - lead;
        AudioSource source = AudioManager.Play("snd" + hitSound, time, group, Math.Clamp(volume, 0, 1));
        source.ClipSeconds = Math.Max(lead - startEffectOffset, 0);
    }

    /// <summary>
    /// What comes soon after the start is handed over later; what is due at once is left out, unless the run begins with the song.
    /// </summary>
    public override void ScrubToTime(float t)
    {
        double remaining = startTime - t;
        startEffectOffset = Math.Clamp(remaining, LeastAhead, Math.Max(LeastAhead, startEffectOffset));
        if ((float)remaining <= (float)LeastAhead && (t > 0 || remaining < 0)) triggered = true;
    }
}
