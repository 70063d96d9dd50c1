/*
 * Files each component under its exact class and answers queries for a base class by combining the
 * lists of the classes that fit. Which classes fit is worked out once per queried type and kept
 * until a new class turns up. A component must have been added before it is removed, since removal
 * looks up its class without a check.
 */
namespace Tessaroon.Engine;

/// <summary>Finds existing components by type without searching the scenes. Results are in order of creation.</summary>
internal sealed class ComponentIndex
{
    private readonly Dictionary<Type, AgeList<Component>> byClass = [];
    private readonly Dictionary<Type, List<Type>> matchingClasses = [];

    /// <summary>
    /// Count goes by exact class, so objects with a RectTransform need their own term.
    /// </summary>
    public int SceneObjectCount => Count(typeof(Transform)) + Count(typeof(RectTransform));

    public void Add(Component component)
    {
        Type type = component.GetType();
        if (!byClass.TryGetValue(type, out AgeList<Component>? components))
        {
            byClass[type] = components = new();
            // Cached answers may lack the new class. Removal needs no such reset, because a class
            // stays in byClass even when its list is empty.
            matchingClasses.Clear();
        }
        components.Add(component);
    }

    public void Remove(Component component) => byClass[component.GetType()].Remove(component);

    public void Remove(SceneObject sceneObject)
    {
        // Remove the youngest first: they are at the end of their lists, where removing costs nothing.
        for (int i = sceneObject.Transform.Children.Count - 1; i >= 0; i--) Remove(sceneObject.Transform.Children[i].Object);
        foreach (Component component in sceneObject.Components) Remove(component);
    }

    public T? Find<T>(bool includeInactive) where T : Component
    {
        T? oldest = null;
        foreach (Type type in FindMatchingClasses(typeof(T)))
        {
            foreach (Component component in byClass[type].Items)
            {
                if (!IsIncluded(component, includeInactive)) continue;
                if (oldest == null || component.Id < oldest.Id) oldest = (T)component;
                // The list is in order of age, so its first match is the oldest of its class. With
                // active ids 4 and 9 in one class, and 2 (inactive) and 7 in another, only 4 and 7
                // are compared and 4 wins.
                break;
            }
        }
        return oldest;
    }

    public List<T> FindAll<T>(bool includeInactive) where T : Component
    {
        var results = new List<T>();
        List<Type> classes = FindMatchingClasses(typeof(T));
        foreach (Type type in classes)
            foreach (Component component in byClass[type].Items)
                if (IsIncluded(component, includeInactive)) results.Add((T)component);
        // One list is already in order of age; several were only joined end to end.
        if (classes.Count > 1) results.Sort(static (a, b) => a.Id.CompareTo(b.Id));
        return results;
    }

    public void Clear()
    {
        byClass.Clear();
        matchingClasses.Clear();
    }

    private static bool IsIncluded(Component component, bool includeInactive) =>
        !component.IsDestroyed && (includeInactive || component.Object.IsActive);

    private int Count(Type type) => byClass.TryGetValue(type, out AgeList<Component>? components) ? components.Items.Length : 0;

    private List<Type> FindMatchingClasses(Type type)
    {
        if (!matchingClasses.TryGetValue(type, out List<Type>? classes))
            matchingClasses[type] = classes = byClass.Keys.Where(type.IsAssignableFrom).ToList();
        return classes;
    }
}
