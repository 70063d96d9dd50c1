/*
 * Turns the current scene, level and progress into short texts and sends them to the Discord
 * client. UpdatePresence takes them from Hidden or Current, depending on the player's setting, and
 * Current leaves level files to OfLevelFile. Texts are shortened only on sending, so the methods
 * that build them need not watch the length. Without a client nothing is sent, and the request
 * flag stays set.
 */
using System.Globalization;
using DiscordRPC;

namespace Tessaroon;

// What the chat service shows for each place in the game.
public sealed partial class DiscordController
{
    private const int LongestText = 60;

    internal readonly record struct Activity(string Details = "", string State = "", string ImageText = "");

    public void UpdatePresence()
    {
        if (discord == null) return;
        shouldUpdatePresence = false;
        Activity activity = Persistence.hideRichPresenceDetails ? Hidden() : Current();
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
            // The service is a courtesy; the next change of scene tries again.
        }
    }

    /// <summary>
    /// A text of 60 characters stays whole; one of 61 keeps its first 57 and gets three dots, which
    /// makes 60 again.
    /// </summary>
    internal static string Validate(string text) => text.Length <= LongestText ? text : text[..(LongestText - 3)] + "...";

    internal static Activity Current()
    {
        if (sceneName == GCNS.sceneLevelSelect)
            return new Activity(QelString.Get("discord.inLevelSelect"), StateOfProgress(Persistence.GetOverallProgressStage()));
        // Tested before the browser's scene, so an open level file takes precedence over the
        // browser's text. An official level goes on to the tests below.
        if (controller.Exists() && customLevel.Exists() && !isOfficialLevel) return OfLevelFile();
        if (sceneName == GCNS.sceneCustomLevelSelect) return new Activity(QelString.Get("discord.inCustomLevelSelect"));
        if (!controller.Exists() || !controller.gameworld) return default;
        string level = GetLocalizedLevelName(GCS.internalLevelName ?? currentLevel).RemoveRichTags() + SpeedSuffix();
        return new Activity(QelString.Get("discord.playing"), level, level);
    }

    private static Activity OfLevelFile()
    {
        string caption = customLevel.levelData.fullCaption;
        if (!isLevelEditor) return new Activity(QelString.Get("discord.playing"), caption + SpeedSuffix());
        // A level without a path has not been saved, so only the editor is named and the caption
        // is left out.
        bool isSaved = !string.IsNullOrEmpty(editor.customLevel.levelPath);
        string state = isSaved ? QelString.Get("discord.editedLevel", ("level", caption)) : "";
        return new Activity(QelString.Get("discord.inLevelEditor"), state);
    }

    private static string StateOfProgress(int stage) => stage switch
    {
        >= 5 and <= 8 => QelString.Get("levelSelect.GameComplete"),
        9 => QelString.Get("levelSelect.GameCompleteFull"),
        10 => QelString.Get("levelSelect.GameCompleteFullPure"),
        _ => "",
    };

    private static string SpeedSuffix()
    {
        // A speed trial takes precedence over the editor's playback speed; anywhere else the speed
        // counts as 1.
        float speed = GCS.speedTrialMode ? GCS.currentSpeedTrial : isLevelEditor ? editor.playbackSpeed : 1;
        if (scrMisc.ApproximatelyFloor(speed, 1)) return "";
        string multiplier = conductor.song.Pitch.ToString("0.0#", CultureInfo.InvariantCulture);
        return $" ({QelString.Get("levelSelect.multiplier", ("multiplier", multiplier))})";
    }

    private Activity Hidden() => new(
        devPresenceStringDict.GetValueOrDefault("details") as string ?? "Clearing space dust ☄️",
        devPresenceStringDict.GetValueOrDefault("state") as string ?? "",
        devPresenceStringDict.GetValueOrDefault("largeImageText") as string ?? "Hello!");
}
