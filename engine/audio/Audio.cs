using Tessaroon.Engine.Sdl;

namespace Tessaroon.Engine;

/// <summary>The sound output as game code sees it: its clock, its pause and its volume.</summary>
public static class Audio
{
    /// <summary>
    /// Shortest and longest time between searches for a device while none plays. It doubles each time, since a search can delay a
    /// frame.
    /// </summary>
    private const double MinRetryDelaySeconds = 2, MaxRetryDelaySeconds = 32;
    /// <summary>
    /// Time between searches while a sound server is expected to return. A failed search only takes a few milliseconds then.
    /// </summary>
    private const double ServerRetryDelaySeconds = 0.25;
    /// <summary>
    /// Maximum buffer size in frames, even for a slow machine. A larger buffer would delay the sound too much to play in time
    /// with it.
    /// </summary>
    private const int MaxBufferFrames = 4096;
    /// <summary>Time in which the sound moves from a removed device to another one, if it moves at all.</summary>
    private const double DeviceCheckDelaySeconds = 0.25;

    private static IAudioOutput output;
    private static string lastDeviceName = "*";
    private static bool wantsDevice;
    private static double retryDelaySeconds = MinRetryDelaySeconds, secondsToRetry;
    /// <summary>Time until the check whether the sound has moved to another device; 0 or less if none is due.</summary>
    private static double secondsToDeviceCheck;
    private static int bufferFrames = 1024;
    /// <summary>Factor by which the buffer is larger than requested, because the machine was too busy for that size.</summary>
    private static int bufferScale = 1;

    static Audio() => output = new TimedOutput(Mixer);

    internal static AudioMixer Mixer { get; private set; } = new();

    /// <summary>
    /// Seconds that the output has played, counted in samples; advances by whole buffers and stands still in a pause.
    /// </summary>
    public static double Clock => Mixer.Clock;
    /// <summary>
    /// <see cref="Clock"/> at the moment that this frame shows, moving evenly between the buffers; for presses, and for graphics
    /// in step with the sound. If the buffer had to be enlarged, this clock lags by the additional delay, so that a measured
    /// offset stays right. It never runs backwards, whatever devices report.
    /// </summary>
    public static double SmoothClock { get; private set; }
    public static int SampleRate => AudioMixer.SampleRate;
    public static bool IsPaused { get => Mixer.IsPaused; set => Mixer.IsPaused = value; }
    /// <summary>Overall volume, 0 to 1.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = value; }

    /// <summary>False while the game plays without a sound device.</summary>
    public static bool HasDevice => output is DeviceOutput;
    /// <summary>
    /// Name of the open device, or of the last one while none is open, so that the player's calibration for it stays in use. "*"
    /// if unknown.
    /// </summary>
    public static string DeviceName => (output as DeviceOutput)?.DeviceName ?? lastDeviceName;
    /// <summary>Guessed from the device's name, the only information that every system provides.</summary>
    public static AudioDeviceKind DeviceKind => KindOf(DeviceName);
    /// <summary>Number of half-second intervals with dropouts since the device was opened or resumed.</summary>
    public static int DropoutCount => (output as DeviceOutput)?.DropoutCount ?? 0;

    /// <summary>
    /// Requested buffer size in frames; the system may choose another one. Smaller buffers have less delay, larger ones fewer
    /// dropouts. A new size restarts the device.
    /// </summary>
    public static int BufferFrames
    {
        get => bufferFrames;
        set
        {
            if (bufferFrames == value) return;
            bufferFrames = value;
            bufferScale = 1;
            if (wantsDevice) OpenDevice();
        }
    }

    /// <summary>Passes all sound through a filter, from the next buffer on.</summary>
    public static void Add(AudioFilter filter) => Mixer.Add(filter);
    public static void Remove(AudioFilter filter) => Mixer.Remove(filter);

    /// <summary>Plays the sound on a device, as soon as there is one. Called by the window's host.</summary>
    public static void OpenDevice()
    {
        if (!wantsDevice) WarmUp();
        wantsDevice = true;
        SwitchToTimedOutput();
        output = (IAudioOutput?)DeviceOutput.TryOpen(Mixer, bufferScale * bufferFrames) ?? output;
        if (HasDevice) retryDelaySeconds = MinRetryDelaySeconds;
        else if (retryDelaySeconds == MinRetryDelaySeconds)
            Log.Message("There is no sound device: the game plays on silently until there is one");
        secondsToRetry = DeviceOutput.IsClosing ? 0 : retryDelaySeconds;
    }

    /// <summary>
    /// Enlarges the buffer after repeated dropouts: to twice its size, or as much as the longest dropout requires, but never
    /// beyond <see cref="MaxBufferFrames"/>. Called between two runs. <see cref="BufferFrames"/> stays as it is, and the next
    /// start of the program begins with it. Does nothing if the additional delay isn't predictable, because presses would then be
    /// judged wrongly.
    /// </summary>
    public static void EnlargeBufferAfterDropouts()
    {
        if (!AudioSubsystem.HasPredictableDelay) return;
        if (output is not DeviceOutput { HasRepeatedDropouts: true } device || 2 * bufferScale * bufferFrames > MaxBufferFrames) return;
        int oldFrames = bufferScale * bufferFrames;
        double neededFrames = oldFrames + device.LongestDropoutSeconds * SampleRate;
        do bufferScale *= 2;
        while (bufferScale * bufferFrames < neededFrames && 2 * bufferScale * bufferFrames <= MaxBufferFrames);
        Log.Message($"The sound had {DropoutCount} holes: the machine is too busy for a buffer of {oldFrames} frames, "
            + $"so it gets {bufferScale * bufferFrames}");
        OpenDevice();
    }

    public static void CloseDevice()
    {
        wantsDevice = false;
        SwitchToTimedOutput();
    }

    /// <summary>
    /// Called by the window's host when a device was removed. SDL moves the sound to another device by itself, unless the sound
    /// server has ended: then the dead device continues to take sound that nobody hears, and the server's other devices may still
    /// be listed.
    /// </summary>
    internal static void OnDeviceRemoved()
    {
        if (!HasDevice) return;
        if (AudioSubsystem.HasDevices) secondsToDeviceCheck = DeviceCheckDelaySeconds;
        else HandleLostServer();
    }

    private static void HandleLostServer()
    {
        Log.Warning("The system's sound has ended; the game goes on without it");
        AudioSubsystem.RecordLostServer();
        secondsToRetry = 0;
        SwitchToTimedOutput();
    }

    /// <summary>Pauses the sound while the window's host runs no frames.</summary>
    internal static void SetSuspended(bool suspended) => output.SetSuspended(suspended);

    /// <summary>Called once per frame.</summary>
    internal static void Advance(double realSeconds, long timestamp)
    {
        Mixer.SendUnsentCommands();
        output.Advance(realSeconds, timestamp);
        SmoothClock = Math.Max(SmoothClock, output.SmoothClock - (double)(bufferScale - 1) * bufferFrames / SampleRate);
        if (secondsToDeviceCheck > 0 && (secondsToDeviceCheck -= realSeconds) <= 0 && HasDevice && !AudioSubsystem.HasDevice(DeviceName))
            HandleLostServer();
        if (wantsDevice) LookForDevice(realSeconds);
    }

    /// <summary>
    /// Looks for a device from time to time while none plays. One may be plugged in later, a stopped one may work again when it
    /// is reopened, and a sound server may start or return.
    /// </summary>
    private static void LookForDevice(double realSeconds)
    {
        bool isDeviceWorking = output is DeviceOutput { IsStalled: false };
        secondsToRetry = isDeviceWorking ? retryDelaySeconds : secondsToRetry - realSeconds;
        if (secondsToRetry > 0) return;
        SwitchToTimedOutput();
        if (DeviceOutput.IsClosing) return;
        if (!AudioSubsystem.AwaitsServer) retryDelaySeconds = Math.Min(2 * retryDelaySeconds, MaxRetryDelaySeconds);
        if (AudioSubsystem.Restart() && AudioSubsystem.HasDevices) OpenDevice();
        if (HasDevice) Log.Message($"The sound is heard on \"{DeviceName}\"");
        else secondsToRetry = AudioSubsystem.AwaitsServer ? ServerRetryDelaySeconds : retryDelaySeconds;
    }

    /// <summary>Closes the device. The clock continues from its current time, driven by the frames' own time.</summary>
    private static void SwitchToTimedOutput()
    {
        if (output is TimedOutput) return;
        lastDeviceName = DeviceName;
        double aheadSeconds = output.SmoothClock - Mixer.Clock;
        output.Dispose();
        output = new TimedOutput(Mixer, aheadSeconds);
    }

    internal static void Reset()
    {
        CloseDevice();
        Mixer = new AudioMixer();
        output = new TimedOutput(Mixer);
        SmoothClock = 0;
        lastDeviceName = "*";
    }

    /// <summary>Runs the mixing code, so that it is compiled before a device waits for it.</summary>
    private static void WarmUp()
    {
        var mixer = new AudioMixer();
        float[] buffer = new float[2 * 512];
        for (int i = 0; i < 50; i++) mixer.Render(buffer, 512);
    }

    internal static AudioDeviceKind KindOf(string deviceName)
    {
        bool ContainsAny(params ReadOnlySpan<string> words)
        {
            foreach (string word in words)
                if (deviceName.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
            return false;
        }
        if (ContainsAny("bluetooth", "airpods", "buds", "wireless", "a2dp", "hands-free")) return AudioDeviceKind.Bluetooth;
        if (!ContainsAny("headphone", "headset", "earphone")) return AudioDeviceKind.Speaker;
        // Some systems add the headphones' model to the name, which doesn't show whether they are wireless. Others add the sound
        // card that they are plugged into.
        return ContainsAny("wired", "external", "built-in", "realtek", "high definition audio")
            ? AudioDeviceKind.Wired
            : AudioDeviceKind.Other;
    }
}
