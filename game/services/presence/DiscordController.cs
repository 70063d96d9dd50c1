using DiscordRPC;

namespace Tessaroon;

/// <summary>
/// Shows on the player's chat service what is being played; does nothing when no client runs. Start-up makes one, which
/// stays for the run.
/// </summary>
public sealed partial class DiscordController : QuorBase
{
    public static DiscordController? instance;
    /// <summary>The next frame sends the activity.</summary>
    public static bool shouldUpdatePresence = true;
    public static string? currentUsername;
    public static long currentUserID = -1;
    public static bool isBirthday;

    private DiscordRpcClient? discord;
    /// <summary>Texts for the maker's own people, by user name; then those of the one who plays.</summary>
    private Dictionary<string, object?> devPresenceStringDict = [];

    /// <summary>Without an application of our own there is nothing to show.</summary>
    public static void Begin()
    {
        if (MakerServices.DiscordApplication.Length == 0) return;
        var holder = new SceneObject("Discord");
        Scenes.Keep(holder);
        holder.Add<DiscordController>();
    }

    public override void OnEnable()
    {
        if (instance.Exists()) return;
        instance = this;
        devPresenceStringDict = Json.ParseObject(Content.ReadText("data/DevDiscordStrings.json") ?? "") ?? [];
        try
        {
            discord = new DiscordRpcClient(MakerServices.DiscordApplication, autoEvents: false);
            discord.OnReady += (_, ready) => MeetUser(ready.User);
            discord.Initialize();
        }
        catch (Exception error)
        {
            Log.Message($"Discord was not initialized: {error.Message}");
            discord = null;
        }
    }

    public override void Update()
    {
        if (discord == null) return;
        discord.Invoke();
        if (shouldUpdatePresence) UpdatePresence();
    }

    public override void OnDisable()
    {
        discord?.Dispose();
        discord = null;
    }

    private void MeetUser(User user)
    {
        currentUsername = user.Username;
        currentUserID = (long)user.ID;
        isBirthday = IsBirthdayOf(currentUserID, DateTime.Now, Content.ReadText("data/birthdays.txt") ?? "");
        if (devPresenceStringDict.GetValueOrDefault(user.Username) is not Dictionary<string, object?> own) return;
        devPresenceStringDict = own;
        shouldUpdatePresence = true;
    }

    /// <summary>Each line holds "month/day,user"; others are passed over.</summary>
    internal static bool IsBirthdayOf(long user, DateTime today, string birthdays) =>
        birthdays.Split('\n')
            .Any(line => line.Trim().Split(',') is [var day, var id] && long.TryParse(id, out long listed) && listed == user
            && day == $"{today.Month}/{today.Day}");
}
