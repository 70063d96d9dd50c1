/*
 * Describes a single level of ten verses as data, which WorldLevels.All takes in by itself,
 * between the lists of the other worlds; the room is animated by DarkRoom.Play.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>The bonus world: paths like those of worlds 2 to 6, with the light off. Only the next tiles are visible.</summary>
public static class LightsOutLevel
{
    /// <summary>
    /// Spacing of the patterns in the two swinging verses, so that their twelve places span four
    /// beats.
    /// </summary>
    private const double ThirdOfBeat = 1 / 3.0;

    /// <summary>
    /// The verses go mostly in pairs: the first sets a look, and the second, made with an empty
    /// new(), keeps it.
    /// </summary>
    public static readonly WorldLevel Level = new("B/main", "Lights Out", LightsOut.Song)
    {
        HitSounds = ("Chuck", "SnareHouse", "ShakerLoud"), IsIndoors = true, Scene = DarkRoom.Play, AppearAnimation = ("Fade", 3),
        DisappearAnimation = ("Fade", 1),
        Verses =
        [
            new(new("fff3e2", "050509", 124)) { Pace = Gait.Snail, ExtraSteps = "......x." },
            new() { ExtraSteps = InBars("...x.x.x") },
            new(new("ffe7c4", "0a0506", 126) { Tint = "f0702a" })
            {
                // Places 8 and 11 are 2.67 and 3.67 beats, the late notes of the swing.
                Pace = Gait.Swing, HasCheckpoint = true, ExtraSteps = InBars("........x..x"), ExtraStepBeats = ThirdOfBeat,
            },
            new() { Pace = Gait.Swing, ExtraSteps = InBars("..x..x..x..x"), ExtraStepBeats = ThirdOfBeat },
            new(new("e6f0ff", "05070c", 122) { Tint = "4f86c6" }) { HasCheckpoint = true, ExtraSteps = ".....x" },
            new() { ExtraSteps = "...x.x" },
            new(new("f0f0cf", "050a06", 126) { Tint = "b7cf4a" }) { HasCheckpoint = true, ExtraSteps = InBars("...x.....x") },
            new() { Planets = 3, ExtraSteps = InBars("...x.x...x") },
            new(new("ffe6fa", "0a0510", 128) { Tint = "ff4fd0" }) { HasCheckpoint = true, ExtraSteps = InBars("...x....") },
            new(new("fff3e2", "0a0510", 128) { Tint = "ffc857" }) { ExtraSteps = "...x.x.." },
        ],
    };
}
