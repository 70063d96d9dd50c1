/*
 * Builds the table of the world's levels, in which each entry ties an id, a title and a song to
 * the look and rules of its verses and to the method that animates its scene. Scenes are stored as
 * method references, so building the table draws nothing. In the first three levels, Play adds the
 * drawings under the same id as the entry, then places movements at beats fixed in the scene's own
 * constants. A song whose notes move therefore needs its scene changed too: Skates, for instance,
 * counts ten held notes before the elk spins.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>
/// World 4: snow and ice between night and morning. The path is dark, and in most levels keys are held for long notes.
/// </summary>
public static class FrostLevels
{
    /// <summary>Patterns of additional steps for a bar: one on each half beat, and one or two more between them.</summary>
    private const string OneCurlPattern = "x.x.x.x.x.xx", TwoCurlPattern = "x.x.xxx.x.xx";

    /// <summary>
    /// The curl patterns need ExtraStepBeats = 0.25 beside them: twelve characters of a quarter
    /// beat fill a bar of three beats, and another step length would stretch or squeeze them. In
    /// OneCurlPattern the marks at 0, 2, 4, 6, 8, 10 and 11 fall on beats 0, 0.5, 1, 1.5, 2, 2.5
    /// and 2.75; TwoCurlPattern adds index 5, beat 1.25. The scenes of 4/sub1 and 4/sub3 start the
    /// second verse at beat 12, and 4/sub3 the last at 36, which suits four verses of twelve beats.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("4/sub1", "Thin Ice", FrostSongs.ThinIce)
        {
            HitSounds = ("IceTile", "Stick", "Shaker"), Scene = ThinIce.Play,
            Verses =
            [
                new(new("1c3b66", "c4d8ea", 108)) { ForgivesMisses = true, Twirls = false },
                new(new("24487a", "cfe0ee", 112) { Tint = "ffffff" }) { Twirls = false, SlopesWithTune = true },
                new(new("1c3b66", "d8e6f0", 112) { Tint = "ffffff" }) { Twirls = false, HeadingDeg = -14 },
                new(new("2c3a78", "e6eef4", 116) { Tint = "ffffff" }) { ExtraSteps = ".....x" },
            ],
        },
        new("4/sub2", "Hush", FrostSongs.Hush)
        {
            HitSounds = ("Chuck", "Stick", "IceTile"), Scene = SnowedIn.Play, HeadingWeight = 1, AppearAnimation = ("Fade", 5),
            DisappearAnimation = ("Fade", 4),
            Verses =
            [
                new(new("3a3468", "b9b8dc", 104)) { ForgivesMisses = true, HeadingDeg = -20 },
                new(new("443a74", "c6c2e2", 108) { Tint = "ffffff" }) { HeadingDeg = -40 },
                new(new("3a3468", "b0b4dc", 112) { Tint = "ffffff" }) { HeadingDeg = -20 },
                new(new("50407c", "d4cce8", 114) { Tint = "ffffff" }) { HeadingDeg = -40, ExtraSteps = "xxxxxx......" },
            ],
        },
        new("4/sub3", "Skates", FrostSongs.Skates)
        {
            HitSounds = ("IceTile", "Sidestick", "ShakerLoud"), Scene = Skates.Play, HeadingWeight = 1, CameraOffsetY = -1.4,
            Verses =
            [
                new(new("0f4a5c", "bfe0e2", 110)) { ForgivesMisses = true },
                new(new("14586a", "cce8e6", 118) { Tint = "ffffff" }),
                new(new("0f4a5c", "b4d4dc", 108) { Tint = "ffffff" }),
                new(new("17486e", "d8f0ec", 120) { Tint = "ffffff" }),
            ],
        },
        new("4/main", "Frost Flower", FrostSongs.FrostFlower)
        {
            HitSounds = ("IceTile", "Sidestick", "ShakerLoud"), Scene = FrostFlower.Play, CameraOffsetY = -1.45,
            Verses =
            [
                new(new("1c3b66", "e8c0c4", 108)),
                new() { ExtraSteps = InBars(".....x") },
                new(new("24447a", "edc6c6", 116) { Tint = "ffffff" }) { Pace = Gait.Hare, ExtraSteps = "xxxxxx" },
                new() { Pace = Gait.Hare, ExtraSteps = OneCurlPattern, ExtraStepBeats = 0.25 },
                new(new("1c3b66", "f2cbc8", 120) { Tint = "ffffff" }) { HasCheckpoint = true, Pace = Gait.Hare, ExtraSteps = OneCurlPattern,
                    ExtraStepBeats = 0.25 },
                new() { Pace = Gait.Hare, ExtraSteps = OneCurlPattern, ExtraStepBeats = 0.25 },
                new(new("34305c", "d4b4c8", 104) { Tint = "ffffff" }) { HasCheckpoint = true, HitVolume = 70 },
                new(new("24447a", "e4c0c8", 112) { Tint = "ffffff" }) { ExtraSteps = ".....x" },
                new(new("1c3b66", "f7cdc9", 122) { Tint = "ffffff" }) { HasCheckpoint = true, Pace = Gait.Hare, ExtraSteps = OneCurlPattern,
                    ExtraStepBeats = 0.25 },
                new(new("5c2450", "ffdcd0", 124) { Tint = "ffffff" }) { Pace = Gait.Hare, ExtraSteps = TwoCurlPattern, ExtraStepBeats = 0.25 },
            ],
        },
    ];
}
