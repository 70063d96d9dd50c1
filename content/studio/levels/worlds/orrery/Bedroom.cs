namespace Tessaroon.Studio;

/// <summary>
/// The picture of 1-1: a child's room in moonlight. In the first verse each step lights a star in the window, then lamps come on,
/// and at the end the child wakes up and sees two planets orbit.
/// </summary>
internal static class Bedroom
{
    private const string Wood = "6a5590", Shadow = "4c3c70", Linen = "b7a6d6", Pyjamas = "e07a8c", Cream = "f3dfc4", Hair = "3a2440";
    private const string Amber = "ffc46a";

    private static readonly (string Color, string Outline)[] bed =
    [
        (Shadow, "M6 82H94V91H6Z"), (Wood, "M2 98V34A6 6 0 0 1 14 34V98ZM86 98V58A6 6 0 0 1 98 58V98Z"),
        (Linen, "M14 68H86V82H14Z"), ("e6dcf2", "M15 69Q13 56 24 56H37Q46 57 44 69Z"),
    ];
    private static readonly (string Color, string Outline)[] blanket =
    [
        ("3d7f96", "M38 84V72Q42 57 54 59Q62 52 70 57Q82 58 87 70V84Z"), ("2f6a84", "M60 84Q58 68 70 57Q82 58 87 70V84Z"),
        ("7fc0c8", "M38 84V78H87V84Z"),
    ];

    private static readonly (string Color, string Outline)[] head =
    [
        (Cream, SvgPath.Disc(47, 36, 11)), (Hair, "M35 39Q32 22 48 23Q57 24 58.5 32Q50 33 46 30Q42 36 35 39Z"),
        (Hair, SvgPath.Disc(49.5, 36.5, 1.3) + SvgPath.Disc(55.5, 35.5, 1.3)), (Hair, "M50 41Q53.5 44 56 40L55.2 39.6Q53 42 50.6 40.4Z"),
    ];

    private static readonly PaperPicture
        asleep = new("asleep", "")
        {
            Layers =
            [
                .. bed, (Cream, SvgPath.Disc(32, 56, 9)), (Hair, "M22 57A10.5 10.5 0 0 1 41 50Q34 50 31 54Q28 58 22 57Z"),
                (Hair, "M33 58Q35.5 61 38 58L37.4 57.4Q35.5 59.4 33.6 57.4Z"), .. blanket,
            ],
        },
        awake = new("awake", "")
        {
            Layers =
            [
                .. bed, (Pyjamas, "M36 72Q34 48 46 46Q58 48 57 72Z"), (Pyjamas, "M50 52L64 40L67 44L54 60Z"), (Cream, SvgPath.Disc(67, 40.5, 3)),
                .. head, .. blanket,
            ],
        },
        rider = new("rider", "")
        {
            Layers =
            [
                (Pyjamas, "M34 78Q32 50 46 48Q60 50 59 78Z"), ("3d7f96", "M36 74H60L66 92L56 97L50 84H36Z"),
                (Pyjamas, "M48 56L70 62L70 68L48 66Z"), (Cream, SvgPath.Disc(71, 65, 4)), .. head,
            ],
        },
        lamp = new("nightLamp", "")
        {
            Layers =
            [
                (Wood, "M14 62H86V70H14ZM20 70H28V98H20ZM72 70H80V98H72Z"), (Shadow, "M20 76H80V86H20Z"),
                (Linen, "M47 40H53V58H47ZM38 58H62V62H38Z"),
            ],
        },
        shade = new("shade", "M37 12H63L72 42H28Z"),
        house = new("dollHouse", "")
        {
            Layers =
            [
                ("8a5a80", "M18 98V44H82V98Z"), ("6c4468", "M50 98V44H82V98Z"), ("a8728c", "M8 48L50 8L92 48Z"), ("8a5a80", "M50 8L92 48H50Z"),
                ("5c3858", "M64 12H73V34L64 25Z"),
            ],
        },
        bear = new("bear", "")
        {
            Layers =
            [
                ("a07858", SvgPath.Disc(32, 20, 9) + SvgPath.Disc(68, 20, 9) + SvgPath.Disc(50, 32, 22)),
                ("8c6648", "M28 98Q22 56 50 52Q78 56 72 98Z"),
                ("a07858", SvgPath.Disc(30, 90, 11) + SvgPath.Disc(70, 90, 11)), ("d8b490", SvgPath.Disc(50, 38, 9)),
                (Hair, SvgPath.Disc(42, 27, 2.6) + SvgPath.Disc(58, 27, 2.6) + SvgPath.Disc(50, 35, 3)),
            ],
        };
    /// <summary>The windows of the doll's house, in the order in which they light up.</summary>
    private static readonly PaperPicture[] windows =
    [
        new("door", "M26 98V74A8 8 0 0 1 42 74V98Z"), new("parlour", "M56 70H74V86H56ZM26 54H40V64H26Z"), new("attic", SvgPath.Disc(50, 32, 7)),
    ];

    public static readonly PaperPicture[] Pictures =
        [asleep, awake, rider, lamp, shade, house, bear, .. windows, CommonPictures.Disc, CommonPictures.Beam];

    private const double BarBeats = 4;
    /// <summary>
    /// The beats of the first verse's last note, the second verse, the climax, the return of the tune, and the level's last note.
    /// </summary>
    private const double LampBeat = 13, SecondVerseBeat = 16, ClimaxBeat = 32, HomeBeat = 48, EndBeat = 73;

    public static void Play(Stage stage)
    {
        stage.Add("1/sub1");
        LightStars(stage, [.. stage.All("star")]);
        SwitchOnLights(stage);
        WakeOrrery(stage);
        WakeUp(stage);
    }

    /// <summary>The first verse lights a star for each step, as high as its note. In later verses the stars flash.</summary>
    private static void LightStars(Stage stage, Actor[] stars)
    {
        const double size = 0.8, bright = 1.5;
        foreach ((Actor star, Stage.Step step) in stars.Zip(stage.Steps))
        {
            star.Go(step.SongBeat, opacity: 100, isEssential: true);
            star.Go(step.SongBeat, size: bright);
            star.Go(step.SongBeat + 0.02, 1, size: size);
        }
        foreach (IGrouping<int, Stage.Step> verse in stage.Steps.Where(static step => step.SongBeat >= SecondVerseBeat)
            .GroupBy(static step => step.Line))
            foreach ((Actor star, Stage.Step step) in stars.Zip(verse))
            {
                star.Go(step.SongBeat, size: bright);
                star.Go(step.SongBeat + 0.02, 1, size: size);
            }
    }

    /// <summary>The lamp comes on with the first long note, the lights of the doll's house with the bars of the climax.</summary>
    private static void SwitchOnLights(Stage stage)
    {
        const double fadeBeats = 0.4;
        stage["shade"].Go(LampBeat, fadeBeats, color: Amber, isEssential: true);
        stage["shine"].Go(LampBeat, fadeBeats, opacity: 20, isEssential: true);
        foreach ((int i, PaperPicture window) in windows.Index())
            stage[window.Name].Go(ClimaxBeat + 1 + BarBeats * i, fadeBeats, opacity: 90, isEssential: true);
    }

    /// <summary>The mobile above the bed gets its colours from left to right, and sways. Two threads stay empty.</summary>
    private static void WakeOrrery(Stage stage)
    {
        const double ceiling = 10.6, swayDeg = 3;
        string[] colors = ["e0788c", "5cb09c", "ffc46a", "b0a0e0"];
        foreach ((int i, string color) in colors.Index()) stage[$"orrery-paper-{i}"].Go(HomeBeat + 1 + i, 0.5, color: color, isEssential: true);
        foreach (Actor part in stage.All("orrery"))
            part.Sway(HomeBeat + 1, EndBeat, BarBeats, x: (ceiling - part.At(0).Y) * Math.Sin(swayDeg * Math.PI / 180), turn: swayDeg);
    }

    /// <summary>The child wakes up, and lines connect the stars.</summary>
    private static void WakeUp(Stage stage)
    {
        stage["awake"].Go(EndBeat, 0.3, opacity: 100, isEssential: true);
        stage["asleep"].Go(EndBeat + 0.3, 0.3, opacity: 0, isEssential: true);
        foreach (string name in (string[])["nightLamp", "bear", "dollHouse"]) stage[name].Go(EndBeat, 2, color: "ffffff", isEssential: true);
        foreach ((int i, Actor line) in stage.All("line").Index()) line.Go(EndBeat + 0.15 * i, 0.3, opacity: 60, isEssential: true);
    }
}
