namespace Tessaroon.Engine;

/// <summary>Finds living objects by a text that many may share, such as their name; in order of creation.</summary>
internal sealed class NameIndex
{
    /// <summary>Most names have a single object, which stands here itself; only the others take a list.</summary>
    private readonly Dictionary<string, object> byName = [];

    public void Add(string name, SceneObject sceneObject)
    {
        if (name.Length == 0) return;
        if (!byName.TryGetValue(name, out object? known)) byName[name] = sceneObject;
        else if (known is SortedList<int, SceneObject> living) living[sceneObject.Id] = sceneObject;
        else if (known is SceneObject first && first != sceneObject)
            byName[name] = new SortedList<int, SceneObject> { [first.Id] = first, [sceneObject.Id] = sceneObject };
    }

    public void Remove(string name, SceneObject sceneObject)
    {
        if (!byName.TryGetValue(name, out object? known)) return;
        if (known is SortedList<int, SceneObject> living) living.Remove(sceneObject.Id);
        // Names with numbers in them would pile up for ever.
        if (known == sceneObject || known is SortedList<int, SceneObject> { Count: 0 }) byName.Remove(name);
    }

    public SceneObject? FindActive(string name)
    {
        if (!byName.TryGetValue(name, out object? known)) return null;
        if (known is not SortedList<int, SceneObject> living) return known is SceneObject { IsActive: true } only ? only : null;
        for (int i = 0; i < living.Count; i++)
            if (living.Values[i].IsActive) return living.Values[i];
        return null;
    }

    public List<SceneObject> FindAllActive(string name) =>
        byName.GetValueOrDefault(name) is SortedList<int, SceneObject> living
            ? living.Values.Where(static sceneObject => sceneObject.IsActive).ToList()
            : FindActive(name) is { } only ? [only] : [];

    public void Clear() => byName.Clear();
}
