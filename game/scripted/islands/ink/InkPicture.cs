/*
 * Holds the shapes, lines and movements of five blots, which InkSheet and InkBlot bring to life.
 * After the drops have run, the first upright beat floods the rest of the shape and starts
 * FirstLines, and the second starts SecondLines and the wash. The upright lines thin away during
 * the first half of the sheet's turn, and then the lines of Turned are drawn on the same blot.
 * Lines are stacked in array order, later ones on top.
 */
namespace Tessaroon;

/// <summary>
/// A blot that becomes two pictures, such as a whale and, when the sheet is turned, an elephant. Its shape is in the drawing
/// "figures/ink", and is hard to recognise before the pen has drawn a line or two.
/// </summary>
/// <param name="Drops">
/// Where the drops land (X, Y) and how far they run (Z), in units. The most telling parts of the shape are only filled when the
/// first line is drawn.
/// </param>
public sealed record InkPicture(string Name, Vector3[] Drops, InkDrawing Upright, InkDrawing Turned)
{
    /// <summary>
    /// The colours must stay above the pictures: static fields are initialised in textual order, so
    /// a picture declared earlier would get unset colours. Paper is also the colour of the sheet
    /// and Ink that of the blot, so Paper lines look like gaps in the blot, and Ink lines extend
    /// it.
    /// </summary>
    public static readonly Color Paper = Color.Hex("f4efe2"), Ink = Color.Hex("1c2340");
    private static readonly Color blue = Color.Hex("3c63b8"), red = Color.Hex("c23b4a");

    /// <summary>Blue and red ink, thinned with water.</summary>
    private static readonly Color thinBlue = Color.Hex("4f8cf0"), thinRed = Color.Hex("f0505c");

    /// <summary>
    /// The sheet turns by minus this angle and the turned lines are mounted at plus this angle, so
    /// they end up level on the screen. A sheet takes the angle of its first blot, so blots that
    /// share a sheet need the same one.
    /// </summary>
    public float TurnDeg { get; init; } = 180;
    /// <summary>
    /// Spreads over two beats from the second upright stroke, and stays when the sheet is turned,
    /// so it has to suit both pictures.
    /// </summary>
    public required InkWash Wash { get; init; }
    /// <summary>Size of the blot if it is alone on its sheet.</summary>
    public float Scale { get; init; } = 0.9f;

    /// <summary>
    /// InkBlot reads three drops, and fewer would throw. The third one here reaches 1.25 * 0.875 =
    /// 1.09 half a beat after landing and 1.25 after a whole beat; the first line then adds 5.
    /// </summary>
    public static readonly InkPicture WhaleOrElephant = new("whale", [new(0.6f, -0.3f, 0.85f), new(1.9f, -0.1f, 0.95f), new(-0.5f, -0.1f, 1.25f)],
        new(
            [new(Paper, 26, "232 8"), new(Paper, 9, "306 62 250 80 180 74 130 50")],
            [new(blue, 11, "150 -140 150 -190 130 -232 92 -236 84 -204 108 -196 140 -222 152 -190 164 -222 196 -236 226 -216 212 -188 186 -196")])
            { SwayDeg = 4 },
        new(
            [new(Paper, 11, "48 -92 -14 -82 -44 -20 -20 36 40 44"), new(Paper, 24, "118 -38")],
            [new(Ink, 12, "-262 70 -262 190 -196 190 -190 108 -130 116 -126 190 -62 190 -58 110 10 104 12 190 76 190 84 84")])
            { HopHeight = 0.14f })
    { Wash = new(thinBlue, new(0.1f, -1.1f), new(4, 0.8f)) };

    /// <summary>
    /// The space at the end of the first string part keeps "-66" and "180" separate numbers. In the
    /// turned picture each Ink dot, 34 wide, follows the Paper dot, 76 wide, that it lies on; in
    /// the other order it would be hidden.
    /// </summary>
    public static readonly InkPicture TramOrCrocodile = new("tram", [new(-1.2f, 0.2f, 0.9f), new(1, 0, 1), new(0, 0, 1.3f)],
        new(
            [
                new(Paper, 10, "-246 10 -246 -66 -156 -66 -156 10 -134 10 -134 -66 -44 -66 -44 10 -22 10 -22 -66 68 -66 68 10 90 10 90 -66 180 -66 "
                    + "180 10 202 10 202 -66 250 -66 250 40", HasCorners: true),
            ],
            [
                new(Ink, 10, "-60 -122 -110 -166 -60 -210 -10 -166 -60 -122", HasCorners: true), new(Ink, 8, "-420 -214 0 -210 420 -214"),
                new(Paper, 32, "-160 96"), new(Paper, 32, "160 96"),
            ])
            { HopHeight = 0.1f },
        new(
            [new(Paper, 76, "-160 -92"), new(Ink, 34, "-150 -86"), new(Paper, 76, "160 -92"), new(Ink, 34, "150 -86")],
            [
                new(Paper, 12, "-250 10 -208 62 -166 12 -124 64 -82 14 -40 66 2 14 44 66 86 14 128 64 170 12 212 62 250 10", HasCorners: true),
            ])
            { SwayDeg = 3, HopHeight = 0.12f })
    { Wash = new(thinRed, new(0.3f, 1), new(3.6f, 0.8f)) };

    /// <summary>
    /// The smaller scale also avoids a lift while turning: at X = 0, 3 * 0.72 = 2.16 is below the
    /// sheet's limit of 2.3, whereas the default 0.9 gives 2.7 and a lift of 0.4.
    /// </summary>
    public static readonly InkPicture DuckOrHare = new("duck", [new(0.6f, -0.4f, 0.75f), new(1.5f, -0.2f, 0.9f), new(-0.3f, 0.9f, 0.8f)],
        new(
            [new(Paper, 30, "-72 -112"), new(Paper, 10, "60 22 110 58 176 34 196 -10")],
            [new(blue, 10, "-300 120 -240 104 -180 120 -120 104 -60 120 0 104 60 120 120 104 180 120 240 104 300 120")])
            { SwayDeg = 4 },
        new(
            [new(Paper, 28, "100 -70"), new(red, 40, "186 -40")],
            [
                new(Ink, 6, "160 -26 230 -56"), new(Ink, 6, "164 -18 240 -18"), new(Ink, 6, "160 -10 232 18"),
                new(Paper, 10, "-84 124 -40 98 4 120 12 166 -16 204"),
            ])
            { HopHeight = 0.3f })
    { TurnDeg = 90, Scale = 0.72f, Wash = new(thinBlue, new(-0.2f, -1.4f), new(3.4f, 0.55f)) };

    /// <summary>
    /// PivotY is measured upwards on the screen in both pictures, and multiplied by the blot's
    /// scale. At 0.9 the tree sways about a point 1.85 below the middle, and the lamp swings from
    /// one 2.7 above it.
    /// </summary>
    public static readonly InkPicture TreeOrLamp = new("tree", [new(0.2f, 0.9f, 0.8f), new(-0.5f, 1.2f, 0.9f), new(0.3f, 0.6f, 1.2f)],
        new(
            [new(Paper, 10, "0 190 2 100 -4 20 -56 -60"), new(Paper, 9, "0 40 40 -10 66 -80")],
            [new(Ink, 9, "-330 212 -160 206 0 211 150 205 330 213"), new(red, 48, "-104 -40"), new(red, 48, "14 -150"), new(red, 48, "112 -30")])
            { SwayDeg = 2, PivotY = -2.05f },
        new(
            [new(Ink, 9, "0 -300 0 -208"), new(Paper, 9, "-24 -186 24 -170 -24 -154 24 -138", HasCorners: true)],
            [
                new(Paper, 9, "-18 -104 -30 0 -56 66 -22 84 0 44 22 84 56 66 30 0 18 -104"), new(red, 10, "-206 74 -268 74"),
                new(red, 10, "-170 178 -214 222"), new(red, 10, "170 178 214 222"), new(red, 10, "206 74 268 74"),
            ])
            { SwayDeg = 5, PivotY = 3 })
    { Wash = new(thinRed, new(0.05f, 0.75f), new(2, 1.85f)) };

    /// <summary>
    /// The turned picture sets no SwayDeg, so it stays level and only hops.
    /// </summary>
    public static readonly InkPicture DwarfOrWizard = new("face", [new(0.1f, -1.4f, 0.7f), new(-0.1f, 0.9f, 0.8f), new(0, -1, 1.3f)],
        new(
            [new(Ink, 30, "-48 22"), new(Ink, 30, "48 22")],
            [new(red, 46, "0 50"), new(Paper, 10, "-44 122 0 146 44 122")])
            { SwayDeg = 5, PivotY = -2.2f },
        new(
            [
                new(blue, 9, "-10 -34 -24 -62 -56 -66 -82 -44 -72 -14 -42 -6 -16 -20 -8 -38 8 -38 16 -20 42 -6 72 -14 82 -44 56 -66 24 -62 10 -34"),
            ],
            [new(Ink, 24, "-46 -34"), new(Ink, 24, "46 -34"), new(red, 10, "-40 66 0 88 40 66")])
            { HopHeight = 0.14f })
    { Wash = new(thinBlue, new(1.35f, 1.45f), new(1.1f, 1.05f)) };
}
