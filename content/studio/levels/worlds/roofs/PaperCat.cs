using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// The black cat of world 7, folded from dark blue paper. It usually looks to the right, where the path goes on, and stands at
/// the lower edge of each picture.
/// </summary>
public static class PaperCat
{
    private const string Tag = "cat";
    private const string Rim = "8d9cd8", Black = "14111f", Fold = "272238", Light = "3a3352", Ear = "8c5a78", Eye = "ffd45e", Nose = "ff9c9c";

    private static readonly (string Color, string Outline)[] sitting =
    [
        (Rim, "M20 98L11 92L3 78L6 62L15 58L13 74L20 84L17 72L26 52L44 38H68L76 58L74 98Z"),
        (Black, "M22 96L13 90L5 77L8 64L13 61L11 75L21 88L20 73L28 54L45 40H67L74 59L72 96Z"),
        (Fold, "M24 96L30 74L46 66L56 78L58 96Z"), (Light, "M62 44L72 60L66 76L58 58Z"), (Black, "M60 74L66 76L65 96H60Z"),
    ];

    public static readonly PaperPicture
        Sitting = Cat("catSitting", 60, 27, isAwake: true, sitting), Blinking = Cat("catBlinking", 60, 27, isAwake: false, sitting),
        Knocking = Cat("catKnocking", 58, 27, isAwake: true,
            (Rim, "M20 98L11 92L3 78L6 62L15 58L13 74L20 84L17 72L26 52L44 38H68L80 46L97 40L99 48L82 60L76 62L70 98Z"),
            (Black, "M22 96L13 90L5 77L8 64L13 61L11 75L21 88L20 73L28 54L45 40H67L80 49L95 43L96 47L81 57L73 60L68 96Z"),
            (Fold, "M24 96L30 74L46 66L54 78L56 96Z"), (Light, "M62 44L80 49L72 60L58 58Z")),
        Leaping = Cat("catLeaping", 76, 28, isAwake: true,
            (Rim, "M24 64L10 52L4 34L8 24L16 27L14 38L20 46L34 50L50 38L72 40L84 52L98 66L96 74L86 72L70 62L46 68L30 76L10 94L1 92L4 84Z"),
            (Black, "M25 62L12 50L7 35L10 27L14 29L12 39L19 48L35 52L51 40L71 42L83 54L96 67L94 71L87 69L70 59L45 66L29 74L9 91L4 90L7 84Z"),
            (Fold, "M34 54L50 48L54 62L44 66L28 74L22 70Z"), (Light, "M68 44L80 54L70 59L62 52Z")),
        Stalking = Cat("catStalking", 72, 45, isAwake: true,
            (Rim, "M22 66L10 56L6 38L10 28L18 30L16 42L24 54L40 54L58 56L80 60L84 78L90 90L88 98H78L68 82L46 84L34 98H22L26 82Z"),
            (Black, "M23 64L12 55L8 39L12 31L15 32L14 43L23 56L40 56L58 58L78 62L82 79L87 91V96H79L69 80L45 82L33 96H25L28 82Z"),
            (Fold, "M28 60L44 58L46 82L33 96H25L28 82Z"), (Light, "M62 60L78 62L81 78L70 76Z")),
        // Seen from behind: the cat looks at the moon.
        Dreaming = new("catDreaming", "")
        {
            Layers =
            [
                (Rim, "M26 98L20 80L25 60L40 44H60L75 60L81 78L89 73L92 58L99 60L97 78L88 90L76 98Z"),
                (Black, "M28 96L23 80L27 61L41 46H59L73 61L79 82L91 74L94 61L97 62L95 77L87 88L75 96Z"),
                (Fold, "M32 96L40 66L50 52L60 66L68 96Z"), (Light, "M50 52L54 72L50 96L46 72Z"),
                (Rim, "M31 4L43 13H57L69 4L72 27L63 42L50 46L37 42L28 27Z"), (Black, "M33 8L43 16H57L67 8L69 27L61 39L50 43L39 39L31 27Z"),
                (Fold, "M43 16H57L61 39L50 43L39 39Z"),
            ],
        };

    public static readonly PaperPicture[] Poses = [Sitting, Blinking, Knocking, Leaping, Stalking, Dreaming];

    /// <summary>The cat stays some beats ahead, and knocks where the player will have to. In long rests it blinks.</summary>
    public static void LeadTheWay(Stage stage)
    {
        const double size = 50, aboveTile = 1.05, leapBeats = 0.38, restBeats = 3, earlyBeats = 0.1;
        Stage.Step at = StepAhead(stage, 0);
        Vector2 start = stage.PositionOf(at.Tile);
        stage.AddBesideTile(at.Tile, Tag, Sitting.Name, 0, aboveTile, size, "ffffff", 100);
        Knock(stage, stage.Steps[0], at);
        foreach ((Stage.Step before, Stage.Step step) in stage.Steps.Zip(stage.Steps.Skip(1)))
        {
            double gap = step.SongBeat - before.SongBeat, leap = Math.Min(leapBeats, gap - 1.2 * earlyBeats), landing = gap - earlyBeats;
            if (gap >= restBeats)
            {
                stage.SetPicture(before.Tile, Tag, Blinking.Name, 1.2);
                stage.SetPicture(before.Tile, Tag, Sitting.Name, 1.8);
            }
            Stage.Step to = StepAhead(stage, step.SongBeat);
            if (to.Tile == at.Tile) continue;
            // The cat has landed when the planets do, because runs may start on this tile, and it must not hang in the air.
            stage.SetPicture(before.Tile, Tag, Leaping.Name, landing - leap);
            stage.Leap(before.Tile, Tag, leap, stage.PositionOf(at.Tile) - start, stage.PositionOf(to.Tile) - start, height: 0.5, landing - leap);
            stage.SetPicture(before.Tile, Tag, to.Note.Beats < 1 ? Stalking.Name : Sitting.Name, landing);
            Knock(stage, step, to);
            at = to;
        }
    }

    private static void Knock(Stage stage, Stage.Step step, Stage.Step door)
    {
        const double apartBeats = 0.25, pawBeats = 0.12;
        for (int i = 0; i < door.Note.Taps && door.Note.Taps > 1; i++)
        {
            stage.SetPicture(step.Tile, Tag, Knocking.Name, apartBeats * i);
            stage.SetPicture(step.Tile, Tag, Sitting.Name, apartBeats * i + pawBeats);
        }
    }

    /// <summary>The cat leaps up from the last tile, and fades out.</summary>
    public static void LeapAway(Stage stage)
    {
        int end = stage.Steps[^1].Tile;
        Vector2 from = stage.PositionOf(end) - stage.PositionOf(StepAhead(stage, 0).Tile);
        stage.SetPicture(end, Tag, Leaping.Name);
        stage.Leap(end, Tag, 1.5, from, from + new Vector2(4, 5), height: 0);
        stage.Fade(end, Tag, 1.2, 0);
    }

    private static Stage.Step StepAhead(Stage stage, double beat) => stage.Steps.Last(step => step.SongBeat <= beat + Line.KnockPreviewBeats + 0.01);

    /// <param name="name">Name of the picture.</param>
    /// <param name="x">X of the middle of the head.</param>
    /// <param name="y">Y of the middle of the head.</param>
    /// <param name="isAwake">Whether the cat's eyes are open.</param>
    /// <param name="body">Layers of the body, below the head.</param>
    private static PaperPicture Cat(string name, int x, int y, bool isAwake, params (string Color, string Outline)[] body) => new(name, "")
    {
        Layers =
        [
            .. body,
            (Rim, $"M{x} {y}m-19-24l12 9h14l12-9l3 23l-9 14l-13 5l-13-5l-9-14z"),
            (Black, $"M{x} {y}m-17-20l10 8h14l10-8l2 19l-8 12l-11 4l-11-4l-8-12z"),
            (Fold, $"M{x} {y}m0 15l-11-4l-8-12l10 3z"), (Ear, $"M{x} {y}m-15-15l6 5l-5 4zm30 0l-6 5l5 4z"),
            .. isAwake ? Open(x, y) : [(Eye, $"M{x} {y}m-13-1l5.5 3l5.5-3l-5.5 1.4zm15 0l5.5 3l5.5-3l-5.5 1.4z")],
            (Nose, $"M{x} {y}m-2 6h5l-2.5 3z"),
        ],
    };

    private static (string Color, string Outline)[] Open(int x, int y) =>
    [
        (Eye, $"M{x} {y}m-13-1l5-4l6 4l-5 4zm15 0l6-4l5 4l-6 4z"), (Black, $"M{x} {y}m-7-4l1.6 3l-1.6 3l-1.6-3zm14.5 0l1.6 3l-1.6 3l-1.6-3z"),
    ];
}
