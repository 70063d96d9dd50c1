namespace Tessaroon.Engine;

/// <summary>Finds living objects by a text that many may share, such as their name; in order of creation.</summary>
internal sealed class NameIndex
{
    private readonly Dictionary<string, SortedList<int, SceneObject>> byName = [];

    public void Add(string name, SceneObject sceneObject)
    {
        if (name.Length == 0) return;
        if (!byName.TryGetValue(name, out SortedList<int, SceneObject>? living)) byName[name] = living = [];
        living[sceneObject.Id] = sceneObject;
    }

    public void Remove(string name, SceneObject sceneObject)
    {
        if (!byName.TryGetValue(name, out SortedList<int, SceneObject>? living)) return;
        living.Remove(sceneObject.Id);
        // Names with numbers in them would pile up for ever.
        if (living.Count == 0) byName.Remove(name);
    }

    public SceneObject? FindActive(string name)
    {
        if (!byName.TryGetValue(name, out SortedList<int, SceneObject>? living)) return null;
        for (int i = 0; i < living.Count; i++)
            if (living.Values[i].IsActive) return living.Values[i];
        return null;
    }

    public List<SceneObject> FindAllActive(string name) =>
        byName.TryGetValue(name, out SortedList<int, SceneObject>? living)
            ? living.Values.Where(static sceneObject => sceneObject.IsActive).ToList() : [];

    public void Clear() => byName.Clear();
}
