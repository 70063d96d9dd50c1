using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Sends requests to web servers. Only http and https addresses are accepted, because players enter some of them.
/// </summary>
public static class Web
{
    public const float DefaultTimeoutSeconds = 30;
    public const long DefaultMaxBytes = 32_000_000;

    private static readonly string[] sslLibraries =
        ["libssl.so.3", "libssl.so.1.1", "libssl.so.1.0.2", "libssl.so.1.0.0", "libssl.so.10"];
    private static readonly Lazy<bool> canEncrypt = new(static () => !OperatingSystem.IsLinux() || sslLibraries.Any(CanLoad));

    /// <summary>Has no timeout of its own, because each request has one.</summary>
    internal static HttpClient Client { get; } = new() { Timeout = Timeout.InfiniteTimeSpan };

    public static WebRequest Get(string address, float timeoutSeconds = DefaultTimeoutSeconds, long maxBytes = DefaultMaxBytes) =>
        new(new HttpRequestMessage(HttpMethod.Get, ParseAddress(address)), timeoutSeconds, maxBytes, path: null);

    /// <summary>
    /// Downloads to a file, which appears once it is complete. The time limit applies to pauses in the transfer, not to the whole
    /// of it, because a large file can take long on a slow connection.
    /// </summary>
    public static WebRequest Download(string address, string path, float timeoutSeconds, long maxBytes) =>
        new(new HttpRequestMessage(HttpMethod.Get, ParseAddress(address)), timeoutSeconds, maxBytes, path);

    /// <summary>Sends a form with text fields and files.</summary>
    public static WebRequest Post(string address, MultipartFormDataContent form, float timeoutSeconds = DefaultTimeoutSeconds) =>
        new(new HttpRequestMessage(HttpMethod.Post, ParseAddress(address)) { Content = form }, timeoutSeconds, DefaultMaxBytes, path: null);

    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https";

    /// <summary>False for https on Linux without OpenSSL: .NET would end the program at the first such connection.</summary>
    public static bool CanOpen(string address) =>
        !address.StartsWith("https:", StringComparison.OrdinalIgnoreCase) || canEncrypt.Value;

    private static bool CanLoad(string library)
    {
        if (!NativeLibrary.TryLoad(library, out nint handle)) return false;
        NativeLibrary.Free(handle);
        return true;
    }

    private static Uri ParseAddress(string address) =>
        IsWebAddress(address)
            ? new Uri(address)
            : throw new ArgumentException($"\"{address}\" is no web address", nameof(address));
}
