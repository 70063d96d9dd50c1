using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>The system's clipboard; in a run without a window, a clipboard of the game's own.</summary>
public static class Clipboard
{
    private static string ownText = "";

    private static bool HasSystemClipboard => SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_VIDEO) != 0;

    public static string Text
    {
        get => HasSystemClipboard ? SDL_GetClipboardText() ?? "" : ownText;
        set
        {
            ownText = value;
            if (HasSystemClipboard && !SDL_SetClipboardText(value)) Log.Warning($"The text could not be copied: {SDL_GetError()}");
        }
    }
}
