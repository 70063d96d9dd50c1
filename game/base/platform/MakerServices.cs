namespace Tessaroon;

/// <summary>Addresses and accounts of the maker's own services. An empty one switches its feature off without a word.</summary>
public static class MakerServices
{
    private const string File = "data/services.json";

    private static readonly Lazy<Dictionary<string, object?>> settings =
        new(static () => Json.ParseObject(Content.ReadText(File) ?? "") ?? []);

    /// <summary>The game's application in the chat service.</summary>
    public static string DiscordApplication => Read("discordApplication");
    /// <summary>Where players hand in levels to be featured.</summary>
    public static string FeaturingPage => Read("featuringPage");
    public static string SupportMail => Read("supportMail");
    public static string SupportFaq => Read("supportFaq");
    public static string SupportDiscord => Read("supportDiscord");
    public static string SupportSteam => Read("supportSteam");
    /// <summary>The list of artists who were asked for their music.</summary>
    public static string ArtistList => Read("artistList");
    /// <summary>What stands before an artist's number in the address of the artist's page.</summary>
    public static string ArtistPage => Read("artistPage");
    /// <summary>The game in the store, where players can say what they think of it.</summary>
    public static string ReviewPage => Read("reviewPage");

    /// <summary>Pages that the pause menu offers.</summary>
    public static string HomePage => Read("homePage");
    public static string YoutubeChannel => Read("youtubeChannel");
    public static string TwitterAccount => Read("twitterAccount");
    public static string BlueskyProfile => Read("blueskyProfile");
    public static string DiscordInvitation => Read("discordInvitation");
    public static string QQGroup => Read("qqGroup");
    /// <summary>Takes what phones have measured in the calibration.</summary>
    public static string CalibrationUpload => Read("calibrationUpload");
    public static string PrivacyPage => Read("privacyPage");
    /// <summary>News for the sign on the map.</summary>
    public static string NewsFeed => Read("newsFeed");

    /// <summary>Sites whose shared links lead to levels: whose redirections are followed, and where their files are fetched.</summary>
    public static string VideoDomain => Read("videoDomain");
    public static string DriveHost => Read("driveHost");
    public static string DriveDownloadAddress => Read("driveDownloadAddress");
    public static string FileDomain => Read("fileDomain");
    public static string FileAddress => Read("fileAddress");

    private static string Read(string name) => settings.Value.GetValueOrDefault(name) as string ?? "";
}
