using System.Diagnostics;
using System.Runtime.Versioning;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine.Sdl;

/// <summary>
/// The window library's sound part, which knows the system's devices. When the sound server ends it keeps the dead ones, and
/// lets them be opened as if they played; only begun anew does it find the server again.
/// </summary>
internal static class DeviceLibrary
{
    /// <summary>
    /// A server that ends is mostly back at once. For so long its driver is asked for again: another one would take the card for
    /// itself, and the server would never get it back.
    /// </summary>
    private const double LoyalSeconds = 10;

    private static bool isReady;
    private static string? lostDriver;
    private static long lostAt;

    /// <summary>Whether the system has any device; cheap enough to be asked again and again.</summary>
    public static bool HasDevices
    {
        get
        {
            if (!isReady) return false;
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

    /// <summary>The server has just ended, and may be back in a moment.</summary>
    public static bool AwaitsServer => lostDriver != null && Stopwatch.GetElapsedTime(lostAt).TotalSeconds < LoyalSeconds;

    public static bool Begin()
    {
        if (isReady) return true;
        isReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (isReady && OperatingSystem.IsLinux()) HurryServerThreads();
        return isReady;
    }

    public static void NoteLostServer()
    {
        lostDriver = SDL_GetCurrentAudioDriver();
        lostAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Only while no stream is open.</summary>
    public static bool BeginAnew()
    {
        if (isReady)
        {
            // Once ended, it would still tell of a device that has gone, and look at what it has freed.
            SDL_PumpEvents();
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        }
        isReady = false;
        if (AwaitsServer) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, lostDriver!);
        else SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        return Begin();
    }

    /// <summary>
    /// The library talks to the sound server on two threads that share a lock, one of them of the lowest priority. What its device's
    /// thread has mixed waits for both, on a busy machine for up to a second: so they get the priority of that one.
    /// </summary>
    [SupportedOSPlatform("linux")]
    private static void HurryServerThreads()
    {
        const int ordinaryPolicy = 0;
        foreach (string thread in Directory.EnumerateDirectories("/proc/self/task"))
            if (NameOf(thread) is "PulseMainloop" or "PulseHotplug")
                SDL_SetLinuxThreadPriorityAndPolicy(long.Parse(Path.GetFileName(thread)),
                    (int)SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL, ordinaryPolicy);
    }

    private static string NameOf(string thread)
    {
        try
        {
            return File.ReadAllText(Path.Combine(thread, "comm")).TrimEnd();
        }
        catch (IOException)
        {
            // It has just ended.
            return "";
        }
    }
}
