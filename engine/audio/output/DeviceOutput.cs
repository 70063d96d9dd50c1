using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine.Sdl;

/// <summary>
/// The player's sound device. It follows the system's choice of device by itself; when the device falls silent, the frames'
/// own time stands in for it, so that the game never waits for sound.
/// </summary>
internal sealed unsafe class DeviceOutput : IAudioOutput
{
    private const int LargestRequest = 4096;
    /// <summary>A device that plays is closed within a few of its buffers.</summary>
    private const int MsToClose = 250;

    /// <summary>Closes the device before this one.</summary>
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

    /// <summary>The device before has not gone on yet, and the library can neither open one nor begin anew.</summary>
    public static bool IsClosing => closer is { IsAlive: true };

    /// <summary>Null when there is no device to open.</summary>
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

    /// <summary>Holes in the sound.</summary>
    public int GapCount => watch.GapCount;

    /// <summary>Holes have come again and again.</summary>
    public bool IsTorn => watch.IsTorn;

    /// <inheritdoc cref="DeviceWatch.MissedSeconds"/>
    public double MissedSeconds => watch.MissedSeconds;

    public string DeviceName => SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream)) ?? "*";

    /// <summary>The mixer's clock can tell how far ahead this may be, but only of now: a press in a long stall is older.</summary>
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

    /// <summary>Whoever closes a device that the sound server has suspended waits until it goes on: that must not be the game.</summary>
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
        // Should it go on later, another output asks the mixer by then.
        if (isClosed) return;
        watch.Note(frames, mixer.IsHeard);
        for (int left = frames; left > 0; left -= LargestRequest)
        {
            int count = Math.Min(left, LargestRequest);
            mixer.Render(buffer.AsSpan(0, 2 * count), count);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (IntPtr)samples, count * 2 * sizeof(float));
        }
        // The device plays on in a pause: it needs no time to get in step again after it.
        clock.Step(mixer.Clock + mixer.PausedSeconds);
    }
}
