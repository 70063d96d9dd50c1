namespace Tessaroon;

/// <summary>Holds the scene's decorations and finds them by tag. None is drawn yet, so it stays empty.</summary>
public sealed class scrDecorationManager : QuorBase
{
    private static scrDecorationManager? found;

    public readonly Dictionary<string, List<scrDecoration>> taggedDecorations = [];
    public readonly Dictionary<string, List<scrDecoration>> hitboxEventTagDecorations = [];
    public TextureManager? imageHolder;

    public static scrDecorationManager instance => found.Exists() ? found : found = World.Find<scrDecorationManager>()!;

    public void ClearDecorations()
    {
        foreach (scrDecoration decoration in World.FindAll<scrDecoration>(includeInactive: true))
            if (decoration.Transform.Parent == Transform) decoration.Object.Destroy(atOnce: true);
        taggedDecorations.Clear();
        hitboxEventTagDecorations.Clear();
    }

    /// <summary>Null for kinds that cannot be made yet.</summary>
    public scrDecoration? CreateDecoration(LevelEvent evnt, out bool created, int index = -1)
    {
        created = false;
        return null;
    }

    /// <summary>Back to where the level's start has them.</summary>
    public void ResetDecorations() { }

    public void ResetDecorationHitboxEvents()
    {
        foreach (List<scrDecoration> decorations in taggedDecorations.Values)
            foreach (scrDecoration decoration in decorations) decoration.hitboxEvents.Clear();
    }
}
