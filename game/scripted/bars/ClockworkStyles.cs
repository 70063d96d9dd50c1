using System.Numerics;

namespace Tessaroon;

/// <summary>The styles of all sections. Most have a colour of their own, and show another part of the same clockwork.</summary>
internal static class ClockworkStyles
{
    private static readonly Vector3
        centre = new(0, 0, 2.3f), behindPath = new(0, 0.2f, 1.95f), atRight = new(5.5f, 0.5f, 1.75f), wholeView = new(0, 0, 5),
        likeAMoon = new(0, 4.3f, 1.2f), offscreen = new(17, 0, 1.75f);

    private static readonly Vector3[]
        offscreenWheels = [new(-16, -3, 3), new(-16, 4, 2.6f), new(-15, 0, 2), new(16, 3, 3), new(16, -4, 3), new(15, 0, 2)],
        cornerWheels = [new(-7.3f, -3.3f, 3), new(-6.9f, 3.2f, 2.9f), new(-4.1f, 4.7f, 2.3f),
            new(7.2f, 3, 3.1f), new(6.6f, -3.4f, 2.9f), new(3.9f, -4.8f, 2.3f)],
        largeLeft = [new(-6.2f, 1.1f, 4.4f), new(4.1f, -5.4f, 2.6f), new(1.2f, 4.5f, 2.6f),
            new(0.2f, -3.2f, 2.7f), new(8.9f, -4.6f, 2.6f), new(-8.2f, -4.8f, 2.8f)],
        largeRight = [.. largeLeft.Select(Mirrored)],
        allRound = [new(-5, -2.5f, 2.9f), new(-3.9f, 3.4f, 2.9f), new(-7.3f, 1.2f, 3),
            new(4.9f, 2.6f, 2.9f), new(4, -3.3f, 2.9f), new(7.4f, -1.4f, 3)],
        // The same wheels, moved outwards to make room for the view through the open case.
        aside = [.. allRound.Select(static wheel => wheel with { X = wheel.X + 1.6f * MathF.Sign(wheel.X) })];

    private static readonly ClockworkTone
        rust = new("2a120c", "4e2414", "885028"), brass = new("2c1e0a", "58411a", "966a25"),
        coral = new("1a0709", "4a181a", "7d2f23"), blue = new("070d1a", "18304c", "2a5078");

    /// <summary>Colour of the spring while it is in front of the night sky that shows through the open case.</summary>
    private static readonly Color moonlit = Color.Hex("5f6cb4");

    public static readonly ClockworkStyle[] Normal = Sections(
        new("0b0e22", "1c2350", "2b356c"), new("10202f", "1c3448", "31546c"), new("0f2c2a", "1d4a44", "44836f"),
        new("2a1640", "3a2358", "4b2f70"), new("321420", "56263a", "8c4a5c"), new("0a0d12", "26303a", "3a4856"),
        new("33200c", "5c3e14", "966a25"));

    /// <summary>
    /// Styles of the harder variant: the same clockwork after years in the rain. With most sections, a little more of its brass
    /// shows through the rust.
    /// </summary>
    public static readonly ClockworkStyle[] Extra =
    [
        .. Sections(Rust(0), Rust(0.1f), Rust(0.2f), Dim(Rust(0.3f)), Rust(0.4f), Dim(Rust(0.5f)), Rust(0.6f)),
        new(224, Rust(0.7f) with { Spring = moonlit }, 5, behindPath, aside) { CaseOpenFraction = 1 },
        new(256, coral, 5, likeAMoon, offscreenWheels) { WeightsVisibility = 1 },
        new(320, blue, 5, likeAMoon, offscreenWheels) { WeightsVisibility = 1 },
        new(368, brass with { Spring = moonlit }, 6, behindPath, aside) { CaseOpenFraction = 1 },
    ];

    /// <summary>
    /// The styles that both variants have in common. From beat 180 on, they cut between the dark beginning and the bright section
    /// that comes next, as the song does.
    /// </summary>
    private static ClockworkStyle[] Sections(
        ClockworkTone wake, ClockworkTone walk, ClockworkTone dance, ClockworkTone spring, ClockworkTone again, ClockworkTone teeth,
        ClockworkTone home)
    {
        ClockworkStyle Dark(double beat) => new(beat, wake, 5, centre, offscreenWheels) { IsCut = true };
        ClockworkStyle Bright(double beat) => new(beat, home, 6, behindPath, allRound) { IsCut = true };
        return
        [
            new(0, wake, 0, centre, offscreenWheels), new(28, walk, 1, behindPath, cornerWheels), new(80, dance, 2, atRight, largeLeft),
            new(112, spring, 3, wholeView, offscreenWheels), new(144, again, 4, Mirrored(atRight), largeRight),
            new(168, teeth, 5, offscreen, offscreenWheels) { EscapementVisibility = 1 },
            Dark(180), Bright(183.5) with { IsSkippedIfMotionReduced = true }, Dark(188) with { IsSkippedIfMotionReduced = true },
            Bright(190.5) with { IsSkippedIfMotionReduced = true }, Dark(195.5) with { IsSkippedIfMotionReduced = true }, Bright(199.5),
        ];
    }

    private static ClockworkTone Rust(float brassFraction) => ClockworkTone.Mix(rust, brass, brassFraction);

    /// <summary>Dims the colour of the spring and the anchor, for sections in which one of them is large.</summary>
    private static ClockworkTone Dim(ClockworkTone tone) => tone with { Spring = Color.Mix(tone.Wheels, tone.Spring, 0.25f) };

    private static Vector3 Mirrored(Vector3 position) => position with { X = -position.X };
}
