namespace Tessaroon;

/// <summary>
/// Downloads the list of artists who were asked about their music, when the editor starts or, if that failed, before an export.
/// </summary>
public sealed class EditorWebServices : QuorBase
{
    /// <summary>Null until the list has been downloaded. It is then kept until the program ends.</summary>
    public static List<ArtistData>? artists { get; internal set; }

    public WebServiceResult result { get; private set; }
    private WebRequest? getArtists;
    private Action? pendingCallbacks;

    /// <param name="onCompleted">Also called if the list can't be loaded, so that callers don't wait forever.</param>
    public void LoadAllArtists(Action? onCompleted = null)
    {
        if (artists != null || OnlineServices.ArtistList.Length == 0)
        {
            onCompleted?.Invoke();
            return;
        }
        pendingCallbacks += onCompleted;
        if (getArtists == null) StartRoutine(GetArtists());
    }

    public override void OnDestroy() => getArtists?.Dispose();

    private IEnumerator<Wait?> GetArtists()
    {
        getArtists = Web.Get(OnlineServices.ArtistList);
        yield return getArtists;
        Read(getArtists);
        getArtists = null;
        Action? callbacks = pendingCallbacks;
        pendingCallbacks = null;
        callbacks?.Invoke();
    }

    private void Read(WebRequest response)
    {
        result = WebServiceResult.NoResponse;
        if (response.HasFailed)
        {
            Log.Warning($"The list of artists cannot be downloaded: {response.Error}");
            return;
        }
        try
        {
            if (Json.Parse(response.Text) is not IEnumerable<object?> entries) throw new FormatException("it is not a list");
            artists = [.. entries.Select(ArtistData.Read)];
            result = WebServiceResult.Correct;
        }
        catch (FormatException error)
        {
            result = WebServiceResult.BadResponse;
            Log.Warning($"The list of artists cannot be read: {error.Message}");
        }
    }
}
