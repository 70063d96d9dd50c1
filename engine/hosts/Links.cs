using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Opens addresses in the player's browser or mail program.</summary>
public static class Links
{
    private static readonly string[] allowedSchemes = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    /// <summary>
    /// Does nothing if the address is empty. Only web and mail addresses are opened: links also come from level files, and any
    /// other kind could start a program.
    /// </summary>
    public static void Open(string? address)
    {
        if (string.IsNullOrWhiteSpace(address)) return;
        if (!IsAllowed(address)) Log.Warning($"\"{address}\" is no web or mail address and is not opened");
        else if (!SDL_OpenURL(address)) Log.Warning($"\"{address}\" could not be opened: {SDL_GetError()}");
    }

    internal static bool IsAllowed(string address) =>
        Uri.TryCreate(address.Trim(), UriKind.Absolute, out Uri? uri) && allowedSchemes.Contains(uri.Scheme);
}
