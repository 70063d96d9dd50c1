namespace Tessaroon.Engine;

/// <summary>Finds existing objects by a text that several may share, such as their name, in order of creation.</summary>
internal sealed class NameIndex
{
    /// <summary>The object with a name, or a list if there are several. Most names are unique and need no list.</summary>
    private readonly Dictionary<string, object> byName = [];

    public void Add(string name, SceneObject sceneObject)
    {
        if (name.Length == 0) return;
        if (!byName.TryGetValue(name, out object? known)) byName[name] = sceneObject;
        else if (known is AgeList<SceneObject> living) living.Add(sceneObject);
        else if (known is SceneObject first && first != sceneObject)
        {
            var both = new AgeList<SceneObject>();
            both.Add(first);
            both.Add(sceneObject);
            byName[name] = both;
        }
    }

    public void Remove(string name, SceneObject sceneObject)
    {
        if (!byName.TryGetValue(name, out object? known)) return;
        if (known is AgeList<SceneObject> living) living.Remove(sceneObject);
        // Remove names that no object has any more. They would pile up, since many names contain numbers.
        if (known == sceneObject || known is AgeList<SceneObject> { Things.Length: 0 }) byName.Remove(name);
    }

    public SceneObject? FindActive(string name)
    {
        if (!byName.TryGetValue(name, out object? known)) return null;
        if (known is not AgeList<SceneObject> living) return known is SceneObject { IsActive: true } only ? only : null;
        foreach (SceneObject sceneObject in living.Things)
            if (sceneObject.IsActive) return sceneObject;
        return null;
    }

    public List<SceneObject> FindAllActive(string name)
    {
        var found = new List<SceneObject>();
        if (byName.GetValueOrDefault(name) is not AgeList<SceneObject> living)
        {
            if (FindActive(name) is { } only) found.Add(only);
            return found;
        }
        foreach (SceneObject sceneObject in living.Things)
            if (sceneObject.IsActive) found.Add(sceneObject);
        return found;
    }

    public void Clear() => byName.Clear();
}
