/*
 * Keeps a Discord client alive across the game and sends it an activity when one is requested.
 * Begin creates the component, OnEnable connects, and Update handles the client's events before it
 * sends, so a sign-in can still affect the activity of the same frame. Other code requests an
 * update by setting shouldUpdatePresence. A null client means that there is no connection, and
 * both Update and UpdatePresence then return at once.
 */
using System.Globalization;
using DiscordRPC;

namespace Tessaroon;

/// <summary>Shows what is being played in the player's chat service. Does nothing if its client isn't running.</summary>
public sealed class DiscordController : QuorBase
{
    public static DiscordController? instance;
    /// <summary>Whether to send the activity in the next frame.</summary>
    public static bool shouldUpdatePresence = true;
    public static string? currentUsername;
    /// <summary>
    /// Stays -1 until the client reports who is signed in.
    /// </summary>
    public static long currentUserID = -1;
    public static bool isBirthday;

    private DiscordRpcClient? discord;
    /// <summary>
    /// Personal texts for developers by user name. Once a developer has signed in, it only contains that person's texts.
    /// </summary>
    private Dictionary<string, object?> devPresenceStringDict = [];

    /// <summary>Does nothing if no application is configured for the chat service.</summary>
    public static void Begin()
    {
        if (OnlineServices.DiscordApplicationId.Length == 0) return;
        var holder = new SceneObject("Discord");
        Scenes.Keep(holder);
        holder.Add<DiscordController>();
    }

    public override void OnEnable()
    {
        // The first component keeps the connection; another one returns here without opening a
        // second client.
        if (instance.Exists()) return;
        instance = this;
        devPresenceStringDict = Json.ParseObject(Content.ReadText("data/DevDiscordStrings.json") ?? "") ?? [];
        try
        {
            // With autoEvents off, the library queues its events until Invoke is called.
            // HandleUser therefore runs inside Update and can change the shared fields without a
            // lock.
            discord = new DiscordRpcClient(OnlineServices.DiscordApplicationId, autoEvents: false);
            // Subscribed before Initialize, so that the first ready event has a handler.
            discord.OnReady += (_, ready) => HandleUser(ready.User);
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

    private void HandleUser(User user)
    {
        currentUsername = user.Username;
        currentUserID = (long)user.ID;
        // Worked out at sign-in from the local date, so it does not change at midnight. Dates have
        // no leading zeros: on 7 March the line "3/7,42" matches user 42, but "03/07,42" does not.
        // A missing file means no birthdays.
        isBirthday = IsBirthdayOf(currentUserID, DateTime.Now, Content.ReadText("data/birthdays.txt") ?? "");
        // Users without an entry keep the whole dictionary, and GetHiddenActivity then falls back
        // to its general texts.
        if (devPresenceStringDict.GetValueOrDefault(user.Username) is not Dictionary<string, object?> ownTexts) return;
        devPresenceStringDict = ownTexts;
        // The activity may already have been sent with the general texts, so it is requested
        // again.
        shouldUpdatePresence = true;
    }

    /// <summary>
    /// <paramref name="birthdays"/> has one line for each birthday, in the form "month/day,user". Other lines are ignored.
    /// </summary>
    internal static bool IsBirthdayOf(long user, DateTime today, string birthdays) =>
        birthdays.Split('\n')
            .Any(line => line.Trim().Split(',') is [var day, var id] && long.TryParse(id, out long listed) && listed == user
            && day == $"{today.Month}/{today.Day}");

    public void UpdatePresence()
    {
        if (discord == null) return;
        // Cleared before the attempt, because Update would otherwise repeat a failing call in
        // every frame.
        shouldUpdatePresence = false;
        Activity activity = Persistence.hideRichPresenceDetails ? GetHiddenActivity() : GetCurrentActivity();
        try
        {
            discord.SetPresence(new RichPresence
            {
                Details = Validate(activity.Details),
                State = Validate(activity.State),
                Assets = new Assets { LargeImageKey = "planets_icon_stars", LargeImageText = Validate(activity.ImageText) },
            });
        }
        catch (Exception)
        {
            // The chat service isn't essential. The next change of scene tries again.
        }
    }

    private const int MaxTextLength = 60;

    internal static string Validate(string text) => text.Length <= MaxTextLength ? text : text[..(MaxTextLength - 3)] + "...";

    internal static Activity GetCurrentActivity()
    {
        if (sceneName == GCNS.sceneLevelSelect)
            return new Activity(QelString.Get("discord.inLevelSelect"), ProgressText(Persistence.GetOverallProgressStage()));
        if (controller.Exists() && customLevel.Exists() && !isOfficialLevel) return GetLevelFileActivity();
        if (sceneName == GCNS.sceneCustomLevelSelect) return new Activity(QelString.Get("discord.inCustomLevelSelect"));
        if (!controller.Exists() || !controller.gameworld) return default;
        // Tags are removed here, before Validate shortens the text, because a cut through a tag
        // would leave half of it visible.
        string level = GetLocalizedLevelName(GCS.internalLevelName ?? currentLevel).RemoveRichTags() + SpeedSuffix();
        return new Activity(QelString.Get("discord.playing"), level, level);
    }

    private static Activity GetLevelFileActivity()
    {
        string caption = customLevel.levelData.fullCaption;
        if (!isLevelEditor) return new Activity(QelString.Get("discord.playing"), caption + SpeedSuffix());
        bool isSaved = !string.IsNullOrEmpty(editor.customLevel.levelPath);
        string state = isSaved ? QelString.Get("discord.editedLevel", ("level", caption)) : "";
        return new Activity(QelString.Get("discord.inLevelEditor"), state);
    }

    /// <summary>
    /// Stages below 5 or above 10 give no text, so the map is then shown without a state.
    /// </summary>
    private static string ProgressText(int stage) => stage switch
    {
        >= 5 and <= 8 => QelString.Get("levelSelect.GameComplete"),
        9 => QelString.Get("levelSelect.GameCompleteFull"),
        10 => QelString.Get("levelSelect.GameCompleteFullPure"),
        _ => "",
    };

    private static string SpeedSuffix()
    {
        float speed = GCS.speedTrialMode ? GCS.currentSpeedTrial : isLevelEditor ? editor.playbackSpeed : 1;
        if (scrMisc.ApproximatelyFloor(speed, 1)) return "";
        // The number shown is the song's pitch, not the speed tested above. It has one or two
        // decimals, and a point in every language: 2 gives "2.0" and 1.25 gives "1.25".
        string multiplier = conductor.song.Pitch.ToString("0.0#", CultureInfo.InvariantCulture);
        return $" ({QelString.Get("levelSelect.multiplier", ("multiplier", multiplier))})";
    }

    /// <summary>
    /// The keys are looked up at the top level, where personal texts stand only after HandleUser
    /// has replaced the dictionary. Before that its keys are user names, so the fallbacks apply. A
    /// value that is not a string also gives the fallback.
    /// </summary>
    private Activity GetHiddenActivity() => new(
        devPresenceStringDict.GetValueOrDefault("details") as string ?? "Clearing space dust ☄️",
        devPresenceStringDict.GetValueOrDefault("state") as string ?? "",
        devPresenceStringDict.GetValueOrDefault("largeImageText") as string ?? "Hello!");

    internal readonly record struct Activity(string Details = "", string State = "", string ImageText = "");
}
