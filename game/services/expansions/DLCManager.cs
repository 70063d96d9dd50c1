using System.IO.Compression;

namespace Tessaroon;

/// <summary>An expansion: which scenes and levels belong to it, and whether it is installed and up to date.</summary>
public abstract class DLCManager(string groupName)
{
    public static IReadOnlyList<DLCManager> DLCManagers { get; } = [ZephraneManager.instance, OxmireDLCManager.instance];

    public string groupName { get; } = groupName;
    public string bundleName => groupName.ToLowerInvariant().Replace(" ", "");
    public bool installed { get; protected internal set; }
    public bool upToDate { get; protected set; }
    public string? buildCommit { get; protected set; }

    public abstract string GetMenuScene();
    public abstract bool IsDLCScene(string scene);
    public abstract bool IsDLCLevel(string? level);
    public bool IsDLCSceneOrLevel(string name) => IsDLCScene(name) || IsDLCLevel(name);

    /// <summary>Checks whether both downloaded bundles exist.</summary>
    public virtual void CheckInstalled() =>
        installed = File.Exists(BundlePath("scenes")) && File.Exists(BundlePath("assets"));

    /// <summary>Checks whether the bundle was built together with the game, because an older one may not work with it.</summary>
    public virtual void CheckUpToDate()
    {
        if (!installed) return;
        buildCommit = ReadBuildCommit();
        if (buildCommit == null) return;
        upToDate = GCNS.buildCommit == buildCommit || QuorBase.isEditorBuild;
        Log.Message($"GCNS.buildCommit: {GCNS.buildCommit}, {groupName} buildCommit: {buildCommit}, upToDate: {upToDate}");
    }

    private string BundlePath(string kind) => $"{GCNS.BundlesLoadPath}/{bundleName}_{kind}_all.bundle";

    /// <summary>The commit from which the bundle, a zip archive, was built. Null if it can't be read.</summary>
    private string? ReadBuildCommit()
    {
        try
        {
            using ZipArchive bundle = ZipFile.OpenRead(BundlePath("assets"));
            if (bundle.GetEntry("buildCommit") is not { } entry) return null;
            using var reader = new StreamReader(entry.Open());
            return reader.ReadToEnd().Trim();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"The expansion \"{groupName}\" cannot be read and stays out: {error.Message}");
            return null;
        }
    }
}
