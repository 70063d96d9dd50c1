using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>The text that the player copied last, here or in another program; empty in a run without a window.</summary>
public static class Clipboard
{
    public static string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value)) Log.Warning($"The text could not be copied: {SDL_GetError()}");
        }
    }
}
