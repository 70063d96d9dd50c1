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

    /// <summary>What the levels of one world show lies in its folder; a drawing of one name is the same in all of them.</summary>
    public static void SavePictures(string folder, IEnumerable<WorldLevel> levels)
    {
        foreach (IGrouping<string, WorldLevel> world in levels.GroupBy(static level => level.File.Split('/')[0]))
        {
            string own = Path.Combine(folder, world.Key);
            Directory.CreateDirectory(own);
            foreach (PaperPicture picture in world.SelectMany(static level => level.AllPictures).Distinct()) picture.Save(own);
            FarPlanets.SaveGlow(own);
        }
    }
}
