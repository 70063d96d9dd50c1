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
    private const int MaxRequestFrames = 4096;
    /// <summary>How long the game waits for a device to close. A working device only needs the time of a few buffers.</summary>
    private const int MaxCloseMs = 250;

    /// <summary>The thread that closes the previous device.</summary>
    private static Thread? closingThread;

    private readonly AudioMixer mixer;
    private readonly TimedOutput fallback;
    private readonly SteadyClock clock = new();
    private readonly float[] buffer = GC.AllocateArray<float>(2 * MaxRequestFrames, pinned: true);
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    private DeviceMonitor monitor = new();
    private bool isSuspended;
    private volatile bool isClosed;
    private long frameTimestamp;

    private DeviceOutput(AudioMixer mixer, int bufferFrames)
    {
        this.mixer = mixer;
        fallback = new TimedOutput(mixer);
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioMixer.SampleRate };
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, bufferFrames.ToString());
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
    }

    /// <summary>Whether the previous device is still closing. Meanwhile, SDL can't open another one or be restarted.</summary>
    public static bool IsClosing => closingThread is { IsAlive: true };

    /// <summary>Null if no device can be opened.</summary>
    public static DeviceOutput? TryOpen(AudioMixer mixer, int bufferFrames)
    {
        if (IsClosing || !AudioSubsystem.Start()) return null;
        var output = new DeviceOutput(mixer, bufferFrames);
        if (output.stream != null && SDL_ResumeAudioStreamDevice(output.stream)) return output;
        output.Dispose();
        return null;
    }

    public double SmoothClock => IsStalled ? fallback.SmoothClock : mixer.IsFullyPaused ? mixer.Clock : DeviceClock - SecondsSinceFrame;

    public bool IsStalled { get; private set; }

    public int DropoutCount => monitor.DropoutCount;

    public bool HasRepeatedDropouts => monitor.HasRepeatedDropouts;

    /// <inheritdoc cref="DeviceMonitor.LongestDropoutSeconds"/>
    public double LongestDropoutSeconds => monitor.LongestDropoutSeconds;

    public string DeviceName => SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream)) ?? "*";

    /// <summary>
    /// The device's clock now, clamped to within a few buffers of the mixer's. The time since a press is subtracted only after
    /// clamping, because a press can be older than that after a long stall.
    /// </summary>
    private double DeviceClock =>
        Math.Clamp(clock.Seconds - mixer.PausedSeconds, mixer.Clock - monitor.BufferSeconds, mixer.Clock + 2 * monitor.BufferSeconds);

    private double SecondsSinceFrame => frameTimestamp == 0 ? 0 : Stopwatch.GetElapsedTime(frameTimestamp).TotalSeconds;

    public void Advance(double realSeconds, long timestamp)
    {
        this.frameTimestamp = timestamp;
        bool isStalledNow = monitor.CheckForStall(realSeconds);
        if (isStalledNow != IsStalled)
        {
            IsStalled = isStalledNow;
            Log.Warning(isStalledNow ? "The sound device has stopped; the game goes on without it" : "The sound device is back");
            if (isStalledNow) realSeconds += DeviceMonitor.StallSeconds;
        }
        if (IsStalled) fallback.Advance(realSeconds);
    }

    public void SetSuspended(bool suspended)
    {
        if (suspended == isSuspended) return;
        isSuspended = suspended;
        monitor = new DeviceMonitor();
        if (suspended) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>
    /// Closes the device on another thread. If the sound server has suspended the device, closing it blocks until it resumes, and
    /// the game must not wait for that.
    /// </summary>
    public void Dispose()
    {
        isClosed = true;
        closingThread = new Thread(Close) { IsBackground = true };
        closingThread.Start();
        closingThread.Join(MaxCloseMs);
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
        monitor.RecordRequest(frames, mixer.IsPlaying);
        for (int framesLeft = frames; framesLeft > 0; framesLeft -= MaxRequestFrames)
        {
            int count = Math.Min(framesLeft, MaxRequestFrames);
            mixer.Render(buffer.AsSpan(0, 2 * count), count);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (IntPtr)samples, count * 2 * sizeof(float));
        }
        // Include pauses, because the device plays on during them. So the clock is still in step afterwards.
        clock.SyncTo(mixer.Clock + mixer.PausedSeconds);
    }
}
