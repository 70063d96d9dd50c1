namespace Tessaroon.Engine;

/// <summary>Scenes are code: each registers a name and what builds it. Loading replaces all but the kept objects.</summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action> builders = [];
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneObject> kept = [];
    private static string? next;

    public static event Action<Scene>? ActiveChanged;

    public static Scene Active => World.ActiveScene;
    public static IReadOnlyList<Scene> Loaded => loaded;

    public static void Register(string name, Action build) => builders[name] = build;

    public static IReadOnlyCollection<string> Names => builders.Keys;
    public static bool IsRegistered(string name) => builders.ContainsKey(name);

    /// <summary>Replaces everything at the end of this frame; a later call in the same frame wins.</summary>
    public static void Load(string name)
    {
        if (!builders.ContainsKey(name)) throw new ArgumentException($"No scene is called \"{name}\"", nameof(name));
        next = name;
    }

    /// <summary>Builds a scene beside the running ones, inside the call; the active scene stays.</summary>
    public static Scene LoadBeside(string name)
    {
        Scene before = World.ActiveScene;
        Scene scene = Build(name);
        SetActive(before);
        return scene;
    }

    public static void SetActive(Scene scene)
    {
        if (World.ActiveScene == scene) return;
        World.ActiveScene = scene;
        ActiveChanged?.Invoke(scene);
    }

    /// <summary>The object outlives scene changes. It must be a root.</summary>
    public static void Keep(SceneObject root) => kept.Add(root);

    internal static void CarryOutLoad()
    {
        if (next == null) return;
        string name = next;
        next = null;
        // A field hands over what was typed, to things that are still there.
        Interface.Selected = null;
        foreach (Scene scene in loaded)
            for (int i = scene.Roots.Count - 1; i >= 0; i--)
                if (!kept.Contains(scene.Roots[i])) scene.Roots[i].Destroy(atOnce: true);
        loaded.Clear();
        kept.RemoveAll(static root => root.IsDestroyed);
        PaintedDrawings.ClearAwayGarbage();
        Build(name);
        Time.MarkSceneLoaded();
    }

    internal static void Clear()
    {
        foreach (SceneObject root in kept.ToArray()) root.Destroy(atOnce: true);
        foreach (Scene scene in loaded)
            for (int i = scene.Roots.Count - 1; i >= 0; i--) scene.Roots[i].Destroy(atOnce: true);
        loaded.Clear();
        kept.Clear();
        next = null;
    }

    private static Scene Build(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        World.ActiveScene = scene;
        World.ConstructApart(builders[name]);
        ActiveChanged?.Invoke(scene);
        return scene;
    }
}
