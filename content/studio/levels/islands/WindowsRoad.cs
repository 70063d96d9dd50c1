/*
 * Builds the windows level as static data, with two night verses between the opening and the
 * ending.
 */
namespace Tessaroon.Studio;

/// <summary>A house whose lit windows tell how far the path turns. The path goes up and down like its stairs.</summary>
public static class WindowsRoad
{
    private const string Cream = "fff3e2", Night = "3a1222";
    /// <summary>
    /// Keep this above Level, which reads it while static fields are initialised from top to
    /// bottom.
    /// </summary>
    private static readonly (string, string, string) Loud = ("KickRupture", "SnareHouse", "Chuck");

    /// <summary>
    /// The weights pull against each other in the path search: a step along the heading earns 1.6,
    /// but a tile 3 tiles off the target height costs 1.8.
    /// </summary>
    public static readonly WorldLevel Level = new("XO/main", "Forty Windows", WindowsSong.Song)
    {
        HitSounds = ("Kick", "Sidestick", "ShakerLoud"), HeadingWeight = 1.6, CameraOffsetY = 1.4, HeightWeight = 0.6,
        Verses =
        [
            new(new(Cream, "a33d33", 116)), new(), new(new(Cream, "a33d33", 122)) { HitSounds = Loud },
            new(new(Cream, "a33d33", 120)), new(new(Cream, "a33d33", 126)) { HitSounds = Loud },
            new(new(Cream, Night, 112)) { HasCheckpoint = true, HitVolume = 70 }, new(new(Cream, Night, 122)),
            new(new(Cream, "a33d33", 128)) { HasCheckpoint = true, HitSounds = Loud }, new(new(Cream, "a33d33", 130)) { HitSounds = Loud },
            new(new(Cream, "a33d33", 132)) { HitSounds = Loud },
        ],
    };
}
