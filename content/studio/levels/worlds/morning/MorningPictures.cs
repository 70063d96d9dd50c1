namespace Tessaroon.Studio;

/// <summary>What stands in the street of <see cref="MorningLevels"/>. Eleven of these things are letters to whoever is awake.</summary>
internal static class MorningPictures
{
    internal static readonly PaperPicture Bottle = new("bottle", "M38 4H62V14H38ZM26 46H74V88Q74 96 66 96H34Q26 96 26 88Z",
        "M40 14H60V22Q74 30 74 46H26Q26 30 40 22Z");
    /// <summary>A shop with a flat above it, and what shines behind its windows.</summary>
    internal static readonly PaperPicture Front = new("front",
        "M2 100V14H98V100ZM14 26V46H30V26ZM42 26V46H58V26ZM70 26V46H86V26ZM14 60V82H58V60ZM70 60V100H86V60Z", "M0 6H100V14H0Z");
    internal static readonly PaperPicture Flat = new("flat", "M14 26H30V46H14ZM42 26H58V46H42ZM70 26H86V46H70Z");
    internal static readonly PaperPicture Shop = new("shop", "M14 60H58V82H14ZM70 60H86V100H70Z");
    internal static readonly PaperPicture StreetLamp = new("lamp", "M55 8H60L65 15H50Z") { Lines = "M42 100V10Q42 2 50 2Q57 2 57.5 8", Pen = 1.8f };
    internal static readonly PaperPicture Tram = new("tram",
        "M2 80V34Q2 20 10 20H90Q98 20 98 34V80ZM7 32V54H19V32ZM23 32V54H35V32ZM39 32V54H61V32ZM65 32V54H77V32ZM81 32V54H93V32Z",
        "M14 80H26V90H14ZM74 80H86V90H74ZM40 20L50 8L60 20Z");

    /// <summary>A small one at the edge of the paper: turned, it goes round the middle.</summary>
    internal static readonly PaperPicture Planet = new("planet", "M50 1A4.5 4.5 0 1 0 50 10A4.5 4.5 0 1 0 50 1Z");

    /// <summary>That of world 8, from far away.</summary>
    internal static readonly PaperPicture Whale = new("whale", "")
    {
        Breadth = 3, Cuts = "M235 42V43",
        Sheets =
        [
            ("ffffff", "M29 44Q77 35 119 23Q126 13 137 20Q174 9 214 13Q260 18 283 41Q274 50 246 53Q200 60 147 57Q94 52 29 48Z"),
            ("ffffff", "M41 44Q32 43 25 44Q18 33 9 30Q9 41 16 46Q9 51 9 62Q18 59 25 48Q32 49 41 48Z"),
            ("ffffff", "M185 65Q196 66 200 74Q206 88 212 98Q199 94 192 85Q185 76 181 69Z"),
            ("ffffff", "M59 46Q86 32 119 23Q174 9 214 13Q260 18 283 41Q281 58 255 69Q223 83 179 79Q103 74 59 50Z"),
        ],
    };

    /// <summary>Windows of <see cref="NeonLevels.Town"/>, a few at a time.</summary>
    internal static readonly PaperPicture[] LitWindows =
    [
        Lit("lights0", (15, 32), (39, 22), (85, 42), (62, 52)), Lit("lights1", (4, 50), (39, 46), (63, 38), (85, 30)),
        Lit("lights2", (19, 46), (43, 34), (51, 56), (83, 56)), Lit("lights3", (7, 64), (27, 60), (41, 60), (72, 66), (94, 54)),
    ];

    private static PaperPicture Lit(string name, params (int X, int Y)[] windows) =>
        new(name, string.Concat(windows.Select(static at => $"M{at.X} {at.Y}h3v6h-3z")));

    /// <summary>A croissant, a window, a wheel, the front of a tram; gables, a clock, an awning, a gate, a bottle, some stairs and a cat.</summary>
    internal static readonly PaperPicture[] Letters =
    [
        new("croissant", "M81 24A40 40 0 0 0 52 10L51 20A30 30 0 0 1 73 31Z"
            + "M50 8A42 42 0 0 0 19 21L30 31A28 28 0 0 1 50 23ZM16 22A44 44 0 0 0 6 55L24 53A26 26 0 0 1 30 33Z"
            + "M7 57A44 44 0 0 0 25 86L35 71A26 26 0 0 1 24 54Z"
            + "M28 86A42 42 0 0 0 61 91L57 77A28 28 0 0 1 35 73ZM62 89A41 41 0 0 0 87 68L76 63A29 29 0 0 1 59 78Z"
            + "M54 48H82Q88 48 88 55Q88 62 82 62H54Z"),
        new("window", "M50 8A42 42 0 1 0 50 92A42 42 0 1 0 50 8ZM50 20A30 30 0 1 1 50 80A30 30 0 1 1 50 20Z",
            "M50 20A30 30 0 1 0 50 80A30 30 0 1 0 50 20Z")
        {
            Lines = "M50 20V80M20 50H80", Pen = 5,
        },
        new("wheel", "M50 8A42 42 0 1 0 50 92A42 42 0 1 0 50 8ZM50 18A32 32 0 1 1 50 82A32 32 0 1 1 50 18Z")
        {
            Lines = "M50 18V82M18 50H82M27 27L73 73M73 27L27 73", Pen = 2.4f,
        },
        new("tramFront", "M14 10H48Q88 14 88 50Q88 86 48 90H14ZM28 22V44H44V22ZM50 23V44H74Q68 26 50 23ZM28 56V78H46Q66 76 74 56Z",
            "M28 56H74Q66 76 46 78H28Z"),
        new("gables", "", "M20 50L32 30L50 58V88H20ZM80 50L68 30L50 58V88H80Z") { Lines = "M14 88V46L32 16L50 50L68 16L86 46V88", Pen = 11 },
        new("clock", "M50 8A42 42 0 1 0 50 92A42 42 0 1 0 50 8ZM50 19A31 31 0 1 1 50 81A31 31 0 1 1 50 19Z")
        {
            Lines = "M50 28V72M76 50H74M24 50H26", Pen = 6,
        },
        new("awning", "", "M31 16H38V50H31ZM45 16H52V50H45ZM59 18H66V48H59Z")
        {
            Lines = "M24 88V14H50Q80 16 80 33Q80 50 50 52H24M48 52L80 88", Pen = 11,
        },
        new("gate", "", "M36 12H42V88H36ZM52 12H58V88H52ZM66 12H70V88H66Z") { Lines = "M20 88V12L80 88V12", Pen = 11 },
        Bottle,
        new("stairs", "", "M20 20H32V34H44V48H56V62H68V76H80V88H20Z") { Lines = "M20 88V14H32V30H44V46H56V62H68V78H80V14", Pen = 9 },
        new("cat", "M60 27Q60 18 64 13L62 1L73 7H80L91 1L89 13Q93 18 93 27Q90 39 76 39Q63 39 60 27ZM66 23V26H74V23ZM80 23V26H88V23Z")
        {
            Lines = "M60 27Q52 20 44 21Q18 26 18 54Q20 87 50 88Q81 87 81 60H62", Pen = 13,
        },
    ];
}
