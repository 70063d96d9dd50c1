/*
 * Holds the table of nine featured levels and writes their folders to disk. Each entry in All
 * joins a song to its road outline, sky styles, icon, pictures and the method that moves the
 * scenery, which comes from FeaturedScenes or, for the last level, from Rehearsal. Save takes the
 * levels to write as an argument, gives each a folder named after its Id, and then writes every
 * FeaturedFolder, whichever levels it was given. Levels and folders both get their icon from
 * SaveIcon, which turns a line drawing into a small square PNG.
 */
using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>The short levels that come with the level browser. Each has its own song, rhythm, sky and difficulty.</summary>
public static class FeaturedLevels
{
    /// <summary>
    /// Width and height of a saved icon in pixels. SaveIcon divides it by IconUnits, and as that is
    /// a float, the result keeps its fraction: 128 / 39 is about 3.28.
    /// </summary>
    private const int IconSize = 128;
    /// <summary>
    /// Side of the square in which all icon outlines are drawn, for levels and folders alike. The
    /// middle is at 19.5, so the circle of Old Engine, centred on 19.5 19.5, lands on pixel 64 of
    /// 128. Another value here would resize and shift every icon at once.
    /// </summary>
    private const float IconUnits = 39;

    public static readonly FeaturedLevel[] All =
    [
        new(1, "Lantern Road", LanternRoad.Song)
        {
            // Written as SVG path data, where y grows downwards, so negative heights lie above the
            // start. Between two arcs of radius 9 hang four of radius 6.7, each 11 units wide,
            // with ends at heights -6, -11, -13, -11 and -6. Their sweep flag is 0, which makes an
            // arc that runs to the right sag below its ends like a string of lamps. The outline
            // mirrors itself around x = 34. The widest of the four spans about 12.1 units, so the
            // radius must stay above 6.05, or SVG rules enlarge it to fit.
            PathOutline = "M0 0H4A9 9 0 0 0 12 -6A6.7 6.7 0 0 0 23 -11"
                + "A6.7 6.7 0 0 0 34 -13A6.7 6.7 0 0 0 45 -11A6.7 6.7 0 0 0 56 -6A9 9 0 0 0 64 0H68", OutlinePaces = [1, 0.975, 0.95],
            Description = "Somebody has lit the lamps for you. One step on each beat, and a skip now and then.",
            Badges = ["GoodStart"],
            BackgroundLightColor = "ffc06f28", HitSounds = ("Sidestick", "SnareAcoustic2", "Stick"), Twirls = false, SpeedTrialAim = 1.3,
            IconColor = "ffc857", Icon = "M14 12H25M16 12V8H23V12M13 12Q9 21 14 30H25Q30 21 26 12M16 30V33H23V30M19.5 17V25",
            Pictures = [FeaturedScenes.Lantern], HasGlow = true, Scene = FeaturedScenes.PlayLanterns, QuietLine = 3,
            Styles =
            [
                new("ffeccb", "1c1230", 112),
                new("ffe2b4", "2a1434", 118) { Tint = "ffc06f" },
                new("f3ddf6", "1e1642", 106) { Tint = "c08cf0" },
                new("cfc4ea", "0e0a20", 100) { Tint = "8c7cf0" },
                new("fff3da", "3a1830", 120) { Tint = "ffb46f" },
                null,
            ],
        },
        new(2, "Paper Boats", PaperBoats.Song)
        {
            PathOutline = "M0 0H12V-2.5H7L3 -7H9L13 -15L17 -7H23L19 -2.5H14V0H26", OutlinePaces = [1, 5 / 6.0, 7 / 6.0, 2 / 3.0, 4 / 3.0],
            Description = "They are folded from old letters and sail as long as the song does. Lean into each wave.",
            Badges = ["GoodStart", "MakersFavourite"],
            BackgroundLightColor = "5fd0d028", HitSounds = ("Chuck", "Sidestick", "Shaker"), Twirls = false, SpeedTrialAim = 1.3,
            IconColor = "38b8ff", Icon = "M6 24H33L28 32H11ZM19.5 24V8L29 20H19.5M19.5 12L12 20H19.5",
            Pictures = [FeaturedScenes.Boat, FeaturedScenes.Sea], DisappearAnimation = "Fade", Scene = FeaturedScenes.PlayBoats, QuietLine = 3,
            Styles =
            [
                new("e6f6f4", "06222e", 114),
                new("dcf4ea", "08302e", 120) { Tint = "6fe0d0" },
                new("dbe8fb", "0a1f44", 108) { Tint = "6fb4f0" },
                new("a8c0e0", "030c1a", 104) { Tint = "4f7cd0" },
                new("f6fff8", "083030", 120) { Tint = "9ff0c8" },
                null,
            ],
        },
        new(3, "Clock Moss", ClockMoss.Song)
        {
            PathOutline = RoadShapes.Spiral(3, 3.3, 2.1), OutlinePaces = [1, 0.95, 0.9],
            Description = "It grows a little with every tick. Do not look at the hands, listen to them.",
            BackgroundLightColor = "8fe08c28", HitSounds = ("Stick", "Chuck", "Shaker"), AppearAnimation = "Grow", DisappearAnimation = "Shrink",
            IconColor = "7fd46b", Icon = "M6.5 19.5a13 13 0 1 0 26 0a13 13 0 1 0 -26 0M19.5 11V19.5L26 24",
            Pictures = [FeaturedScenes.Dial, FeaturedScenes.Hand], Scene = FeaturedScenes.PlayClock, QuietLine = 3,
            Styles =
            [
                new("eef6d8", "0a2016", 112),
                new("e3f4c4", "0e2a14", 118) { Tint = "9fe08c" },
                new("f6ecc4", "2a260e", 110) { Tint = "e0d06f" },
                new("c4dcb0", "06120c", 112) { Tint = "6fb08c" },
                new("f4ffe3", "0a2a12", 124) { CameraTurnDeg = 3, Tint = "b4f08c" },
                null,
            ],
        },
        new(4, "Tin Rain", TinRain.Song)
        {
            PathOutline = "M0 0H3L9 -10L15 0H18L27 -15L36 0H39L45 -10L51 0H54",
            Description = "Three drops to two beats on a tin roof. The roof does not mind, and neither should you.",
            BackgroundLightColor = "a0b8d028", HitSounds = ("Sidestick", "SnareAcoustic2", "Stick"),
            IconColor = "a9c4e0",
            Icon = "M13 7Q7 16 9 19a4.5 4.5 0 0 0 8 0Q19 16 13 7M27 17Q21 26 23 29a4.5 4.5 0 0 0 8 0Q33 26 27 17",
            Pictures = [FeaturedScenes.Drop], HasGlow = true, AppearAnimation = "Drop", DisappearAnimation = "Fade",
            Scene = FeaturedScenes.PlayRain, QuietLine = 3,
            Styles =
            [
                new("e4ebf2", "161e2a", 116),
                new("d8e4f2", "16283e", 122) { Tint = "8fb0d8" },
                new("cfe0f6", "10304c", 116) { Tint = "8cc8f0" },
                new("fff0dc", "2c202a", 108) { Tint = "ffc8a0", DistantPlanet = "glow", DistantPlanetPosition = (4, 2), DistantPlanetSize = 260 },
                new("dce8f8", "0c1626", 126) { CameraTurnDeg = -3, Tint = "a0b8ff" },
                new("f4f8ff", "122038", 130) { CameraTurnDeg = 3, Tint = "ffffff" },
            ],
        },
        new(5, "Glass Comets", GlassComets.Song)
        {
            PathOutline = RoadShapes.Comet(40, 13, 7.5, 2.5, 1.15), OutlinePaces = [1, 0.95, 0.9],
            Description = "Six bright tails, one quiet sky. Your feet will be late twice and right on the third.",
            Badges = ["MakersFavourite"],
            BackgroundLightColor = "a08be028", HitSounds = ("IceTile", "SnareVapor", "HatHouse"),
            IconColor = "c8a8ff", Icon = "M21 14a6.5 6.5 0 1 0 7 7M28 21a6.5 6.5 0 0 0 -7 -7M17 15L7 7M15 20L5 16M24 11L16 5",
            Pictures = [FeaturedScenes.Comet], AppearAnimation = "Fade", DisappearAnimation = "Fade", TrackStyle = "Neon",
            Scene = FeaturedScenes.PlayComets, QuietLine = 3,
            Styles =
            [
                new("ece6ff", "140c30", 120),
                new("e3d4ff", "221048", 126) { Tint = "b48cff" },
                new("d0f0ff", "0a1e4a", 124) { CameraTurnDeg = 4, Tint = "6fd0ff" },
                new("bcb4e0", "06030f", 114) { Tint = "6f5cc0" },
                new("ffffff", "3a1054", 130) { Tint = "f08cf0" },
                null,
            ],
        },
        new(6, "Old Engine", OldEngine.Song)
        {
            PathOutline = RoadShapes.Cog(8, 11.5, 15.5), OutlinePaces = [1, 0.95, 0.9],
            Description = "It was told to rest years ago. It has never liked being told.",
            Badges = ["Summit"],
            BackgroundLightColor = "ff8c6f28", HitSounds = ("KickRupture", "SnareHouse", "ShakerLoud"),
            IconColor = "ff8c5c",
            Icon = "M12 19.5a7.5 7.5 0 1 0 15 0a7.5 7.5 0 1 0 -15 0M19.5 12V6M19.5 33V27M12 19.5H6M33 19.5H27"
                + "M14 14L10 10M29 29L25 25M14 25L10 29M29 10L25 14",
            Pictures = [FeaturedScenes.Cog], Scene = FeaturedScenes.PlayEngine, QuietLine = 4,
            Styles =
            [
                new("ffe6d4", "24100e", 126),
                new("ffd8b4", "3a140c", 134) { Tint = "ff9c6f" },
                new("f0e0e8", "2a1428", 124) { Tint = "f08ca0" },
                null,
                new("c8b4ac", "100808", 112) { Tint = "ff6f4f" },
                new("fff0b4", "48140a", 136) { CameraTurnDeg = -4, Tint = "ffc04f" },
                null,
            ],
        },
        new(7, "Night Loom", NightLoom.Song)
        {
            PathOutline = "M0 0H20A2 2 0 0 1 20 4H0A2 2 0 0 0 0 8H20A2 2 0 0 1 20 12H0", OutlinePaces = [1, 5 / 6.0],
            Description = "Three threads to a beat, and the cloth must be done by morning.",
            BackgroundLightColor = "c08cf028", HitSounds = ("Chuck", "SnareAcoustic2", "Stick"),
            SpeedTrialAim = 1.1, IconColor = "e08cd0", Icon = "M8 8V31M15 8V31M23 8V31M30 8V31M5 14H34M5 25H34",
            Pictures = [FeaturedScenes.Threads, FeaturedScenes.Shuttle],
            Scene = FeaturedScenes.PlayLoom, QuietLine = 3,
            Styles =
            [
                new("f6e3f6", "1e0c28", 120),
                new("f0d4ff", "2c1042", 126) { Tint = "d08cf0" },
                new("d8dcff", "12164a", 122) { CameraTurnDeg = -3, Tint = "8c9cff" },
                new("c4b0cc", "0c0612", 112) { Tint = "a06fc0" },
                new("fff0f8", "44103c", 130) { CameraTurnDeg = 4, Tint = "ff9cd8" },
                null,
            ],
        },
        new(8, "Salt Stairs", SaltStairs.Song)
        {
            PathOutline = "M0 0H11V4.5H23V9H35V13.5H47V18H59V22.5H71V27H78",
            Description = "They lead down to the sea. Nobody has ever walked them, only run.",
            Badges = ["MakersFavourite", "Summit"],
            BackgroundLightColor = "8cd0e028", HitSounds = ("Sidestick", "SnareHouse", "ShakerLoud"),
            SpeedTrialAim = 1.1, IconColor = "8ce0e0", Icon = "M6 32V26H13V20H20V14H27V8H33",
            Pictures = [FeaturedScenes.Moon, FeaturedScenes.Sea], AppearAnimation = "Rise", DisappearAnimation = "Shrink",
            Scene = FeaturedScenes.PlayStairs, QuietLine = 4,
            Styles =
            [
                new("f0fbff", "081e26", 124),
                new("e0f6f4", "0a2e36", 130) { Tint = "8ce0e0" },
                new("fff4dc", "302614", 122) { Tint = "ffd88c" },
                null,
                new("b8ccd4", "040e14", 112) { Tint = "6fa0b0" },
                new("ffffff", "082c3a", 134) { CameraTurnDeg = -4, Tint = "a0f0ff" },
                null,
            ],
        },
        new(9, "Dress Rehearsal", DressRehearsal.Song)
        {
            PathOutline = "M0 0H8Q14 0 18 -3T28 -6H38Q44 -6 48 -3T58 0H68Q74 0 78 -3T88 -6H98",
            Description = "Everything gets one try before the show. Open it in the editor: there is a note at every trick.",
            Badges = ["MakersFavourite"], OutlinePaces = [1, 5 / 6.0, 7 / 6.0, 2 / 3.0, 4 / 3.0],
            BackgroundLightColor = "ffb07028", HitSounds = ("Sidestick", "SnareAcoustic2", "Stick"), Twirls = false, SpeedTrialAim = 1.3,
            IconColor = "ff9cb8", Icon = "M6 8H33M8 8Q10 22 7 31M31 8Q29 22 32 31M8 8Q18 10 15 19T8 27M31 8Q21 10 24 19T31 27M12 31H27",
            Pictures = RehearsalProps.All, HasGlow = true, Scene = Rehearsal.Play, QuietLine = 3, AppearAnimation = "Fade",
            DisappearAnimation = "Fade",
            Styles =
            [
                new("f6e6d0", "1c0e1c", 118),
                new("f0ecd8", "1c2844", 118) { Tint = "8fb0d8" },
                new("f2e0ee", "2c1838", 118) { Tint = "c08cf0" },
                new("e4d8c0", "1e1810", 118) { Tint = "e0c08c" },
                new("f6e6c8", "1c2c22", 118) { Tint = "9fe0a0" },
                new("fff0dc", "381430", 118) { Tint = "ff9cb8" },
                null,
            ],
        },
    ];

    /// <summary>
    /// Saves everything except songs and the levels' portal pictures, which are screenshots of the running levels.
    /// </summary>
    public static void Save(string folder, FeaturedLevel[] levels)
    {
        // Levels are written one after the other and nothing is deleted first, so files from an
        // earlier run that no longer belong to a level stay in its folder. An exception ends the
        // whole run and leaves the levels before it written.
        foreach (FeaturedLevel level in levels)
        {
            // Level 3 goes to the subfolder "3". The folder is created before anything is saved
            // into it; CreateDirectory also makes missing parents and accepts a folder that is
            // already there. The level file, the glow, the pictures and the icon all end up side
            // by side, which suits levels that name their images without a path, as Rehearsal does
            // with "glow.png".
            string levelFolder = Path.Combine(folder, level.Id.ToString());
            Directory.CreateDirectory(levelFolder);
            level.Make().Save(Path.Combine(levelFolder, "main.korvex"));
            if (level.HasGlow) DistantPlanets.SaveGlow(levelFolder);
            foreach (PaperPicture picture in level.Pictures) picture.Save(levelFolder);
            SaveIcon(Path.Combine(levelFolder, "icon.png"), level.Icon);
        }
        // This part doesn't depend on the levels argument: even with an empty array, the folders
        // of the level browser are written.
        foreach (FeaturedFolder featuredFolder in FeaturedFolder.All)
        {
            // These folders lie next to the numbered ones, so a Name must not equal the Id of a
            // level. SavePortal gets the root folder, not this subfolder, while the icon's path is
            // put together here. The directory has to exist before both calls.
            Directory.CreateDirectory(Path.Combine(folder, featuredFolder.Name));
            featuredFolder.SavePortal(folder);
            SaveIcon(Path.Combine(folder, featuredFolder.Name, "icon.png"), featuredFolder.Icon);
        }
    }

    /// <summary>
    /// Strokes the outline in one dark colour on a transparent square. A level's IconColor plays no
    /// part here, so changing it doesn't alter the PNG. The text must be valid SVG path data: for
    /// anything else ParseSvgPathData returns null, and drawing then throws.
    /// </summary>
    private static void SaveIcon(string path, string lines)
    {
        // Surface, path and pen hold native memory, which the using declarations release when the
        // method ends, after the picture has been saved. A new surface starts out transparent, so
        // no Clear is needed.
        using var surface = SKSurface.Create(new SKImageInfo(IconSize, IconSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKPath drawing = SKPath.ParseSvgPathData(lines);
        // The stroke width is in icon units, not pixels, because the canvas is scaled: 3.2 units
        // become about 10.5 pixels. Half of that, 1.6 units, reaches beyond the outline on each
        // side and at the round ends, so outlines have to stay between 1.6 and 37.4 to avoid being
        // cut off.
        using var pen = new SKPaint
        {
            Color = SKColor.Parse("12142a"), IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3.2f,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        // The scale only affects what is drawn after it, so it has to come before DrawPath.
        // Without it the drawing would fill just the upper left 39 pixels of the icon.
        surface.Canvas.Scale(IconSize / IconUnits);
        surface.Canvas.DrawPath(drawing, pen);
        PictureFile.Save(path, surface);
    }
}
