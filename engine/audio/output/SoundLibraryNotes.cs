using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Linux' sound libraries tell the terminal what they miss each time a device is looked for; players can do nothing
/// with it. The window's host stops that before it starts them.</summary>
internal static unsafe class SoundLibraryNotes
{
    public static void Silence()
    {
        if (!OperatingSystem.IsLinux()) return;
        SDL_setenv_unsafe("PIPEWIRE_DEBUG", "0", 0);
        if (!NativeLibrary.TryLoad("libasound.so.2", out nint alsa)) return;
        if (NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)setHandler)(&Ignore);
    }

    /// <summary>Is called with a file, a line and words, and looks at none of them.</summary>
    [UnmanagedCallersOnly]
    private static void Ignore() { }
}
