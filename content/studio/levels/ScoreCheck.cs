using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Studio;

/// <summary>Loads finished levels as the game does, and says where they differ from their scores.</summary>
internal static class ScoreCheck
{
    /// <param name="path">The level's file, in the folder of its world.</param>
    public static void Tell(string path)
    {
        string world = Path.GetFileName(Path.GetDirectoryName(path))!, file = Path.GetFileNameWithoutExtension(path);
        string level = $"{world}-{(file == "main" ? "X" : file["sub".Length..])}";
        if (!StoryScores.All.TryGetValue(level, out LevelScore? score)) return;
        Log.SilenceConsole();
        GameScenes.Register();
        using var host = new HeadlessHost();
        string[] faults = [.. LevelTiles.FaultsOf(LevelTiles.Build(path, host), score)];
        Console.WriteLine($"{level}: {(faults.Length == 0 ? "as its score says" : $"{faults.Length} faults")}");
        foreach (string fault in faults) Console.WriteLine($"  {fault}");
    }
}
