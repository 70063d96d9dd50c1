namespace Tessaroon.Engine;

/// <summary>
/// Asks servers for texts, data and files. Addresses come from players and levels too: only web addresses pass.
/// </summary>
public static class Web
{
    public const float UsualSeconds = 30;
    public const long UsualBytes = 32_000_000;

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

    private static Uri Checked(string address) =>
        IsWebAddress(address)
            ? new Uri(address)
            : throw new ArgumentException($"\"{address}\" is no web address", nameof(address));
}
