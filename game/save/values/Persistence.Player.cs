/*
 * Stores how each of the two planets looks, which prompts were shown or answered, and the counts
 * of the mini-game, each in its own SavedValue field with a static accessor in front. The bool
 * parameter red picks the field of the red planet or of the blue one. Setters for looks and
 * mini-game counts call Save at once, while those for prompts only change the value, so that
 * change waits for a later Save.
 */
namespace Tessaroon;

// The look of the player's planets, prompts that were shown, the mini-game.
public static partial class Persistence
{
    /// <summary>Colours with a special look are saved by name, all others as RRGGBB.</summary>
    private static readonly (string Name, Color Color)[] specialColors =
    [
        ("gold", PlanetRenderer.goldColor), ("rainbow", PlanetRenderer.rainbowColor),
        ("transPink", PlanetRenderer.transPinkColor), ("transBlue", PlanetRenderer.transBlueColor),
        ("nbYellow", PlanetRenderer.nbYellowColor), ("nbPurple", PlanetRenderer.nbPurpleColor),
        ("overseer", PlanetRenderer.overseerColor),
    ];

    private static readonly SavedValue<string> savedColorRed = new("colorRed", ""), savedColorBlue = new("colorBlue", "");

    /// <summary>
    /// Tries the saved text as a special name first, then as hex digits, and falls back to pure red
    /// or pure blue if neither fits, so damaged text still gives a colour.
    /// </summary>
    public static Color GetPlayerColor(bool red)
    {
        string saved = (red ? savedColorRed : savedColorBlue).Value;
        foreach ((string name, Color special) in specialColors)
            if (name == saved) return special;
        if (QelUtils.TryHexToColor(saved, out Color color)) return color;
        return red ? new Color(1, 0, 0) : new Color(0, 0, 1);
    }

    public static void SetPlayerColor(Color color, bool red)
    {
        // Array.Find gives a default tuple, whose Name is null, if nothing matches, and only then
        // is the hex form saved. IsNear also accepts colours that are merely close, so one next to
        // gold is saved as "gold" and read back as exactly that colour.
        string? name = Array.Find(specialColors, special => special.Color.IsNear(color)).Name;
        (red ? savedColorRed : savedColorBlue).Value = name ?? color.ToHex();
        Save();
    }

    private static readonly SavedValue<bool> savedCostumeRed = new("costumeRed"), savedCostumeBlue = new("costumeBlue");
    public static bool GetCostumeMode(bool red) => (red ? savedCostumeRed : savedCostumeBlue).Value;
    public static void SetCostumeMode(bool enabled, bool red)
    {
        (red ? savedCostumeRed : savedCostumeBlue).Value = enabled;
        Save();
    }

    private static readonly SavedValue<bool> savedFaceRed = new("faceRed"), savedFaceBlue = new("faceBlue");
    public static bool GetEmojiMode(bool red) => (red ? savedFaceRed : savedFaceBlue).Value;
    public static void SetEmojiMode(bool enabled, bool red)
    {
        (red ? savedFaceRed : savedFaceBlue).Value = enabled;
        Save();
    }

    private static readonly SavedValue<bool> savedShowQelOffer = new("showQelOffer", true);
    public static bool showQelOffer { get => savedShowQelOffer.Value; set => savedShowQelOffer.Value = value; }

    /// <summary>
    /// StickyFlag sets the rule that the larger value wins in a cloud merge, so true from either
    /// side outlasts false.
    /// </summary>
    private static readonly SavedValue<bool> savedKnowsMenuKey = StickyFlag("knowsMenuKey");
    /// <summary>Whether the player has used the menu before, so that the map no longer has to mention its key.</summary>
    public static bool knowsMenuKey { get => savedKnowsMenuKey.Value; set => savedKnowsMenuKey.Value = value; }

    // The key has contained this typo since the first version.
    private static readonly SavedValue<int> savedRatingDay = new("nextRatingromptDay", -1);
    /// <summary>In whole days since 1 January 2020; -1 for never.</summary>
    public static int GetNextRatingPromptDay() => savedRatingDay.Value;
    public static void SetNextRatingPromptDay(int day) => savedRatingDay.Value = day;

    private static readonly SavedValue<bool> savedHasRatedGame = StickyFlag("ratedGame");
    public static bool ratedGame { get => savedHasRatedGame.Value; set => savedHasRatedGame.Value = value; }

    /// <summary>
    /// Counts from two saves are not added in a cloud merge: 4 and 7 give 7.
    /// </summary>
    private static readonly SavedValue<int> savedKaboomClears = new("kaboomClears", cloudRule: CloudMergeRule.LargerWins);
    /// <summary>
    /// Changes the count without saving; the public setter adds the Save.
    /// </summary>
    private static void SetKaboomClears(int clears) => savedKaboomClears.Value = clears;
    public static int kaboomClears
    {
        get => savedKaboomClears.Value;
        set
        {
            SetKaboomClears(value);
            Save();
        }
    }

    private static readonly SavedValue<int> savedKaboomDeaths = new("kaboomDeaths", cloudRule: CloudMergeRule.LargerWins);
    private static void SetKaboomDeaths(int deaths) => savedKaboomDeaths.Value = deaths;
    public static int kaboomDeaths
    {
        get => savedKaboomDeaths.Value;
        set
        {
            SetKaboomDeaths(value);
            Save();
        }
    }
}
