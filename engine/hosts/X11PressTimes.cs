using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Gives presses and releases on X11 their exact time. SDL sets an event's timestamp when it reads the event, up to a frame late.
/// This class sees the X server's event just before SDL converts it, and writes the server's time to SDL's event.
/// </summary>
internal static unsafe class X11PressTimes
{
    // Xlib's event types, and the offsets of their fields in 64-bit programs.
    private const int FirstButtonOrKey = 2, LastButtonOrKey = 5, ExtensionEvent = 35;
    private const int DisplayAt = 24, ExtensionAt = 32, DataAt = 48, TimeAt = 56, DataTimeAt = 40;
    private const long NanosecondsPerMs = 1_000_000;
    /// <summary>A greater age means that the server's clock has another starting point, as on another machine.</summary>
    private const uint LongestAgeMs = 1000;

    /// <summary>
    /// Time of the X event that SDL is about to convert, in milliseconds (32 bits); null unless it comes from a key, a button or
    /// the input extension.
    /// </summary>
    private static uint? serverMs;
    private static int inputExtension;

    public static void Begin()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !Environment.Is64BitProcess) return;
        SDL_SetX11EventHook(&Note, 0);
        SDL_AddEventWatch(&Write, 0);
    }

    public static void End()
    {
        SDL_SetX11EventHook(null, 0);
        SDL_RemoveEventWatch(&Write, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Note(IntPtr _, IntPtr serverEvent)
    {
        byte* fields = (byte*)serverEvent;
        serverMs = *(int*)fields switch
        {
            >= FirstButtonOrKey and <= LastButtonOrKey => *(uint*)(fields + TimeAt),
            ExtensionEvent when IsInput(fields) => *(uint*)(*(byte**)(fields + DataAt) + DataTimeAt),
            _ => null,
        };
        return true;
    }

    /// <summary>Whether the event is from the input extension (mouse buttons, fingers). Its number varies by server.</summary>
    private static bool IsInput(byte* fields)
    {
        if (inputExtension == 0)
        {
            int firstEvent, firstError;
            fixed (byte* name = "XInputExtension"u8)
            fixed (int* number = &inputExtension)
                XQueryExtension(*(IntPtr*)(fields + DisplayAt), name, number, &firstEvent, &firstError);
        }
        return *(int*)(fields + ExtensionAt) == inputExtension && *(byte**)(fields + DataAt) != null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Write(IntPtr _, SDL_Event* happened)
    {
        if (serverMs is not { } then || !IsPressOrRelease(happened->Type)) return true;
        long now = Stopwatch.GetTimestamp();
        uint ageMs = (uint)(now / NanosecondsPerMs) - then;
        if (ageMs < LongestAgeMs)
            happened->common.timestamp = SDL_GetTicksNS() - (ulong)(ageMs * NanosecondsPerMs + now % NanosecondsPerMs);
        return true;
    }

    private static bool IsPressOrRelease(SDL_EventType type) => type is SDL_EventType.SDL_EVENT_KEY_DOWN
        or SDL_EventType.SDL_EVENT_KEY_UP or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
        or SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP;

    [DllImport("libX11.so.6")]
    private static extern int XQueryExtension(IntPtr display, byte* name, int* number, int* firstEvent, int* firstError);
}
