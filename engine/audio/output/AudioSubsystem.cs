using System.Diagnostics;
using System.Runtime.Versioning;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine.Sdl;

/// <summary>
/// SDL's audio subsystem, which knows the system's devices. After the sound server has ended, SDL keeps the dead devices and
/// opens them as if they worked; it only finds the server again when it is restarted.
/// </summary>
internal static class AudioSubsystem
{
    /// <summary>
    /// How long to ask for the same driver after its sound server has ended. The server is usually back at once, but another
    /// driver would take over the sound card, and the server would never get it back.
    /// </summary>
    private const double MaxServerWaitSeconds = 10;

    private static bool isStarted;
    private static string? lostDriver;
    private static long lostAt;

    /// <summary>Whether the system has any device; cheap enough to be asked again and again.</summary>
    public static bool HasDevices
    {
        get
        {
            if (!isStarted) return false;
            using SDLArray<SDL_AudioDeviceID>? devices = SDL_GetAudioPlaybackDevices();
            return devices is { Count: > 0 };
        }
    }

    public static bool HasDevice(string name)
    {
        using SDLArray<SDL_AudioDeviceID>? devices = SDL_GetAudioPlaybackDevices();
        for (int i = 0; i < (devices?.Count ?? 0); i++)
            if (SDL_GetAudioDeviceName(devices![i]) == name) return true;
        return false;
    }

    /// <summary>
    /// Whether a larger buffer delays the sound by exactly the added size. Windows ignores the requested size; PipeWire and macOS
    /// queue several buffers.
    /// </summary>
    public static bool HasPredictableDelay => SDL_GetCurrentAudioDriver() == "pulseaudio";

    /// <summary>Whether the sound server has just ended, and may be back in a moment.</summary>
    public static bool AwaitsServer => lostDriver != null && Stopwatch.GetElapsedTime(lostAt).TotalSeconds < MaxServerWaitSeconds;

    public static bool Start()
    {
        if (isStarted) return true;
        isStarted = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isStarted && OperatingSystem.IsLinux()) RaiseServerThreadPriority();
        return isStarted;
    }

    public static void RecordLostServer()
    {
        lostDriver = SDL_GetCurrentAudioDriver();
        lostAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Restarts the subsystem. Must not be called while a stream is open.</summary>
    public static bool Restart()
    {
        if (isStarted)
        {
            // Handle pending events first. After the end of the subsystem, SDL would still report a removed device and access
            // memory that it has freed.
            SDL_PumpEvents();
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        isStarted = false;
        if (AwaitsServer) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, lostDriver!);
        else SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        return Start();
    }

    /// <summary>
    /// Raises the priority of the two threads on which SDL talks to the sound server. They share a lock, and one of them has the
    /// lowest priority, so mixed sound could wait for up to a second on a busy machine. They get the same priority as the
    /// device's thread.
    /// </summary>
    [SupportedOSPlatform("linux")]
    private static void RaiseServerThreadPriority()
    {
        const int ordinaryPolicy = 0;
        foreach (string threadFolder in Directory.EnumerateDirectories("/proc/self/task"))
            if (NameOf(threadFolder) is "PulseMainloop" or "PulseHotplug")
                SDL_SetLinuxThreadPriorityAndPolicy(long.Parse(Path.GetFileName(threadFolder)),
                    (int)SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL, ordinaryPolicy);
    }

    private static string NameOf(string threadFolder)
    {
        try
        {
            return File.ReadAllText(Path.Combine(threadFolder, "comm")).TrimEnd();
        }
        catch (IOException)
        {
            // The thread has just ended.
            return "";
        }
    }
}
