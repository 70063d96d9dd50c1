/*
 * Holds the settings of the four levels of world 6, and the two line drawings that go with its
 * signs. Each entry joins an id, a song and the Play method of a picture with verses in the order
 * of the song. Nothing runs here apart from building the table. In the second level, the id and
 * the verse colours also have to match what DuckCrossing uses.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 6: a wet street of neon signs. Signs turn the path back, and traffic lights make the planets wait.</summary>
public static class NeonLevels
{
    /// <summary>
    /// Yellow is also the amber of the lamps in DuckCrossing. The tints of the last three verses of
    /// Red Light are its amber, red and green, so a new lamp colour has to be changed in both
    /// places.
    /// </summary>
    private const string Pink = "ff4fd0", Cyan = "2ff3ff", Yellow = "ffc857";

    /// <summary>
    /// The arrow points left: its shaft runs from 90 to 14, and the two strokes of the head meet at
    /// 12. The frame closes its path with Z, so that all four corners join, and takes a pen of 4
    /// instead of 9 to stay thinner than the sign inside it.
    /// </summary>
    internal static readonly PaperPicture Arrow = Tube("arrow", "M90 50H14M42 18L12 50L42 82"), Frame = Tube("frame", "M12 14H88V86H12Z", 4);

    /// <summary>
    /// Gives the shape as Lines with a pen width, and so as strokes like glass tubes, where the
    /// mushroom of world 5 is made of closed shapes.
    /// </summary>
    private static PaperPicture Tube(string name, string lines, float pen = 9) => new(name, "") { Lines = lines, PenWidth = pen };

    /// <summary>
    /// The patterns of extra steps have 8 or 16 characters here, against 10 or 20 in world 5, so
    /// they can't be copied from one world to the other as they are.
    /// </summary>
    public static readonly WorldLevel[] All =
    [
        new("6/sub1", "Arrow Sign", NeonSongs.ArrowSign)
        {
            // Each of the four levels sets the Neon track style for itself, and a new level has to
            // do so too. Scene takes the method without calling it.
            HitSounds = ("Chuck", "SnareVapor", "HatHouse"), Scene = RoofSigns.Play, TrackStyle = "Neon",
            Verses =
            [
                new(new("ffb0ec", "120824", 116)) { ForgivesMisses = true },
                new(new("ffc8f4", "1c0a34", 122) { Tint = Pink }),
                new(new("a8f4ff", "0a1230", 122) { Tint = Cyan }),
                new(new("ffe6fa", "280c40", 126) { Tint = Pink }) { ExtraSteps = "...x...." },
            ],
        },
        new("6/sub2", "Red Light", NeonSongs.RedLight)
        {
            HitSounds = ("Chuck", "SnareVapor", "HatHouse"), Scene = DuckCrossing.Play, HeadingWeight = 1.2, TrackStyle = "Neon",
            AppearAnimation = ("Fade", 6), DisappearAnimation = ("Fade", 4),
            Verses =
            [
                new(new("ffd8a8", "0c0a14", 112)) { ForgivesMisses = true },
                new(new("ffe4c0", "16101c", 120) { Tint = Yellow }) { ExtraSteps = ".x...x.........." },
                new(new("ffc0b0", "1c0c14", 118) { Tint = "ff5c56" }),
                new(new("d8ffe8", "0c1a18", 124) { Tint = "5fe0b0" }) { ExtraSteps = ".x...x.........." },
            ],
        },
        new("6/sub3", "Rush Hour", NeonSongs.RushHour)
        {
            HitSounds = ("Chuck", "SnareHouse", "HatHouse"), Scene = Traffic.Play, TrackStyle = "Neon", AppearAnimation = ("Rise", 6),
            Verses =
            [
                new(new("a8f0ff", "06101e", 124)),
                new(new("c4f8ff", "081a2e", 128) { Tint = Cyan }) { ExtraSteps = InBars(".....x..") },
                new(new("d0c0ff", "100a28", 118) { Tint = "a08cff" }),
                new(new("b0fff4", "062430", 132) { Tint = Cyan }),
                new(new("f0ffff", "0a2c40", 134) { CameraTurnDeg = 3, Tint = "ffffff" }) { ExtraSteps = ".....x.x" },
            ],
        },
        new("6/main", "Good Night", NeonSongs.GoodNight)
        {
            HitSounds = ("Chuck", "SnareHouse", "ShakerLoud"), Scene = NightStreet.Play, TrackStyle = "Neon",
            Verses =
            [
                new(new("ffb8ee", "080412", 116)),
                new(new("ffc8f4", "0c0618", 124) { Tint = Pink }) { ExtraSteps = InBars("...x....") },
                new(new("a8f4ff", "08081c", 126) { Tint = Cyan }) { Pace = Gait.Hare, HasCheckpoint = true, ExtraSteps = InBars(".......x") },
                new(new("ffd0f4", "120822", 130) { Tint = Pink }) { ExtraSteps = InBars("...x....") },
                new(new("ffd8a8", "180a1a", 124) { Tint = Yellow }),
                new(new("c0b0f0", "06040e", 108) { Tint = "a08cff" }) { HasCheckpoint = true, HitVolume = 70 },
                new(new("ffe8b0", "100a20", 126) { Tint = Yellow }) { Planets = 3, ExtraSteps = InBars("...x.x.x") },
                new(new("ffc8f4", "160a2c", 130) { Tint = Pink }) { HasCheckpoint = true, ExtraSteps = InBars("...x.x..") },
                new() { ExtraSteps = InBars(".x.x.x.x") },
                new(new("a8f4ff", "101038", 130) { Tint = Cyan }) { ExtraSteps = ".x.x.x.x" },
                new(new("f6ecd8", "2f2455", 130) { Tint = "ffffff" }) { HasCheckpoint = true, ExtraSteps = ".x.x...." },
            ],
        },
    ];
}
