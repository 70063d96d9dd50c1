using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Reads a level of this or an older version and writes it as the editor would, to compare the two files.</summary>
internal sealed class ResaveCommand : ICommand
{
    public string Name => "resave";
    public string Usage => "LEVEL FILE";

    public int Run(string[] arguments)
    {
        if (arguments.Length != 2) throw new UsageException("Expected a level and a file");
        (string levelPath, string target) = (arguments[0], arguments[1]);
        string folder = Path.GetDirectoryName(Path.GetFullPath(target)) ?? target;
        if (!Directory.Exists(folder)) throw new UsageException($"There is no folder {folder}");
        if (!File.Exists(levelPath) && BuiltInLevels.IsBuiltIn(levelPath)) GCS.internalLevelName = levelPath;

        LevelDefinitions.Load();
        var level = new LevelData();
        if (!level.LoadLevel(BuiltInLevels.FilePathOf(levelPath), out _)) return 2;
        ConvertOldPauses(level);
        QelFile.WriteAllText(target, level.Encode());
        return 0;
    }

    /// <summary>
    /// Converts the pauses of some old levels. Their length depends on the angle of the tile, so this needs the path.
    /// </summary>
    private static void ConvertOldPauses(LevelData level)
    {
        Scenes.SetActive(Scenes.LoadAdditively(GCNS.sceneGame));
        scnGame.instance.levelData = level;
        scnGame.instance.RemakePath(applyEventsToFloors: false, remakeLevel: true);
    }
}
