using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Keeps Linux sound libraries from writing errors to the terminal each time the game looks for a device. Players can't do
/// anything about them. Must be called before the libraries are started.
/// </summary>
internal static unsafe class SoundLibraryErrors
{
    public static void Suppress()
    {
        if (!OperatingSystem.IsLinux()) return;
        SDL_setenv_unsafe("PIPEWIRE_DEBUG", "0", 0);
        if (!NativeLibrary.TryLoad("libasound.so.2", out nint alsa)) return;
        if (NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)setHandler)(&Ignore);
    }

    /// <summary>Called with a file, a line and a message, all of which are ignored.</summary>
    [UnmanagedCallersOnly]
    private static void Ignore() { }
}
