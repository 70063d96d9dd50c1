namespace Tessaroon.Engine;

/// <summary>Finds existing objects by a text that several may share, such as their name, in order of creation.</summary>
internal sealed class NameIndex
{
    /// <summary>The object with a name, or a list if there are several. Most names are unique and need no list.</summary>
    private readonly Dictionary<string, object> byName = [];

    public void Add(string name, SceneObject sceneObject)
    {
        if (name.Length == 0) return;
        if (!byName.TryGetValue(name, out object? entry)) byName[name] = sceneObject;
        else if (entry is AgeList<SceneObject> sceneObjects) sceneObjects.Add(sceneObject);
        else if (entry is SceneObject first && first != sceneObject)
        {
            var newList = new AgeList<SceneObject>();
            newList.Add(first);
            newList.Add(sceneObject);
            byName[name] = newList;
        }
    }

    public void Remove(string name, SceneObject sceneObject)
    {
        if (!byName.TryGetValue(name, out object? entry)) return;
        if (entry is AgeList<SceneObject> sceneObjects) sceneObjects.Remove(sceneObject);
        // Remove names that no object has any more. They would pile up, since many names contain numbers.
        if (entry == sceneObject || entry is AgeList<SceneObject> { Items.Length: 0 }) byName.Remove(name);
    }

    public SceneObject? FindActive(string name)
    {
        if (!byName.TryGetValue(name, out object? entry)) return null;
        if (entry is not AgeList<SceneObject> sceneObjects) return entry is SceneObject { IsActive: true } only ? only : null;
        foreach (SceneObject sceneObject in sceneObjects.Items)
            if (sceneObject.IsActive) return sceneObject;
        return null;
    }

    public List<SceneObject> FindAllActive(string name)
    {
        var found = new List<SceneObject>();
        if (byName.GetValueOrDefault(name) is not AgeList<SceneObject> sceneObjects)
        {
            if (FindActive(name) is { } only) found.Add(only);
            return found;
        }
        foreach (SceneObject sceneObject in sceneObjects.Items)
            if (sceneObject.IsActive) found.Add(sceneObject);
        return found;
    }

    public void Clear() => byName.Clear();
}
