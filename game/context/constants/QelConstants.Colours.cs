/*
 * Holds the shared colours as public fields that are filled while the QelConstants instance is
 * being created. Single colours mostly come from Palette, so one palette entry serves several
 * meanings. Planet colours form a table that GetPlanetColor searches by name, and two static
 * helpers build the schemes for judgements and worlds from the few values that differ.
 */
namespace Tessaroon;

// Colours that mean something: judgements, difficulties, planets, worlds.
public sealed partial class QelConstants
{
    /// <summary>
    /// These fields copy the palette entry once, at creation. Assigning one later changes that
    /// meaning alone: a new autoplayOn leaves difficultyEasy and allowedColor as they were, though
    /// all three start as Mint.
    /// </summary>
    public Color autoplayOn = Palette.Mint;
    public Color autoplayOff = Palette.Dim;
    public Color difficultyEasy = Palette.Mint;
    public Color difficultyMedium = Palette.Sky;
    public Color difficultyHard = Palette.Gold;
    public Color difficultyHardest = Palette.Coral;
    public Color allowedColor = Palette.Mint;
    public Color particallyDeclinedColor = Palette.Gold;
    public Color declinedColor = Palette.Coral;
    public Color listingRejectedColor = Palette.Dim;
    public Color goldTextColor = Palette.Gold;
    public Color portalColor = Palette.Sky;
    public Color speedPortalColor = Palette.Coral;
    public Color goldExplosionColor1 = Palette.Gold;
    public Color goldExplosionColor2 = Color.Hex("FFF1C9");
    public Color overseerExplosionColor1 = Color.Hex("8A5CFF");
    public Color overseerExplosionColor2 = Palette.Plum;

    /// <summary>
    /// Entries are found by name, so their order doesn't matter to GetPlanetColor, but a name
    /// should occur once because the first match wins. A new PlanetColor value needs an entry here,
    /// or its lookup logs an error and gives gray. Rainbow is plain white in this table, the same
    /// as White.
    /// </summary>
    public NamedColor[] planetColors =
    [
        new(PlanetColor.DefaultRed, Palette.Coral), new(PlanetColor.DefaultBlue, Palette.Sky),
        new(PlanetColor.Orange, Color.Hex("FF9147")), new(PlanetColor.LightBlue, Color.Hex("9BDCFF")),
        new(PlanetColor.Green, Color.Hex("4FD66B")), new(PlanetColor.Pink, Color.Hex("FF8FC4")),
        new(PlanetColor.Purple, Color.Hex("A05CFF")), new(PlanetColor.Grass, Color.Hex("9AD94B")),
        new(PlanetColor.TransPink, Color.Hex("F5A9B8")), new(PlanetColor.TransBlue, Color.Hex("5BCEFA")),
        new(PlanetColor.Violet, Color.Hex("7C4DFF")), new(PlanetColor.Aqua, Color.Hex("4BE3D2")),
        new(PlanetColor.Black, Color.Hex("23253A")), new(PlanetColor.White, Color.White),
        new(PlanetColor.Gold, Palette.Gold), new(PlanetColor.Rainbow, Color.White),
        new(PlanetColor.Crimson, Color.Hex("DC2F45")), new(PlanetColor.Maroon, Color.Hex("8E2440")),
        new(PlanetColor.Jungle, Color.Hex("1F8A55")), new(PlanetColor.Vine, Color.Hex("6B9E3C")),
        new(PlanetColor.Cyan, Color.Hex("2FF3FF")), new(PlanetColor.Teal, Color.Hex("1FA79A")),
        new(PlanetColor.Jester, Color.Hex("C84BD9")), new(PlanetColor.Stone, Color.Hex("8D92A8")),
        new(PlanetColor.Rust, Color.Hex("B5602F")), new(PlanetColor.Metal, Color.Hex("C3CBDC")),
        new(PlanetColor.Overseer, Color.Hex("5B3DB8")),
    ];

    /// <summary>The judgement words of play.</summary>
    public ColourSchemeHitMargin hitMarginColours = JudgementColours(rest: Color.White);
    /// <summary>The same on panels, where the rest steps back.</summary>
    public ColourSchemeHitMargin hitMarginColoursUI = JudgementColours(rest: Palette.Dim);

    /// <summary>One for each world of the main row, by index.</summary>
    public ColourScheme[] worldColourScheme =
    [
        World("2B2148", "FF5C56", "38B8FF"), World("0F3D4A", "FF8A5C", "4BE3D2"),
        World("4A1F22", "FFB03B", "FF5E7A"), World("D7E6F2", "EF5675", "2F6FDE", isLight: true),
        World("24382A", "F2C14E", "7FD46B"), World("1A1033", "FF2FD0", "2FF3FF"),
    ];

    /// <summary>
    /// Searches the table from the start on each call, so entries changed at run time take effect
    /// with the next lookup.
    /// </summary>
    public Color GetPlanetColor(PlanetColor color)
    {
        foreach (NamedColor entry in planetColors)
            if (entry.name == color) return entry.color;
        // An unknown name is logged and answered with a middle gray instead of an exception, so
        // the caller can still draw something. The error repeats with each failed lookup.
        Log.Error($"PlanetColor color not found {color}, returning gray.");
        return new Color(0.5f, 0.5f, 0.5f);
    }

    /// <summary>
    /// Static because field initialisers call it, and those can't use instance members. Each call
    /// builds a new scheme, so the play and panel versions can be changed separately. They differ
    /// only in rest, which colours too early, too late and multipress.
    /// </summary>
    private static ColourSchemeHitMargin JudgementColours(Color rest) => new()
    {
        colourPerfect = Palette.Mint,
        colourLittleEarly = Palette.Gold,
        colourLittleLate = Palette.Gold,
        colourVeryEarly = Palette.Coral,
        colourVeryLate = Palette.Coral,
        colourTooEarly = rest,
        colourTooLate = rest,
        colourMultipress = rest,
        colourFail = Palette.Coral,
    };

    /// <summary>
    /// The order of the arguments matters: first colours the missed bars and second the hit ones.
    /// World("2B2148", "FF5C56", "38B8FF") gives a 2B2148 background, misses in FF5C56 and hits in
    /// 38B8FF. With isLight, idle bars and text turn from white to the dark 27405C, and the text
    /// shadow from ink to white, so that they stand out from a bright sky.
    /// </summary>
    private static ColourScheme World(string sky, string first, string second, bool isLight = false) => new()
    {
        colourBg = Color.Hex(sky),
        colourBarsHit = Color.Hex(second),
        colourBarsIdle = Color.Hex(isLight ? "27405C" : "FFFFFF").WithAlpha(0.14f),
        colourBarsMiss = Color.Hex(first),
        colourText = isLight ? Color.Hex("27405C") : Color.White,
        colourTextShadow = (isLight ? Color.White : Palette.Ink).WithAlpha(0.5f),
    };
}
