namespace Tessaroon;

/// <summary>The script of a level. It is notified of the player's progress, and level events can call its methods.</summary>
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

    /// <summary>The methods that the level's events can call.</summary>
    public ScriptMethods Methods { get; } = new();

    public virtual void Init() { }

    /// <summary>Called when the player has reached a further tile than before in this run.</summary>
    public virtual void Hit(int tileIndex) { }

    /// <summary>The first component of this type on an active decoration with the tag, or on its children.</summary>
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
