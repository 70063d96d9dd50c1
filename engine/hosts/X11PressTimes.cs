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
    private const int FirstKeyOrButtonEvent = 2, LastKeyOrButtonEvent = 5, ExtensionEvent = 35;
    private const int DisplayOffset = 24, ExtensionOffset = 32, DataOffset = 48, TimeOffset = 56, DataTimeOffset = 40;
    private const long NanosecondsPerMs = 1_000_000;
    /// <summary>A greater age means that the server's clock has another starting point, as on another machine.</summary>
    private const uint MaxAgeMs = 1000;

    /// <summary>
    /// Time of the X event that SDL is about to convert, in milliseconds (32 bits); null unless it comes from a key, a button or
    /// the input extension.
    /// </summary>
    private static uint? serverTimeMs;
    private static int inputExtensionNumber;

    public static void Begin()
    {
        if (SDL_GetCurrentVideoDriver() != "x11" || !Environment.Is64BitProcess) return;
        SDL_SetX11EventHook(&RecordServerTime, 0);
        SDL_AddEventWatch(&CorrectTimestamp, 0);
    }

    public static void End()
    {
        SDL_SetX11EventHook(null, 0);
        SDL_RemoveEventWatch(&CorrectTimestamp, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool RecordServerTime(IntPtr _, IntPtr serverEvent)
    {
        byte* fields = (byte*)serverEvent;
        serverTimeMs = *(int*)fields switch
        {
            >= FirstKeyOrButtonEvent and <= LastKeyOrButtonEvent => *(uint*)(fields + TimeOffset),
            ExtensionEvent when IsFromInputExtension(fields) => *(uint*)(*(byte**)(fields + DataOffset) + DataTimeOffset),
            _ => null,
        };
        return true;
    }

    /// <summary>Whether the event is from the input extension (mouse buttons, fingers). Its number varies by server.</summary>
    private static bool IsFromInputExtension(byte* fields)
    {
        if (inputExtensionNumber == 0)
        {
            int firstEvent, firstError;
            fixed (byte* name = "XInputExtension"u8)
            fixed (int* number = &inputExtensionNumber)
                XQueryExtension(*(IntPtr*)(fields + DisplayOffset), name, number, &firstEvent, &firstError);
        }
        return *(int*)(fields + ExtensionOffset) == inputExtensionNumber && *(byte**)(fields + DataOffset) != null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool CorrectTimestamp(IntPtr _, SDL_Event* sdlEvent)
    {
        if (serverTimeMs is not { } eventMs || !IsPressOrRelease(sdlEvent->Type)) return true;
        long now = Stopwatch.GetTimestamp();
        uint ageMs = (uint)(now / NanosecondsPerMs) - eventMs;
        if (ageMs < MaxAgeMs)
            sdlEvent->common.timestamp = SDL_GetTicksNS() - (ulong)(ageMs * NanosecondsPerMs + now % NanosecondsPerMs);
        return true;
    }

    private static bool IsPressOrRelease(SDL_EventType type) => type is SDL_EventType.SDL_EVENT_KEY_DOWN
        or SDL_EventType.SDL_EVENT_KEY_UP or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
        or SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP;

    [DllImport("libX11.so.6")]
    private static extern int XQueryExtension(IntPtr display, byte* name, int* number, int* firstEvent, int* firstError);
}
