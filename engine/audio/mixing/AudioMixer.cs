namespace Tessaroon.Engine;

/// <summary>
/// Mixes all sounds in float whenever an output asks for more, on the output's thread. The game's thread talks to it
/// through a queue and reads what it publishes, so neither ever waits for the other.
/// </summary>
internal sealed class AudioMixer
{
    /// <summary>Fixed, so that the clock's unit never changes. The output converts for devices with another rate.</summary>
    public const int SampleRate = 48000;
    /// <summary>
    /// Maximum number of audible sounds. More would take time and could not be told apart, so the least important are muted.
    /// </summary>
    public const int MaxAudibleVoices = 128;
    private const int PriorityCount = 256;

    private readonly LockFreeQueue<VoiceCommand> commands = new(4096);
    private readonly LockFreeQueue<Voice> finishedVoices = new(4096);
    private readonly Queue<VoiceCommand> unsentCommands = new();
    private readonly Stack<Voice> freeVoices = new();

    private readonly MixBuffer mix = new();
    private readonly int[] countByPriority = new int[PriorityCount];
    private volatile AudioFilter[] filters = [];
    private Voice? first, last;
    private int playingCount, busy;
    private long clockFrame, pausedFrames;
    private volatile bool isPaused, isFullyPaused;

    private long DeviceFrame => clockFrame + pausedFrames;

    /// <summary>Samples played since the start; stands still in a pause.</summary>
    public long ClockFrame => Volatile.Read(ref clockFrame);
    public double Clock => (double)ClockFrame / SampleRate;
    /// <summary>Seconds that the output has played during pauses, while the clock stood still.</summary>
    public double PausedSeconds => (double)Volatile.Read(ref pausedFrames) / SampleRate;
    public bool IsPaused { get => isPaused; set => isPaused = value; }
    /// <summary>Whether a pause has taken effect: the last sound before it has faded out.</summary>
    public bool IsFullyPaused => isFullyPaused;
    public float Volume { get; set; } = 1;
    /// <summary>Whether any sound was playing near the end of the last buffer.</summary>
    public bool IsPlaying => playingCount > 0;
    public bool HasFilters => filters.Length > 0;

    public void Add(AudioFilter filter) => filters = [.. filters, filter];
    public void Remove(AudioFilter filter) => filters = [.. filters.Where(other => other != filter)];

    /// <summary>Returns a voice to prepare. Called by the game.</summary>
    public Voice GetFreeVoice()
    {
        while (finishedVoices.TryRead(out Voice finishedVoice))
        {
            finishedVoice.Release();
            freeVoices.Push(finishedVoice);
        }
        return freeVoices.TryPop(out Voice? voice) ? voice : new Voice();
    }

    /// <summary>Queues a command, which the mixer carries out before its next buffer. Called by the game.</summary>
    public void Send(VoiceAction action, Voice voice, double? atSeconds = null)
    {
        unsentCommands.Enqueue(new VoiceCommand(action, voice, voice.Generation, atSeconds));
        SendUnsentCommands();
    }

    /// <summary>Queues the commands for which there was no room before. Called by the game once per frame.</summary>
    public void SendUnsentCommands()
    {
        while (unsentCommands.TryPeek(out VoiceCommand next) && commands.TryWrite(next)) unsentCommands.Dequeue();
    }

    /// <summary>Mixes the next frames, left and right interleaved, for the output. An empty buffer only lets time pass.</summary>
    public void Render(Span<float> output, int frames)
    {
        // A device may resume while the game mixes in its place. It gets silence then, not half of the mix.
        if (Interlocked.Exchange(ref busy, 1) == 1)
        {
            output.Clear();
            return;
        }
        try
        {
            Mix(output, frames);
        }
        catch (Exception error)
        {
            // An error here would end the whole program, so drop only the current and scheduled sounds and the filters.
            Log.Exception(error);
            output.Clear();
            filters = [];
            for (Voice? voice = first; voice != null; voice = voice.Next) voice.Finish();
            first = last = null;
        }
        finally
        {
            Volatile.Write(ref busy, 0);
        }
    }

    private void Mix(Span<float> output, int frames)
    {
        long firstFrame = clockFrame;
        while (commands.TryRead(out VoiceCommand command))
            if (command.Generation == command.Voice.Generation) Execute(command);
        for (int done = 0; done < frames; done += MixBuffer.Frames)
        {
            int count = Math.Min(MixBuffer.Frames, frames - done);
            mix.Clear();
            MixChunk(count, hasOutput: !output.IsEmpty);
            if (!output.IsEmpty) mix.WriteTo(output.Slice(2 * done, 2 * count));
        }
        if (output.IsEmpty) return;
        foreach (AudioFilter filter in filters) filter(output, firstFrame);
    }

    private void Execute(VoiceCommand command)
    {
        Voice voice = command.Voice;
        long now = voice.IgnoresPause ? DeviceFrame : clockFrame;
        switch (command.Action)
        {
            case VoiceAction.Begin:
                if (last == null) first = voice;
                else last.Next = voice;
                last = voice;
                voice.Start = ToVoiceFrame(command.AtSeconds, voice);
                break;
            case VoiceAction.SetEnd:
                voice.End = ToVoiceFrame(command.AtSeconds, voice);
                break;
            case VoiceAction.Pause:
                voice.IsPaused = true;
                break;
            case VoiceAction.Resume:
                voice.IsPaused = false;
                break;
            case VoiceAction.Stop:
                voice.IsPaused = false;
                voice.FadeOut(now);
                break;
        }
    }

    /// <summary>Converts a clock time to a voice's own count, which includes pauses if the voice ignores them.</summary>
    private long ToVoiceFrame(double? seconds, Voice voice) => seconds is { } time
        ? (long)Math.Round(time * SampleRate) + (voice.IgnoresPause ? pausedFrames : 0)
        : Voice.AtOnce;

    private void MixChunk(int frames, bool hasOutput)
    {
        bool isPauseRequested = isPaused;
        PriorityLimit limit = playingCount > MaxAudibleVoices ? FindPriorityLimit() : new PriorityLimit(PriorityCount, 0);
        playingCount = 0;
        Voice? previous = null;
        for (Voice? voice = first; voice != null;)
        {
            Voice? next = voice.Next;
            if (IsIdle(voice, isPauseRequested) || Play(voice, frames, hasOutput, isPauseRequested, ref limit)) previous = voice;
            else RemoveVoice(voice, previous);
            voice = next;
        }
        ref long frameCounter = ref isPauseRequested && isFullyPaused ? ref pausedFrames : ref clockFrame;
        Volatile.Write(ref frameCounter, frameCounter + frames);
        isFullyPaused = isPauseRequested;
    }

    private bool Play(Voice voice, int frames, bool hasOutput, bool isPauseRequested, ref PriorityLimit limit)
    {
        VoiceSettings settings = voice.Settings;
        bool isMuted = voice.IsPaused || (isPauseRequested && !voice.IgnoresPause);
        if (voice.HasBegun)
        {
            playingCount++;
            isMuted |= limit.Mutes(PriorityOf(settings));
        }
        Loudness loudness = isMuted ? Loudness.Silence : settings.Loudness * Volume;
        return voice.Play(mix, hasOutput, frames, voice.IgnoresPause ? DeviceFrame : clockFrame, settings, loudness);
    }

    private void RemoveVoice(Voice voice, Voice? previous)
    {
        if (previous == null) first = voice.Next;
        else previous.Next = voice.Next;
        if (last == voice) last = previous;
        voice.Finish();
        finishedVoices.TryWrite(voice);
    }

    private bool IsIdle(Voice voice, bool isPauseRequested) =>
        (isPauseRequested && isFullyPaused && !voice.IgnoresPause) || (voice.IsPaused && (!voice.HasBegun || voice.IsSilent));

    private PriorityLimit FindPriorityLimit()
    {
        Array.Clear(countByPriority);
        for (Voice? voice = first; voice != null; voice = voice.Next)
            if (voice.HasBegun) countByPriority[PriorityOf(voice.Settings)]++;
        int count = 0;
        for (int priority = 0; priority < PriorityCount; priority++)
        {
            count += countByPriority[priority];
            if (count > MaxAudibleVoices) return new PriorityLimit(priority, count - MaxAudibleVoices);
        }
        return new PriorityLimit(PriorityCount, 0);
    }

    private static int PriorityOf(VoiceSettings settings) => Math.Clamp(settings.Priority, 0, PriorityCount - 1);

    /// <summary>
    /// Decides which sounds are muted: all that are less important than <c>Priority</c> and, of those with exactly this priority,
    /// the oldest <c>MuteCount</c> ones.
    /// </summary>
    private record struct PriorityLimit(int Priority, int MuteCount)
    {
        public bool Mutes(int priority) => priority > Priority || (priority == Priority && MuteCount-- > 0);
    }
}
