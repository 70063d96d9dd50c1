namespace Tessaroon.Studio;

/// <summary>
/// A round for three hares, who sing the same tune, each starting later than the one before. Where the tune begins, and at the
/// end of the song, the path runs once around the heart of a rose, in which the hares run in a circle too.
/// </summary>
public static class RosesRoad
{
    private const string Plum = "6b1540";

    private static readonly Verse
        round = new(new(Plum, "fbd0d6", 128) { Tint = "ffffff" }) { IsCircle = true, Pace = static _ => 5 / 6.0 },
        swing = new(new(Plum, "fbd0d6", 128) { Tint = "ffffff" }) { Pace = static _ => 2 / 3.0 },
        run = new() { Pace = Gait.Straight };

    public static readonly WorldLevel Level = new("XR/main", "Rose Round", RosesSong.Song)
    {
        HitSounds = ("KickRupture", "SnareHouse", "ShakerLoud"), HasIconOutlines = true,
        HeightWeight = 2, TargetHeight = -0.6, AvoidedTileCount = 10, CameraOffsetY = 1.87, DisappearAnimation = ("Retract", 4),
        Verses = [.. RosesSong.Song.Lines.Select(static (_, line) => VerseAt(line))],
    };

    private static Verse VerseAt(int line) =>
        RoseRound.CirclingSections.Contains(line) ? round with { HasCheckpoint = line is 6 or 9 } : line % 3 == 1 ? swing : run;
}
