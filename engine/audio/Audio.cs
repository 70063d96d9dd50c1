using Tessaroon.Engine.Sdl;

namespace Tessaroon.Engine;

/// <summary>The sound output as game code sees it: its clock, its pause and its volume.</summary>
public static class Audio
{
    /// <summary>
    /// While no device plays, how soon one is looked for again; each vain search doubles the time, since it can hold up a frame.
    /// </summary>
    private const double FirstRetrySeconds = 2, LastRetrySeconds = 32;
    /// <summary>The same while a sound server is expected back: asking in vain takes a few milliseconds.</summary>
    private const double AwaitingSeconds = 0.25;
    /// <summary>A larger buffer would be heard too late to play by, however the machine struggles.</summary>
    private const int LargestBuffer = 4096;
    /// <summary>So soon the sound has moved on from a device that has gone, or never will.</summary>
    private const double MovingSeconds = 0.25;

    private static IAudioOutput output;
    private static string lastDeviceName = "*";
    private static bool wantsDevice;
    private static double retrySeconds = FirstRetrySeconds, secondsToRetry;
    /// <summary>Until it shows whether the sound has moved on; 0 when no device has gone.</summary>
    private static double secondsToMove;
    private static int bufferFrames = 1024;
    /// <summary>By how much the buffer is larger than wanted, since the machine was too busy for it.</summary>
    private static int reserve = 1;

    static Audio() => output = new TimedOutput(Mixer);

    internal static AudioMixer Mixer { get; private set; } = new();

    /// <summary>
    /// Seconds that the output has played, counted in samples; advances by whole buffers and stands still in a pause.
    /// </summary>
    public static double Clock => Mixer.Clock;
    /// <summary>
    /// The same clock at the moment that this frame shows, moving evenly between the buffers: for presses, and for pictures that keep
    /// step with the sound. It lags by what a larger buffer holds the sound back, so that a measured delay stays right, and never
    /// runs back, whatever devices report.
    /// </summary>
    public static double SmoothClock { get; private set; }
    public static int SampleRate => AudioMixer.SampleRate;
    public static bool IsPaused { get => Mixer.IsPaused; set => Mixer.IsPaused = value; }
    /// <summary>0 to 1, over everything.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = value; }

    /// <summary>False while the game plays without a sound device.</summary>
    public static bool HasDevice => output is DeviceOutput;
    /// <summary>
    /// The last device's name while none plays, so that the player's calibration for it stays in use; "*" when it is not known.
    /// </summary>
    public static string DeviceName => (output as DeviceOutput)?.DeviceName ?? lastDeviceName;
    /// <summary>Guessed from the device's name, the only thing that every system tells.</summary>
    public static AudioDeviceKind DeviceKind => KindOf(DeviceName);
    /// <summary>Holes in the sound since the device was opened.</summary>
    public static int GapCount => (output as DeviceOutput)?.GapCount ?? 0;

    /// <summary>
    /// Frames mixed at a time, as wished; the system may give others. Fewer are sooner heard, more are safer from holes. Setting it
    /// restarts the device.
    /// </summary>
    public static int BufferFrames
    {
        get => bufferFrames;
        set
        {
            if (bufferFrames == value) return;
            bufferFrames = value;
            reserve = 1;
            if (wantsDevice) OpenDevice();
        }
    }

    /// <summary>Lets a filter meet all sound from the next buffer on.</summary>
    public static void Add(AudioFilter filter) => Mixer.Add(filter);
    public static void Remove(AudioFilter filter) => Mixer.Remove(filter);

    /// <summary>By the window's host: from now on the sound is heard, as soon as there is a device.</summary>
    public static void OpenDevice()
    {
        if (!wantsDevice) WarmUp();
        wantsDevice = true;
        LetGo();
        output = (IAudioOutput?)DeviceOutput.TryOpen(Mixer, reserve * bufferFrames) ?? output;
        if (HasDevice) retrySeconds = FirstRetrySeconds;
        else if (retrySeconds == FirstRetrySeconds)
            Log.Message("There is no sound device: the game plays on silently until there is one");
        secondsToRetry = DeviceOutput.IsClosing ? 0 : retrySeconds;
    }

    /// <summary>
    /// Between two runs: a machine that was too busy to answer the device in time, again and again, gets twice the time from
    /// now on, or as much as the longest hole asks for. The wanted size stays as it is, and the next start of the program begins
    /// with it.
    /// </summary>
    public static void MendTornSound()
    {
        if (output is not DeviceOutput { IsTorn: true } torn || 2 * reserve * bufferFrames > LargestBuffer) return;
        int tornFrames = reserve * bufferFrames;
        double enoughFrames = tornFrames + torn.MissedSeconds * SampleRate;
        do reserve *= 2;
        while (reserve * bufferFrames < enoughFrames && 2 * reserve * bufferFrames <= LargestBuffer);
        Log.Message($"The sound had {GapCount} holes: the machine is too busy for a buffer of {tornFrames} frames, "
            + $"so it gets {reserve * bufferFrames}");
        OpenDevice();
    }

    public static void CloseDevice()
    {
        wantsDevice = false;
        LetGo();
    }

    /// <summary>
    /// By the window's host, when a device has gone. The sound moves to another by itself, unless the sound server has ended: then the
    /// dead device goes on taking sound that nobody hears, and others may still be listed.
    /// </summary>
    internal static void DeviceHasGone()
    {
        if (!HasDevice) return;
        if (DeviceLibrary.HasDevices) secondsToMove = MovingSeconds;
        else LoseServer();
    }

    private static void LoseServer()
    {
        Log.Warning("The system's sound has ended; the game goes on without it");
        DeviceLibrary.NoteLostServer();
        secondsToRetry = 0;
        LetGo();
    }

    /// <summary>By the window's host, while it runs no frames.</summary>
    internal static void Sleep(bool sleeps) => output.Sleep(sleeps);

    /// <summary>Once a frame.</summary>
    internal static void Advance(double realSeconds, long moment)
    {
        Mixer.SendWaiting();
        output.Advance(realSeconds, moment);
        SmoothClock = Math.Max(SmoothClock, output.SmoothClock - (double)(reserve - 1) * bufferFrames / SampleRate);
        if (secondsToMove > 0 && (secondsToMove -= realSeconds) <= 0 && HasDevice && !DeviceLibrary.HasDevice(DeviceName)) LoseServer();
        if (wantsDevice) LookForDevice(realSeconds);
    }

    /// <summary>
    /// A device may be plugged in later, one that has stopped may work again when it is opened anew, and a sound server may be
    /// started or come back.
    /// </summary>
    private static void LookForDevice(double realSeconds)
    {
        bool isHeard = output is DeviceOutput { IsStalled: false };
        secondsToRetry = isHeard ? retrySeconds : secondsToRetry - realSeconds;
        if (secondsToRetry > 0) return;
        LetGo();
        if (DeviceOutput.IsClosing) return;
        if (!DeviceLibrary.AwaitsServer) retrySeconds = Math.Min(2 * retrySeconds, LastRetrySeconds);
        if (DeviceLibrary.BeginAnew() && DeviceLibrary.HasDevices) OpenDevice();
        if (HasDevice) Log.Message($"The sound is heard on \"{DeviceName}\"");
        else secondsToRetry = DeviceLibrary.AwaitsServer ? AwaitingSeconds : retrySeconds;
    }

    /// <summary>From now on the frames' own time moves the clock, from where it stands.</summary>
    private static void LetGo()
    {
        if (output is TimedOutput) return;
        lastDeviceName = DeviceName;
        double ahead = output.SmoothClock - Mixer.Clock;
        output.Dispose();
        output = new TimedOutput(Mixer, ahead);
    }

    internal static void Reset()
    {
        CloseDevice();
        Mixer = new AudioMixer();
        output = new TimedOutput(Mixer);
        SmoothClock = 0;
        lastDeviceName = "*";
    }

    /// <summary>Has the mixing code compiled before a device waits for it.</summary>
    private static void WarmUp()
    {
        var mixer = new AudioMixer();
        float[] buffer = new float[2 * 512];
        for (int i = 0; i < 50; i++) mixer.Render(buffer, 512);
    }

    internal static AudioDeviceKind KindOf(string name)
    {
        bool Says(params ReadOnlySpan<string> words)
        {
            foreach (string word in words)
                if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
            return false;
        }
        if (Says("bluetooth", "airpods", "buds", "wireless", "a2dp", "hands-free")) return AudioDeviceKind.Bluetooth;
        if (!Says("headphone", "headset", "earphone")) return AudioDeviceKind.Speaker;
        // Behind the same word some systems name the model, which may have no wire; others name the sound card with the socket.
        return Says("wired", "external", "built-in", "realtek", "high definition audio")
            ? AudioDeviceKind.Wired
            : AudioDeviceKind.Other;
    }
}
