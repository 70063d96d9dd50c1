namespace Tessaroon.Studio;

/// <summary>The levels of the worlds behind the first one and of the islands, and the pictures of their skies.</summary>
public static class WorldLevels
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
            .Concat(FirstWorld.Pictures.Select(static picture => ("1", picture)));
        foreach (IGrouping<string, PaperPicture> world in pictures.GroupBy(static own => own.World, static own => own.Picture))
        {
            if (!worlds.Contains(world.Key)) continue;
            string own = Path.Combine(folder, world.Key), levels = string.Concat(Directory.GetFiles(own, "*.korvex").Select(File.ReadAllText));
            foreach (PaperPicture picture in world.Distinct())
                if (IsNamed(picture.Name)) picture.Save(own);
            if (IsNamed("glow")) FarPlanets.SaveGlow(own);

            bool IsNamed(string picture) => levels.Contains($"\"{picture}.png\"");
        }
    }
}
