namespace Tessaroon;

/// <summary>Knows which scenes and levels belong to an expansion, and whether its content is there and current.</summary>
public abstract class DLCManager(string groupName)
{
    public static IReadOnlyList<DLCManager> DLCManagers { get; } = [ZephraneManager.instance, OxmireDLCManager.instance];

    public string groupName { get; } = groupName;
    public string bundleName => groupName.ToLowerInvariant().Replace(" ", "");
    public bool installed { get; protected set; }
    public bool upToDate { get; protected set; }
    public string? buildCommit { get; protected set; }

    public abstract string GetMenuScene();
    public abstract bool IsDLCScene(string scene);
    public abstract bool IsDLCLevel(string? level);
    public bool IsDLCSceneOrLevel(string name) => IsDLCScene(name) || IsDLCLevel(name);

    public virtual void CheckInstalled() { } // declared only
    public virtual void CheckUpToDate() { } // declared only
}
