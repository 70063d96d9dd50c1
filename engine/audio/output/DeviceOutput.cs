using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine.Sdl;

/// <summary>
/// Plays the sound on the system's default device, also when that changes. If the device stalls, the frames' own time replaces
/// it, so that the game never waits for sound.
/// </summary>
internal sealed unsafe class DeviceOutput : IAudioOutput
{
    private const int LargestRequest = 4096;
    /// <summary>How long the game waits for a device to close. A working device only needs the time of a few buffers.</summary>
    private const int MsToClose = 250;

    /// <summary>The thread that closes the previous device.</summary>
    private static Thread? closer;

    private readonly AudioMixer mixer;
    private readonly TimedOutput standIn;
    private readonly SteadyClock clock = new();
    private readonly float[] buffer = GC.AllocateArray<float>(2 * LargestRequest, pinned: true);
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    private DeviceWatch watch = new();
    private bool isAsleep;
    private volatile bool isClosed;
    private long moment;

    private DeviceOutput(AudioMixer mixer, int bufferFrames)
    {
        this.mixer = mixer;
        standIn = new TimedOutput(mixer);
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioMixer.SampleRate };
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, bufferFrames.ToString());
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
    }

    /// <summary>Whether the previous device is still closing. Meanwhile, SDL can't open another one or be restarted.</summary>
    public static bool IsClosing => closer is { IsAlive: true };

    /// <summary>Null if no device can be opened.</summary>
    public static DeviceOutput? TryOpen(AudioMixer mixer, int bufferFrames)
    {
        if (IsClosing || !DeviceLibrary.Begin()) return null;
        var output = new DeviceOutput(mixer, bufferFrames);
        if (output.stream != null && SDL_ResumeAudioStreamDevice(output.stream)) return output;
        output.Dispose();
        return null;
    }

    public double SmoothClock => IsStalled ? standIn.SmoothClock : mixer.IsFrozen ? mixer.Clock : ClockNow - SecondsSinceMoment;

    public bool IsStalled { get; private set; }

    public int GapCount => watch.GapCount;

    /// <summary>Whether there were repeated dropouts.</summary>
    public bool IsTorn => watch.IsTorn;

    /// <inheritdoc cref="DeviceWatch.MissedSeconds"/>
    public double MissedSeconds => watch.MissedSeconds;

    public string DeviceName => SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream)) ?? "*";

    /// <summary>
    /// The device's clock now, clamped to within a few buffers of the mixer's. The time since a press is subtracted only after
    /// clamping, because a press can be older than that after a long stall.
    /// </summary>
    private double ClockNow =>
        Math.Clamp(clock.Seconds - mixer.PausedSeconds, mixer.Clock - watch.BufferSeconds, mixer.Clock + 2 * watch.BufferSeconds);

    private double SecondsSinceMoment => moment == 0 ? 0 : Stopwatch.GetElapsedTime(moment).TotalSeconds;

    public void Advance(double realSeconds, long moment)
    {
        this.moment = moment;
        bool stalls = watch.HasStopped(realSeconds);
        if (stalls != IsStalled)
        {
            IsStalled = stalls;
            Log.Warning(stalls ? "The sound device has stopped; the game goes on without it" : "The sound device is back");
            if (stalls) realSeconds += DeviceWatch.StallSeconds;
        }
        if (IsStalled) standIn.Advance(realSeconds);
    }

    public void Sleep(bool sleeps)
    {
        if (sleeps == isAsleep) return;
        isAsleep = sleeps;
        watch = new DeviceWatch();
        if (sleeps) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>
    /// Closes the device on another thread. If the sound server has suspended the device, closing it blocks until it resumes, and
    /// the game must not wait for that.
    /// </summary>
    public void Dispose()
    {
        isClosed = true;
        closer = new Thread(Close) { IsBackground = true };
        closer.Start();
        closer.Join(MsToClose);
    }

    private void Close()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int neededBytes, int totalBytes) =>
        ((DeviceOutput)GCHandle.FromIntPtr(self).Target!).Fill(stream, neededBytes / (2 * sizeof(float)));

    private void Fill(SDL_AudioStream* into, int frames)
    {
        // If the device resumes later, another output is using the mixer by then.
        if (isClosed) return;
        watch.Note(frames, mixer.IsHeard);
        for (int left = frames; left > 0; left -= LargestRequest)
        {
            int count = Math.Min(left, LargestRequest);
            mixer.Render(buffer.AsSpan(0, 2 * count), count);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (IntPtr)samples, count * 2 * sizeof(float));
        }
        // Include pauses, because the device plays on during them. So the clock is still in step afterwards.
        clock.Step(mixer.Clock + mixer.PausedSeconds);
    }
}
