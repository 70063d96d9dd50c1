using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Studio;

/// <summary>
/// Loads finished levels as the game does, and reports where they differ from their scores and what else they lack.
/// </summary>
internal static class ScoreCheck
{
    /// <param name="path">The level's file, in the folder of its world.</param>
    public static void Report(string path)
    {
        string world = Path.GetFileName(Path.GetDirectoryName(path))!, file = Path.GetFileNameWithoutExtension(path);
        string level = $"{world}-{(file == "main" ? "X" : file["sub".Length..])}";
        if (!StoryScores.All.TryGetValue(level, out LevelScore? score)) return;
        Log.SilenceConsole();
        GameScenes.Register();
        using var host = new HeadlessHost();
        string[] problems = [.. PathCheck.FindDifferences(LevelTiles.Build(path, host), score), .. FindMissingData(level, world, score)];
        Console.WriteLine($"{level}: {(problems.Length == 0 ? "as its score says" : "problems found. If tiles don't match, correct its score in game/level/scores, or its song")}");
        foreach (string problem in problems) Console.WriteLine($"  {problem}");
    }

    /// <summary>
    /// Reports missing or wrong data that the game needs for a story level besides its file, such as its world, its script and
    /// its name.
    /// </summary>
    private static IEnumerable<string> FindMissingData(string level, string world, LevelScore score)
    {
        if (!GCNS.worldData.TryGetValue(world, out GCNS.WorldData? data))
            yield return $"content/data/LevelMetadata.json lacks its world, \"{world}\"";
        else if (data.medalCount != score.Sections.Length)
            yield return $"content/data/LevelMetadata.json gives it {data.medalCount} medals for {score.Sections.Length} sections";
        if (GCNS.worldData.FirstOrDefault(other => other.Key != world && other.Value.index == data?.index).Key is { } duplicate)
            yield return $"content/data/LevelMetadata.json gives it the index of \"{duplicate}\", under which its progress would be saved";
        if (StoryLevels.Find(level) == null) yield return "StoryLevels lacks it: nothing happens around its road";
        string title = $"{level.Replace("EX", "")}.title";
        QelString.GetWithCheck(title, out bool hasTitle);
        if (!hasTitle) yield return $"content/localization/English/levels.txt lacks its name, \"{title}\"";
    }
}
