/*
 * Holds a table of ready-made levels and writes each of them to a folder of its own. The table is
 * plain data: FeaturedLevel.Make turns an entry into a LevelSheet, with a stretch of road for each
 * tune of the song and the look of the same index for it. Save creates the folder first, then puts
 * the sheet, the output of FarPlanets and the icon into it. The icon's file name has to agree with
 * the one that Make writes into the level's settings.
 */
using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// The levels that come with the browser: short ones, each with a song, a rhythm, a sky and a difficulty of its own.
/// </summary>
public static class FeaturedLevels
{
    private const int IconSize = 128;
    /// <summary>
    /// Being a float, it keeps the fraction in SaveIcon's division: 128 / 39 gives about 3.28,
    /// where two integers would give 3 and leave the drawing short of the edge.
    /// </summary>
    private const float IconUnits = 39;

    /// <summary>
    /// The Id names the folder, so two entries with the same one would overwrite each other's
    /// files; it does not follow the difficulty, as level 6 has 9 and level 7 has 8. Make reads
    /// Looks[i] for tune i, so an entry needs at least as many looks as its song has tunes, or Make
    /// fails with an index out of range. Entries that leave out Twirls, Coming, Going or
    /// SpeedTrialAim get true, Extend, Retract and 1.2.
    /// </summary>
    public static readonly FeaturedLevel[] All =
    [
        new(1, "Lantern Road", 1, FeaturedSongs.LanternRoad)
        {
            // The sound of a step depends on the note's Beat: here 0 and 2 give Sidestick, 1 and 3
            // give SnareAcoustic2, and 2.5 gives Stick. The first look is the one the level opens
            // with, and each further look takes over where the tune of its index begins.
            Description = "Somebody has lit the lamps for you. One step on each beat, and a skip now and then.",
            Light = "ffc06f28", Steps = ("Sidestick", "SnareAcoustic2", "Stick"), Twirls = false, SpeedTrialAim = 1.3,
            IconColor = "ffc857", Icon = "M14 12H25M16 12V8H23V12M13 12Q9 21 14 30H25Q30 21 26 12M16 30V33H23V30M19.5 17V25",
            Looks =
            [
                new("ffeccb", "1c1230", 112),
                new("ffe2b4", "2a1434", 118) { Planet = "planet", PlanetAt = (4.6, 2.4), Tint = "ffc06f" },
                new("f3ddf6", "1e1642", 106) { Planet = "ringed", PlanetAt = (-4.4, 2.2), Tint = "c08cf0" },
                new("fff3da", "381630", 120) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 280, Tint = "ffb46f" },
            ],
        },
        new(2, "Paper Boats", 2, FeaturedSongs.PaperBoats)
        {
            Description = "They are folded from old letters and sail as long as the song does. Lean into each wave.",
            Light = "5fd0d028", Steps = ("Chuck", "Sidestick", "Shaker"), Twirls = false, SpeedTrialAim = 1.3,
            IconColor = "38b8ff", Icon = "M6 24H33L28 32H11ZM19.5 24V8L29 20H19.5M19.5 12L12 20H19.5",
            Looks =
            [
                new("e6f6f4", "06222e", 114),
                new("dcf4ea", "08302e", 120) { Planet = "planet", PlanetAt = (4.6, 2.2), PlanetSize = 130, Tint = "6fe0d0" },
                new("dbe8fb", "0a1f44", 104) { Planet = "glow", PlanetAt = (-3.6, 2), PlanetSize = 240, Tint = "6fb4f0" },
                new("f6fff8", "0a3432", 118) { Planet = "ringed", PlanetAt = (4.4, -2.2), PlanetSize = 130, Tint = "9ff0c8" },
            ],
        },
        new(3, "Clock Moss", 4, FeaturedSongs.ClockMoss)
        {
            Description = "It grows a little with every tick. Do not look at the hands, listen to them.",
            Light = "8fe08c28", Steps = ("Stick", "Chuck", "Shaker"), Coming = "Grow", Going = "Shrink",
            IconColor = "7fd46b", Icon = "M6.5 19.5a13 13 0 1 0 26 0a13 13 0 1 0 -26 0M19.5 11V19.5L26 24",
            Looks =
            [
                new("eef6d8", "0a2016", 118),
                new("e3f4c4", "0e2a14", 124) { Planet = "ringed", PlanetAt = (4.6, 2.4), Tint = "9fe08c" },
                new("f6ecc4", "262410", 108) { Planet = "planet", PlanetAt = (-4.4, 2.2), PlanetSize = 140, Tint = "e0d06f" },
                new("f4ffe3", "0c3418", 128)
                {
                    TurnDeg = 3, Planet = "glow", PlanetAt = (3, 2), PlanetSize = 260, Tint = "b4f08c",
                },
            ],
        },
        new(4, "Tin Rain", 5, FeaturedSongs.TinRain)
        {
            Description = "Three drops to two beats on a tin roof. The roof does not mind, and neither should you.",
            Light = "a0b8d028", Steps = ("Sidestick", "SnareAcoustic2", "Stick"), Coming = "Drop", Going = "Scatter",
            IconColor = "a9c4e0",
            Icon = "M13 7Q7 16 9 19a4.5 4.5 0 0 0 8 0Q19 16 13 7M27 17Q21 26 23 29a4.5 4.5 0 0 0 8 0Q33 26 27 17",
            Looks =
            [
                new("e4ebf2", "141c28", 120),
                new("d8e4f2", "14233a", 126) { Planet = "planet", PlanetAt = (-4.6, 2.4), Tint = "8fb0d8" },
                new("c8d4e8", "0c1424", 114) { Planet = "glow", PlanetAt = (4, 2), PlanetSize = 220, Tint = "8c9cf0" },
                new("fff0dc", "2c2030", 126) { TurnDeg = -3, Planet = "ringed", PlanetAt = (4.6, 2.2), Tint = "ffc8a0" },
            ],
        },
        new(5, "Glass Comets", 7, FeaturedSongs.GlassComets)
        {
            Description = "Six bright tails, one quiet sky. Your feet will be late twice and right on the third.",
            Light = "a08be028", Steps = ("KickHouse", "SnareVapor", "HatHouse"), Coming = "Assemble", Going = "Scatter",
            IconColor = "c8a8ff", Icon = "M21 14a6.5 6.5 0 1 0 7 7M28 21a6.5 6.5 0 0 0 -7 -7M17 15L7 7M15 20L5 16M24 11L16 5",
            Looks =
            [
                new("ece6ff", "140c30", 124),
                new("e3d4ff", "201048", 132) { Planet = "ringed", PlanetAt = (4.6, 2.4), Tint = "b48cff" },
                new("d0f0ff", "0a2044", 118) { TurnDeg = 4, Planet = "planet", PlanetAt = (-4.4, 2.4), Tint = "6fd0ff" },
                new("ffffff", "341050", 132) { Planet = "glow", PlanetAt = (3, 2), PlanetSize = 300, Tint = "f08cf0" },
            ],
        },
        new(6, "Old Engine", 9, FeaturedSongs.OldEngine)
        {
            Description = "It was told to rest years ago. It has never liked being told.",
            Light = "ff8c6f28", Steps = ("KickRupture", "SnareHouse", "ShakerLoud"), Coming = "Extend", Going = "Retract",
            IconColor = "ff8c5c",
            Icon = "M12 19.5a7.5 7.5 0 1 0 15 0a7.5 7.5 0 1 0 -15 0M19.5 12V6M19.5 33V27M12 19.5H6M33 19.5H27"
                + "M14 14L10 10M29 29L25 25M14 25L10 29M29 10L25 14",
            Looks =
            [
                new("ffe6d4", "24100e", 128),
                new("ffd8b4", "38140c", 136) { Planet = "planet", PlanetAt = (4.6, 2.4), Tint = "ff9c6f" },
                new("f0e0e8", "221426", 112)
                {
                    EarlyBeats = 1, Planet = "glow", PlanetAt = (-4, 2), PlanetSize = 240, Tint = "f08ca0",
                },
                new("fff0b4", "44120a", 138)
                {
                    TurnDeg = -4, Planet = "ringed", PlanetAt = (4.4, 2.2), PlanetSize = 140, Tint = "ffc04f",
                },
            ],
        },
        new(7, "Night Loom", 8, FeaturedSongs.NightLoom)
        {
            Description = "Three threads to a beat, and the cloth must be done by morning.",
            Light = "c08cf028", Steps = ("Kick", "SnareAcoustic2", "Stick"), Coming = "Assemble", Going = "Shrink",
            SpeedTrialAim = 1.1, IconColor = "e08cd0", Icon = "M8 8V31M15 8V31M23 8V31M30 8V31M5 14H34M5 25H34",
            Looks =
            [
                new("f6e3f6", "1e0c28", 124),
                new("f0d4ff", "2a1040", 130) { Planet = "ringed", PlanetAt = (4.6, 2.4), Tint = "d08cf0" },
                new("d8dcff", "101444", 116) { Planet = "planet", PlanetAt = (-4.4, 2.2), PlanetSize = 130, Tint = "8c9cff" },
                new("fff0f8", "40103a", 130)
                {
                    TurnDeg = 4, Planet = "glow", PlanetAt = (3, 2), PlanetSize = 280, Tint = "ff9cd8",
                },
            ],
        },
        new(8, "Salt Stairs", 10, FeaturedSongs.SaltStairs)
        {
            Description = "They lead down to the sea. Nobody has ever walked them, only run.",
            Light = "8cd0e028", Steps = ("KickHouse", "SnareHouse", "ShakerLoud"), Coming = "Drop", Going = "Scatter",
            SpeedTrialAim = 1.1, IconColor = "8ce0e0", Icon = "M6 32V26H13V20H20V14H27V8H33",
            Looks =
            [
                new("f0fbff", "081e26", 128),
                new("e0f6f4", "0a2c34", 134) { Planet = "planet", PlanetAt = (4.6, 2.2), Tint = "8ce0e0" },
                new("fff4dc", "2c2414", 116) { Planet = "glow", PlanetAt = (-4, 2), PlanetSize = 240, Tint = "ffd88c" },
                new("ffffff", "0c3c4c", 136)
                {
                    TurnDeg = -4, Planet = "ringed", PlanetAt = (4.4, 2.2), PlanetSize = 140, Tint = "a0f0ff",
                },
            ],
        },
    ];

    /// <summary>Everything but songs, and the portals' pictures, which are taken of the levels at play.</summary>
    public static void Save(string folder)
    {
        foreach (FeaturedLevel level in All)
        {
            string own = Path.Combine(folder, level.Id.ToString());
            // LevelSheet.Save and SaveIcon create files but no folders, so this has to come first.
            // A folder that is already there is kept, and files of the same names in it are
            // overwritten.
            Directory.CreateDirectory(own);
            // Make builds a new sheet at each call. Unlike LevelDraft.Save, the sheet's Save
            // calculates no difficulty.
            level.Make().Save(Path.Combine(own, "main.korvex"));
            FarPlanets.Save(own);
            // The name must match the previewIcon setting from Make, or the level would point to a
            // missing picture.
            SaveIcon(Path.Combine(own, "icon.png"), level.Icon);
        }
    }

    /// <summary>
    /// Turns SVG path data, drawn on a field of 39 by 39 units, into a PNG of 128 by 128 pixels.
    /// The level's IconColor has no part in this: it goes into the settings only, and the pen is
    /// the same dark one for each icon.
    /// </summary>
    private static void SaveIcon(string path, string lines)
    {
        // Nothing fills the surface before the drawing, so whatever the strokes don't cover stays
        // transparent.
        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKPath drawing = SKPath.ParseSvgPathData(lines);
        // Outlines are stroked and not filled, so closed shapes stay open inside. The width is in
        // icon units and grows with the canvas: 3.2 becomes about 10.5 pixels, half of it on each
        // side of the line, so lines nearer to the edge than 1.6 units would be cut off.
        using var pen = new SKPaint
        {
            Color = SKColor.Parse("12142a"), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3.2f,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        // Must come before DrawPath, because a canvas applies its scale only to what is drawn
        // afterwards. The middle of the field, 19.5, lands on pixel 64, and a line to 33 ends near
        // 108.
        surface.Canvas.Scale(IconSize / IconUnits);
        surface.Canvas.DrawPath(drawing, pen);
        using SKData png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(path);
        png.SaveTo(file);
    }
}
