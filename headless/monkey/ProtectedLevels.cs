using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Levels in the player's folder that must stay as they are, with two exceptions: the editor may save the level that it has open,
/// and the browser may delete levels after asking.
/// </summary>
internal sealed class ProtectedLevels
{
    private const int LevelCount = 4;

    private readonly Dictionary<string, (long Length, DateTime LastWriteTime)> files = [];

    public ProtectedLevels()
    {
        string source = Content.PathOf("FeaturedLevels/1");
        DraftPath = Path.Combine(AppFolders.Data, "draft", "main.korvex");
        QelDirectory.Copy(source, Path.GetDirectoryName(DraftPath)!, recursive: true);
        for (int i = 1; i <= LevelCount; i++) QelDirectory.Copy(source, Path.Combine(AppFolders.Levels, $"level {i}"), recursive: true);
        foreach (string file in Directory.GetFiles(AppFolders.Levels, "*", SearchOption.AllDirectories))
            files.Add(file, StateOf(file));
    }

    /// <summary>A level that may be changed in any way.</summary>
    public string DraftPath { get; }

    /// <summary>Lists files that were wrongly changed or lost since the last call.</summary>
    public IEnumerable<string> FindProblems()
    {
        foreach ((string file, (long, DateTime) previous) in files.ToArray())
        {
            bool exists = File.Exists(file);
            if (exists && StateOf(file) == previous) continue;
            files.Remove(file);
            if (exists ? !IsOpenInEditor(file) : !WasDeletedInBrowser(file)) yield return $"{file} was {(exists ? "changed" : "lost")}";
        }
    }

    private static (long, DateTime) StateOf(string file) => (new FileInfo(file).Length, File.GetLastWriteTimeUtc(file));

    private static bool IsOpenInEditor(string file) => scnEditor.instance.OrNull() is { } editor && editor.customLevel.levelPath == file;

    private static bool WasDeletedInBrowser(string file) => scnCLS.instance.OrNull() is { } browser
        && browser.loadedLevelIsDeleted.GetValueOrDefault(Path.GetFileName(Path.GetDirectoryName(file)!));
}
