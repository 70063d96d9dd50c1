using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>
/// World 9: glass is blown in the workshop of world 3. The size of the planets' circles varies in 9-1 and 9-2, the tempo in 9-3,
/// and both in 9-X.
/// </summary>
public static class GlassLevels
{
    /// <summary>Colours of glass, from hot to cold.</summary>
    internal const string Glowing = "ff8a3a", Amber = "ffc878", Pink = "f0a0b0", Water = "9fe0f0", Clear = "d8f4ff";

    /// <summary>
    /// Patterns of additional steps for a bar: one on each half beat, the same plus one near the end, and none.
    /// </summary>
    private const string SteadyPattern = "x.x.x.x.x.x.x.x.", PuffPattern = "x.x.x.x.x.x.xxx.", EmptyPattern = "................";

    /// <summary>The size of the planets' circle in four bars. It changes with the held note at the end.</summary>
    private static Func<double, double> Blow(double radius, double next) => beat => beat < 13 ? radius : next;

    /// <summary>The circle in eight bars of three beats: wider while the tune climbs, narrower while it comes down.</summary>
    private static double Roll(double beat) => Math.Round(1.15 - 0.4 * Math.Cos(Math.PI * beat / 12), 2);

    /// <summary>
    /// Tolerance in beats for quick verses of the finale: a little more than usual at their speed, because the tempo varies.
    /// </summary>
    private const double ExactTolerance = 0.185;

    public static readonly WorldLevel[] All =
    [
        new("9/sub1", "First Breath", GlassSongs.FirstBreath)
        {
            HitSounds = ("Chuck", "Sidestick", "Shaker"), IsIndoors = true, Scene = Glassblower.Play,
            Verses =
            [
                new(new("ffe9d0", "47212c", 112)) { ForgivesMisses = true, OrbitRadius = Blow(1, 1.3) },
                new(new("ffe8dc", "44284a", 124) { Tint = Amber }) { ForgivesMisses = true, OrbitRadius = Blow(1.3, 1.6) },
                new(new("f4ecf4", "343060", 136) { Tint = Pink }) { OrbitRadius = Blow(1.6, 2) },
                new(new("ecf8ff", "20446c", 150) { Tint = Water }) { OrbitRadius = _ => 2 },
            ],
        },
        new("9/sub2", "Marbles", GlassSongs.Marbles)
        {
            HitSounds = ("IceTile", "Stick", "Shaker"), IsIndoors = true, Scene = MarbleStairs.Play, HeadingWeight = 2,
            AppearAnimation = ("Grow", 6), DisappearAnimation = ("Shrink", 4),
            Verses =
            [
                new(new("f4f4e0", "0f3c3c", 112)) { ForgivesMisses = true, OrbitRadius = Roll },
                new(new("f8f4dc", "12463e", 122) { Tint = Amber }) { OrbitRadius = Roll },
                new(new("e4f0f0", "0c3444", 112) { Tint = Water }) { OrbitRadius = static beat => Roll(2 * beat) },
                new(new("fffbe8", "1a5044", 126) { Tint = Amber }) { OrbitRadius = Roll },
            ],
        },
        new("9/sub3", "Cooling Down", GlassSongs.CoolingDown)
        {
            HitSounds = ("Chuck", "Sidestick", "Shaker"), IsIndoors = true, Scene = CoolingDown.Play, HeadingWeight = 2,
            AppearAnimation = ("Fade", 7), DisappearAnimation = ("Fade", 5),
            Verses =
            [
                new(new("ffe8d0", "4c2414", 112)) { ForgivesMisses = true },
                new(new("ffe8e0", "46262c", 118) { Tint = Amber }),
                new(new("f0ecf8", "2c3050", 118) { Tint = Pink }),
                new(new("e8f8ff", "14405c", 124) { Tint = Water }),
            ],
        },
        new("9/main", "One Long Breath", GlassSongs.OneLongBreath)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), HeightWeight = 0.15, IsIndoors = true, Scene = GlassBall.Play,
            Verses =
            [
                new(new("ffe8d0", "3c1a18", 112)) { OrbitRadius = Blow(1, 1.15) },
                new(new("ffe8d4", "3e1e22", 118) { Tint = Glowing }) { OrbitRadius = Blow(1.15, 1.3), ExtraSteps = InBars("...x.x.x") },
                new(new("ffeadc", "3c222e", 124) { Tint = Amber }) { OrbitRadius = Blow(1.3, 1.3), ExtraSteps = InBars(".x.x.x.x") },
                new(new("fff0e4", "3c2a44", 136) { Tint = Pink })
                {
                    HasCheckpoint = true, OrbitRadius = Blow(1.3, 1.3), Pace = Gait.Hare, ToleranceBeats = ExactTolerance,
                    ExtraSteps = SteadyPattern + PuffPattern + SteadyPattern + EmptyPattern, ExtraStepBeats = 0.25,
                },
                new(new("fff0ec", "34305a", 136) { Tint = Pink })
                {
                    OrbitRadius = Blow(1.3, 1), Pace = Gait.Hare, ToleranceBeats = ExactTolerance, ExtraSteps = InBars(PuffPattern),
                    ExtraStepBeats = 0.25,
                },
                new(new("d8dcf0", "181c34", 112) { Tint = Glowing }) { HasCheckpoint = true, HitVolume = 70 },
                new(new("e4ecf8", "1e3050", 122) { Tint = Water }) { OrbitRadius = beat => Math.Round(1 + beat / 30, 2),
                    ExtraSteps = InBars(".x.x.x.x") },
                new(new("f0f8ff", "1b3658", 144) { Tint = Water })
                {
                    HasCheckpoint = true, OrbitRadius = Blow(1.5, 1.5), Pace = Gait.Hare, ToleranceBeats = ExactTolerance,
                    ExtraSteps = InBars(PuffPattern), ExtraStepBeats = 0.25,
                },
                new(new("f8fcff", "193a5e", 148) { Tint = Clear })
                {
                    HasCheckpoint = true, OrbitRadius = _ => 1.5, Pace = Gait.Hare, ToleranceBeats = ExactTolerance,
                    ExtraSteps = SteadyPattern + PuffPattern, ExtraStepBeats = 0.25,
                },
                new(new("ffffff", "173c62", 140) { Tint = Clear }) { OrbitRadius = _ => 1.5, ExtraSteps = "xxx.x.x." },
            ],
        },
    ];
}
