using System.Text.RegularExpressions;

namespace Tessaroon.Studio;

/// <summary>The levels of the worlds behind the first one and of the islands, and the pictures of their skies.</summary>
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
    /// What the levels of a world name lies in its folder, and nothing else; a drawing of one name is the same in all of them. The levels
    /// themselves lie there already.
    /// </summary>
    public static void SavePictures(string folder, IReadOnlySet<string> worlds)
    {
        IEnumerable<(string World, PaperPicture Picture)> pictures = All
            .SelectMany(static level => level.AllPictures, static (level, picture) => (level.File.Split('/')[0], picture))
            .Concat(FirstWorld.Pictures.Select(static picture => ("1", picture)))
            .Concat(IslandLevel.Pictures.Select(static picture => ("T3", picture)));
        foreach (IGrouping<string, PaperPicture> world in pictures.GroupBy(static own => own.World, static own => own.Picture))
        {
            if (!worlds.Contains(world.Key)) continue;
            string own = Path.Combine(folder, world.Key);
            HashSet<string> named = [.. Directory.GetFiles(own, "*.korvex").SelectMany(static level => PictureNames.Matches(File.ReadAllText(level)))
                .Select(static match => match.Groups[1].Value)];
            foreach (PaperPicture picture in world.Distinct())
                if (named.Contains(picture.Name)) picture.Save(own);
            if (named.Contains("glow")) FarPlanets.SaveGlow(own);
            Drawings.Save(own, named);
            foreach (string picture in Directory.GetFiles(own, "*.png"))
                if (!named.Contains(Path.GetFileNameWithoutExtension(picture)) && Path.GetFileName(picture) != StillScenery.FileName) File.Delete(picture);
        }
    }

    [GeneratedRegex("""
        "([^"/]+)\.png"
        """)]
    private static partial Regex PictureNames { get; }
}
