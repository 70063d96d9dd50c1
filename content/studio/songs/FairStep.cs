using System.Globalization;

namespace Tessaroon.Studio;

/// <summary>
/// A step on the path of the fair. In both variants of the level the stalls open on the same beats, but many steps within them
/// differ.
/// </summary>
/// <param name="Pace">Speed of the planets. At 0.5 they turn by a quarter circle per beat.</param>
/// <param name="IsWarp">Whether the planets jump to another place from this tile.</param>
internal sealed record FairStep(double Beat, Press Press, double Pace, bool IsWarp)
{
    // Patterns with a character for each half beat: "x" is a step, "~" a midspin.
    private const string Stroll = "x.x.x.x.x..x..x.", Brisk = "x.x.x.x.x..xx.x.", Amble = "x..x..x.", March = "x.x.x.x.", Hop = "x.x.x.x~",
        There = "x.x.xxx.", Back = "x.xxx.x.", HurriedThere = "x.xx.x~x", HurriedBack = "x~x.xx.x", Run = "x~x.x~x.", Gallop = "x~x~x~x.",
        Gust = "x..~x.x.", Clap = "~~xx";
    /// <summary>A triangular bend, with a character for each quarter beat.</summary>
    private const string Corner = "x..x.x..";
    /// <summary>The beats of the ghost stall: a triangle needs two quick presses, a ghost only one.</summary>
    private const string Ghosts = "802 802.5 805 806 806.5 807.5 808 809 809.5 810 811 811.5 812.5 813 814 814.5 815.5 816 817 817.5 818 818.5 "
        + "819 820 820.5 821 822 822.5 823 824 824.5 826 826.5 827.5 828 829 829.5 830 830.5";

    public static readonly FairStep[] Normal =
    [
        .. At(0, Five(Stroll)), .. At(40, "x."),
        .. At(41, March + March), .. At(52.5, "x..x.x..x..x.x."), .. At(60, "xxxxxxx."),
        .. At(64, "x.x.x.x.x._"), .. At(72.5, "~x.x.x.x._"), .. At(80.5, "~x.x.x.x._"), .. At(88.5, "~xx"),
        .. At(93, March.Times(3) + "xxx.xxx.x.x.x.x.x."), .. At(114, March + March),
        .. At(126, "x.x.x."), .. At(129, Corner, 0.25), .. At(131, "x.x."), .. At(133, Five(Corner) + "x..x..x", 0.25),
        .. At(149, "x.x.~xxxx.~xxxx.~xx.~xxxx.x.x.x."), .. At(167, "x"), .. At(175, "x"), .. At(205, March + March + "x.x."),
        .. At(220, There.Times(4) + Back.Times(4)),
        .. On("260 262 264 266 268w 270 271w 273 275w 277.5w 279w 281 283w 285 286 288w 290 292w 294 295w 297 298", 0.5),
        .. Sums(303, 3, 1), .. At(335, Amble.Times(3) + "x.x."),
        .. At(357, March.Times(9) + "x."),
        .. At(401, Amble.Times(9) + "x..x"), .. At(449, Amble.Times(9) + "x."),
        .. Castle(496, false), .. On("570"),
        .. At(581, March + March + Amble + March + Amble + March + Amble + March + Amble + March + "x."),
        .. At(629, March.Times(9) + "x.x.x."),
        .. Sums(677, 1, 3), .. At(709, Stroll + Stroll + "x.x.x."),
        .. At(745, "x.x.x.x.x._"), .. At(754, "x.x.x.x.x._"), .. At(765, "x.x.x.x.x._"), .. At(775, "x.x.x.x.x._"), .. At(785, "x.x."),
        .. On(Ghosts), .. At(842, Five(Stroll) + "x.x.x.x.x.x."),
        .. At(898, Five(Stroll) + Stroll + "x.x.x.x.x.x.x."),
        .. At(960, "x.x.x.x.x.x.w.x.x.x."), .. OtherCastle(false), .. At(980, "x.xxw.x.x.x.w.x.x.x.x.x.x.x."),
        .. At(994, Hop.Times(3) + HurriedThere + Hop.Times(4) + Five(Hop) + "x.x.....x"),
    ];

    public static readonly FairStep[] Extra =
    [
        .. At(0, Five(Stroll)), .. At(40, "x."),
        .. At(41, There + There), .. At(52.5, "x..x.x..x..x.x."), .. At(60, "xxxxxxx."),
        .. At(64, "x.x.~x~xx._"), .. At(72.5, "~x.~x~xx._"), .. At(80.5, "~x.~x~xx._"), .. At(88.5, "~xx"),
        .. At(97, March + "x~xxx.x.x~x.x~x.xxx.xxx.x.x."), .. At(115, March + March),
        .. At(126, "x.x.x."), .. At(129, Corner.Times(8), 0.25),
        .. At(148, "x." + Clap.Times(8) + "~~xx"), .. At(168, "x"), .. At(175, "x"), .. At(205, March + March + "x.x."),
        .. At(220, HurriedThere.Times(3) + Run + Run + HurriedBack.Times(3)),
        .. On("260 261 262 264 265 266 267w 269 271w 273 275w 277.5w 279w 280.5w 282 283w 284 286w 288 289 291w 292 294w 295 296 297 "
            + "298", 0.5), .. At(299, "x"),
        .. Sums(303, 3, 1), .. At(335, Amble.Times(3) + "x.x."),
        .. At(357, Hop.Times(9) + "x.x.x.x.x."),
        .. At(401, Gust.Times(9) + "x.x."), .. At(449, (Amble + Amble + March).Times(3) + "x."),
        .. Castle(496, true), .. On("571"),
        .. At(581, (Gust + March + Gust + March + Gust).Times(2) + "x."),
        .. At(629, March.Times(9) + "x.x.x."),
        .. Sums(677, 1, 3), .. At(709, Stroll + Stroll + "x.x.x."),
        .. At(745, "x.x.x.x.x._"), .. At(756, "x.x.x.x.x._"), .. At(765, "x.x.x.x.x._"), .. At(772, "x.x.x.x.x._"), .. At(787, "x."),
        .. At(800, "x.x."), .. On(Ghosts.Replace("809.5", "809.5~").Replace("817.5", "817.5~").Replace("818.5", "818.5~")
            .Replace("820.5", "820.5~").Replace("822.5", "822.5~").Replace("824.5", "824.5~").Replace("829.5", "829.5~")),
        .. At(842, Five(Brisk) + "x.x.x.x.x.x."),
        .. At(898, Five(Brisk) + Brisk + Brisk + "x."),
        .. At(960, "x.~x.~x.xxx.w.x.x.x."), .. OtherCastle(true), .. At(980, "x~xxw.x.x.x~w.x.x.x~x.x.x.x."),
        .. At(994, Hop.Times(3) + "x.x.x.x.x.xx" + Hop.Times(4) + Gallop.Times(4) + "xxxxx.x.....x"),
    ];

    private static IEnumerable<FairStep> At(double beat, string steps, double stepBeats = 0.5) =>
        steps.Select((character, i) => (Character: character, Beat: beat + i * stepBeats)).Where(static step => step.Character != '.')
            .Select(static step => Make(step.Beat, step.Character, 1));

    private static IEnumerable<FairStep> On(string beats, double pace = 1) => beats.Split(' ').Select(beat =>
        Make(double.Parse(beat.TrimEnd('w', '~'), CultureInfo.InvariantCulture), beat[^1] is 'w' or '~' ? beat[^1] : 'x', pace));

    /// <summary>
    /// Two arithmetic questions, each after eight steps. After a fork, the next press comes one or three beats later, depending
    /// on the answer, and the one after it always four beats after the fork. Eight beats after the fork, the path is back at its
    /// old height.
    /// </summary>
    private static IEnumerable<FairStep> Sums(double beat, double firstAnswer, double secondAnswer) =>
    [
        .. At(beat, March + March), Make(beat + 8, 'x', 0.5), Make(beat + 8 + firstAnswer, 'x', 0.5), .. At(beat + 12, "x.x."),
        .. At(beat + 16, March + March), Make(beat + 24, 'x', 0.5), Make(beat + 24 + secondAnswer, 'x', 0.5), .. At(beat + 28, "x.x."),
    ];

    private static IEnumerable<FairStep> Castle(double beat, bool isExtra) =>
        [Make(beat, 'x', 0.5), .. FairScore.DefendRockBeats(isExtra).Select(static rock => Make(rock, '~', 0.5))];

    private static IEnumerable<FairStep> OtherCastle(bool isExtra) =>
        [Make(970, 'x', 0.5), .. FairScore.Defend2RockBeats(isExtra).Select(static rock => Make(rock, '~', 0.5))];

    private static FairStep Make(double beat, char character, double pace) =>
        new(beat, character switch { '~' => Press.Midspin, '_' => Press.Hold, _ => Press.Tap }, pace, character == 'w');

    private static string Five(string steps) => steps.Times(5);
}
