namespace Tessaroon;

// The look of the player's planets, prompts that were shown, the mini-game.
public static partial class Persistence
{
    /// <summary>Colours that draw a look of their own are saved by name, all others as RRGGBB.</summary>
    private static readonly (string Name, Color Color)[] specialColors =
    [
        ("gold", PlanetRenderer.goldColor), ("rainbow", PlanetRenderer.rainbowColor),
        ("transPink", PlanetRenderer.transPinkColor), ("transBlue", PlanetRenderer.transBlueColor),
        ("nbYellow", PlanetRenderer.nbYellowColor), ("nbPurple", PlanetRenderer.nbPurpleColor),
        ("overseer", PlanetRenderer.overseerColor),
    ];

    public static Color GetPlayerColor(bool red)
    {
        string saved = generalPrefs.GetString(ColorKey(red));
        foreach ((string name, Color special) in specialColors)
            if (name == saved) return special;
        if (QelUtils.TryHexToColor(saved, out Color color)) return color;
        return red ? new Color(1, 0, 0) : new Color(0, 0, 1);
    }

    public static void SetPlayerColor(Color color, bool red)
    {
        string? name = Array.Find(specialColors, special => special.Color.IsNear(color)).Name;
        generalPrefs.SetString(ColorKey(red), name ?? color.ToHex());
    }

    public static bool GetCostumeMode(bool red) => generalPrefs.GetBool(red ? "costumeRed" : "costumeBlue");
    public static void SetCostumeMode(bool enabled, bool red) =>
        generalPrefs.SetBool(red ? "costumeRed" : "costumeBlue", enabled);
    public static bool GetEmojiMode(bool red) => generalPrefs.GetBool(red ? "faceRed" : "faceBlue");
    public static void SetEmojiMode(bool enabled, bool red) => generalPrefs.SetBool(red ? "faceRed" : "faceBlue", enabled);

    public static bool showQelOffer
    {
        get => generalPrefs.GetBool("showQelOffer", true);
        set => generalPrefs.SetBool("showQelOffer", value);
    }
    /// <summary>In whole days since 1 January 2020; -1 for never.</summary>
    public static int GetNextRatingPromptDay() => generalPrefs.GetInt("nextRatingromptDay", -1);
    public static void SetNextRatingPromptDay(int day) => generalPrefs.SetInt("nextRatingromptDay", day);
    public static bool ratedGame { get => generalPrefs.GetBool("ratedGame"); set => generalPrefs.SetBool("ratedGame", value); }
    public static int lastAnalyticsUpdate
    {
        get => generalPrefs.GetInt("lastAnalyticsUpdate", -1);
        set => generalPrefs.SetInt("lastAnalyticsUpdate", value);
    }
    public static int quickScrubbedPlay
    {
        get => generalPrefs.GetInt("quickScrubbedPlay", 1000);
        set => generalPrefs.SetInt("quickScrubbedPlay", value);
    }

    public static int kaboomClears
    {
        get => generalPrefs.GetInt("kaboomClears");
        set
        {
            SetKaboomClears(value);
            Save();
        }
    }

    public static int kaboomDeaths
    {
        get => generalPrefs.GetInt("kaboomDeaths");
        set
        {
            SetKaboomDeaths(value);
            Save();
        }
    }

    private static string ColorKey(bool red) => red ? "colorRed" : "colorBlue";

    public static void SetKaboomClears(int clears) => generalPrefs.SetInt("kaboomClears", clears);
    public static void SetKaboomDeaths(int deaths) => generalPrefs.SetInt("kaboomDeaths", deaths);
}
