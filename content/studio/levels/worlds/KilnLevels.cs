/*
 * Describes the four levels of a world as data and animates the scenery of three of them.
 * WorldLevels.All takes in the list here; a level's verses set look, pace and extra strokes line
 * by line, and its Scene is a method that receives a Stage. Breathe, Glow and Forge first hang
 * their pictures under tags, then walk through the steps of the stage and move those tags at the
 * tiles of chosen steps. A scene finds a picture by its name, so the Pictures of a level must
 * include what its scene hangs.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 3: a workshop at night, and turns that swing in threes.</summary>
public static class KilnLevels
{
    /// <summary>
    /// The places of a stroke pattern are this far apart, so twelve characters span four beats.
    /// </summary>
    private const double Third = 1 / 3.0;

    /// <summary>
    /// Courses are 20 units high, and their joints lie 12 or 13 units apart from those of the next
    /// course: 12, 37, 62, 87 against 25, 50, 75. Two levels list this one instance, which keeps
    /// the rule that a picture name means one picture within a world.
    /// </summary>
    internal static readonly PaperPicture Bricks = new("bricks", "")
    {
        Lines = "M0 10H100M0 30H100M0 50H100M0 70H100M0 90H100M12 10V30M37 10V30M62 10V30M87 10V30M25 30V50M50 30V50M75 30V50M12 50V70M37 50V70"
            + "M62 50V70M87 50V70M25 70V90M50 70V90M75 70V90M12 0V10M37 90V100M62 0V10M87 90V100", Pen = 1.4f,
    };
    /// <summary>
    /// The arc has radius 48 and spans from 2 to 98, so it is an exact half circle on two straight
    /// posts.
    /// </summary>
    internal static readonly PaperPicture Arch = new("arch", "M2 100V52A48 48 0 0 1 98 52V100Z");
    internal static readonly PaperPicture Flame = new("flame", "M54 2Q92 44 82 74Q74 98 50 98Q20 96 18 68Q18 48 34 38Q36 52 44 54Q60 30 54 2Z");
    internal static readonly PaperPicture Hammer = new("hammer", "M6 14Q6 6 14 6H86Q94 6 94 14V34Q94 42 86 42H14Q6 42 6 34ZM43 42H57V98H43Z");
    internal static readonly PaperPicture Anvil = new("anvil", "M4 30H96V44Q72 46 66 58V74H80V92H20V74H34V58Q24 48 4 44Z");
    private static readonly PaperPicture sparks = new("sparks", "")
    {
        Lines = "M50 40V8M62 42L78 14M38 42L22 14M70 50L98 36M30 50L2 36", Pen = 6,
    };
    private static readonly PaperPicture bellows = new("bellows", "M0 50L18 44Q40 8 78 6L98 30V70L78 94Q40 92 18 56Z");
    /// <summary>
    /// A circle of radius 40 around the middle, in two half arcs, because an SVG arc that ends
    /// where it starts draws nothing.
    /// </summary>
    private static readonly PaperPicture ember = new("ember", "M50 10A40 40 0 1 0 50 90A40 40 0 1 0 50 10Z");

    /// <summary>
    /// Must stay below the picture fields. Static initialisers run in the order of the text, so a
    /// picture declared further down would still be null when this list reads it.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("3/sub1", "Bellows", 4, KilnSongs.Bellows)
        {
            Steps = ("Chuck", "Sidestick", "Shaker"), Pictures = [Bricks, bellows, ember], Scene = Breathe, Onward = 2,
            Verses =
            [
                new(new("ffe7c4", "2c1210", 112)) { IsTrial = true },
                new(new("ffdcae", "38160f", 120) { Tint = "ffb06f" }),
                new(new("f0cfc0", "220e14", 108) { Tint = "e07c6f" }),
                new(new("fff0cc", "451a0e", 122) { Tint = "ffc04a" }),
            ],
        },
        new("3/sub2", "Anvil", 5, KilnSongs.Anvil)
        {
            Steps = ("Hammer", "SnareAcoustic2", "Stick"), IsIndoors = true, Scene = Smithy.Play, Onward = 1,
            Coming = ("Drop", 6), Going = ("Fade", 4),
            Verses =
            [
                new(new("f6e0d0", "1c1214", 118)) { IsTrial = true, Pace = Gait.Swing },
                new(new("ffe2c0", "281618", 124) { Tint = "ffb48c" }) { Pace = Gait.Swing },
                new(new("ffd49c", "34181a", 126) { Tint = "ffa05c" }) { Pace = Gait.Swing },
                new(new("fff4dc", "40201a", 130) { Tint = "ffd08c" }) { Pace = Gait.Swing },
            ],
        },
        new("3/sub3", "Three Sparks", 5, KilnSongs.ThreeSparks)
        {
            Steps = ("Chuck", "Sidestick", "SnareAcoustic2"), Pictures = [ember], Scene = Glow, Coming = ("Grow", 6), Going = ("Shrink", 4),
            Verses =
            [
                new(new("ffe0c8", "4a160c", 114)) { IsTrial = true },
                new(new("ffecc8", "581c0c", 120) { Tint = "ffb04a" }),
                new(new("f0c8b0", "38100c", 110) { Tint = "f0702a" }),
                new(new("fff6dc", "6a260c", 124) { Tint = "ffd06f" }),
            ],
        },
        new("3/main", "Night Shift", 6, KilnSongs.NightShift)
        {
            Steps = ("Hammer", "SnareHouse", "ShakerLoud"), Pictures = [Bricks, Arch, Flame, Hammer, Anvil, sparks], Scene = Forge,
            Verses =
            [
                new(new("f0d8b8", "260f10", 116)) { Pace = Gait.Swing },
                new(new("ffe7c4", "2a1010", 122) { Tint = "f0702a" }) { Pace = Gait.Swing, Strokes = InBars("........x..."), StrokeBeats = Third },
                new(new("ffdcb0", "2e1210", 122) { Tint = "ffa04a" }) { Pace = Gait.Swing, Strokes = InBars("........x..x"), StrokeBeats = Third },
                new(new("ffe7c4", "341410", 130) { Tint = "ffc04a" })
                {
                    // Places 8 and 11 of the pattern fall at 2.67 and 3.67 beats, which is the
                    // last third of the third and the fourth beat.
                    HasCheckpoint = true, Pace = Gait.Swing, Strokes = InBars("........x..x"), StrokeBeats = Third,
                },
                new() { Pace = Gait.Swing, Strokes = InBars("........x..x"), StrokeBeats = Third },
                new(new("e0b8a0", "1a0a0c", 108) { Tint = "b8361a" }) { HasCheckpoint = true, Volume = 70 },
                new(new("ffe0b8", "28100e", 122) { Tint = "f0702a" })
                {
                    // Written out in full, because the strokes come only in one stretch: places
                    // 14, 17, 20 and 23 are 4.67, 5.67, 6.67 and 7.67 beats, each the last third
                    // of its beat.
                    Pace = Gait.Plain, Strokes = "..............x..x..x..x........................", StrokeBeats = Third,
                },
                new(new("fff0d0", "3a1610", 132) { Tint = "ffc04a" })
                {
                    // Place 2 adds a stroke at 0.67 beats to those at 2.67 and 3.67.
                    Pace = Gait.Swing, HasCheckpoint = true, Strokes = InBars("..x.....x..x"), StrokeBeats = Third,
                },
                new() { Pace = Gait.Swing, Strokes = InBars(".....x..x..x"), StrokeBeats = Third },
                new(new("fff8e4", "44190f", 134) { TurnDeg = 3, Tint = "ffe08c" }) { Pace = Gait.Swing, Strokes = "..x..x..x..x", StrokeBeats = Third },
            ],
        },
    ];

    /// <summary>Two bellows take turns by the bar, and each breath blows an ember up.</summary>
    private static void Breathe(Stage stage)
    {
        stage.Hang("wall", "bricks", 0, 0, 540, "7a3424", 30, 270, depth: 110);
        stage.Hang("left", "bellows", -11, -6, 90, "8a4a30", 100, depth: 103);
        stage.Hang("right", "bellows", 11, -6, 90, "a8603a", 100, depth: 103);
        // Both sides hang the same picture, so the right one is turned by half a circle at the
        // very start to face the other.
        stage.Turn(0, "right", 0, 180);
        int breath = 0;
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(2)))
        {
            // The old value decides the side, so the first breath is the left one, while the tag
            // and the sums below already use the raised count, 1.
            bool isLeft = breath++ % 2 == 0;
            // The two heights are always opposite: while one side closes to 46, the other opens to
            // 104.
            stage.Squeeze(beat.Tile, "left", 1.8, 90, isLeft ? 46 : 104);
            stage.Squeeze(beat.Tile, "right", 1.8, 90, isLeft ? 104 : 46);
            // A tag for each breath lets an ember go on rising while later ones start.
            string tag = $"ember{breath}";
            // The size goes round through 8, 11 and 5 for the breaths 1, 2 and 3.
            stage.Hang(tag, "ember", isLeft ? -4 : 4, -12, 5 + breath % 3 * 3, "ffc04a", 90, depth: 102);
            // The drift leads from the bellows towards the middle: 4 to the right for breath 1, 5
            // to the left for breath 2.
            stage.Move(beat.Tile, tag, 7, (isLeft ? 1 : -1) * (3 + breath % 5), 25, "OutSine");
        }
    }

    /// <summary>Three embers over the road: where the bar has three steps they light up in turn, else together.</summary>
    private static void Glow(Stage stage)
    {
        for (int i = 0; i < 3; i++)
        {
            // The three hang at -9, 0 and 9, with the middle one 2 lower. The halo has the greater
            // depth, so that it lies behind its ember.
            stage.Hang($"halo{i}", "glow", 9.0 * (i - 1), 4.5 - 2 * (i % 2), 130, "ff8a3a", 20, depth: 105);
            stage.Hang($"spark{i}", "ember", 9.0 * (i - 1), 4.5 - 2 * (i % 2), 34, "ff8a3a", 60, depth: 104);
        }
        foreach (Stage.Step step in stage.Steps)
        {
            // Three notes of 4/3 beats fill a bar of four. The tolerance is there because 4/3 has
            // no exact binary value.
            bool isThird = Math.Abs(step.Note.Beats - 4 / 3.0) < 0.01;
            // Beat 5.33 is 1.33 into its bar and gives ember 1. The last remainder turns a 3,
            // which comes from a beat rounded up to the bar line, back into 0.
            int own = (int)Math.Round(step.Note.Beat % 4 / (4 / 3.0)) % 3;
            for (int i = 0; i < 3; i++)
            {
                if (isThird ? i != own : !step.IsOn(4)) continue;
                // The ember jumps to 62 and then shrinks to 34, the size it was hung with, so the
                // jump must come first.
                stage.Grow(step.Tile, $"spark{i}", 0, 62);
                stage.Grow(step.Tile, $"spark{i}", 1.2, 34);
            }
        }
    }

    /// <summary>One hammer and embers first; in the end four take turns from left to right, and the fire stands up.</summary>
    private static void Forge(Stage stage)
    {
        // Both arrays are indexed by the line of the song and have ten entries, one for each verse
        // of Night Shift. A verse added there needs an entry in both, or the lookup fails.
        int[] hammers = [1, 1, 2, 2, 2, 1, 2, 4, 4, 4], fires = [50, 62, 70, 100, 104, 34, 66, 118, 124, 136];
        double[] places = [-13, -7.5, 7.5, 13];
        // Depth falls from the wall at 112 to the sparks at 103, from back to front.
        stage.Hang("wall", "bricks", 0, 0, 540, "6a2c20", 55, 270, depth: 112);
        stage.Hang("arch", "arch", 0, -0.5, 190, "5c1a10", 100, 170, depth: 111);
        stage.Hang("arch2", "arch", 0, -2, 150, "b8361a", 55, 140, depth: 110);
        stage.Hang("fire", "flame", 0, -4, 50, "f0702a", 85, depth: 109);
        stage.Hang("heart", "flame", 0, -5.4, 28, "ffc04a", 90, depth: 108);
        for (int i = 0; i < 4; i++)
        {
            stage.Hang($"anvil{i}", "anvil", places[i], -8, 46, "4a3a3a", 100, depth: 105);
            stage.Hang($"hammer{i}", "hammer", places[i], 14, 50, "a89c94", 100, depth: 104);
            stage.Hang($"sparks{i}", "sparks", places[i], -5.2, 50, "ffd66b", 0, depth: 103);
        }
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(1)))
        {
            // Rounding removes small errors from beats built of thirds before the remainder gives
            // the place in the bar, 0 to 3.
            int count = hammers[beat.Line], turn = (int)Math.Round(beat.Note.Beat) % 4;
            if (beat.IsOn(4))
            {
                stage.Grow(beat.Tile, "fire", 2, fires[beat.Line]);
                stage.Grow(beat.Tile, "heart", 2, 0.55 * fires[beat.Line]);
            }
            for (int i = 0; i < 4; i++)
            {
                // With four hammers, each beat has its own, from left to right. With two, beat 0
                // takes hammer 1 and beat 2 takes hammer 1 + 2 / 2 = 2, the inner pair, and odd
                // beats stay silent. With one, only hammer 1 strikes, on beat 0.
                bool strikes = count == 4 ? i == turn : count == 2 ? turn % 2 == 0 && i == 1 + turn / 2 : turn == 0 && i == 1;
                if (!strikes) continue;
                stage.Move(beat.Tile, $"hammer{i}", 0, 0, -18);
                // Sparks are hung invisible; they show at once with the blow and fade within 0.6,
                // well before the hammer has risen.
                stage.Fade(beat.Tile, $"sparks{i}", 0, 100);
                stage.Move(beat.Tile, $"hammer{i}", 1.5, 0, -12.5, "OutQuad");
                stage.Fade(beat.Tile, $"sparks{i}", 0.6, 0);
            }
        }
    }
}
