/*
 * Builds the four levels of world 2 as one table, which is filled once when the class is first
 * used. Each entry joins an id, a title and a song with the look and pace of its verses, and hands
 * over a Play method as its scene. The scenes shown begin by calling stage.Add with the same id,
 * such as "2/main" in ReefTide, so an id has to change in both places.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 2: a sea that comes and goes, and tiles that change the planets' pace.</summary>
public static class ReefLevels
{
    /// <summary>
    /// Patterns of additional steps for a bar: one on each half beat, and the same plus one between them, for corners under
    /// water.
    /// </summary>
    private const string SteadyPattern = "x.x.x.x.x.x.x.x.", SwellPattern = "x.x.x.xxx.x.x.x.";

    /// <summary>
    /// The added commands go down to y = 100, left to x = 0 and back to the start, which turns the
    /// wave line into a closed area.
    /// </summary>
    internal static readonly PaperPicture Water = new("sea", SvgPath.Waves(8, 5) + "V100H0Z");
    /// <summary>
    /// Two half circles of radius 38 around (50, 50) form the ring, because an SVG arc that ends
    /// where it starts draws nothing. ReefTide asks for this picture by the name "bubble". It must
    /// stay above All, which reads it while static fields are set in textual order.
    /// </summary>
    internal static readonly PaperPicture Bubble = new("bubble", "")
    {
        Lines = "M12 50A38 38 0 1 0 88 50A38 38 0 1 0 12 50M28 42A25 25 0 0 1 42 28", PenWidth = 7,
    };

    /// <summary>
    /// The order of verses matters to the scenes, which hold fixed beats. ReefTide counts 16 beats
    /// a verse, so its dives at 48, 96 and 112 are the fourth, seventh and eighth verses of 2/main,
    /// the ones with Gait.Rush.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        // The path runs nearly straight: only the pace changes. In the second and the third verse, it quickens on the first beat
        // of a bar.
        new("2/sub1", "Slack Water", ReefSongs.SlackWater)
        {
            // The crab of this scene runs only on steps from beat 16 on with a Pace above 1, so
            // changing a Gait below can change its run.
            HitSounds = ("Sidestick", "Stick", "Shaker"), HeadingWeight = 1.4, Scene = SlackWater.Play,
            Verses =
            [
                new(new("e3f4ea", "0f3a47", 112)) { Twirls = false, SlopesWithTune = true },
                new(new("f0fbe8", "12444c", 120) { Tint = "ff9c7d" }) { ForgivesMisses = true, Twirls = false, SlopesWithTune = true,
                    Pace = Gait.Hare, ToleranceBeats = 0.25 },
                new(new("cfeef0", "0c2c40", 108) { Tint = "6fd0e0" }) { Twirls = false, SlopesWithTune = true, Pace = Gait.Hare,
                    ToleranceBeats = 0.25 },
                new(new("fff0dc", "1a4a4a", 124) { Tint = "ffb48c" }) { Twirls = false, SlopesWithTune = true, Pace = Gait.Hare,
                    ToleranceBeats = 0.25, ExtraSteps = ".......x" },
            ],
        },
        // The planets turn at half speed, so the path makes a corner where a note lasts one beat.
        new("2/sub2", "Snail Shell", ReefSongs.SnailShell)
        {
            HitSounds = ("Chuck", "Stick", "Shaker"), Scene = SnailHouse.Play, IsIndoors = true, HeadingWeight = 0.5,
            AppearAnimation = ("Grow", 6), DisappearAnimation = ("Shrink", 4),
            Verses =
            [
                new(new("f4ecd0", "173a3c", 100)) { ForgivesMisses = true, Pace = Gait.Snail },
                new(new("ffe9c4", "1f4438", 106) { Tint = "ffd88c" }) { Pace = Gait.Snail, ExtraSteps = "x.x.x.x." },
                new(new("fff6e0", "2a4a38", 112) { Tint = "ffe0a0" }) { Pace = Gait.Snail, ExtraSteps = "x.x.x.x." },
            ],
        },
        new("2/sub3", "Surf", ReefSongs.Surf)
        {
            HitSounds = ("KickRupture", "Sidestick", "ShakerLoud"), HeadingWeight = 1.4, Scene = CrabSurf.Play, IsIndoors = true,
            AppearAnimation = ("Rise", 6),
            Verses =
            [
                new(new("dcf2ff", "0b2440", 116)),
                new(new("ffffff", "0d3a5c", 136) { CameraLeadBeats = 1, Tint = "9fe0ff" }) { ForgivesMisses = true, Pace = Gait.Rush,
                    ToleranceBeats = 0.25 },
                new(new("b8dce8", "081c34", 104) { CameraLeadBeats = 1, Tint = "6fa0d0" }) { Pace = Gait.Snail, HitVolume = 70 },
                new(new("f4ffff", "10486c", 138) { CameraLeadBeats = 1, Tint = "b4f0ff" }) { Pace = Gait.Rush, ToleranceBeats = 0.25 },
            ],
        },
        new("2/main", "Spring Tide", ReefSongs.SpringTide)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), Pictures = [Bubble], Scene = ReefTide.Play, IsIndoors = true, HeadingWeight = 4,
            Verses =
            [
                new(new("ffe9dc", "8e3f5e", 106)) { Pace = Gait.Snail },
                new(new("fff0e0", "863c5e", 118) { Tint = "ffb08c" }) { ExtraSteps = InBars("...x.x.x") },
                new(new("f4f4e8", "74385e", 122) { Tint = "ffa08c" }) { ExtraSteps = InBars(".x.x...x") },
                new(new("e3f4ea", "5c345c", 138) { CameraLeadBeats = 1, Tint = "6fe0d0" })
                {
                    // Each character lasts 0.25 beats, so 16 fill a bar of 4 beats and the two
                    // patterns together fill two bars. The additional step of SwellPattern is its
                    // eighth character, 1.75 beats into the bar.
                    Pace = Gait.Rush, ToleranceBeats = 0.2, MinStepBeats = 0.5, ExtraSteps = SwellPattern + SteadyPattern, ExtraStepBeats = 0.25,
                },
                new(new("ffd9cc", "7a3458", 106) { CameraLeadBeats = 1, Tint = "ff9c9c" })
                {
                    // This verse starts at beat 64. ReefTide.RunCrab lets the crab rest in it and
                    // in the first verse, so moving a slow verse means changing that condition
                    // too.
                    Pace = Gait.Snail, HasCheckpoint = true, HitVolume = 70, ExtraSteps = "......x.",
                },
                new(new("f0f0e8", "6a345a", 122) { Tint = "ffc0a0" }) { Pace = Gait.Hare, ExtraSteps = InBars(".x.x.x.x") },
                new(new("e3fff4", "4c3056", 138) { CameraLeadBeats = 1, Tint = "9ff0e0" })
                {
                    Pace = Gait.Rush, ToleranceBeats = 0.2, HasCheckpoint = true, MinStepBeats = 0.5, ExtraSteps = SwellPattern,
                    ExtraStepBeats = 0.25,
                },
                new(new("ffffff", "3c2c50", 142) { Tint = "b6fff0" }) { Pace = Gait.Rush, ToleranceBeats = 0.2, ExtraSteps = "...x...." },
            ],
        },
    ];
}
