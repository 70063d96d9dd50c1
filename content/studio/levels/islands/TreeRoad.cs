namespace Tessaroon.Studio;

/// <summary>
/// One tree in four seasons, in each of which the path turns in its own way. In half a beat, the planets turn by 60 degrees in
/// spring, 90 in summer and 120 in autumn. In winter, every step is a straight line.
/// </summary>
public static class TreeRoad
{
    private const string Cream = "fff3e2";

    private static readonly Verse
        spring = new(new(Cream, "6e2c54", 122)) { Pace = static beats => beats < 3 ? 2 / 3.0 : 1 },
        summer = new(new(Cream, "14604a", 126) { Tint = "b7f09a" }),
        autumn = new(new(Cream, "84360f", 126) { Tint = "ffc87a" }) { Pace = static beats => beats < 3 ? 4 / 3.0 : 1 },
        winter = new(new(Cream, "35568c", 118) { Tint = "ffffff" }) { Pace = static beats => beats < 3 ? 1 / beats : 1, Twirls = false };

    private static readonly (string, string, string) everybody = ("KickRupture", "SnareHouse", "ShakerLoud");

    public static readonly WorldLevel Level = new("XH/main", "Hollow Tree", TreeSong.Song)
    {
        HitSounds = ("KickRupture", "Chuck", "ShakerLoud"), HeightWeight = 2.5, CameraOffsetY = 2.1,
        Verses =
        [
            spring, spring with { Style = null }, summer, summer with { Style = null },
            autumn with { HasCheckpoint = true }, autumn with { Style = null },
            winter with { HitVolume = 80 }, winter with { Style = null },
            spring with { HasCheckpoint = true, HitSounds = everybody }, summer with { HitSounds = everybody }, autumn with { HitSounds = everybody },
            winter with { HitSounds = everybody }, summer with { HitSounds = everybody },
        ],
    };
}
