using System.Text.RegularExpressions;

namespace Tessaroon.Studio;

/// <summary>The levels of worlds 2 to 12, the bonus world and the islands, and the pictures that levels refer to.</summary>
public static partial class WorldLevels
{
    public static readonly WorldLevel[] All =
    [
        .. ReefLevels.All,
        .. KilnLevels.All,
        .. FrostLevels.All,
        .. MossLevels.All,
        .. NeonLevels.All,
        .. RooftopLevels.All,
        .. DeepLevels.All,
        .. GlassLevels.All,
        .. ThawLevels.All,
        .. SeedsLevels.All,
        .. MorningLevels.All,
        LightsOutLevel.Level,
        .. IslandRoads.All,
    ];

    /// <summary>
    /// Saves the pictures that the levels of these worlds refer to, beside the levels, which must already be saved. Deletes all
    /// other pictures there except the backdrop for low quality. Within a world, pictures with the same name must be the same.
    /// </summary>
    public static void SavePictures(string folder, IReadOnlySet<string> worlds)
    {
        IEnumerable<(string World, PaperPicture Picture)> pictures = All
            .SelectMany(static level => level.AllPictures, static (level, picture) => (level.File.Split('/')[0], picture))
            .Concat(FirstWorld.Pictures.Select(static picture => ("1", picture)))
            .Concat(IslandLevel.Pictures.Select(static picture => ("T3", picture)));
        foreach (IGrouping<string, PaperPicture> world in pictures.GroupBy(static entry => entry.World, static entry => entry.Picture))
        {
            if (!worlds.Contains(world.Key)) continue;
            string worldFolder = Path.Combine(folder, world.Key);
            HashSet<string> usedNames = [.. Directory.GetFiles(worldFolder, "*.korvex")
                .SelectMany(static level => PictureNames.Matches(File.ReadAllText(level)))
                .Select(static match => match.Groups[1].Value)];
            foreach (PaperPicture picture in world.Distinct())
                if (usedNames.Contains(picture.Name)) picture.Save(worldFolder);
            if (usedNames.Contains("glow")) DistantPlanets.SaveGlow(worldFolder);
            Drawings.Save(worldFolder, usedNames);
            foreach (string picture in Directory.GetFiles(worldFolder, "*.png"))
                if (!usedNames.Contains(Path.GetFileNameWithoutExtension(picture)) && Path.GetFileName(picture) != StillScenery.FileName)
                    File.Delete(picture);
        }
    }

    [GeneratedRegex("""
        "([^"/]+)\.png"
        """)]
    private static partial Regex PictureNames { get; }
}
