namespace Tessaroon;

/// <summary>
/// Opens levels and packages from links. A local file is only opened if the link itself points to it; servers can't redirect the
/// game to the player's files.
/// </summary>
public sealed partial class scnEditor
{
    private const float DownloadIdleTimeoutSeconds = 30;
    private const long MaxDownloadBytes = 1L << 30;

    private LinkWindow? linkWindow;
    private Routine? downloadCo;

    public bool downloadingLevel => downloadCo is { IsDone: false };

    public void StartLevelDownload()
    {
        if (downloadingLevel || linkWindow.OrNull() is not { } window
            || window.LinkField.Value.Trim() is not { Length: > 0 } link) return;
        window.ShowDownload(true);
        downloadCo = StartRoutine(OpenLevelFromURL(link));
    }

    /// <summary>Cancels the download, or closes the window if none is running.</summary>
    public void CancelDownload()
    {
        if (!downloadingLevel) ShowPopup(false, PopupType.OpenURL);
        else downloadCo!.Stop();
    }

    /// <summary>Closing the window cancels the download, so that it can't replace the level that is edited by then.</summary>
    internal Popup MakeLinkWindow()
    {
        linkWindow = LinkWindow.Make(popups.Transform);
        linkWindow.Popup.Closed += () => downloadCo?.Stop();
        return linkWindow.Popup;
    }

    private IEnumerator<Wait?> OpenLevelFromURL(string link)
    {
        try
        {
            if (Uri.TryCreate(link, UriKind.Absolute, out Uri? address) && address.IsFile) OpenLocalPath(address.LocalPath);
            else
            {
                var resolving = new CoroutineWithData(this, QelEditorUtils.ParseLevelURL(link));
                yield return Wait.For(resolving.coroutine);
                string directLink = (string)resolving.result!, file = TemporaryFiles.PathFor(directLink);
                if (!Web.IsWebAddress(directLink))
                {
                    ReportDownloadFailure(directLink, "it is not a web address");
                    yield break;
                }
                using WebRequest www = Web.Download(directLink, file, DownloadIdleTimeoutSeconds, MaxDownloadBytes);
                yield return www;
                if (www.HasFailed) ReportDownloadFailure(directLink, www.Error!);
                else OpenLevelOrPackage(file, isDownloaded: true);
            }
        }
        finally
        {
            linkWindow.OrNull()?.ShowDownload(false);
        }
    }

    private void ReportDownloadFailure(string address, string reason)
    {
        Log.Warning($"\"{address}\" cannot be downloaded: {reason}");
        ShowNotificationPopup(QelString.Get(
            Web.CanOpen(address) ? "editor.notification.downloadFailed" : "editor.notification.opensslMissing"));
    }

    private void OpenLocalPath(string path)
    {
        if (!Directory.Exists(path)) OpenLevelOrPackage(path, isDownloaded: false);
        else if (FindKorvexLevelOnDirectory(path) is { } level) OpenFromLink(level);
        else ShowNotificationPopup(QelString.Get("editor.notification.levelNotFound"));
    }

    /// <param name="isDownloaded">Whether the file was downloaded, and is deleted if it contains no level.</param>
    private void OpenLevelOrPackage(string file, bool isDownloaded)
    {
        if (!File.Exists(file))
        {
            ShowNotificationPopup(QelString.Get("editor.notification.loadingFailed.MissingFile"));
            return;
        }
        if (IsLevelText(file))
        {
            OpenFromLink(file);
            return;
        }
        string folder = PrepareUnpackFolder(TemporaryFiles.PathFor(file));
        if (Unpack(file, folder) is { } level) OpenFromLink(level);
        else if (isDownloaded) File.Delete(file);
    }

    private void OpenFromLink(string level)
    {
        OpenLevel(level);
        ShowPopup(false, PopupType.OpenURL);
    }

    /// <summary>The folder to unpack a package to. An existing one is deleted first, unless the open level is in it.</summary>
    private string PrepareUnpackFolder(string file)
    {
        string folder = file + "_unzip";
        if (customLevel.levelPath is { } openLevelPath && openLevelPath.StartsWith(folder, StringComparison.Ordinal))
            return QelUtils.GetAvailableDirectoryName(folder);
        if (Directory.Exists(folder)) QelDirectory.Delete(folder);
        return folder;
    }

    /// <summary>Whether the file is a level, not a package: packages are binary from the first characters on.</summary>
    private static bool IsLevelText(string file)
    {
        using var reader = new StreamReader(file);
        Span<char> first = stackalloc char[10];
        return first[..reader.Read(first)].Contains('{');
    }
}
