namespace Tessaroon.Engine;

/// <summary>
/// Scenes are code: each has a name and a function that builds it. <see cref="Load"/> removes all but the kept objects.
/// </summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action> builders = [];
    private static readonly List<Scene> loaded = [];
    private static readonly List<SceneObject> keptRoots = [];
    private static string? pendingScene;

    public static event Action<Scene>? ActiveChanged;

    public static Scene Active => World.ActiveScene;
    public static IReadOnlyList<Scene> Loaded => loaded;

    public static void Register(string name, Action build) => builders[name] = build;

    public static IReadOnlyCollection<string> Names => builders.Keys;
    public static bool IsRegistered(string name) => builders.ContainsKey(name);

    /// <summary>Replaces all scenes at the end of this frame. Only the last call in a frame counts.</summary>
    public static void Load(string name)
    {
        if (!builders.ContainsKey(name)) throw new ArgumentException($"No scene is called \"{name}\"", nameof(name));
        pendingScene = name;
    }

    /// <summary>Builds a scene immediately and in addition to the loaded ones. The active scene stays the same.</summary>
    public static Scene LoadAdditively(string name)
    {
        Scene previous = World.ActiveScene;
        Scene scene = Build(name);
        SetActive(previous);
        return scene;
    }

    public static void SetActive(Scene scene)
    {
        if (World.ActiveScene == scene) return;
        World.ActiveScene = scene;
        ActiveChanged?.Invoke(scene);
    }

    /// <summary>Keeps a root object when scenes change.</summary>
    public static void Keep(SceneObject root) => keptRoots.Add(root);

    internal static void ApplyPendingLoad()
    {
        if (pendingScene == null) return;
        string name = pendingScene;
        pendingScene = null;
        // Take the focus from a text field while the objects that receive its text still exist.
        Interface.Selected = null;
        foreach (Scene scene in loaded)
            for (int i = scene.Roots.Count - 1; i >= 0; i--)
                if (!keptRoots.Contains(scene.Roots[i])) scene.Roots[i].Destroy(atOnce: true);
        loaded.Clear();
        keptRoots.RemoveAll(static root => root.IsDestroyed);
        Content.ReleaseOldPictures();
        DrawingCache.CollectGarbage();
        Build(name);
        Time.MarkSceneLoaded();
    }

    internal static void Clear()
    {
        foreach (SceneObject root in keptRoots.ToArray()) root.Destroy(atOnce: true);
        foreach (Scene scene in loaded)
            for (int i = scene.Roots.Count - 1; i >= 0; i--) scene.Roots[i].Destroy(atOnce: true);
        loaded.Clear();
        keptRoots.Clear();
        pendingScene = null;
    }

    private static Scene Build(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        World.ActiveScene = scene;
        World.ConstructSeparately(builders[name]);
        ActiveChanged?.Invoke(scene);
        return scene;
    }
}
