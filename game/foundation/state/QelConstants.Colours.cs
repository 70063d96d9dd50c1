/*
 * Holds the colours as instance fields, many of them built from four shared base colours.
 * JudgementColours and World turn a few colours into complete schemes while an instance is being
 * constructed, and GetPlanetColor searches the planet table on request. Changing a base colour
 * therefore changes play, judgements and interface together.
 */
namespace Tessaroon;

// The palette: one family of colours for play, judgements and interface.
public sealed partial class QelConstants
{
    /// <summary>
    /// Instance fields read these four when an instance is built, so they must be initialised by
    /// then. Mint, for example, reaches autoplayOn, difficultyEasy, allowedColor, and the perfect
    /// judgement in both judgement schemes.
    /// </summary>
    private static readonly Color mint = Color.Hex("5FE0B0");
    private static readonly Color gold = Color.Hex("FFC857");
    private static readonly Color coral = Color.Hex("FF5C56");
    private static readonly Color sky = Color.Hex("38B8FF");

    public Color autoplayOn = mint;
    public Color autoplayOff = Color.Hex("A9AED6");
    public Color difficultyEasy = mint;
    public Color difficultyMedium = sky;
    public Color difficultyHard = gold;
    public Color difficultyHardest = coral;
    public Color allowedColor = mint;
    public Color particallyDeclinedColor = gold;
    public Color declinedColor = coral;
    public Color listingRejectedColor = Color.Hex("A9AED6");
    public Color goldTextColor = gold;
    public Color portalColor = sky;
    public Color speedPortalColor = coral;
    public Color goldExplosionColor1 = gold;
    public Color goldExplosionColor2 = Color.Hex("FFF1C9");
    public Color overseerExplosionColor1 = Color.Hex("8A5CFF");
    public Color overseerExplosionColor2 = Color.Hex("2B2148");

    /// <summary>
    /// Entries are found by name, not position, so their order is free as long as each name occurs
    /// once; of two equal names the first would win. Rainbow and White hold the same colour, so
    /// code that needs to tell them apart has to compare the names.
    /// </summary>
    public NamedColor[] planetColors =
    [
        new(PlanetColor.DefaultRed, coral), new(PlanetColor.DefaultBlue, sky), new(PlanetColor.Orange, Color.Hex("FF9147")),
        new(PlanetColor.LightBlue, Color.Hex("9BDCFF")), new(PlanetColor.Green, Color.Hex("4FD66B")), new(PlanetColor.Pink, Color.Hex("FF8FC4")),
        new(PlanetColor.Purple, Color.Hex("A05CFF")), new(PlanetColor.Grass, Color.Hex("9AD94B")), new(PlanetColor.TransPink, Color.Hex("F5A9B8")),
        new(PlanetColor.TransBlue, Color.Hex("5BCEFA")), new(PlanetColor.Violet, Color.Hex("7C4DFF")), new(PlanetColor.Aqua, Color.Hex("4BE3D2")),
        new(PlanetColor.Black, Color.Hex("23253A")), new(PlanetColor.White, Color.White), new(PlanetColor.Gold, gold),
        new(PlanetColor.Rainbow, Color.White), new(PlanetColor.Crimson, Color.Hex("DC2F45")), new(PlanetColor.Maroon, Color.Hex("8E2440")),
        new(PlanetColor.Jungle, Color.Hex("1F8A55")), new(PlanetColor.Vine, Color.Hex("6B9E3C")), new(PlanetColor.Cyan, Color.Hex("2FF3FF")),
        new(PlanetColor.Teal, Color.Hex("1FA79A")), new(PlanetColor.Jester, Color.Hex("C84BD9")), new(PlanetColor.Stone, Color.Hex("8D92A8")),
        new(PlanetColor.Rust, Color.Hex("B5602F")), new(PlanetColor.Metal, Color.Hex("C3CBDC")), new(PlanetColor.Overseer, Color.Hex("5B3DB8")),
    ];

    /// <summary>The judgement words of play.</summary>
    public ColourSchemeHitMargin hitMarginColours = JudgementColours(rest: Color.White);
    /// <summary>The same on panels, where the rest steps back.</summary>
    public ColourSchemeHitMargin hitMarginColoursUI = JudgementColours(rest: Color.Hex("A9AED6"));

    /// <summary>One for each world of the main row, by index.</summary>
    public ColourScheme[] worldColourScheme =
    [
        World("2B2148", "FF5C56", "38B8FF"), World("0F3D4A", "FF8A5C", "4BE3D2"), World("4A1F22", "FFB03B", "FF5E7A"),
        World("D7E6F2", "EF5675", "2F6FDE", isLight: true), World("24382A", "F2C14E", "7FD46B"), World("1A1033", "FF2FD0", "2FF3FF"),
    ];

    /// <summary>
    /// Searches from the front, which suits a table this short. A colour without an entry is logged
    /// as an error and comes back as mid-grey instead of throwing, so callers go on with a usable
    /// colour; a new PlanetColor value therefore needs an entry in the table.
    /// </summary>
    public Color GetPlanetColor(PlanetColor color)
    {
        foreach (NamedColor entry in planetColors)
            if (entry.name == color) return entry.color;
        Log.Error($"PlanetColor color not found {color}, returning gray.");
        return new Color(0.5f, 0.5f, 0.5f);
    }

    /// <summary>
    /// Only too early, too late and multipress take the given colour; the other judgements look the
    /// same in play and on panels. Early and late share a colour at each level, so colour shows how
    /// far off a hit was but not in which direction. Each call makes a new object, so assigning a
    /// colour in one scheme leaves the other as it is.
    /// </summary>
    private static ColourSchemeHitMargin JudgementColours(Color rest) => new()
    {
        colourPerfect = mint,
        colourLittleEarly = gold,
        colourLittleLate = gold,
        colourVeryEarly = coral,
        colourVeryLate = coral,
        colourTooEarly = rest,
        colourTooLate = rest,
        colourMultipress = rest,
        colourFail = coral,
    };

    /// <summary>
    /// The order of arguments matters: first colours the misses and second the hits. The first
    /// world thus gets background 2B2148, misses in FF5C56 and hits in 38B8FF. With isLight, as for
    /// background D7E6F2, text and idle bars turn to dark 27405C and the text shadow to white,
    /// because white text would hardly show on a pale background. Idle bars are kept faint at alpha
    /// 0.14, so that hits and misses stand out.
    /// </summary>
    private static ColourScheme World(string sky, string first, string second, bool isLight = false) => new()
    {
        colourBg = Color.Hex(sky),
        colourBarsHit = Color.Hex(second),
        colourBarsIdle = Color.Hex(isLight ? "27405C" : "FFFFFF").WithAlpha(0.14f),
        colourBarsMiss = Color.Hex(first),
        colourText = isLight ? Color.Hex("27405C") : Color.White,
        colourTextShadow = (isLight ? Color.White : Color.Hex("12142A")).WithAlpha(0.5f),
    };
}
