namespace Tessaroon;

/// <summary>Shows on the player's chat service what is being played; does nothing when no client runs.</summary>
public sealed class DiscordController : QuorBase
{
    public static DiscordController? instance;
    /// <summary>The next frame sends the activity.</summary>
    public static bool shouldUpdatePresence = true;
    public static string? currentUsername;
    public static long currentUserID = -1;
    public static bool isBirthday;

    public void UpdatePresence() { } // declared only
}
