namespace Tessaroon.Engine;

/// <summary>
/// A sound that plays or waits for its start. The game prepares it and hands it over with a command. From then on it belongs to
/// the mixer, and the game mostly reads <see cref="Frame"/> and <see cref="IsOver"/>. Voices are reused.
/// </summary>
internal sealed class Voice
{
    /// <summary>Start time of sounds that begin with the next buffer.</summary>
    public const long AtOnce = long.MinValue;
    /// <summary>5 ms: long enough not to click, short enough not to be heard as a fade.</summary>
    public const int FadeFrames = 256;

    private VoiceSettings settings;
    private volatile AudioSource? attachedSource;
    private double frame;
    private volatile bool isOver;
    private Loudness lastLoudness;
    private long actualStart, end;
    private bool fadesIn;

    /// <summary>Counts the uses, so that a source can tell its own sound from a later one.</summary>
    public int Generation { get; private set; }
    public Voice? Next { get; set; }
    public AudioClip Clip { get; private set; } = null!;
    public bool IgnoresPause { get; private set; }
    public bool CatchesUpWhenLate { get; private set; }
    public bool HasBegun { get; private set; }
    public bool IsPaused { get; set; }
    /// <summary>In samples of the clock, or of the device if the voice ignores pauses.</summary>
    public long Start { get; set; }
    public long End { set => end = value; }

    /// <summary>Position in the clip; the game may read it at any time.</summary>
    public double Frame { get => Volatile.Read(ref frame); set => Volatile.Write(ref frame, value); }
    public bool IsOver => isOver;
    public VoiceSettings Settings => attachedSource is { } source ? VoiceSettings.Of(source) : settings;
    public bool IsSilent => lastLoudness.IsSilence;

    /// <summary>Called by the game before it hands the voice over.</summary>
    public void Prepare(AudioClip clip, AudioSource source, double clipFrame)
    {
        Generation++;
        Clip = clip;
        attachedSource = source;
        Frame = clipFrame;
        IgnoresPause = source.IgnoresPause;
        CatchesUpWhenLate = source.CatchesUpWhenLate;
        HasBegun = IsPaused = isOver = false;
        lastLoudness = Loudness.Silence;
        Start = AtOnce;
        end = long.MaxValue;
        Next = null;
    }

    /// <summary>Keeps the source's current settings, because the source will no longer control this sound.</summary>
    public void DetachFromSource()
    {
        if (attachedSource is not { } source) return;
        settings = VoiceSettings.Of(source);
        attachedSource = null;
    }

    /// <summary>Leaves the source and plays once, even if the source loops.</summary>
    public void DetachAsOneShot(float volume)
    {
        DetachFromSource();
        settings = settings with { Volume = settings.Volume * volume, IsLooping = false };
    }

    public void Finish() => isOver = true;

    /// <summary>Releases the clip. Called by the game when the mixer has returned the voice.</summary>
    public void Release()
    {
        Clip = null!;
        attachedSource = null;
    }

    /// <summary>Ends softly, or at once when there is nothing to hear.</summary>
    public void FadeOut(long now)
    {
        if (!HasBegun || IsSilent) end = now;
        else end = Math.Min(end, now + FadeFrames);
    }

    /// <summary>
    /// Adds the next frames to the mix; if <paramref name="hasOutput"/> is false, only time passes. Returns false when the sound
    /// is over.
    /// </summary>
    public bool Play(MixBuffer mix, bool hasOutput, int frames, long now, in VoiceSettings currentSettings, Loudness loudness)
    {
        if (now + frames <= Start && now < end) return true;
        int from = HasBegun ? 0 : Begin(now, currentSettings.Pitch);
        int until = (int)Math.Clamp(end - now, 0, frames);
        double step = Math.Clamp(currentSettings.Pitch * Clip.SampleRate / AudioMixer.SampleRate, 0, ClipReader.MaxStep);
        double position = frame;
        if (!currentSettings.IsLooping && step > 0) until = (int)Math.Min(until, from + Math.Ceiling((Clip.FrameCount - position) / step));
        if (until <= from) return false;

        // At speed 0, there is nothing to hear.
        Loudness nextLoudness = step > 0 ? loudness * Envelope(now + until) : Loudness.Silence;
        if (!fadesIn && now + from == actualStart) lastLoudness = loudness * Envelope(actualStart);
        if (hasOutput && !(lastLoudness.IsSilence && nextLoudness.IsSilence))
            mix.Reader.Read(Clip, position, step, currentSettings.IsLooping, until - from)
                .AddTo(mix.Left.AsSpan(from), mix.Right.AsSpan(from), lastLoudness, nextLoudness);
        lastLoudness = nextLoudness;
        position += step * (until - from);
        if (currentSettings.IsLooping) position %= Clip.FrameCount;
        Frame = position;
        return until == frames && (currentSettings.IsLooping || position < Clip.FrameCount);
    }

    /// <summary>Starts the sound, and returns the frame of this buffer at which it begins.</summary>
    private int Begin(long now, float pitch)
    {
        HasBegun = true;
        int from = Start > now ? (int)(Start - now) : 0;
        if (CatchesUpWhenLate && Start != AtOnce && Start < now)
            Frame += (now - Start) * (double)pitch * Clip.SampleRate / AudioMixer.SampleRate;
        actualStart = now + from;
        fadesIn = Frame > 0;
        return from;
    }

    /// <summary>Volume factor: 1, except during the short fades at a start within the clip and at an early end.</summary>
    private float Envelope(long voiceFrame)
    {
        float rise = fadesIn ? Math.Min(1, (voiceFrame - actualStart) / (float)FadeFrames) : 1;
        return end - voiceFrame >= FadeFrames ? rise : rise * Math.Max(0, end - voiceFrame) / FadeFrames;
    }
}
