namespace Tessaroon.Engine;

/// <summary>A named object in a scene: a position in the hierarchy, and components that give it its look and behaviour.</summary>
public sealed class SceneObject : EngineObject
{
    /// <summary>Grows one by one at first, since most objects have two or three components and there are many objects.</summary>
    private Component[] components;
    private int componentCount = 1;
    private string name, tag = "";
    private bool activeSelf = true;
    private int layer;

    public SceneObject(string name, Transform? parent = null) : this(name, parent, new Transform()) { }

    private SceneObject(string name, Transform? parent, Transform transform)
    {
        this.name = name;
        Transform = transform;
        transform.AttachTo(this);
        components = [transform];
        Scene = parent?.Object.Scene ?? World.ActiveScene;
        if (parent != null) transform.SetParent(parent, keepWorldPosition: false);
        else Scene.AddRoot(this);
        IsActive = parent == null || parent.Object.IsActive;
        World.Names.Add(name, this);
        World.Register(transform);
        transform.Create();
    }

    /// <summary>Creates an object of the interface, which has a <see cref="RectTransform"/>.</summary>
    public static SceneObject MakeRect(string name, Transform? parent = null) => new(name, parent, new RectTransform());

    internal static SceneObject Make(string name, Transform? parent, bool isRect) =>
        isRect ? MakeRect(name, parent) : new SceneObject(name, parent);

    /// <summary>A "/" in the name has no special meaning.</summary>
    public string Name
    {
        get => name;
        set
        {
            World.Names.Remove(name, this);
            name = value;
            if (!IsDestroyed) World.Names.Add(name, this);
        }
    }

    public string Tag
    {
        get => tag;
        set
        {
            World.Tags.Remove(tag, this);
            tag = value;
            if (!IsDestroyed) World.Tags.Add(tag, this);
        }
    }

    /// <summary>Determines which cameras see the object and which shape queries find it.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            Transform.MarkRenderersChanged();
        }
    }

    public Transform Transform { get; }
    public RectTransform RectTransform => (RectTransform)Transform;
    public Scene Scene { get; private set; }
    /// <summary>
    /// Check the type of each entry when looping over them: if a component is removed meanwhile, the last entry is null.
    /// </summary>
    public ReadOnlySpan<Component> Components => components.AsSpan(0, componentCount);

    /// <summary>Whether the object itself is switched on; see <see cref="IsActive"/> for whether it is in use.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Whether the object and all its ancestors are switched on.</summary>
    public bool IsActive { get; private set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active) return;
        activeSelf = active;
        Transform.Parent?.ChildrenChanged();
        RefreshActive();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.AttachTo(this);
        if (componentCount == components.Length)
            Array.Resize(ref components, componentCount < 4 ? componentCount + 1 : 2 * componentCount);
        components[componentCount++] = component;
        World.Register(component);
        return component;
    }

    /// <summary>The first component of the type, subclasses and interfaces included, in order of addition.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in Components)
            if (component is T match && !component.IsDestroyed) return match;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public void GetAll<T>(List<T> results) where T : class
    {
        foreach (Component component in Components)
            if (component is T match && !component.IsDestroyed) results.Add(match);
    }

    /// <summary>The first match on this object or its descendants, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (Transform child in Transform.Children)
            if (child.Object.GetInChildren<T>(includeInactive) is { } match) return match;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var results = new List<T>();
        CollectInChildren(results, includeInactive);
        return results;
    }

    /// <summary>The match on this object or the nearest ancestor that has one.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (Transform? current = Transform; current != null; current = current.Parent)
            if (current.Object.Get<T>() is { } match) return match;
        return null;
    }

    public SceneObject? FindChild(string name)
    {
        foreach (Transform child in Transform.Children)
            if (child.Object.Name == name) return child.Object;
        return null;
    }

    /// <summary>Destroys the object and its children, at the end of the frame or immediately.</summary>
    public void Destroy(bool atOnce = false) => World.Destroy(this, atOnce);

    /// <summary>
    /// A deep copy whose inner references point into the copy. Its creation callbacks have run on return, unless it is inactive
    /// or was made within <see cref="World.Construct"/>.
    /// </summary>
    public SceneObject Copy(Transform? parent = null, string? name = null, bool active = true) =>
        ObjectCopier.Copy(this, parent, name, active);

    internal void SetScene(Scene scene)
    {
        Scene = scene;
        foreach (Transform child in Transform.Children) child.Object.SetScene(scene);
    }

    internal void RefreshActive()
    {
        bool active = activeSelf && !IsDestroyed && (Transform.Parent == null || Transform.Parent.Object.IsActive);
        if (active == IsActive) return;
        IsActive = active;
        // Callbacks may add components, so both loops run by index over the count at their start.
        for (int i = 0, count = componentCount; i < count && i < componentCount; i++)
        {
            if (active) components[i].Create();
            components[i].RefreshAwake();
        }
        for (int i = 0, count = Transform.Children.Count; i < count && i < Transform.Children.Count; i++)
            Transform.Children[i].Object.RefreshActive();
    }

    internal void Remove(Component component)
    {
        // Search from the end, because removed components are usually among the last ones.
        int index = componentCount - 1;
        while (index >= 0 && !ReferenceEquals(components[index], component)) index--;
        if (index < 0) return;
        componentCount--;
        Array.Copy(components, index + 1, components, index, componentCount - index);
        components[componentCount] = null!;
    }

    internal void MarkDestroyed()
    {
        if (IsDestroyed) return;
        for (int i = Transform.Children.Count - 1; i >= 0; i--) Transform.Children[i].Object.MarkDestroyed();
        for (int i = componentCount - 1; i >= 0; i--) components[i].MarkDestroyed();
        Shapes.UnmarkMoved(Transform);
        IsActive = false;
        IsDestroyed = true;
        World.Names.Remove(name, this);
        World.Tags.Remove(tag, this);
    }

    private void CollectInChildren<T>(List<T> results, bool includeInactive) where T : class
    {
        if (!includeInactive && !IsActive) return;
        GetAll(results);
        foreach (Transform child in Transform.Children) child.Object.CollectInChildren(results, includeInactive);
    }
}
