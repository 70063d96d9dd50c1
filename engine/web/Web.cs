using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Asks servers for texts, data and files. Addresses come from players and levels too: only web addresses pass.
/// </summary>
public static class Web
{
    public const float UsualSeconds = 30;
    public const long UsualBytes = 32_000_000;

    private static readonly string[] encryption =
        ["libssl.so.3", "libssl.so.1.1", "libssl.so.1.0.2", "libssl.so.1.0.0", "libssl.so.10"];
    private static readonly Lazy<bool> canEncrypt = new(static () => !OperatingSystem.IsLinux() || encryption.Any(Exists));

    /// <summary>Time is limited for each request instead.</summary>
    internal static HttpClient Client { get; } = new() { Timeout = Timeout.InfiniteTimeSpan };

    public static WebRequest Get(string address, float limitSeconds = UsualSeconds, long limitBytes = UsualBytes) =>
        new(new HttpRequestMessage(HttpMethod.Get, Checked(address)), limitSeconds, limitBytes, path: null);

    /// <summary>
    /// Writes the answer to a file, which appears once it is whole. The limit is how long nothing may come: a large file on a
    /// slow line takes its time.
    /// </summary>
    public static WebRequest Download(string address, string path, float limitSeconds, long limitBytes) =>
        new(new HttpRequestMessage(HttpMethod.Get, Checked(address)), limitSeconds, limitBytes, path);

    /// <summary>Sends the fields of a form, texts and files.</summary>
    public static WebRequest Post(string address, MultipartFormDataContent form, float limitSeconds = UsualSeconds) =>
        new(new HttpRequestMessage(HttpMethod.Post, Checked(address)) { Content = form }, limitSeconds, UsualBytes, path: null);

    public static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https";

    /// <summary>Where encryption is missing, the framework would end the program at the first address that asks for it.</summary>
    public static bool CanOpen(string address) =>
        !address.StartsWith("https:", StringComparison.OrdinalIgnoreCase) || canEncrypt.Value;

    private static bool Exists(string library)
    {
        if (!NativeLibrary.TryLoad(library, out nint handle)) return false;
        NativeLibrary.Free(handle);
        return true;
    }

    private static Uri Checked(string address) =>
        IsWebAddress(address)
            ? new Uri(address)
            : throw new ArgumentException($"\"{address}\" is no web address", nameof(address));
}
