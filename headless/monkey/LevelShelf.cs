using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Levels in the player's folder that must stay as they are, with two exceptions: the editor may save the level that it has open,
/// and the browser may delete levels after asking.
/// </summary>
internal sealed class LevelShelf
{
    private const int Levels = 4;

    private readonly Dictionary<string, (long Length, DateTime Written)> files = [];

    public LevelShelf()
    {
        string source = Content.PathOf("FeaturedLevels/1");
        Draft = Path.Combine(AppFolders.Data, "draft", "main.korvex");
        QelDirectory.Copy(source, Path.GetDirectoryName(Draft)!, recursive: true);
        for (int i = 1; i <= Levels; i++) QelDirectory.Copy(source, Path.Combine(AppFolders.Levels, $"level {i}"), recursive: true);
        foreach (string file in Directory.GetFiles(AppFolders.Levels, "*", SearchOption.AllDirectories))
            files.Add(file, StateOf(file));
    }

    /// <summary>A level that may be changed in any way.</summary>
    public string Draft { get; }

    /// <summary>Lists files that were wrongly changed or lost since the last call.</summary>
    public IEnumerable<string> Check()
    {
        foreach ((string file, (long, DateTime) before) in files.ToArray())
        {
            bool isThere = File.Exists(file);
            if (isThere && StateOf(file) == before) continue;
            files.Remove(file);
            if (isThere ? !IsOpen(file) : !IsDeleted(file)) yield return $"{file} was {(isThere ? "changed" : "lost")}";
        }
    }

    private static (long, DateTime) StateOf(string file) => (new FileInfo(file).Length, File.GetLastWriteTimeUtc(file));

    private static bool IsOpen(string file) => scnEditor.instance.OrNull() is { } editor && editor.customLevel.levelPath == file;

    private static bool IsDeleted(string file) => scnCLS.instance.OrNull() is { } browser
        && browser.loadedLevelIsDeleted.GetValueOrDefault(Path.GetFileName(Path.GetDirectoryName(file)!));
}
