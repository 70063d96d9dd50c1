namespace Tessaroon;

/// <summary>The script of a level: told of the player's progress, and called by the level's own events.</summary>
public class Level : QuorClass
{
    public Level()
    {
        Methods.Add(nameof(Init), Init);
        Methods.Add<int>(nameof(Hit), Hit);
        Methods.Add<string>(nameof(HideDecorations), HideDecorations);
        Methods.Add<string>(nameof(ShowDecorations), ShowDecorations);
        Methods.Add<string, bool>(nameof(SetDecorationVisibility), SetDecorationVisibility);
    }

    /// <summary>What the level's events may call.</summary>
    public ScriptMethods Methods { get; } = new();

    public virtual void Init() { }

    /// <summary>The player reached a tile for the first time.</summary>
    public virtual void Hit(int tileIndex) { }

    /// <summary>The first of a kind on the shown decorations of a tag, or below them.</summary>
    public static T? FindDecorationComponent<T>(string decorationTag) where T : Component
    {
        if (scrDecorationManager.instance.OrNull()?.taggedDecorations.GetValueOrDefault(decorationTag) is not { } decorations)
            return null;
        foreach (scrDecoration decoration in decorations)
            if (decoration.OrNull()?.Object.GetInChildren<T>() is { } found) return found;
        return null;
    }

    public void HideDecorations(string tag) => SetDecorationVisibility(tag, false);
    public void ShowDecorations(string tag) => SetDecorationVisibility(tag, true);

    public void SetDecorationVisibility(string tag, bool visible)
    {
        if (!decorationManager.taggedDecorations.TryGetValue(tag, out List<scrDecoration>? decorations)) return;
        foreach (scrDecoration decoration in decorations) decoration.Object.SetActive(visible);
    }
}
