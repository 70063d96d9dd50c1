namespace Tessaroon.Engine;

/// <summary>
/// The root objects of a loaded scene. They are removed together, except those that are kept (<see cref="Scenes.Keep"/>).
/// </summary>
public sealed class Scene(string name)
{
    private readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => roots;

    internal void AddRoot(SceneObject root) => roots.Add(root);
    internal void RemoveRoot(SceneObject root)
    {
        if (roots.LastIndexOf(root) is >= 0 and var index) roots.RemoveAt(index);
    }

    internal int IndexOfRoot(SceneObject root) => roots.IndexOf(root);
}
