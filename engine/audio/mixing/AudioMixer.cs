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
    public const int MostHeard = 128;
    private const int Priorities = 256;

    private readonly SingleRing<VoiceCommand> commands = new(4096);
    private readonly SingleRing<Voice> finished = new(4096);
    private readonly Queue<VoiceCommand> unsent = new();
    private readonly Stack<Voice> free = new();

    private readonly MixBuffer mix = new();
    private readonly int[] countByPriority = new int[Priorities];
    private volatile AudioFilter[] filters = [];
    private Voice? first, last;
    private int heardCount, busy;
    private long clockFrame, pausedFrames;
    private volatile bool isPaused, isFrozen;

    private long DeviceFrame => clockFrame + pausedFrames;

    /// <summary>Samples played since the start; stands still in a pause.</summary>
    public long ClockFrame => Volatile.Read(ref clockFrame);
    public double Clock => (double)ClockFrame / SampleRate;
    /// <summary>Seconds that the output has played during pauses, while the clock stood still.</summary>
    public double PausedSeconds => (double)Volatile.Read(ref pausedFrames) / SampleRate;
    public bool IsPaused { get => isPaused; set => isPaused = value; }
    /// <summary>Whether a pause has taken effect: the last sound before it has faded out.</summary>
    public bool IsFrozen => isFrozen;
    public float Volume { get; set; } = 1;
    /// <summary>Whether any sound was playing near the end of the last buffer.</summary>
    public bool IsHeard => heardCount > 0;
    public bool HasFilters => filters.Length > 0;

    public void Add(AudioFilter filter) => filters = [.. filters, filter];
    public void Remove(AudioFilter filter) => filters = [.. filters.Where(other => other != filter)];

    /// <summary>Returns a voice to prepare. Called by the game.</summary>
    public Voice Take()
    {
        while (finished.TryRead(out Voice over))
        {
            over.Forget();
            free.Push(over);
        }
        return free.TryPop(out Voice? voice) ? voice : new Voice();
    }

    /// <summary>Queues a command, which the mixer carries out before its next buffer. Called by the game.</summary>
    public void Send(VoiceAction action, Voice voice, double? atSeconds = null)
    {
        unsent.Enqueue(new VoiceCommand(action, voice, voice.Use, atSeconds));
        SendWaiting();
    }

    /// <summary>Queues the commands for which there was no room before. Called by the game once per frame.</summary>
    public void SendWaiting()
    {
        while (unsent.TryPeek(out VoiceCommand next) && commands.TryWrite(next)) unsent.Dequeue();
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
            if (command.Use == command.Voice.Use) CarryOut(command);
        for (int done = 0; done < frames; done += MixBuffer.Frames)
        {
            int count = Math.Min(MixBuffer.Frames, frames - done);
            mix.Clear();
            MixChunk(count, isHeard: !output.IsEmpty);
            if (!output.IsEmpty) mix.WriteTo(output.Slice(2 * done, 2 * count));
        }
        if (output.IsEmpty) return;
        foreach (AudioFilter filter in filters) filter(output, firstFrame);
    }

    private void CarryOut(VoiceCommand command)
    {
        Voice voice = command.Voice;
        long now = voice.IgnoresPause ? DeviceFrame : clockFrame;
        switch (command.Action)
        {
            case VoiceAction.Begin:
                if (last == null) first = voice;
                else last.Next = voice;
                last = voice;
                voice.Start = FrameAt(command.AtSeconds, voice);
                break;
            case VoiceAction.MoveEnd:
                voice.End = FrameAt(command.AtSeconds, voice);
                break;
            case VoiceAction.Hold:
                voice.IsHeld = true;
                break;
            case VoiceAction.Release:
                voice.IsHeld = false;
                break;
            case VoiceAction.Stop:
                voice.IsHeld = false;
                voice.FadeOut(now);
                break;
        }
    }

    /// <summary>Converts a clock time to a voice's own count, which includes pauses if the voice ignores them.</summary>
    private long FrameAt(double? seconds, Voice voice) => seconds is { } time
        ? (long)Math.Round(time * SampleRate) + (voice.IgnoresPause ? pausedFrames : 0)
        : Voice.AtOnce;

    private void MixChunk(int frames, bool isHeard)
    {
        bool pauses = isPaused;
        Limit limit = heardCount > MostHeard ? FindLimit() : new Limit(Priorities, 0);
        heardCount = 0;
        Voice? before = null;
        for (Voice? voice = first; voice != null;)
        {
            Voice? next = voice.Next;
            if (IsStill(voice, pauses) || Play(voice, frames, isHeard, pauses, ref limit)) before = voice;
            else TakeOut(voice, before);
            voice = next;
        }
        ref long passing = ref pauses && isFrozen ? ref pausedFrames : ref clockFrame;
        Volatile.Write(ref passing, passing + frames);
        isFrozen = pauses;
    }

    private bool Play(Voice voice, int frames, bool isHeard, bool pauses, ref Limit limit)
    {
        VoiceSettings settings = voice.Settings;
        bool fades = voice.IsHeld || (pauses && !voice.IgnoresPause);
        if (voice.HasBegun)
        {
            heardCount++;
            fades |= limit.Mutes(PriorityOf(settings));
        }
        Loudness loudness = fades ? Loudness.Silence : settings.Loudness * Volume;
        return voice.Play(mix, isHeard, frames, voice.IgnoresPause ? DeviceFrame : clockFrame, settings, loudness);
    }

    private void TakeOut(Voice voice, Voice? before)
    {
        if (before == null) first = voice.Next;
        else before.Next = voice.Next;
        if (last == voice) last = before;
        voice.Finish();
        finished.TryWrite(voice);
    }

    private bool IsStill(Voice voice, bool pauses) =>
        (pauses && isFrozen && !voice.IgnoresPause) || (voice.IsHeld && (!voice.HasBegun || voice.IsSilent));

    private Limit FindLimit()
    {
        Array.Clear(countByPriority);
        for (Voice? voice = first; voice != null; voice = voice.Next)
            if (voice.HasBegun) countByPriority[PriorityOf(voice.Settings)]++;
        int count = 0;
        for (int priority = 0; priority < Priorities; priority++)
        {
            count += countByPriority[priority];
            if (count > MostHeard) return new Limit(priority, count - MostHeard);
        }
        return new Limit(Priorities, 0);
    }

    private static int PriorityOf(VoiceSettings settings) => Math.Clamp(settings.Priority, 0, Priorities - 1);

    /// <summary>
    /// Decides which sounds are muted: all that are less important than <c>Priority</c> and, of those with exactly this priority,
    /// the oldest <c>Surplus</c> ones.
    /// </summary>
    private record struct Limit(int Priority, int Surplus)
    {
        public bool Mutes(int priority) => priority > Priority || (priority == Priority && Surplus-- > 0);
    }
}
