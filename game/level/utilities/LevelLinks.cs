/*
 * Unwraps a redirect of the video site first, then tests the resulting link against the drive host
 * and finally against the file host's domain. The first match decides how the download address is
 * built.
 */
namespace Tessaroon;

/// <summary>
/// Converts share links of some sites to direct downloads. The sites are set in data/services.json; an empty one is disabled.
/// </summary>
public sealed record LevelLinks(
    string VideoSiteDomain = "", string DriveHost = "", string DriveDownloadAddress = "",
    string FileHostDomain = "", string FileHostDownloadAddress = "")
{
    public static LevelLinks Current { get; set; } = new(OnlineServices.VideoSiteDomain, OnlineServices.DriveHost,
        OnlineServices.DriveDownloadAddress, OnlineServices.FileHostDomain, OnlineServices.FileHostDownloadAddress);

    /// <summary>The direct download address for a shared link; other links come back unchanged.</summary>
    public string ToDownloadAddress(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? link)) return url;
        // This comes first so that a drive or file host link inside a redirect is converted too.
        // Only one redirect is unwrapped.
        if (IsOnDomain(VideoSiteDomain, link) && link.AbsolutePath.StartsWith("/redirect", StringComparison.Ordinal))
        {
            if (QelEditorUtils.ParseQueryString(link.Query).GetValueOrDefault("q") is not { } target) return url;
            // From here on, an unconverted link comes back as the redirect's target, not as the
            // redirect.
            url = target;
            if (!Uri.TryCreate(url, UriKind.Absolute, out link)) return url;
        }
        // The length check matters because links such as file URLs can have an empty host, which
        // would equal an empty setting.
        if (DriveHost.Length > 0 && link.Host.Equals(DriveHost, StringComparison.OrdinalIgnoreCase))
            return $"{DriveDownloadAddress}/uc?id={Uri.EscapeDataString(DriveId(link))}&export=download&confirm=t";
        if (!IsOnDomain(FileHostDomain, link)) return url;
        Dictionary<string, string?> query = QelEditorUtils.ParseQueryString(link.Query);
        // Replaces an existing "dl" value and keeps the other parameters.
        query["dl"] = "1";
        return $"{FileHostDownloadAddress}{link.AbsolutePath}?{QelEditorUtils.BuildQueryString(query)}";
    }

    private static string DriveId(Uri link)
    {
        string path = link.AbsolutePath;
        // "/file/d/abc/view" splits into "", "file", "d", "abc" and "view", so the id has index 3.
        // It is unescaped because the caller escapes it again.
        if (path.StartsWith("/file/d/", StringComparison.Ordinal)) return Uri.UnescapeDataString(path.Split('/')[3]);
        bool hasIdInQuery = path.StartsWith("/open", StringComparison.Ordinal)
            || path.StartsWith("/uc", StringComparison.Ordinal);
        return hasIdInQuery ? QelEditorUtils.ParseQueryString(link.Query).GetValueOrDefault("id") ?? "" : "";
    }

    /// <summary>
    /// The added dots let "ab.c" match "ab.c" and "x.ab.c", but not "xab.c".
    /// </summary>
    private static bool IsOnDomain(string domain, Uri link) =>
        domain.Length > 0 && ("." + link.Host).EndsWith("." + domain, StringComparison.OrdinalIgnoreCase);
}
