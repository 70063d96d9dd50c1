using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>
/// World 4: snow and ice between night and morning. The path is dark, and in most levels keys are held for long notes.
/// </summary>
public static class FrostLevels
{
    /// <summary>Patterns of additional steps for a bar: one on each half beat, and one or two more between them.</summary>
    private const string OneCurl = "x.x.x.x.x.xx", TwoCurls = "x.x.xxx.x.xx";

    public static readonly WorldLevel[] All =
    [
        new("4/sub1", "Thin Ice", FrostSongs.ThinIce)
        {
            Steps = ("IceTile", "Stick", "Shaker"), Scene = ThinIce.Play,
            Verses =
            [
                new(new("1c3b66", "c4d8ea", 108)) { IsTrial = true, Twirls = false },
                new(new("24487a", "cfe0ee", 112) { Tint = "ffffff" }) { Twirls = false, Bends = true },
                new(new("1c3b66", "d8e6f0", 112) { Tint = "ffffff" }) { Twirls = false, HeadDeg = -14 },
                new(new("2c3a78", "e6eef4", 116) { Tint = "ffffff" }) { Strokes = ".....x" },
            ],
        },
        new("4/sub2", "Hush", FrostSongs.Hush)
        {
            Steps = ("Chuck", "Stick", "IceTile"), Scene = SnowedIn.Play, Onward = 1, Coming = ("Fade", 5), Going = ("Fade", 4),
            Verses =
            [
                new(new("3a3468", "b9b8dc", 104)) { IsTrial = true, HeadDeg = -20 },
                new(new("443a74", "c6c2e2", 108) { Tint = "ffffff" }) { HeadDeg = -40 },
                new(new("3a3468", "b0b4dc", 112) { Tint = "ffffff" }) { HeadDeg = -20 },
                new(new("50407c", "d4cce8", 114) { Tint = "ffffff" }) { HeadDeg = -40, Strokes = "xxxxxx......" },
            ],
        },
        new("4/sub3", "Skates", FrostSongs.Skates)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Scene = Skates.Play, Onward = 1, ViewAbove = -1.4,
            Verses =
            [
                new(new("0f4a5c", "bfe0e2", 110)) { IsTrial = true },
                new(new("14586a", "cce8e6", 118) { Tint = "ffffff" }),
                new(new("0f4a5c", "b4d4dc", 108) { Tint = "ffffff" }),
                new(new("17486e", "d8f0ec", 120) { Tint = "ffffff" }),
            ],
        },
        new("4/main", "Frost Flower", FrostSongs.FrostFlower)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Scene = FrostFlower.Play, ViewAbove = -1.45,
            Verses =
            [
                new(new("1c3b66", "e8c0c4", 108)),
                new() { Strokes = InBars(".....x") },
                new(new("24447a", "edc6c6", 116) { Tint = "ffffff" }) { Pace = Gait.Hare, Strokes = "xxxxxx" },
                new() { Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("1c3b66", "f2cbc8", 120) { Tint = "ffffff" }) { HasCheckpoint = true, Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new() { Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("34305c", "d4b4c8", 104) { Tint = "ffffff" }) { HasCheckpoint = true, Volume = 70 },
                new(new("24447a", "e4c0c8", 112) { Tint = "ffffff" }) { Strokes = ".....x" },
                new(new("1c3b66", "f7cdc9", 122) { Tint = "ffffff" }) { HasCheckpoint = true, Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("5c2450", "ffdcd0", 124) { Tint = "ffffff" }) { Pace = Gait.Hare, Strokes = TwoCurls, StrokeBeats = 0.25 },
            ],
        },
    ];
}
