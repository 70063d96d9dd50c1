/*
 * Builds the table of the four levels of world 10, three sub-levels and the main one, as plain
 * data. An entry joins an id, a title and a song to its sounds, a scene and a list of verses.
 * Scenes and the functions for half turns and pace are handed over as methods and not called here,
 * so they run only when a caller invokes them with a stage or a length in beats. The ids of the
 * first two levels are also the names that their scenes pass to the stage, so the two must change
 * together.
 */
namespace Tessaroon.Studio;

/// <summary>
/// World 10: the lake of world 4 in the first warm wind. Keys are held often, while the planets turn slowly or quickly.
/// </summary>
public static class ThawLevels
{
    /// <summary>
    /// Verses differ in the functions they name. FloatingHalfTurns gives 5 at exactly 3 beats and 1
    /// just above; SlowHalfTurns gives 1 up to and including 4 beats, then 3. LoosePace gives 1.5
    /// up to and including half a beat and 1 beyond it, so a step of 0.75 beats keeps the normal
    /// pace.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("10/sub1", "Icicles", ThawSongs.Icicles)
        {
            // The scene counts in bars of seven beats from each verse start and has its end fixed
            // at beat 77, so a song of another metre or length needs changes in Icicles too.
            HitSounds = ("IceTile", "Stick", "Shaker"), IsIndoors = true, Scene = Icicles.Play, HeightWeight = 0.3, HasHoldLandingAnimation = true,
            Verses =
            [
                new(new("eef0ff", "272b52", 104)) { ForgivesMisses = true, HoldLengthScale = 0.8 },
                new(new("f6eeff", "2d2f5e", 108) { Tint = "b8c0ff" }) { HoldLengthScale = 0.8 },
                new(new("fff4f0", "383468", 112) { Tint = "ffd8c8" }) { HoldLengthScale = 0.8 },
            ],
        },
        new("10/sub2", "Meltwater", ThawSongs.Meltwater)
        {
            HitSounds = ("IceTile", "Sidestick", "ShakerLoud"), IsIndoors = true, Scene = Meltwater.Play, HasHoldLandingAnimation = true,
            AppearAnimation = ("Extend", 5), DisappearAnimation = ("Retract", 1.5),
            Verses =
            [
                new(new("e4fff4", "3a2236", 104)) { ForgivesMisses = true, HoldLengthScale = 0.8 },
                new(new("e4fff4", "42263a", 126) { Tint = "5fe0d0" }) { HoldLengthScale = 1.1 },
                new(new("f4fff0", "4c2a3c", 126) { Tint = "5fe0d0" }) { HoldLengthScale = 1.1 },
            ],
        },
        new("10/sub3", "Ice Floes", ThawSongs.Floes)
        {
            HitSounds = ("IceTile", "Sidestick", "Shaker"), IsIndoors = true, Scene = IceFloes.Play, HasHoldLandingAnimation = true,
            Verses =
            [
                new(new("fff4dc", "123c46", 106)) { ForgivesMisses = true, HoldHalfTurns = FloatingHalfTurns, HoldLengthScale = 0.8 },
                new(new("fff4dc", "17454c", 112) { Tint = "ffd0a0" }) { Pace = LoosePace, ToleranceBeats = Road.DefaultToleranceBeats,
                    HoldHalfTurns = FloatingHalfTurns, HoldLengthScale = 0.8 },
                new(new("fffae8", "1c5054", 116) { Tint = "ffd0a0" }) { Pace = LoosePace, ToleranceBeats = Road.DefaultToleranceBeats,
                    HoldHalfTurns = FloatingHalfTurns, HoldLengthScale = 0.8 },
            ],
        },
        new("10/main", "The Ice Goes Out", ThawSongs.IceGoesOut)
        {
            HitSounds = ("IceTile", "Sidestick", "ShakerLoud"), IsIndoors = true, Scene = IceGoingOut.Play, HeightWeight = 0.08,
            HasHoldLandingAnimation = true,
            Verses =
            [
                new(new("fff2dc", "0e1c3a", 106)) { HoldLengthScale = 0.8 },
                new() { HoldLengthScale = 0.8 },
                new(new("fff2dc", "14234a", 126) { Tint = "8fb4ff" }) { HoldLengthScale = 1.1 },
                new(new("fff6e4", "1c2c5c", 112) { Tint = "ffffff" }) { HasCheckpoint = true, ToleranceBeats = 0.195 },
                new(new("e8ecff", "101a3c", 100) { Tint = "8fb4ff" }) { HasCheckpoint = true, HoldHalfTurns = SlowHalfTurns, HitVolume = 70 },
                new(new("fff2dc", "241f50", 108) { Tint = "ffffff" }) { HoldHalfTurns = QuickHalfTurns, HoldLengthScale = 0.6 },
                new(new("fff6e4", "382a66", 112) { Tint = "ffd8c8" }) { HasCheckpoint = true, Pace = LoosePace, ToleranceBeats = 0.195 },
                new(new("fffae8", "54346e", 116) { Tint = "ffd8c8" }) { Pace = LoosePace, ToleranceBeats = 0.195, HoldLengthScale = 0.8 },
            ],
        },
    ];

    /// <summary>Half turns during a hold: one slow one in long notes, five quick ones in short notes.</summary>
    private static int FloatingHalfTurns(double beats) => beats > 3 ? 1 : 5;
    /// <summary>Half turns during a hold: less than half as fast as usual in this world, and more than twice as fast.</summary>
    private static int SlowHalfTurns(double beats) => beats > 4 ? 3 : 1;
    /// <summary>
    /// The length is ignored: a hold of one beat and one of four both get 7 half turns, so the
    /// longer one turns at a quarter of the speed. Like the other counts here, 7 is odd, which ends
    /// a hold on the side opposite to its start.
    /// </summary>
    private static int QuickHalfTurns(double beats) => 7;
    /// <summary>Half beats bend the path by 45 degrees, not by 90 as usual.</summary>
    private static double LoosePace(double beats) => beats <= 0.5 ? 1.5 : 1;
}
