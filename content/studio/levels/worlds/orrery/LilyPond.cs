/*
 * Builds the animated scene behind one level: vector pictures first, then decorations and events
 * hung on the tiles of the path. Play is the way in. It places water, moon and reeds, then calls
 * OpenLilies and LeapAcross, and the latter ends with AddWaitingFriend. The methods work together
 * through tag strings: one tag can move several decorations, and one decoration can carry two
 * tags. Lines of the song are looked up by index from 0 to 6, so the stage must hold at least
 * seven lines.
 */
using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// The pond behind the path of 1-2. In every other bar a stone comes up, and in the next one a frog leaps onto it. Each line of
/// the song opens one more water lily. On the other side, somebody waits with a lamp.
/// </summary>
internal static class LilyPond
{
    private const string Green = "78b060", Belly = "c4dc98", Leg = "5c944c", Ink = "10242c", Amber = "ffd27a", Moonlight = "c8f0e0", Dusk = "3e565c",
        Night = "d8e0e0";

    /// <summary>
    /// Shared by both poses of the frog and by its friend. SetFrogPose also scales back to this
    /// value, so a frog added at another size would jump at its first leap.
    /// </summary>
    private const double FrogSize = 25;

    /// <summary>
    /// Both frog pictures spread these layers, so the eye stays in place when the pose changes.
    /// Static fields are initialised in the order of the text, so this one has to stay above the
    /// pictures that use it.
    /// </summary>
    private static readonly (string Color, string Outline)[] eye =
        [(Green, SvgPath.Disc(74, 32, 10)), ("f8fff0", SvgPath.Disc(76, 31, 6.4)), (Ink, SvgPath.Disc(78.5, 31, 3.2))];

    private static readonly PaperPicture
        frog = new("frog", "")
        {
            Layers =
            [
                (Green, "M14 84Q16 54 44 45Q58 32 76 35Q95 39 95 53Q94 63 81 68Q79 86 66 93H26Q14 94 14 84Z"),
                (Belly, "M56 93Q72 84 81 67Q92 63 94 56Q70 62 56 93Z"),
                (Leg, "M14 97Q6 74 26 67Q47 63 48 82Q48 91 41 97ZM64 74L73 70L77 92H88V97H66Z"),
                (Ink, "M72 55Q84 58 94 51L93.4 49.6Q84 55.4 72.4 53.2Z"), .. eye,
            ],
        },
        leaping = new("frogLeaping", "")
        {
            Layers =
            [
                (Leg, "M36 62L14 70L0 92L8 94L22 80L44 76ZM72 56L90 74L98 71L84 50Z"),
                (Green, "M22 74Q36 46 62 37Q94 26 96 46Q93 58 74 62Q52 68 36 80Q22 84 22 74Z"),
                (Belly, "M38 79Q56 66 74 62Q90 58 95 50Q72 52 38 79Z"), .. eye,
            ],
        },
        stone = new("stone", "M6 46Q10 30 34 28H66Q90 30 94 46Q84 54 50 54T6 46Z", "M6 46Q8 66 30 70H70Q92 66 94 46Q84 54 50 54T6 46Z"),
        pad = new("lilyPad", "M50 50L88 36Q100 44 98 52Q92 72 50 72T2 52Q4 32 50 32Q66 32 76 34Z"),
        flower = new("lily", "M50 62Q34 44 50 18Q66 44 50 62ZM50 62Q24 58 26 32Q44 38 50 62ZM50 62Q76 58 74 32Q56 38 50 62Z",
            "M50 64Q18 66 8 46Q34 42 50 64ZM50 64Q82 66 92 46Q66 42 50 64Z"),
        reeds = new("reeds", "M27 8H35V36H27ZM55 22H63V48H55ZM79 2H86V26H79Z")
        {
            Lines = "M31 6V98M59 20Q60 60 52 98M82 0Q82 60 68 98M12 40Q20 70 24 98M96 52Q88 74 80 98", PenWidth = 2.4f,
        },
        glitter = new("glitter", "") { Lines = "M20 12H80M34 30H92M14 48H58M40 66H70M30 84H52", PenWidth = 5 };

    /// <summary>
    /// Stage.Add asks for a picture by its name string, so a name changed above must also change in
    /// the calls below. This array must stay below the pictures, or it would be filled with nulls.
    /// </summary>
    public static readonly PaperPicture[] Pictures =
        [frog, leaping, stone, pad, flower, reeds, glitter, CommonPictures.Disc, CommonPictures.Ring, CommonPictures.Beam];

    public static void Play(Stage stage)
    {
        const double shoreY = -6.3, moonX = 10.5;
        // The centre lies at -6.3 - 4 = -10.3, below the shore line, and the reeds and lilies are
        // placed around that height.
        stage.Add("water", "beam", 0, shoreY - 4, 640, "7fe0e0", 9, 87, depth: 109);
        stage.Add("moon", "planet", moonX, 5, 56, Moonlight, 26, depth: 110);
        // The reflection has the same tag as the moon, so each move below takes both along.
        stage.Add("moon", "glitter", moonX, shoreY - 1.6, 50, Moonlight, 14, 26, depth: 108);
        // The moon keeps out of the path's way: it is on the right while stairs lead down, and on the left while they lead up.
        stage.Move(stage.FirstTileOf(2), "moon", 12, -2 * moonX, 0);
        stage.Move(stage.FirstTileOf(6), "moon", 6, 0, 0);
        foreach ((int i, double x) in (ReadOnlySpan<(int, double)>)[(0, -16), (1, 15.8)])
        {
            stage.AddWithPivot($"reeds{i}", "reeds", (x, -10.4), 4, 0, 84, "0a2c30", 100, 96, depth: 103);
            // Beats 0, 8 and 16 lean the reeds by 2.5 degrees, and beats 4, 12 and 20 by -1.5, so
            // they sway to and fro. The remainder after the step is passed on as a delay, which
            // keeps the sway in time where no tile falls on the beat.
            foreach ((Stage.Step step, double beat, double after) in stage.RegularBeats(4))
                stage.Turn(step.Tile, $"reeds{i}", 4, beat % 8 == 0 ? 2.5 : -1.5, "InOutSine", after);
        }
        OpenLilies(stage);
        LeapAcross(stage);
        stage.Add("1/sub2");
    }

    /// <summary>A water lily opens on the long note at the end of each line.</summary>
    private static void OpenLilies(Stage stage)
    {
        (double X, double Y)[] positions = [(-10.4, -9.3), (-6.6, -9.5), (-3, -9.2), (0.8, -9.5), (4.4, -9.3), (7.8, -9.5), (11.2, -9.3)];
        // One position for each line of the song. More positions than lines would make the search
        // for a line's last step throw.
        for (int i = 0; i < positions.Length; i++)
        {
            (double x, double y) = positions[i];
            // Each flower gets a tag of its own for opening, and the common tag "lilies", by which
            // AddWaitingFriend brightens them all at the end.
            string tag = $"lily{i}";
            Stage.Step last = stage.Steps.Last(step => step.Line == i);
            stage.Add("pads", "lilyPad", x, y, 27, "1f5a4c", 100, 16, depth: 105);
            stage.Add($"shine{i}", "glow", x, y + 0.5, 60, Amber, 0, depth: 106);
            stage.Add($"{tag} lilies", "lily", x, y + 0.7, 9, "e8a8b8", 35, 20, depth: 104);
            stage.ScaleTo(last.Tile, tag, 1, 22);
            stage.Tint(last.Tile, tag, 1, "ffe0b0");
            stage.Fade(last.Tile, tag, 1, 32);
            stage.Fade(last.Tile, $"shine{i}", 1, 30);
        }
    }

    private static void LeapAcross(Stage stage)
    {
        // Fourteen leaps need fifteen stones, because the frog already sits on stone 0.
        const int leaps = 14;
        // With these values the last stone lies at -12.2 + 14 * 1.45 = 8.1, and the friend 2.4
        // further on, at 10.5.
        const double first = -12.2, apart = 1.45, water = -7.6, leapBeats = 0.8;
        for (int i = 0; i <= leaps; i++)
        {
            // Stone 1 rises on beat 0 and is landed on at beat 4, stone 2 on beats 8 and 12, and
            // stone 14 on beats 104 and 108. A stone is therefore up four beats before the frog
            // needs it.
            double x = first + apart * i, rises = 8 * i - 8, lands = 8 * i - 4;
            string tag = $"stone{i}", ring = $"ring{i}";
            // The remainders of i vary height and size a little: stones lie at -7.72, -7.6 or
            // -7.48. The first is visible from the start, the others wait at opacity 0.
            stage.Add(tag, "stone", x, water + (i % 3 - 1) * 0.12, 14.5 + i % 2, "6c8a84", i == 0 ? 100 : 0, depth: 105);
            if (i == 0) continue;
            stage.Add(ring, "ring", x, water, 30, Moonlight, 0, 9, depth: 106);
            int tile = stage.StepAt(rises).Before.Tile;
            stage.Fade(tile, tag, 0.3, 100);
            stage.Move(tile, tag, 0, 0, -0.6);
            // The drop above takes no time, and the delay of 0.01 lets it happen before the stone
            // springs up from there.
            stage.Move(tile, tag, 0.8, 0, 0, "OutBack", 0.01);
            stage.Ripple(tile, ring, 0, 36, 40);
            (Stage.Step off, double after) = stage.StepAt(lands - leapBeats);
            // The frog takes off 0.8 beats before it lands, so stone 1 is left for at beat 3.2.
            // The pose must change with the same tile and delay as the leap.
            SetFrogPose(stage, off.Tile, after, isLeaping: true);
            stage.Leap(off.Tile, "frog", leapBeats, PositionOf(i - 1), PositionOf(i), 1.2, after);
            (off, after) = stage.StepAt(lands);
            // The step and the delay are looked up again here, as the landing can belong to a
            // later tile than the take-off.
            SetFrogPose(stage, off.Tile, after, isLeaping: false);
            stage.Ripple(off.Tile, ring, after + 0.02, 44, 50);
        }
        // Both poses carry the tag "frog" and so travel together, while "sitting" and "leaping"
        // let one be shown at a time.
        stage.Add("frog sitting", "frog", first, water + 1.2, FrogSize, Night, 100, depth: 103);
        stage.Add("frog leaping", "frogLeaping", first, water + 1.2, 0, Night, 100, depth: 103);
        AddWaitingFriend(stage, first + apart * leaps + 2.4, water);

        // Offset from stone 0 in tiles, not in view units. The height is 0 for every stone, so the
        // frog ignores their small differences in level.
        static Vector2 PositionOf(int stone) => new((float)(apart * stone) / Stage.UnitsPerTile, 0);
    }

    private static void SetFrogPose(Stage stage, int tile, double delayBeats, bool isLeaping)
    {
        // Hides a pose by shrinking it to 0 at once. Both calls need the same delay, or the frog
        // would vanish or appear twice for a moment.
        stage.ScaleTo(tile, "sitting", 0, isLeaping ? 0 : FrogSize, delayBeats);
        stage.ScaleTo(tile, "leaping", 0, isLeaping ? FrogSize : 0, delayBeats);
    }

    /// <summary>The lamp burns low until the frog arrives. Only then does it show that another frog has been waiting.</summary>
    private static void AddWaitingFriend(Stage stage, double x, double water)
    {
        (double X, double Y) lamp = (x + 1.6, water + 5);
        int last = stage.Steps[^1].Tile;
        stage.Add("friend", "stone", x, water, 22, Dusk, 100, depth: 105);
        // The negative width mirrors the picture, so the friend looks left, towards the arriving
        // frog. Its tag is "friend", which keeps it out of the leaps and pose changes of "frog".
        stage.Add("friend", "frog", x, water + 1.2, -FrogSize, Dusk, 100, FrogSize, depth: 104);
        stage.Add("shine", "glow", lamp.X, lamp.Y, 60, Amber, 25, depth: 107);
        stage.Add("lamp", "disc", lamp.X, lamp.Y, 6, Amber, 60, 8, depth: 104);
        stage.Add("post", "beam", lamp.X, water + 2.4, 0.8, "0a2c30", 100, 52, depth: 106);
        stage.Tint(last, "friend", 0.5, "ffe4cc");
        stage.Tint(last, "frog", 0.5, "ffffff");
        stage.Fade(last, "lilies", 2, 100);
        stage.Fade(last, "lamp", 0.5, 100);
        stage.Fade(last, "shine", 0.5, 60);
        stage.ScaleTo(last, "shine", 2, 150);
    }
}
