namespace Tessaroon;

/// <summary>Addresses and accounts of online services. If one is empty, its feature is silently disabled.</summary>
public static class OnlineServices
{
    private const string SettingsFile = "data/services.json";

    private static readonly Lazy<Dictionary<string, object?>> settings =
        new(static () => Json.ParseObject(Content.ReadText(SettingsFile) ?? "") ?? []);

    /// <summary>ID of the game's application in the chat service.</summary>
    public static string DiscordApplicationId => Read("discordApplication");
    /// <summary>Page where players can submit levels to be featured.</summary>
    public static string LevelSubmissionPage => Read("featuringPage");
    public static string SupportMail => Read("supportMail");
    public static string SupportFaq => Read("supportFaq");
    public static string SupportDiscord => Read("supportDiscord");
    public static string SupportSteam => Read("supportSteam");
    /// <summary>Address of the list of artists who were asked for permission to use their music.</summary>
    public static string ArtistList => Read("artistList");
    /// <summary>Address of an artist's page, without the artist's number at the end.</summary>
    public static string ArtistPage => Read("artistPage");
    /// <summary>The game's page in the store, where players can review it.</summary>
    public static string StorePage => Read("reviewPage");

    /// <summary>Linked in the pause menu, like the next three.</summary>
    public static string HomePage => Read("homePage");
    public static string YoutubeChannel => Read("youtubeChannel");
    public static string TwitterAccount => Read("twitterAccount");
    public static string BlueskyProfile => Read("blueskyProfile");
    public static string DiscordInvitation => Read("discordInvitation");
    public static string QQGroup => Read("qqGroup");
    /// <summary>Address that receives the calibration results of phones.</summary>
    public static string CalibrationUpload => Read("calibrationUpload");
    public static string PrivacyPage => Read("privacyPage");
    /// <summary>Address of the news for the sign on the map.</summary>
    public static string NewsFeed => Read("newsFeed");

    /// <summary>
    /// Sites whose share links are converted to direct downloads. For a link to the video site's redirect page, its target is
    /// used.
    /// </summary>
    public static string VideoSiteDomain => Read("videoDomain");
    public static string DriveHost => Read("driveHost");
    public static string DriveDownloadAddress => Read("driveDownloadAddress");
    public static string FileHostDomain => Read("fileDomain");
    public static string FileHostDownloadAddress => Read("fileAddress");

    private static string Read(string name) => settings.Value.GetValueOrDefault(name) as string ?? "";
}
