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
    /// <summary>A device that has asked for nothing for so long is stuck.</summary>
    private const double StallSeconds = 0.5;
    /// <summary>After so long a device has taken all that it takes ahead.</summary>
    private const double FillingSeconds = 0.25;
    private const int LargestRequest = 4096;

    /// <summary>The library's sound part, once begun, stays: it also tells of devices that come.</summary>
    private static bool isReady;

    private readonly AudioMixer mixer;
    private readonly TimedOutput standIn;
    private readonly SteadyClock clock = new();
    private readonly float[] buffer = GC.AllocateArray<float>(2 * LargestRequest, pinned: true);
    private readonly GCHandle self;
    private readonly SDL_AudioStream* stream;
    /// <summary>At first in the future: a device may take a second to begin.</summary>
    private long lastRequest = Stopwatch.GetTimestamp() + Stopwatch.Frequency;
    private readonly long opened = Stopwatch.GetTimestamp();
    private double bufferSeconds, suppliedSeconds, heldSeconds;
    private bool isAsleep;

    private DeviceOutput(AudioMixer mixer, int bufferFrames)
    {
        this.mixer = mixer;
        standIn = new TimedOutput(mixer);
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioMixer.SampleRate };
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, bufferFrames.ToString());
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
    }

    /// <summary>Whether the system has any device; cheap enough to be asked again and again.</summary>
    public static bool IsAnyThere
    {
        get
        {
            if (!isReady) return false;
            using SDLArray<SDL_AudioDeviceID>? devices = SDL_GetAudioPlaybackDevices();
            return devices is { Count: > 0 };
        }
    }

    /// <summary>Null when there is no device to open.</summary>
    public static DeviceOutput? TryOpen(AudioMixer mixer, int bufferFrames)
    {
        isReady = isReady || SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!isReady) return null;
        var output = new DeviceOutput(mixer, bufferFrames);
        if (output.stream != null && SDL_ResumeAudioStreamDevice(output.stream)) return output;
        output.Dispose();
        return null;
    }

    public double SmoothClock =>
        IsStalled ? standIn.SmoothClock : mixer.IsFrozen ? mixer.Clock : Math.Clamp(clock.Seconds, mixer.Clock - bufferSeconds, mixer.Clock + 2 * bufferSeconds);

    public bool IsStalled { get; private set; }

    /// <summary>Holes in the sound.</summary>
    public int GapCount { get; private set; }

    public string DeviceName => SDL_GetAudioDeviceName(SDL_GetAudioStreamDevice(stream)) ?? "*";

    /// <summary>Frames that the device takes at a time.</summary>
    public int BufferFrames
    {
        get
        {
            SDL_AudioSpec format;
            int frames;
            return SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(stream), &format, &frames) ? frames : 0;
        }
    }

    public void Advance(double realSeconds)
    {
        bool stalls = Stopwatch.GetElapsedTime(Volatile.Read(ref lastRequest)).TotalSeconds > StallSeconds;
        if (stalls != IsStalled)
        {
            IsStalled = stalls;
            Log.Warning(stalls ? "The sound device has stopped; the game goes on without it" : "The sound device is back");
            if (stalls) realSeconds += StallSeconds;
        }
        if (IsStalled) standIn.Advance(realSeconds);
    }

    public void Sleep(bool sleeps)
    {
        if (sleeps == isAsleep) return;
        isAsleep = sleeps;
        Volatile.Write(ref lastRequest, Stopwatch.GetTimestamp());
        if (sleeps) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int neededBytes, int totalBytes) =>
        ((DeviceOutput)GCHandle.FromIntPtr(self).Target!).Fill(stream, neededBytes / (2 * sizeof(float)));

    private void Fill(SDL_AudioStream* into, int frames)
    {
        NoteRequest(frames);
        for (int left = frames; left > 0; left -= LargestRequest)
        {
            int count = Math.Min(left, LargestRequest);
            mixer.Render(buffer.AsSpan(0, 2 * count), count);
            fixed (float* samples = buffer) SDL_PutAudioStreamData(into, (IntPtr)samples, count * 2 * sizeof(float));
        }
        clock.Step(mixer.Clock);
    }

    /// <summary>
    /// What a device takes ahead at its start is what it holds from then on. A request that comes later than that after the
    /// one before was too late: the device has run dry.
    /// </summary>
    private void NoteRequest(int frames)
    {
        long now = Stopwatch.GetTimestamp();
        double since = Stopwatch.GetElapsedTime(lastRequest, now).TotalSeconds, age = Stopwatch.GetElapsedTime(opened, now).TotalSeconds;
        if (bufferSeconds > 0 && since > heldSeconds) GapCount++;
        if (frames > 0) bufferSeconds = (double)frames / AudioMixer.SampleRate;
        suppliedSeconds += bufferSeconds;
        if (age < FillingSeconds) heldSeconds = Math.Max(heldSeconds, Math.Max(2 * bufferSeconds, suppliedSeconds - age));
        Volatile.Write(ref lastRequest, now);
    }
}
