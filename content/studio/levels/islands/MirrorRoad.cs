namespace Tessaroon.Studio;

/// <summary>
/// The song is the same from both ends, and so is the path: it leads up to a star, steeply at the end, and the way down is the
/// mirror image of the way up. At the end, the view shows the whole path and its reflection in the water.
/// </summary>
public static class MirrorRoad
{
    private const string Pale = "eef0ff", Night = "0d1030";

    private static readonly Verse
        night = new(new(Pale, Night, 150) { Tint = Night }) { Pace = static _ => 2 / 3.0, ToleranceBeats = Road.DefaultToleranceBeats },
        dance = new(new(Pale, Night, 168) { Tint = Night }) { HeadingDeg = 10 }, whirl = dance with { Style = null, HeadingDeg = 66 },
        climb = night with { HeadingDeg = 62 },
        // Each note is a single slow step, while the view shows the whole path.
        rest = new() { Pace = static beats => 1 / beats };

    public static readonly WorldLevel Level = new("MN/main", "Mirror Night", MirrorSong.Song)
    {
        HitSounds = ("Chuck", "SnareHouse", "ShakerLoud"), HeadingWeight = 8, HeightWeight = 0.03, CameraOffsetY = 1.1, AppearAnimation = ("Fade", 8),
        DisappearAnimation = ("Fade", 4),
        Verses =
        [
            night, night with { Style = null }, dance with { HasCheckpoint = true }, whirl, climb with { HasCheckpoint = true },
            Down(climb) with { IsMirror = true }, Down(whirl) with { Style = dance.Style, HasCheckpoint = true }, Down(dance) with { Style = null },
            night with { HasCheckpoint = true }, night with { Style = null },
            rest, rest, rest,
        ],
    };

    private static Verse Down(Verse up) => up with { HeadingDeg = -up.HeadingDeg };
}
